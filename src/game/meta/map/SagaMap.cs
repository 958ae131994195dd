using Brenvik;

namespace Tesmer;

/// <summary>The map of the levels in the main menu's world.</summary>
public sealed class SagaMap : Component, IMainSaga
{
    private const float ButtonSize = 2.6f;

    /// <summary>Builds the map into the scene. The main menu calls it once, after its camera and before its pages.</summary>
    public static void Build()
    {
        var map = new StageObject("map");
        map.Add<SpriteRenderer>(land => (land.Sprite, land.FillsWindow) = (Stage.Pictures.Get("map/background-meadow"), true));
        map.Add<SagaMap>();
        PoolManager.Instance.AddInScene(map);
    }

    public void OnShow() => MainMenu.ShowSaga = true;

    public void GoToMaxLevel()
    {
    }

    public bool OnScroll(Vector2 notches) => false;

    protected override void OnCreate()
    {
        int level = GamePrefs.MaxLevel;
        var button = new StageObject("level button", Transform);
        button.Add<SpriteRenderer>(picture => (picture.Sprite, picture.SortingOrder) = (Stage.Pictures.Get("map/level-button-green"), 1));
        button.Add<PointerArea2D>().Size = new Vector2(ButtonSize);
        button.Add<Button2D>().Clicked += () => PanelHelper.ShowLevelInfo(level, Play);
    }

    private static void Play(int level)
    {
        (MainGame.LevelType, GamePrefs.CurrentLevel) = (LevelType.Saga, level);
        PanelHelper.LoadMainGame();
    }
}
