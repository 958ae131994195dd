using System.Globalization;
using System.Text.Json;
using Brenvik;
using Tesmer;
using Tesmer.SavedGame;
using Path = System.IO.Path;

namespace TootleTown.Workshop.Journeys;

/// <summary>
/// Plays the whole game from a text, without a window: a command a line, and below each what a player would meet. After each command
/// the game runs on until it waits for the player.
/// </summary>
/// <param name="folder">Where the player's files are. They must lie in no other game.</param>
/// <param name="date">What the clocks of device and network show at the beginning, in UTC.</param>
internal sealed class Journey(IReadOnlyList<string> lines, TextWriter output, string folder, DateTime date)
{
    private const float Frame = 1f / 60;

    /// <summary>Seconds without anything new after which the player is on.</summary>
    private const float Quiet = 1;

    /// <summary>The same while the game is on its way to somewhere and can't be played: two services may be late, one after the other.</summary>
    private const float QuietOnTheWay = 45;

    private const float Longest = 60;

    /// <summary>Seconds in which a button may still come, and how often the player looks.</summary>
    private const float Patience = 4, PatienceStep = 0.25f;

    /// <summary>More people never talk before a level.</summary>
    private const int MostTalks = 20;

    private static readonly JsonSerializerOptions _plainJson = new();
    private static readonly string[] _dateForms = ["yyyy-MM-dd HH:mm", "yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd"];

    private readonly Dictionary<string, string> _settings = [];
    private readonly Dictionary<OutsideService, AnswerMode> _services = [];
    private Witness? _witness;
    private DateTime _date = date;
    private int _chance = 1;
    private PlayerRecord? _record;
    private bool _hasPlayed;
    private bool _isStuck;

    /// <summary>The first journey of a player.</summary>
    public static DateTime FirstDate { get; } = new(2026, 3, 2, 10, 0, 0);

    /// <summary>The next line.</summary>
    public int Next { get; private set; }

    /// <summary>What the clocks show.</summary>
    public DateTime Date => IsStageOpen ? Stage.Time.Date : _date;

    private bool IsStageOpen => _witness != null || _record != null;

    /// <summary>Plays the lines from one on. What earlier ones have set still holds.</summary>
    /// <param name="onlyOneGame">Stops where the game starts a second time.</param>
    /// <exception cref="JourneyException">A line is wrong; the message names it.</exception>
    public Outcome Play(int first = 0, bool onlyOneGame = false)
    {
        try
        {
            for (Next = 0; Next < lines.Count; Next++)
            {
                string[] words = SplitWords(lines[Next]);
                if (words.Length == 0 || words[0].StartsWith('#'))
                    continue;
                if (Next < first)
                {
                    if (words[0] is "chance" or "setting" or "service")
                        Do(words[0], words[1..]);
                    continue;
                }
                if (words[0] == "start" && _witness == null)
                {
                    CloseRecord();
                    if (_hasPlayed && onlyOneGame)
                        return Outcome.GoesOn;
                }
                output.Write($"> {lines[Next].Trim()}\n");
                Do(words[0], words[1..]);
                if (_witness != null)
                    Settle();
                if (_isStuck)
                    return Outcome.Stuck;
            }
            return Outcome.Ended;
        }
        catch (JourneyException error)
        {
            throw new JourneyException($"line {Next + 1}: {error.Message}");
        }
        finally
        {
            CloseRecord();
            End(saves: true);
        }
    }

