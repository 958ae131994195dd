using Brenvik;
using Tesmer;
using TootleTown.Workshop.Journeys;

namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// A player's whole time with the game, from start to start: the way through menu, levels, shop and puzzles, in wild and in sane stretches.
/// Games are closed or killed in the middle of it; <see cref="Circumstances"/> says what happens until the next one.
/// </summary>
internal sealed class Life
{
    /// <summary>
    /// Seconds of sane play for which nothing can be pressed, nor while a service is waited for, the same popup stays on top, coins fly that
    /// never land, a level takes no move, or there is no button in sight.
    /// </summary>
    private const float LongestLock = 10, LongestWaiting = 50, LongestPopup = 180, LongestFlight = 60, LongestTurn = 60, LongestNothing = 30;

    private const int LongestStretch = 90, LongestGame = 20 * 60, LongestWaitForCoins = 5 * 60;

    private const int FramesPerLook = 30, DiaryLength = 40;

    private static readonly (int Width, int Height)[] _windows = [(540, 960), (411, 960), (1280, 720), (1080, 1920), (768, 1024)];

    private readonly Random _random;
    private readonly Monkey _monkey;
    private readonly Visitor _visitor;
    private readonly Bookkeeper _books;
    private readonly Circumstances _circumstances;
    private readonly Action<string> _tell;
    private readonly Queue<string> _diary = [];
    private float _locked, _waiting, _samePopup, _flying, _turn, _nothing;
    private (MainGame? Level, int Moves) _lastMove;
    private PopupBehaviour? _top;
    private string _lastSeen = "";

    /// <param name="folder">Where the player's files are.</param>
    /// <param name="tell">Hears of each fault.</param>
    public Life(int seed, string folder, Action<string> tell)
    {
        (_random, _monkey, _tell) = (new Random(seed), new Monkey(seed), tell);
        (_visitor, _books) = (new Visitor(_random, Note, popup => Pressed.Add(popup)), new Bookkeeper(tell));
        _circumstances = new Circumstances(_random, folder, Note);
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
        _circumstances.Prepare();
        for (bool isKilled = false; seconds > 0;)
        {
            Begin(isKilled);
            isKilled = _random.Next(2) == 0;
            seconds -= PlayGame(MathF.Min(_random.Next(5, LongestGame), seconds), isKilled);
            End(isKilled);
        }
        Stage.Close();
    }

    private void Begin(bool isKilled)
    {
        bool mayGrow = _circumstances.Open();
        Levels.Player.Reset();
        ChangeWindow();
        Stage.Log.Written += Hear;
        Stage.Scenes.Unloaded += scene => Count(scene.Name == Scenes.MainGame ? $"{MainGame.LevelType} level" : scene.Name);
        PopupHelper.OnAnyPopupOpen += popup => Count(popup.Name);
        // The others meet the house's own shop and cards.
        if (_random.Next(2) == 0)
            ObedientServices.Install();
        Stage.Guard(GameStart.Begin);
        _books.Open(isKilled, mayGrow);
    }

    private void End(bool isKilled)
    {
        FastWorld.End(isKilled);
        _books.Look();
        if (_circumstances.PassTime())
            _books.Forget();
    }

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
        Stage.Time.Date += _circumstances.Absence();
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
        if (Lasts(ref _nothing, _visitor.VainLooks > 0 && !Stage.Pointers.Locked, LongestNothing))
            _tell("there is nothing to press");
        var move = (MainGame.Instance.OrNone(), MainGame.Instance.OrNone()?.RemainingMoves ?? 0);
        if (move != _lastMove)
            _turn = 0;
        _lastMove = move;
        if (_top == null && move.Item1 != null && Lasts(ref _turn, true, LongestTurn))
            _tell("the level takes no move");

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
        if (IsComplaint(line) && !(_circumstances.IsDamaged && line.StartsWith("warning")))
            _tell(line);
    }
}
