/*
 * Runs a script of commands against the game and writes down what comes of them. Play reads the
 * lines one by one, Do picks the action by the shape of the command, and Settle then lets a
 * running game go on until it waits. The stage is closed, open for a player record (_record) or
 * open for a game (_witness), never for both at once; Have, CloseRecord, Start and End lead from
 * one state to another. Date, chance, settings and services are kept in fields, because they must
 * outlive the stage.
 */
using System.Globalization;
using System.Text.Json;
using Tesmer;
using Path = System.IO.Path;

namespace TootleTown.Workshop.Journeys;

/// <summary>
/// Plays the whole game from a text, without a window: a command a line, and below each what a player would meet. After each command
/// the game runs on until it waits for the player.
/// </summary>
/// <param name="folder">Where the player's files are. They must lie in no other game.</param>
/// <param name="date">What the clocks of device and network show at the beginning, in UTC.</param>
internal sealed partial class Journey(IReadOnlyList<string> lines, TextWriter output, string folder, DateTime date)
{
    private static readonly JsonSerializerOptions _plainJson = new();

    /// <summary>How each command is written, for whoever left something out.</summary>
    private static readonly Dictionary<string, string> _forms = new()
    {
        ["clock"] = "clock 2026-10-31 12:00",
        ["chance"] = "chance 7",
        ["setting"] = "setting KEY VALUE",
        ["have"] = "have NAME VALUE...",
        ["service"] = "service NAME yes|no|late|never",
        ["start"] = "start",
        ["press"] = "press NAME [N]",
        ["level"] = "level N",
        ["type"] = "type TEXT",
        ["back"] = "back",
        ["win"] = "win [STARS]",
        ["lose"] = "lose",
        ["wait"] = "wait SECONDS",
        ["show"] = "show",
        ["quit"] = "quit",
        ["kill"] = "kill",
    };

    private readonly Dictionary<string, string> _settings = [];
    private readonly Dictionary<OutsideService, AnswerMode> _services = [];
    /// <summary>
    /// Set only while a game runs; null also tells the loops in Settle, Pass and Find to stop.
    /// </summary>
    private Witness? _witness;
    private DateTime _date = date;
    private int _chance = 1;
    private PlayerRecord? _record;
    private bool _hasPlayed;
    /// <summary>
    /// Set by Settle when the input is still locked after the longest wait; Play then gives up.
    /// </summary>
    private bool _isStuck;

    /// <summary>The first journey of a player.</summary>
    public static DateTime FirstDate { get; } = new(2026, 3, 2, 10, 0, 0);

    /// <summary>The next line.</summary>
    public int Next { get; private set; }