    private void Do(string command, string[] words)
    {
        switch (command, words)
        {
            case ("clock", [.., _]):
                SetClock(string.Join(' ', words));
                break;
            case ("chance", [var seed]):
                _chance = Number(seed);
                if (_witness != null)
                    Stage.Random.Seed(_chance);
                break;
            case ("setting", [var key, var value]):
                SetSetting(key, value);
                break;
            case ("have", [var name, .. var values]):
                Have(name, values);
                break;
            case ("service", [var name, var mode]):
                AnswerMode answers = _services[Named<OutsideService>(name)] = Named<AnswerMode>(mode);
                if (_witness != null)
                    Stage.Services[Named<OutsideService>(name)] = answers;
                break;
            case ("start", []):
                Start();
                break;
            case ("press", [.. var name, var number]) when name.Length > 0 && int.TryParse(number, out int place):
                Press(string.Join(' ', name), place);
                break;
            case ("press", [.., _]):
                Press(string.Join(' ', words), 1);
                break;
            case ("level", [var level]):
                int wanted = Number(level);
                RefuseUnless(IsRunning(), Sight.Map is not { } map ? "there is no map in view" : map.TapLevel(wanted) ? null : $"level {wanted} can't be tapped");
                break;
            case ("type", [.., _]):
                Type(string.Join(' ', words));
                break;
            case ("back", []):
                if (RefuseUnless(IsRunning()))
                    PressBack();
                break;
            case ("win", []):
                EndLevel(static level => level.Win(0));
                break;
            case ("win", [var stars]):
                int count = Number(stars) is var given and >= 1 and <= 3 ? given : throw new JourneyException("a level has one, two or three stars");
                EndLevel(level => level.Win(count));
                break;
            case ("lose", []):
                EndLevel(static level => level.Lose());
                break;
            case ("wait", [var seconds]):
                Wait(seconds);
                break;
            case ("show", []):
                if (RefuseUnless(IsRunning()))
                    Show();
                break;
            case ("quit", []):
                if (RefuseUnless(IsRunning()))
                    End(saves: true);
                break;
            case ("kill", []):
                if (RefuseUnless(IsRunning()))
                    End(saves: false);
                break;
            default:
                throw new JourneyException($"'{string.Join(' ', [command, .. words])}' is no command");
        }
    }

    // What a journey sets

    private void SetClock(string text)
    {
        if (!DateTime.TryParseExact(text, _dateForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date))
            throw new JourneyException($"'{text}' is no time: write 2026-10-31 12:00");
        _date = date;
        if (!IsStageOpen)
            return;
        // The player was away meanwhile, and the network's clock has moved on too.
        Stage.Pause(true);
        Stage.Time.Date = date;
        TimeHelper.Init();
        Stage.Pause(false);
    }

