using Brenvik;
using Tesmer;
using TootleTown.Workshop.Levels;
using TootleTown.Workshop.Pages;

namespace TootleTown.Workshop.Measures;

/// <summary>What players see of the game, run frame by frame for the benchmark. Each run begins in a program that has done nothing yet.</summary>
internal static class FrameRuns
{
    private const float LongestLevel = 60;

    /// <summary>Forty cars above a free road: the first car that is sent sets them all going.</summary>
    private const int Rows = 5, Columns = 8, Road = 5;

    private static readonly (string Name, Action<Recorder> Run)[] _all =
    [
        ("level", static recorder => PlayLevel(recorder, LevelData.LoadSaga(9)!)),
        ("win", static recorder => PlayLevel(recorder, EasyLevel())),
        ("cars", static recorder => PlayLevel(recorder, FullLevel())),
        ("popups", OpenPopups),
        ("list", ScrollList),
        ("map", ScrollMap),
        ("scenes", ChangeScenes),
    ];

    /// <summary>The command: prints a table with a line for each frame.</summary>
    public static int Run(Arguments arguments)
    {
        string name = arguments.Next() ?? "";
        if (_all.FirstOrDefault(run => run.Name == name).Run is not { } run)
            throw new UsageException($"there is no run '{name}': {string.Join(", ", _all.Select(run => run.Name))}");
        Stage.Open(seed: 1);
        using Recorder recorder = OpenWindow();
        Stage.Sound.Connect();
        run(recorder);
        Console.WriteLine(FrameTimes.Head);
        recorder.Frames.ForEach(Console.WriteLine);
        Stage.Close();
        return 0;
    }

    private static Recorder OpenWindow()
    {
        try
        {
            return new Recorder();
        }
        catch (InvalidOperationException error)
        {
            throw new UsageException($"it needs a window: {error.Message}");
        }
    }

    /// <summary>From the start of the program to the end of a level's celebration, played by a bot.</summary>
    private static void PlayLevel(Recorder recorder, LevelData level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level.Level);
        GameStart.Begin();
        recorder.Moment = "loading";
        while (MainMenu.Instance == null || TransitionManager.Instance.IsChanging)
            recorder.Frame();
        recorder.Moment = "way to the level";
        GamePrefs.CurrentLevel = level.Level;
        TransitionManager.LoadMainGame();
        while (MainGame.Instance == null)
            recorder.Frame();
        MainGame.Instance.GameController = new GivenLevel(level);
        while (TransitionManager.Instance.IsChanging)
            recorder.Frame();
        recorder.Moment = "level";
        for (float time = 0; time < LongestLevel && Stage.Scenes.Find<PopupWinLevel>() is not { IsOpen: true }; time += 1 / 60f)
            recorder.Frame(static () => Player.Play());
        recorder.Moment = "win popup";
        recorder.Run(4);
    }

    /// <summary>It is won with nearly all moves left and much on the board: many police cars drive, and many moves are counted.</summary>
    private static LevelData EasyLevel()
    {
        LevelData level = LevelData.LoadSaga(12)!;
        (level.TargetCount, level.MoveCount) = (1, 40);
        return level;
    }

    private static LevelData FullLevel()
    {
        LevelData level = LevelData.LoadSaga(12)!;
        (level.TargetType, level.TargetCount) = (TargetType.None, Rows * Columns);
        level.Cells = new string[1 + Rows + Road, Columns];
        for (int row = 0; row < 1 + Rows + Road; row++)
            for (int column = 0; column < Columns; column++)
                level.Cells[row, column] = row == 0 ? "21_4" : row <= Rows ? $"42_4_{(2 * row + column) % 5 + 1}" : "";
        return level;
    }

    /// <summary>Players come here from the loading scene, which has read them all.</summary>
    private static void ReadTables()
    {
        GameStart.ReadTextsAhead();
        foreach (Action<Callback> read in LoadingController.Resources)
            read(Statics.DefaultCallback);
    }

    private static void OpenPopups(Recorder recorder)
    {
        PopupsPage.Build();
        ReadTables();
        Stage.Sound.Play("ClickButton");
        recorder.Moment = "building";
        recorder.Run(2);
        foreach (Type type in PoolFactory.Types)
        {
            recorder.Moment = type.Name;
            recorder.Frame(() => PoolManager.Instance.GetInstance(type)!.OpenPopup());
            recorder.Run(1);
            PoolManager.Instance.GetInstance(type)!.ClosePopup(playAnimation: true);
            recorder.Run(0.5f);
        }
    }

    private static void ScrollList(Recorder recorder)
    {
        KitPage.Build();
        ReadTables();
        recorder.Moment = "building";
        recorder.Run(3);
        recorder.Moment = "scrolling";
        Stage.Scenes.Find<ScrollView>()!.GlideTo(Vector2.Zero, 4).Ease(EaseType.Linear);
        recorder.Run(4);
    }

    /// <summary>Each way for the first time, as players go it.</summary>
    private static void ChangeScenes(Recorder recorder)
    {
        ScenesPage.Build();
        recorder.Moment = "building";
        recorder.Run(1);
        recorder.Moment = "fade";
        TransitionManager.LoadUnblockCar();
        recorder.Run(2);
        recorder.Moment = "back";
        TransitionManager.LoadMainMenu();
        recorder.Run(2);
        recorder.Moment = "way to a level";
        TransitionManager.LoadMainGame();
        recorder.Run(3);
    }

    /// <summary>Over ten areas of the map, as fast as a hasty wheel goes.</summary>
    private static void ScrollMap(Recorder recorder)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(200);
        ReadTables();
        Stage.Scenes.Load(Scenes.MainMenu);
        recorder.Moment = "building";
        recorder.Run(5);
        recorder.Moment = "scrolling";
        RollSaga map = Stage.Scenes.Find<RollSaga>()!;
        for (int i = 0; i < 80; i++)
        {
            map.OnScroll(new Vector2(0, -1));
            recorder.Run(0.1f);
        }
    }
}
