namespace Tesmer;

/// <summary>The level that is played or shown, and what everybody asks of the scene on show.</summary>
public static class Context
{
    private static Canvas? _mainCanvas;

    static Context() => Stage.Closed += ClearLevel;

    public static LevelType LevelType { get; private set; } = LevelType.None;

    public static int Level { get; private set; }

    public static int Sublevel { get; private set; }

    /// <summary>The scene's main canvas: the one its controller named, else the one with the highest order.</summary>
    public static Canvas? MainCanvas
    {
        get => _mainCanvas.OrNone() ?? (_mainCanvas = FindCanvas());
        set => _mainCanvas = value;
    }

    public static Camera? MainCamera => Camera.Main;

    /// <summary>Below it stand the effects of the level; none outside of one.</summary>
    public static Transform? EffectParent => MainGame.Instance?.Effects.Parent;

    public static void SetLevel(LevelType levelType, int level, int sublevel) => (LevelType, Level, Sublevel) = (levelType, level, sublevel);

    public static void SetLevel(LevelData levelData) => SetLevel(levelData.LevelType, levelData.Level, levelData.Sublevel);

    public static void ClearLevel() => SetLevel(LevelType.None, 0, 0);

    /// <summary>Of two with the same order the later one.</summary>
    private static Canvas? FindCanvas()
    {
        Canvas? highest = null;
        foreach (StageObject root in Stage.Scenes.Active.Roots)
            if (root.ActiveSelf && root.Get<Canvas>() is { } canvas && canvas.SortingOrder >= (highest?.SortingOrder ?? int.MinValue))
                highest = canvas;
        return highest;
    }
}
