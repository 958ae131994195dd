using System.Text.Json;
using Brenvik;
using Tesmer;
using TootleTown.Workshop.Journeys;
using Path = System.IO.Path;

namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// A player's whole time with the game, from start to start: the way through menu, levels, shop and puzzles, in wild and in sane stretches.
/// Games are closed or killed in the middle of it, hours or weeks pass until the next one, and clocks are set wrong. Our servers send presents,
/// and switch on and off from start to start what they can do.
/// </summary>
internal sealed class Life
{
    /// <summary>
    /// Seconds of sane play for which nothing can be pressed, nor while a service is waited for, the same popup stays on top, or coins fly
    /// that never land.
    /// </summary>
    private const float LongestLock = 10, LongestWaiting = 50, LongestPopup = 180, LongestFlight = 60;

    private const int LongestStretch = 90, LongestGame = 20 * 60, LongestWaitForCoins = 5 * 60;

    private const string SwitchOfWriting = "set_user_data_enabled";

    private const int FramesPerLook = 30, DiaryLength = 40;

    /// <summary>Most features come before this level.</summary>
    private const int EarlyLevel = 60, LateLevel = 1000;

    private static readonly Dictionary<string, string> _settings = new()
    {
        ["event_name"] = "halloween2021", ["halloween_end_time"] = "3 November 2030",
        ["brainOut_active"] = "true", ["brainOut_unlock_level"] = "30", ["Active_FB"] = "1", ["Active_Ranking"] = "1", ["Active_Safe"] = "1", ["Active_StarChest"] = "1",
    };

    /// <summary>What our service may switch between two starts. Each needs what stands before it: data that is read must be written.</summary>
    private static readonly string[] _switches = ["remote_command_enabled", SwitchOfWriting, "get_user_data_enabled"];

    /// <summary>What a present from afar brings: a command and its value.</summary>
    private static readonly string[] _presents = ["0_40", "1_2", "2_15", "5_3", "7_2", "11_1", "16_3", "18_1"];

    /// <summary>Players who stand where few do: they lose their last life, or have won a thousand levels, a stage of the rally, one of the adventure.</summary>
    private static readonly string[][] _turningPoints =
    [
        ["SetMaxLevel 7", "MaxLevelLoseCount 2", "FreeLives 1"],
        ["SetMaxLevel 1000"],
        ["SetMaxLevel 40", "CurrentChallengeLevel 5", "CurrentChallengeNextLevel 6"],
        ["SetMaxLevel 90", "CurrentChallengeType Adventure", "CurrentChallengeLevel 9", "CurrentChallengeNextLevel 10"],
    ];

    private static readonly (int Width, int Height)[] _windows = [(540, 960), (411, 960), (1280, 720), (1080, 1920), (768, 1024)];

    private readonly Random _random;
    private readonly Monkey _monkey;
    private readonly Visitor _visitor;
    private readonly Bookkeeper _books;
    private string _folder;

    /// <summary>The player's other machine, which reaches the same cloud; none for most.</summary>
    private string? _otherFolder;

    private readonly Action<string> _tell;
    private readonly Queue<string> _diary = [];
    private readonly Dictionary<string, string> _ownSettings;

    /// <summary>An edition that lets players take things along into a level.</summary>
    private readonly bool _hasBeginItems;

    private DateTime _date;
    private bool _isDamaged;
    private float _locked, _waiting, _samePopup, _flying;
    private PopupBehaviour? _top;
    private string _lastSeen = "";

    /// <param name="folder">Where the player's files are.</param>
    /// <param name="tell">Hears of each fault.</param>
    public Life(int seed, string folder, Action<string> tell)
    {
        (_random, _monkey, _folder, _tell) = (new Random(seed), new Monkey(seed), folder, tell);
        _date = Journey.FirstDate.AddDays(_random.Next(365));
        (_visitor, _books) = (new Visitor(_random, Note, popup => Pressed.Add(popup)), new Bookkeeper(tell));
        _ownSettings = new Dictionary<string, string>(_random.Next(2) == 0 ? _settings : []);
        _hasBeginItems = _random.Next(6) == 0;
        if (_random.Next(2) == 0)
        {
            _ownSettings[GameStart.CloudFolderKey] = Path.Combine(_folder, "cloud");
            _otherFolder = _random.Next(2) == 0 ? Path.Combine(_folder, "other machine") : null;
        }
    }

    /// <summary>Where the player is.</summary>
    public static string Place => MainGame.Instance.OrNone() is { } game ? $"{MainGame.LevelType} level {game.Level.ToText()}" : Stage.Scenes.Active.Name;

    /// <summary>What happened last.</summary>
    public string Diary => $"{string.Join(", ", _monkey.Diary)}; {string.Join(", ", _diary)}";

