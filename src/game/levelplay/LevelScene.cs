/*
 * Assembles a level's scene in code: camera and land, canvas and panels, then the board and the
 * MainGame that runs it under rules picked by level type. Play begins only in Start, which runs
 * when a transition under way finishes, or else as a posted step.
 */
using Brenvik;

namespace Tesmer;

/// <summary>The scene of a level: the land, the board on it, and the panels above and below.</summary>
public static class LevelScene
{
    /// <summary>
    /// Far below zero, so the land stays behind sprites of its layer with a higher order.
    /// </summary>
    private const int GroundOrder = -1000;

    public static void Build()
    {
        EventAssetBundle.Load();
        LevelCamera camera = new StageObject("Camera").Add<Camera>(static camera => camera.FillsWindow = true).Object.Add<LevelCamera>();
        camera.Land = new StageObject("Background").Add<SpriteRenderer>(land =>
            (land.Sprite, land.SortingOrder, land.FillsWindow) = (UIFactory.GetMainGameBackground(MainGame.BoardBackgroundLevel), GroundOrder, true)).Transform;
        LevelScreen screen = new StageObject("Canvas").Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI).Object.Add<LevelScreen>();
        screen.Construct();
        _ = PoolManager.Instance;
        Board board = new StageObject("Board").Add<Board>();
        MainGame level = new StageObject("Level").Add<MainGame>(static level => level.GameController = CreateRules(MainGame.LevelType));
        // The goal plate is taken from the screen's view, so the screen has to exist before this.
        level.SetBoard(board, screen.View["goal plate"].Add<TargetController>());
        if (TransitionManager.Instance.IsChanging)
            TransitionManager.OnFinished = Start;
        else
            Stage.Post(Start); // once the scene's objects are awake

        void Start()
        {
            // Without music from the event bundle, the name "MainGameBGM" is played.
            SoundManager.PlayMusic(EventAssetBundle.MainGameBGM ?? "MainGameBGM");
            level.StartLevel(screen);
        }
    }

    /// <summary>
    /// Types not listed, such as None, get the plain GameController.
    /// </summary>
    private static GameController CreateRules(LevelType levelType) => levelType switch
    {
        LevelType.Saga => new SagaController(),
        LevelType.Rush => new RushController(),
        LevelType.Adventure => new AdventureController(),
        LevelType.BrainOut => new BrainOutController(),
        LevelType.LaneDefense => new LaneDefenseController(),
        _ => new GameController(),
    };
}
