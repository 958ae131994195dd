namespace Tesmer;

/// <summary>What everybody asks of the scene on show.</summary>
public static class Context
{
    private static Canvas? _mainCanvas;

    /// <summary>The scene's main canvas: the one its controller named, else the one with the highest order.</summary>
    public static Canvas? MainCanvas
    {
        get => _mainCanvas.OrNone() ?? (_mainCanvas = FindCanvas());
        set => _mainCanvas = value;
    }

    public static Camera? MainCamera => Camera.Main;

    /// <summary>Below it stand the effects of the level; none outside of one.</summary>
    public static Transform? EffectParent => MainGame.Instance?.EffectParent;

    private static Canvas? FindCanvas()
    {
        Canvas? highest = null;
        foreach (StageObject root in Stage.Scenes.Active.Roots)
            if (root.ActiveSelf && root.Get<Canvas>() is { } canvas && canvas.SortingOrder >= (highest?.SortingOrder ?? int.MinValue))
                highest = canvas;
        return highest;
    }
}