    public (int Earned, int Paid) Coins => _books.Turnover;

    /// <summary>Which scenes and popups were seen, and how often.</summary>
    public Dictionary<string, int> Seen { get; } = [];

    /// <summary>The popups that could be seen, and those on which a sane player has pressed something.</summary>
    public HashSet<Type> Met { get; } = [];

    /// <inheritdoc cref="Met"/>
    public HashSet<Type> Pressed { get; } = [];

    private static string Holders =>
        string.Join(" and ", Stage.Pointers.Holders.Select(static holder => holder is Component component ? $"{component.GetType().Name} of '{component.Object}'" : holder.GetType().Name));

    /// <summary>Whether a line of the log is more than a note.</summary>
    public static bool IsComplaint(string line) => line.StartsWith("error") || line.StartsWith("warning");

    public void Play(float seconds)
    {
        Prepare();
        for (bool isKilled = false; seconds > 0;)
        {
            Begin(isKilled);
            isKilled = _random.Next(2) == 0;
            seconds -= PlayGame(MathF.Min(_random.Next(5, LongestGame), seconds), isKilled);
            End(isKilled);
        }
        Stage.Close();
    }

    private void Prepare()
    {
        Directory.CreateDirectory(_folder);
        HearFromAfar();
        Stage.Open(_random.Next(), _folder);
        Stage.Time.Date = _date;
        PlayerRecord record = PlayerRecord.Open();
        if (_random.Next(3) == 0)
            foreach (string[] told in _turningPoints[_random.Next(_turningPoints.Length)].Select(static told => told.Split(' ')))
                record.Tell(told[0], told[1..]);
        else if (_random.Next(1, _random.Next(3) > 0 ? EarlyLevel : LateLevel) is > 3 and var level)
            record.Tell(nameof(GamePrefs.SetMaxLevel), [level.ToText()]);
        record.Tell(nameof(GamePrefs.Coins), [_random.Next(300).ToText()]);
        record.Tell(nameof(GamePrefs.AddExtraTickets), [_random.Next(30).ToText()]);
        record.Tell(nameof(GamePrefs.BrainOutTickets), [_random.Next(30).ToText()]);
        record.Save();
    }

    /// <summary>Our service has new settings, and at times a present.</summary>
    private void HearFromAfar()
    {
        int on = _random.Next(_switches.Length + 1);
        for (int i = 0; i < _switches.Length; i++)
            _ownSettings[_switches[i]] = i < on ? "true" : "false";
        Note($"our servers do {(on == 0 ? "nothing" : _switches[on - 1])}");
        File.WriteAllText(Path.Combine(_folder, "settings.json"), JsonSerializer.Serialize(_ownSettings));
        var present = new { cid = _random.Next().ToText(), cmd = _presents[_random.Next(_presents.Length)], title = "For you", msg = "A present" };
        Directory.CreateDirectory(Path.Combine(_folder, "server"));
        File.WriteAllText(Path.Combine(_folder, "server", "commands.json"), JsonSerializer.Serialize(new[] { present }));
    }

    private void Begin(bool isKilled)
    {
        string before = _ownSettings[SwitchOfWriting];
        if (_random.Next(3) == 0)
            HearFromAfar();
        FastWorld.Open(_random.Next(), _folder, _date);
        Levels.Player.Reset();
        ChangeWindow();
        Configs.EnableBeginBooster = _hasBeginItems;
        Stage.Log.Written += Hear;
        Stage.Scenes.Unloaded += scene => Count(scene.Name == Scenes.MainGame ? $"{MainGame.LevelType} level" : scene.Name);
        PopupHelper.OnAnyPopupOpen += popup => Count(popup.Name);
        // The others meet the house's own shop and cards.
        if (_random.Next(2) == 0)
            ObedientServices.Install();
        Stage.Guard(GameStart.Begin);
        _books.Open(isKilled, mayGrow: before != _ownSettings[SwitchOfWriting]);
    }

    private void End(bool isKilled)
    {
        FastWorld.End(isKilled);
        _books.Look();
        _date = Stage.Time.Date + Absence();
        if (_isDamaged)
        {
            // Our service sends its settings again.
            HearFromAfar();
            _books.Forget();
            _isDamaged = false;
        }
        else if (_random.Next(12) == 0)
        {
            Damage();
        }
        else if (_otherFolder != null && _random.Next(4) == 0)
        {
            (_folder, _otherFolder) = (_otherFolder, _folder);
            Directory.CreateDirectory(_folder);
            HearFromAfar();
            Note("the other machine");
            _books.Forget();
        }
    }

