using Brenvik;
using Tesmer;
using Tesmer.MiniGames.UnblockCar;
using TootleTown.Workshop.Pages;

namespace TootleTown.Workshop;

/// <summary>Takes pictures of screens, without a window. Time runs in frames of a sixtieth of a second.</summary>
internal static class Shot
{
    /// <summary>Time between two frames.</summary>
    public const float Frame = 1f / 60;

    /// <summary>How many pictures of a film stand side by side.</summary>
    private const int Columns = 6;

    public static int Run(Arguments arguments)
    {
        string screen = arguments.Need("SCREEN");
        string path = arguments.Need("OUT.png");
        (int width, int height) = Size(arguments.Get("size", "1080x1920"));
        float after = arguments.Get("after", 1f);
        var hand = new Hand(arguments);
        string bot = arguments.Get("bot", "");
        (int pictures, float every) = Film(arguments.Get("film", "1x1"));

        Open(Language(arguments), width, height);
        BoardPage.LevelFile = arguments.Get("level", "");
        if (BoardPage.LevelFile != "" && !screen.StartsWith("level:") && screen != "gallery:board")
            throw new UsageException($"'{screen}' plays no level's file: write level:NUMBER or gallery:board");
        Show(screen);
        using var display = new MemoryDisplay(width, height);
        using var film = new MemoryDisplay(width * Math.Min(pictures, Columns), height * ((pictures + Columns - 1) / Columns));
        int taken = 0;
        for (int frame = 0; taken < pictures; frame++)
        {
            hand.MoveTo(frame * Frame);
            if (bot != "")
                Levels.Player.Play(wantsToLose: bot == "loses");
            bool wanted = (frame + 1) * Frame > after + taken * every;
            Stage.Step(Frame, wanted ? display : null);
            if (wanted)
                film.Paste(display, width * (taken % Columns), height * (taken++ / Columns));
        }
        film.Save(path);
        return 0;
    }

    /// <summary>Draws a screen as it is after a while.</summary>
    public static void Take(string screen, LanguageType language, MemoryDisplay display, float after)
    {
        Open(language, display.Width, display.Height);
        Show(screen);
        for (int frames = (int)(after / Frame); frames > 0; frames--)
            Stage.Step(Frame, frames == 1 ? display : null);
    }

    /// <summary>The language that the options name.</summary>
    public static LanguageType Language(Arguments arguments)
    {
        string name = arguments.Get("language", nameof(LanguageType.English));
        return Enum.TryParse(name, out LanguageType language) && Enum.IsDefined(language)
            ? language
            : throw new UsageException($"'{name}' is no language: write German");
    }

    /// <summary>What the buttons of a gallery page open, each as the name of a screen.</summary>
    public static List<string> Doors(string page)
    {
        Open(LanguageType.English, 1080, 1920);
        // What is wrong with the page is told when it is opened to be looked at.
        Stage.Log.Quiet = true;
        Gallery.Show(page);
        return DoorLabels().FindAll(static label => !label.Text.StartsWith("language:")).ConvertAll(label => $"gallery:{page}/{label.Text}");
    }

    /// <summary>Begins anew, for a player of a language and with a window of a size.</summary>
    public static void Open(LanguageType language, int width, int height)
    {
        Stage.Open(seed: 1);
        Stage.Screen.Resize(width, height);
        LocalPrefs.SetString(Configs.KEY_LANGUAGE, language.ToString());
    }

    /// <summary>The words on the buttons of the gallery page in view.</summary>
    private static List<Label> DoorLabels()
    {
        var labels = new List<Label>();
        foreach (StageObject root in Stage.Scenes.Active.Roots)
            root.CollectInChildren(labels);
        return labels.FindAll(static label => label.Transform.Parent?.Object.Get<Button>() != null);
    }

    /// <summary>Opens a page of the gallery, and what one of its buttons opens.</summary>
    private static void ShowBehind(string page, string word)
    {
        Gallery.Show(page);
        Button button = DoorLabels().Find(label => label.Text == word)?.Transform.Parent!.Object.Get<Button>()
            ?? throw new UsageException($"the gallery's page '{page}' has no button '{word}'");
        // The settings are there in the next frame.
        Manager.Instance.DelayCall(1 / 30f, button.Click);
    }

    /// <summary>All pages are open here.</summary>
    private const int PageLevel = 100;