    /// <summary>Called after each frame of a game.</summary>
    public Action? Passed { get; init; }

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
                string[] words = JourneyWords.Split(lines[Next]);
                if (words.Length == 0 || words[0].StartsWith('#'))
                    continue;
                // Earlier lines are not played again, but what is kept only in the fields of this
                // object must be gathered anew. A clock line is passed over too, so the right date
                // has to come in through the constructor.
                if (Next < first)
                {
                    if (words[0] is "chance" or "setting" or "service")
                        Do(words[0], words[1..]);
                    continue;
                }
                if (words[0] == "start" && _witness == null)
                {
                    // The record must be saved and its stage closed before Start opens another.
                    CloseRecord();
                    // Next still points at this line, which has not been written out yet, so
                    // another journey can take it as its first.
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
            // Reached on every way out, also after an error. At most one of the two calls finds
            // something open; the other returns at once.
            CloseRecord();
            End(saves: true);
        }
    }

    private void Do(string command, string[] words)
    {
        // The first pattern that fits wins, so narrow ones must stand before wide ones. A known
        // command with the wrong number of words ends up in the default case, which shows its
        // form.
        switch (command, words)
        {
            case ("clock", [.., _]):
                SetClock(string.Join(' ', words));
                break;
            case ("chance", [var seed]):
                // Kept for the next game and, if one runs, used at once; the service command does
                // the same.
                _chance = JourneyWords.Number(seed);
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
                AnswerMode answers = _services[JourneyWords.Named<OutsideService>(name)] = JourneyWords.Named<AnswerMode>(mode);
                if (_witness != null)
                    Stage.Services[JourneyWords.Named<OutsideService>(name)] = answers;
                break;
            case ("start", []):
                Start();
                break;
            // A whole number at the end chooses among buttons of one name: 'press Play 2' asks for
            // the second. 'press 3' has no name before the number, so it goes to the next case
            // with 3 as the name.
            case ("press", [.. var name, var number]) when name.Length > 0 && int.TryParse(number, out int place):
                Press(string.Join(' ', name), place);
                break;
            case ("press", [.., _]):
                Press(string.Join(' ', words), 1);
                break;
            case ("level", [var level]):
                int wanted = JourneyWords.Number(level);
                // TapLevel is called while the reasons are worked out, so the tap itself happens
                // here; a null reason means that it was accepted.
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
                int count = JourneyWords.Number(stars) is var given and >= 1 and <= 3 ? given : throw new JourneyException("a level has one, two or three stars");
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
                throw new JourneyException(_forms.TryGetValue(command, out string? form)
                    ? $"'{string.Join(' ', [command, .. words])}' can't be understood: write '{form}'"
                    : $"'{command}' is no command; there are {string.Join(", ", _forms.Keys)}");
        }
    }

    // What a journey sets

    private void SetClock(string text)
    {
        DateTime date = JourneyWords.Date(text) ?? throw new JourneyException($"'{text}' is no time: write 2026-10-31 12:00");
        _date = date;
        if (!IsStageOpen)
            return;
        // The player was away meanwhile, and the network's clock has moved on too.
        Stage.Pause(true);
        // Set between the two calls of Pause and before TimeHelper starts over, so that the game
        // finds the new time when it goes on.
        Stage.Time.Date = date;
        TimeHelper.Init();
        Stage.Pause(false);
    }

    private void SetSetting(string key, string value)
    {
        if (key is not (GameStart.CloudFolderKey or RemoteConfig.IgnoredKey) && !RemoteConfig.Settings.Any(setting => setting.Key == key))
            throw new JourneyException($"there is no setting '{key}'");
        // The file is written whole from the settings so far: a key given twice keeps its last
        // value, and what the file held before this journey is replaced.
        _settings[key] = value;
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "settings.json"), JsonSerializer.Serialize(_settings, _plainJson));
    }

    /// <summary>
    /// With nothing open, this opens a stage and a record without a game and tells the record;
    /// later calls tell the same record until it is closed. While a game runs, the player is
    /// changed directly instead.
    /// </summary>
    private void Have(string name, string[] values)
    {
        if (!IsStageOpen)
        {
            OpenStage();
            _record = PlayerRecord.Open();
        }
        if (_record != null)
        {
            _record.Tell(name, values);
            return;
        }
        PlayerRecord.Change(name, values);
        // The counters in view are told only of what the game itself gives and takes.
        GamePrefs.AddFreeLives(0, broadcast: true);
        GamePrefs.AddFreeTickets(0, broadcast: true);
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
        FastWorld.Open(_chance, folder, _date);
        // Modes chosen before the stage opened, or during an earlier game, are handed to each new
        // stage.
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
        (_witness, _hasPlayed) = (new Witness(line => output.Write(line + "\n")), true);
        Stage.Guard(GameStart.Begin);
    }

    /// <summary>
    /// Step calls this too, when the game quits by itself or fails, so a call without a game must
    /// do nothing. Without saves the game is not told to quit; only the preferences are written.
    /// </summary>
    private void End(bool saves)
    {
        if (_witness == null)
            return;
        FastWorld.End(isKilled: !saves);
        // Read before the stage closes; the next game goes on from this time.
        _date = Stage.Time.Date;
        Stage.Close();
        _witness = null;
    }

    // What can't be done

    private string? IsRunning() => _witness == null ? "the game doesn't run" : null;

    /// <summary>Refuses a command for the first reason that there is.</summary>
    /// <returns>Whether there is none.</returns>
    private bool RefuseUnless(params ReadOnlySpan<string?> reasons)
    {
        // The callers have worked out all reasons by now; only the first that isn't null is told.
        foreach (string? reason in reasons)
            if (reason != null)
            {
                Refuse(reason);
                return false;
            }
        return true;
    }

    /// <summary>
    /// A refusal is only written down and the journey goes on, while a command that is written
    /// wrongly throws and ends it.
    /// </summary>
    private void Refuse(string reason) => output.Write($"refused: {reason}\n");
}