    private void SetSetting(string key, string value)
    {
        if (key != GameStart.CloudFolderKey && !RemoteConfig.Settings.Any(setting => setting.Key == key))
            throw new JourneyException($"there is no setting '{key}'");
        _settings[key] = value;
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "settings.json"), JsonSerializer.Serialize(_settings, _plainJson));
    }

    private void Have(string name, string[] values)
    {
        if (!IsStageOpen)
        {
            OpenStage();
            _record = PlayerRecord.Open();
        }
        if (_record != null)
            _record.Tell(name, values);
        else
            PlayerRecord.Change(name, values);
    }

    private void CloseRecord()
    {
        if (_record == null)
            return;
        _record.Save();
        Stage.Close();
        _record = null;
    }

    // The game

    private void OpenStage()
    {
        Stage.Open(_chance, folder);
        Stage.Log.Quiet = true;
        Stage.Time.Date = _date;
        (Stage.Web.Online, Stage.Web.Reach, Stage.Web.StandIn) = (true, Reach.Local, AnswerForTheNetwork);
        foreach ((OutsideService service, AnswerMode mode) in _services)
            Stage.Services[service] = mode;
        ObedientServices.Install();
    }

    private void Start()
    {
        if (_witness != null)
        {
            Refuse("the game runs already");
            return;
        }
        OpenStage();
        (_witness, _hasPlayed) = (new Witness(output), true);
        Stage.Guard(GameStart.Begin);
    }

    private void End(bool saves)
    {
        if (_witness == null)
            return;
        if (saves)
            Stage.Quit();
        else
            Stage.Preferences.Save(); // They are saved within half a second of the world's time, which is more than a journey takes.
        _date = Stage.Time.Date;
        Stage.Close();
        _witness = null;
    }

    /// <summary>Servers that every game asks are not bothered: time and connection are what the journey says.</summary>
    private static WebAnswer? AnswerForTheNetwork(WebRequest request)
    {
        if (request.Address != Addresses.Time && request.Address != Addresses.Probe)
            return null;
        return new WebAnswer
        {
            Outcome = WebOutcome.Answered,
            Status = 204,
            Headers = new Dictionary<string, string> { ["date"] = Stage.Time.Date.ToUniversalTime().ToString("r", CultureInfo.InvariantCulture) },
        };
    }

    // What a player does

    private void Press(string name, int number)
    {
        if (!RefuseUnless(IsRunning()))
            return;
        if (Find(name, number) is not { } button)
        {
            Refuse(Stage.Pointers.Locked ? "nothing can be pressed now" : $"there is no button '{name}'{(number > 1 ? $" {number}" : "")} to press");
            return;
        }
        Stage.Input.ReportPointer(button.Place);
        Stage.Input.ReportTouch(0, button.Place, TouchPhase.Began);
        Step();
        Step();
        Stage.Input.ReportTouch(0, button.Place, TouchPhase.Ended);
        Step();
    }

    /// <summary>Looks for a button as a player does: some come late, when a popup has said everything else, and some stand further down a list.</summary>
    private PressableButton? Find(string name, int number)
    {
        for (float waited = 0; waited < Patience && _witness != null; waited += PatienceStep)
        {
            if (Sight.Find(name, number) is { } button)
                return button;
            Pass(PatienceStep);
        }
        foreach (ScrollView list in Sight.Lists)
        {
            (Vector2 start, int pages) = (list.NormalizedPosition, Sight.PagesOf(list));
            for (int page = 0; page <= pages && _witness != null; page++)
            {
                float way = (float)page / pages;
                list.NormalizedPosition = new Vector2(list.Horizontal ? way : start.X, list.Vertical ? 1 - way : start.Y);
                Step();
                Step();
                if (Sight.Find(name, number) is { } button)
                    return button;
            }
            if (list.Exists())
                list.NormalizedPosition = start;
        }
        return null;
    }

    private void Type(string text)
    {
        if (!RefuseUnless(IsRunning(), Sight.Field == null ? "there is no text field in view" : null))
            return;
        // The whole text is marked: what is typed takes its place.
        Sight.Field!.Focus();
        Stage.Input.ReportText(text);
        Step();
    }

    private void PressBack()
    {
        Stage.Input.ReportKey(Key.Escape, true);
        Step();
        Stage.Input.ReportKey(Key.Escape, false);
        Step();
    }

    private void EndLevel(Action<IPlayedLevel> end)
    {
        // Who wants to end a level wants no talk before it.
        for (int talks = 0; talks < MostTalks && FindLevel() is { AwaitsPlayer: false } && IsTalking(); talks++)
        {
            PressBack();
            Settle();
        }
        IPlayedLevel? level = FindLevel();
        if (RefuseUnless(IsRunning(), level == null ? "there is no level in view" : level.AwaitsPlayer ? null : "the level doesn't wait for a move"))
            end(level!);

        static bool IsTalking() => TutorialPopup.Showing || Sight.Popups.Exists(static popup => popup.PopupType == typeof(IDialogue));

        IPlayedLevel? FindLevel() => _witness == null ? null : Sight.Collect<IPlayedLevel>().LastOrDefault();
    }

    private void Wait(string seconds)
    {
        if (!float.TryParse(seconds, CultureInfo.InvariantCulture, out float left) || left < 0)
            throw new JourneyException($"'{seconds}' is no time in seconds");
        if (_witness == null)
            _date = _date.AddSeconds(left);
        Pass(left);
    }

    private void Show()
    {
        string scene = Stage.Scenes.Active.Name;
        output.Write(_witness!.Page == MainPanelID.Non ? $"at {scene}\n" : $"at {scene} {_witness.Page}\n");
        List<PopupBehaviour> popups = Sight.Popups;
        List<PressableButton> buttons = Sight.Buttons;
        ShowPart(null);
        foreach (PopupBehaviour popup in popups)
        {
            output.Write($"popup {popup.PopupType.Name}\n");
            ShowPart(popup);
        }

        // What lies on no popup belongs to the scene.
        void ShowPart(PopupBehaviour? popup)
        {
            foreach (IText text in Sight.Texts)
                if (PopupOf(((Component)text).Object) == popup)
                    output.Write($"  {Sight.Plain(text)}\n");
            foreach (PressableButton button in buttons)
                if (PopupOf(button.Object) == popup)
                    output.Write($"  [{button.Name}]\n");
        }

        PopupBehaviour? PopupOf(StageObject subject) => popups.Find(popup => popup == subject.GetInParents<PopupBehaviour>());
    }

    // Time

    /// <summary>Lets the game run on until it waits for the player.</summary>
    private void Settle()
    {
        float quiet = 0;
        for (float passed = 0; passed < Longest && _witness != null; passed += Frame)
        {
            quiet = Step() || Stage.Pointers.Locked ? 0 : quiet + Frame;
            if (quiet >= Quiet && (quiet >= QuietOnTheWay || !IsOnTheWay()))
                return;
        }
        if (_witness == null || !Stage.Pointers.Locked)
            return;
        output.Write($"stuck: the input is held by {string.Join(", ", Stage.Pointers.Holders.Select(Describe))}\n");
        _isStuck = true;
    }

    private void Pass(float seconds)
    {
        for (; seconds > 0 && _witness != null; seconds -= Frame)
            Step();
    }

    /// <returns>Whether anything has happened.</returns>
    private bool Step()
    {
        if (_witness == null)
            return false;
        // Servers and folders live in the world's time.
        if (Stage.Web.Waiting || Stage.Services.Waiting)
            Thread.Sleep(TimeSpan.FromSeconds(Frame));
        // A slow disk must not decide what a killed game has saved.
        Stage.PlayerFolder.Settle();
        Stage.Step(Frame);
        // A disk is never so slow as this game is fast.
        SpinWait.SpinUntil(static () => !GameDataManager.IsSaving);
        bool news = _witness.Look();
        if (Stage.QuitAsked)
            End(saves: true);
        return news;
    }

    /// <summary>Whether the game does something by itself: changes the scene, plays a turn, celebrates, builds up a popup piece by piece.</summary>
    private static bool IsOnTheWay()
    {
        if (TransitionManager.Instance.IsChanging || Stage.Scenes.Active.Name == Scenes.Intro || Sight.Buttons.Count == 0)
            return true;
        return Sight.Popups.Count == 0 && !Info.Active && Sight.Collect<IPlayedLevel>() is [.., var level] && !level.AwaitsPlayer;
    }

    private static string Describe(object holder) => holder is Component component ? $"{component.GetType().Name} of '{component.Object}'" : holder.ToString()!;

    // Words

    private string? IsRunning() => _witness == null ? "the game doesn't run" : null;

    /// <summary>Refuses a command for the first reason that there is.</summary>
    /// <returns>Whether there is none.</returns>
    private bool RefuseUnless(params ReadOnlySpan<string?> reasons)
    {
        foreach (string? reason in reasons)
            if (reason != null)
            {
                Refuse(reason);
                return false;
            }
        return true;
    }

    private void Refuse(string reason) => output.Write($"refused: {reason}\n");

    /// <summary>The words of a line. One in quotes may hold blanks; its quote ends it only before a blank or the end.</summary>
    private static string[] SplitWords(string line)
    {
        var words = new List<string>();
        for (int at = 0; at < line.Length;)
        {
            if (char.IsWhiteSpace(line[at]))
            {
                at++;
                continue;
            }
            int end = at + 1;
            if (line[at] == '"')
            {
                while (end < line.Length && (line[end] != '"' || end + 1 < line.Length && !char.IsWhiteSpace(line[end + 1])))
                    end++;
                words.Add(line[(at + 1)..end]);
                at = end + 1;
                continue;
            }
            while (end < line.Length && !char.IsWhiteSpace(line[end]))
                end++;
            words.Add(line[at..end]);
            at = end;
        }
        return [.. words];
    }

    private static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : throw new JourneyException($"'{text}' is no whole number");

    private static T Named<T>(string name) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T value) && Enum.IsDefined(value) && !char.IsDigit(name[0])
            ? value
            : throw new JourneyException($"'{name}' is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
}