    /// <summary>Builds a screen by its name.</summary>
    public static void Show(string screen)
    {
        string[] parts = screen.Split(':', 2);
        if (parts is ["gallery", var page] && page.Split('/', 2) is [var room, var door])
            ShowBehind(room, door);
        else if (parts is ["gallery", var whole])
            Gallery.Show(whole);
        else if (parts is ["layout", var name] && Layout.Names.Contains(name))
            LayoutsPage.Show(name);
        else if (parts is ["level", var number] && int.TryParse(number, out int level))
            ShowLevel(level);
        else if (parts is ["rally" or "adventure" or "riddle", var step] && int.TryParse(step, out int rung))
            ShowChallenge(parts[0], rung);
        else if (parts is ["menu", var reached] && int.TryParse(reached, out int maxLevel))
            ShowMenu(maxLevel);
        else if (parts is ["page", var panel] && Enum.TryParse(panel, out MainPanelID opened))
            ShowPage(opened);
        else if (parts is ["popup", var popup] && PoolFactory.Types.FirstOrDefault(type => type.Name == popup) is { } type)
            ShowPopup(type);
        else if (parts is ["won", var last] && int.TryParse(last, out int wonLevel))
            ShowWon(wonLevel);
        else if (parts is ["demo", var shown] && Assets.Exists($"demos/{shown}.txt"))
            DemosPage.Show(shown);
        else if (parts is ["puzzle", var puzzle] && int.TryParse(puzzle, out int puzzleLevel))
            ShowPuzzle(puzzleLevel);
        else if (screen == "game")
            GameStart.Begin();
        else if (parts is ["game", var known] && int.TryParse(known, out int knownLevel))
            ShowStart(knownLevel);
        else
            throw new UsageException($"there is no screen '{screen}': write gallery:PAGE, gallery:PAGE/BUTTON, layout:NAME, level:NUMBER, rally:NUMBER, adventure:NUMBER, riddle:NUMBER, menu:NUMBER, page:NAME, popup:INTERFACE, won:NUMBER, demo:NAME, puzzle:NUMBER, game or game:NUMBER");
    }

    /// <summary>The start of a player who has come so far.</summary>
    private static void ShowStart(int maxLevel)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(maxLevel);
        LocalPrefs.PassedLevel1 = true;
        GameStart.Begin();
    }

    private static void ShowLevel(int level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.CurrentLevel = level;
        MainMenu.OpenFeatures(level);
        BoardPage.BuildLevel();
    }

    /// <summary>A level of another ladder than the map's.</summary>
    private static void ShowChallenge(string ladder, int level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(100);
        GamePrefs.BrainOutMaxLevel = level;
        MainMenu.OpenFeatures(100);
        MainGame.LevelType = ladder switch { "rally" => LevelType.Rush, "adventure" => LevelType.Adventure, _ => LevelType.BrainOut };
        GamePrefs.CurrentChallengeType = MainGame.LevelType.ToChallengeType();
        GamePrefs.StartChallenge(GamePrefs.CurrentChallengeType);
        GamePrefs.CurrentChallengeLevel = level;
        LevelScene.Build();
    }

    private static void ShowPuzzle(int level)
    {
        GameStart.Load();
        UnblockCarController.Level = level;
        UnblockCarScene.Build();
    }

    /// <summary>The main menu of a player who has come to a level.</summary>
    private static void ShowMenu(int level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.CurrentLevel = level;
        MainMenu.OpenFeatures(level);
        Stage.Scenes.Load(Scenes.MainMenu);
    }

    /// <summary>A page of the main menu alone, without all that comes by itself.</summary>
    private static void ShowPage(MainPanelID page)
    {
        GameStart.Load();
        (GamePrefs.UserName, GamePrefs.IsNameChanged) = ("Molly", true);
        GamePrefs.SetMaxLevel(PageLevel);
        // The settings say which pages there are; they are there in the next frame.
        Manager.Instance.DelayCall(1 / 30f, () =>
        {
            var room = new StageObject("pages", Easel.Canvas("#2d4f9e"));
            room.Rect.Stretch();
            MainMenuPageHandler pages = MenuPages.Fill(room);
            Manager.Instance.DelayCall(1 / 30f, () => pages.OnOpenMainPanel(page));
        });
    }

    /// <summary>A popup alone, with what it shows when nobody gives it anything.</summary>
    private static void ShowPopup(Type type)
    {
        Gallery.Show("popups");
        Manager.Instance.DelayCall(1 / 30f, () => PoolManager.Instance.GetInstance(type, null, true)!.Object.Get<PopupBehaviour>()!.OpenPopup());
    }

    /// <summary>The main menu of a player who has just won a level for the first time.</summary>
    private static void ShowWon(int level)
    {
        ShowMenu(level);
        GamePrefs.MaxLevel = level + 1;
        GamePrefs.UpdateStar(level, 3);
        GamePrefs.NewZone = GamePrefs.ZoneReward = level % Configs.AMOUNTLEVEL_PERMAP == 0;
        (MainMenu.NewLevel, MainMenu.NextLevel) = (true, level + 1);
    }

    /// <summary>Reads COUNTxSECONDS: how many pictures, and the time between them.</summary>
    private static (int Count, float Every) Film(string text)
    {
        string[] parts = text.Split('x');
        if (parts.Length != 2 || !int.TryParse(parts[0], out int count) || count < 1)
            throw new UsageException($"'{text}' is no film: write 12x0.1");
        return (count, Arguments.Number(parts[1]));
    }

    public static (int Width, int Height) Size(string text)
    {
        string[] parts = text.Split('x');
        if (parts.Length != 2 || !int.TryParse(parts[0], out int width) || !int.TryParse(parts[1], out int height) || width < 1 || height < 1)
            throw new UsageException($"'{text}' is no size: write 1080x1920");
        return (width, height);
    }
}
