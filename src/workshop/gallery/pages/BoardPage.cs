using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Pages;

/// <summary>A level to play with: a number key chooses the next car, up and down the level. Or any file whose first line is a level.</summary>
internal static class BoardPage
{
    private static int _level = 16;

    /// <summary>The file to play; empty for the levels of the game.</summary>
    public static string LevelFile { get; set; } = "";

    public static void Build()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(Configs.MAX_LEVEL);
        MainMenu.OpenFeatures(Configs.MAX_LEVEL);
        Show();
    }

    /// <summary>The lane game, to which nothing in the game leads.</summary>
    public static void BuildLanes()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(Configs.MAX_LEVEL);
        MainMenu.OpenFeatures(Configs.MAX_LEVEL);
        MainGame.LevelType = LevelType.LaneDefense;
        LevelScene.Build();
        new StageObject("Keys").Add<Keys>();
    }

    private static void Show()
    {
        GamePrefs.CurrentLevel = _level;
        BuildLevel();
        new StageObject("Keys").Add<Keys>();
    }

    /// <summary>Builds the present level, or that of the file in its place.</summary>
    public static void BuildLevel()
    {
        LevelScene.Build();
        if (LevelFile != "")
            MainGame.Instance!.GameController = GivenLevel.Read(LevelFile);
    }

    private sealed class Keys : Component
    {
        private static readonly CarType[] _cars = Enum.GetValues<CarType>();

        protected override void OnFrame()
        {
            foreach (CarType car in _cars)
                if (car != CarType.None && Stage.Input.WentDown(Key.Digit1 + (int)car))
                    MainGame.Instance!.SetMoveCar(new MoveCarData(car));
            int step = Stage.Input.WentDown(Key.Up) ? 1 : Stage.Input.WentDown(Key.Down) ? -1 : 0;
            if (step == 0)
                return;
            _level = Math.Clamp(_level + step, 1, Configs.MAX_LEVEL);
            Stage.Scenes.Register("another board", Show);
            Stage.Scenes.Load("another board");
        }
    }
}
