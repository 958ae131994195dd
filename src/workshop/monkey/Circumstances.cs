using System.Text.Json;
using Tesmer;
using TootleTown.Workshop.Journeys;
using Path = System.IO.Path;

namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// What a player begins with, and what happens between two games: hours or weeks pass, clocks are set wrong, our servers send presents and
/// switch on and off what they can do, files are damaged, and somebody goes on with another machine.
/// </summary>
/// <param name="folder">Where the player's files are.</param>
/// <param name="note">Hears of everything that happens.</param>
internal sealed class Circumstances(Random random, string folder, Action<string> note)
{
    private const string SwitchOfWriting = "set_user_data_enabled";

    /// <summary>The name of its folder, which lies in that of the first one.</summary>
    private const string OtherMachine = "other machine";

    /// <summary>Most features come before this level.</summary>
    private const int EarlyLevel = 60, LateLevel = 1000;

    private static readonly Dictionary<string, string> _usualSettings = new()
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

    private readonly Dictionary<string, string> _settings = new(random.Next(2) == 0 ? _usualSettings : []);

    /// <summary>An edition that lets players take things along into a level.</summary>
    private readonly bool _hasBeginItems = random.Next(6) == 0;

    private DateTime _date = Journey.FirstDate.AddDays(random.Next(365));
    private string _folder = folder;

    /// <summary>That of the player's other machine, which reaches the same cloud; none for most.</summary>
    private string? _otherFolder;

    /// <summary>The game that runs has found a damaged file.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>Writes the record with which the player begins.</summary>
    public void Prepare()
    {
        if (random.Next(2) == 0)
        {
            _settings[GameStart.CloudFolderKey] = Path.Combine(_folder, "cloud");
            _otherFolder = random.Next(2) == 0 ? Path.Combine(_folder, OtherMachine) : null;
        }
        HearFromAfar();
        Stage.Open(random.Next(), _folder);
        Stage.Time.Date = _date;
        PlayerRecord record = PlayerRecord.Open();
        if (random.Next(3) == 0)
            foreach (string[] told in _turningPoints[random.Next(_turningPoints.Length)].Select(static told => told.Split(' ')))
                record.Tell(told[0], told[1..]);
        else if (random.Next(1, random.Next(3) > 0 ? EarlyLevel : LateLevel) is > 3 and var level)
            record.Tell(nameof(GamePrefs.SetMaxLevel), [level.ToText()]);
        record.Tell(nameof(GamePrefs.Coins), [random.Next(300).ToText()]);
        record.Tell(nameof(GamePrefs.AddExtraTickets), [random.Next(30).ToText()]);
        record.Tell(nameof(GamePrefs.BrainOutTickets), [random.Next(30).ToText()]);
        record.Save();
    }

    /// <summary>Opens the stage for the next game.</summary>
    /// <returns>Whether our service has switched the account's data on or off.</returns>
    public bool Open()
    {
        string before = _settings[SwitchOfWriting];
        if (random.Next(3) == 0)
            HearFromAfar();
        FastWorld.Open(random.Next(), _folder, _date);
        Configs.EnableBeginBooster = _hasBeginItems;
        return before != _settings[SwitchOfWriting];
    }

    /// <summary>A game has ended: something may happen before the next one.</summary>
    /// <returns>Whether nobody can say with what that begins.</returns>
    public bool PassTime()
    {
        _date = Stage.Time.Date + Absence();
        bool wasDamaged = IsDamaged;
        IsDamaged = !wasDamaged && random.Next(12) == 0;
        bool moves = !wasDamaged && !IsDamaged && _otherFolder != null && random.Next(4) == 0;
        if (IsDamaged)
            Damage();
        if (moves)
        {
            (_folder, _otherFolder) = (_otherFolder!, _folder);
            note("the other machine");
        }
        // The settings were damaged, or aren't there yet.
        if (wasDamaged || moves)
            HearFromAfar();
        return wasDamaged || IsDamaged || moves;
    }

    /// <summary>Mostly some hours, at times weeks, and now and then somebody sets the clock back.</summary>
    public TimeSpan Absence() => random.Next(10) switch
    {
        0 => TimeSpan.FromDays(random.Next(40)),
        1 => TimeSpan.FromHours(-random.Next(72)),
        _ => TimeSpan.FromMinutes(random.Next(24 * 60)),
    };

    /// <summary>Our service has new settings, and at times a present.</summary>
    private void HearFromAfar()
    {
        int on = random.Next(_switches.Length + 1);
        for (int i = 0; i < _switches.Length; i++)
            _settings[_switches[i]] = i < on ? "true" : "false";
        note($"our servers do {(on == 0 ? "nothing" : _switches[on - 1])}");
        var present = new { cid = random.Next().ToText(), cmd = _presents[random.Next(_presents.Length)], title = "For you", msg = "A present" };
        Directory.CreateDirectory(Path.Combine(_folder, "server"));
        File.WriteAllText(Path.Combine(_folder, "settings.json"), JsonSerializer.Serialize(_settings));
        File.WriteAllText(Path.Combine(_folder, "server", "commands.json"), JsonSerializer.Serialize(new[] { present }));
    }

    /// <summary>One of the player's files is cut off, or holds something else. What is lost then can't be accounted for, but the game goes on.</summary>
    private void Damage()
    {
        Stage.PlayerFolder.Settle();
        // Those of the other machine, which may lie below, nobody would read before long.
        string[] files = Array.FindAll(
            Directory.GetFiles(_folder, "*", SearchOption.AllDirectories), file => !Path.GetRelativePath(_folder, file).StartsWith(OtherMachine));
        Array.Sort(files, string.CompareOrdinal);
        string file = files[random.Next(files.Length)];
        byte[] content = File.ReadAllBytes(file);
        if (random.Next(2) == 0)
            Array.Resize(ref content, random.Next(content.Length + 1));
        else
            random.NextBytes(content.AsSpan(random.Next(content.Length + 1)));
        File.WriteAllBytes(file, content);
        note($"damaged {Path.GetFileName(file)}");
    }
}