    /// <summary>One of the player's files is cut off, or holds something else. What is lost then can't be accounted for, but the game goes on.</summary>
    private void Damage()
    {
        string[] files = Directory.GetFiles(_folder, "*", SearchOption.AllDirectories);
        Array.Sort(files, string.CompareOrdinal);
        string file = files[_random.Next(files.Length)];
        byte[] content = File.ReadAllBytes(file);
        if (_random.Next(2) == 0)
            Array.Resize(ref content, _random.Next(content.Length + 1));
        else
            _random.NextBytes(content.AsSpan(_random.Next(content.Length + 1)));
        Stage.PlayerFolder.Settle();
        File.WriteAllBytes(file, content);
        _isDamaged = true;
        Note($"damaged {Path.GetFileName(file)}");
        _books.Forget();
    }

    /// <summary>Mostly some hours, at times weeks, and now and then somebody sets the clock back.</summary>
    private TimeSpan Absence() => _random.Next(10) switch
    {
        0 => TimeSpan.FromDays(_random.Next(40)),
        1 => TimeSpan.FromHours(-_random.Next(72)),
        _ => TimeSpan.FromMinutes(_random.Next(24 * 60)),
    };

    /// <param name="isKilled">Then it ends at the worst moment: soon after coins have come or gone.</param>
    /// <returns>How long it was: a player may leave earlier.</returns>
    private float PlayGame(float seconds, bool isKilled)
    {
        bool isWild = _random.Next(2) == 0;
        float played = 0;
        for (float left = 0; (played < seconds || isKilled && !_books.IsDelicate && played < seconds + LongestWaitForCoins) && !Stage.QuitAsked; played += Shot.Frame, left -= Shot.Frame)
        {
            if (left <= 0)
            {
                (isWild, left) = (!isWild, _random.Next(1, LongestStretch));
                _monkey.LetGo();
                _visitor.LetGo();
                if (_random.Next(5) == 0)
                    ChangeWindow();
                if (_random.Next(20) == 0)
                    JumpInTime();
                if (_random.Next(20) == 0)
                    TextManager.SetCurrentLanguage((LanguageType)_random.Next(TextManager.AvailableLangue));
            }
            if (isWild)
                _monkey.Play();
            else
                _visitor.Play();
            FastWorld.Step(Shot.Frame);
            _books.Look();
            Watch(isWild);
        }
        return played;
    }

    private void ChangeWindow()
    {
        (int width, int height) = _windows[_random.Next(_windows.Length)];
        Stage.Screen.Resize(width, height);
    }

    /// <summary>The player's machine slept, or its clock was set.</summary>
    private void JumpInTime()
    {
        Stage.Pause(true);
        Stage.Time.Date += Absence();
        TimeHelper.Init();
        Stage.Pause(false);
    }

    /// <summary>Nobody who plays sanely may be kept from playing for long.</summary>
    private void Watch(bool isWild)
    {
        bool isSame = true;
        if (Stage.Time.Frame % FramesPerLook == 0)
        {
            Met.UnionWith(Sight.Collect<PopupBehaviour>().Select(static popup => popup.PopupType));
            List<PopupBehaviour> popups = PoolManager.Instance.IsAnyOpen ? Sight.Popups : [];
            isSame = popups.LastOrDefault() == _top;
            _top = popups.LastOrDefault();
            Note($"[{string.Join(" ", popups.Select(static popup => popup.PopupType.Name))}{(Stage.Pointers.Locked ? $", held by {Holders}" : "")}]");
        }
        bool isWaiting = Stage.Pointers.Holders.Any(static holder => holder is PopupWaiting);
        if (Lasts(ref _locked, Stage.Pointers.Locked && !isWaiting, LongestLock) || Lasts(ref _waiting, isWaiting, LongestWaiting))
            _tell($"the input is held by {Holders}");
        if (Lasts(ref _samePopup, isSame && _top != null, LongestPopup))
            _tell($"nobody gets past {_top!.PopupType.Name}");
        if (Lasts(ref _flying, _top == null && RewardFlights.GetAwaited(ItemType.Coin) > 0, LongestFlight))
            _tell($"{RewardFlights.GetAwaited(ItemType.Coin)} coins never land");

        bool Lasts(ref float time, bool goesOn, float longest)
        {
            float before = time;
            time = goesOn && !isWild ? time + Shot.Frame : 0;
            return time >= longest && before < longest;
        }
    }

    /// <summary>Writes down what the sane player did and saw.</summary>
    private void Note(string what)
    {
        if (what == _lastSeen)
            return;
        if (what.StartsWith('['))
            _lastSeen = what;
        _diary.Enqueue(what);
        if (_diary.Count > DiaryLength)
            _diary.Dequeue();
    }

    private void Count(string seen) => Seen[seen] = Seen.GetValueOrDefault(seen) + 1;

    private void Hear(string line)
    {
        if (IsComplaint(line) && !(_isDamaged && line.StartsWith("warning")))
            _tell(line);
    }
}
