using Tesmer;
using TootleTown.Workshop.Journeys;

namespace TootleTown.Workshop.Months;

/// <summary>Lets somebody play day by day, each time as a new start of the game, and prints a line for each day.</summary>
internal sealed class Month
{
    /// <summary>Seconds of a level or popup in which something must happen, and in which everybody has had enough.</summary>
    private const float LongestQuiet = 600, LongestVisit = 7200;

    /// <summary>Frames from one thing that somebody does to the next.</summary>
    private const int Pace = 3;

    private const int FirstHour = 8, HoursBetweenVisits = 8;

    private readonly Habits _habits;
    private readonly Random _random;
    private readonly Ledger _ledger;
    private readonly Person _person;
    private readonly string _folder;
    private Witness? _witness;
    private float _quiet;
    private bool _isOver;

    /// <param name="folder">Where the player's files are.</param>
    /// <param name="tellsAll">Prints everything that happens.</param>
    public Month(Habits habits, int seed, string folder, bool tellsAll)
    {
        (_habits, _folder, _random) = (habits, folder, new Random(seed));
        _ledger = new Ledger(Blame, tellsAll);
        _person = new Person(habits, seed, _ledger, Step);
    }

    public int Faults { get; private set; }

    /// <param name="level">The level that they have reached before.</param>
    public void Run(DateTime first, int days, int level)
    {
        if (level > 1)
        {
            FastWorld.Open(0, _folder, first);
            PlayerRecord record = PlayerRecord.Open();
            record.Tell(nameof(GamePrefs.SetMaxLevel), [level.ToText()]);
            record.Save();
            Stage.Close();
        }
        Console.WriteLine("day  level  tries  earned  paid  coins  boosters  lives  gifts  wishes  unpaid  popups  opened");
        for (int day = 1; day <= days; day++)
        {
            if ((day - 1) % _habits.DaysBetween != 0 || _random.NextSingle() < _habits.Skips)
                continue;
            _ledger.BeginDay();
            string state = "";
            for (int visit = 0; visit < _habits.Visits; visit++)
                state = Visit(first.AddDays(day - 1).AddHours(FirstHour + HoursBetweenVisits * (visit + _random.NextSingle() / 2)));
            Console.WriteLine($"{day,3}  {state}  {_ledger.MostPopups,6}  {string.Join(", ", _ledger.Opened)}".TrimEnd());
        }
        Console.WriteLine($"coins: {string.Join(", ", _ledger.Coins.Select(static source => $"{source.Key} {source.Value.Earned - source.Value.Paid}"))}");
        Console.WriteLine($"most tries: {string.Join(", ", _ledger.Tries.OrderByDescending(static level => level.Value).Take(5).Select(static level => $"level {level.Key} {level.Value}"))}");
    }

    /// <returns>How it stands at the end.</returns>
    private string Visit(DateTime date)
    {
        FastWorld.Open(_random.Next(), _folder, date);
        _witness = new Witness(_ledger.Hear);
        Stage.Guard(GameStart.Begin);
        _person.Begin();
        (_isOver, _quiet) = (false, 0);
        for (int frame = 0; !_person.IsDone && !_isOver; frame++)
        {
            Step();
            if (_quiet > LongestQuiet || frame * Shot.Frame > LongestVisit)
                Blame($"nobody gets on with {string.Join(", ", Sight.Popups.Select(static popup => popup.PopupType.Name))}; the input is held by {string.Join(", ", Stage.Pointers.Holders)}");
            else if (frame % Pace == 0 && !Stage.Pointers.Locked)
                _person.Act();
        }
        int boosters = GamePrefs.Jokers + GamePrefs.Clowns + GamePrefs.PoliceCars;
        string state = $"{GamePrefs.MaxLevel,5}  {_ledger.Tries.Values.Sum(),5}  {_ledger.Coins.Values.Sum(static coins => coins.Earned),6}  {_ledger.Coins.Values.Sum(static coins => coins.Paid),4}"
            + $"  {GamePrefs.Coins,5}  {boosters,8}  {GamePrefs.TotalLives,5}  {_ledger.Gifts,5}  {_ledger.Wishes,6}  {_ledger.Unpaid,6}";
        FastWorld.End(isKilled: false);
        Stage.Close();
        return state;
    }

    private void Step()
    {
        FastWorld.Step(Shot.Frame);
        _quiet = _witness!.Look() ? 0 : _quiet + Shot.Frame;
    }

    /// <summary>Tells of a fault. The game is closed, as a player would do.</summary>
    private void Blame(string what)
    {
        Faults++;
        _isOver = true;
        Console.WriteLine($"fault: {Stage.Time.Date:MM-dd HH:mm}, level {GamePrefs.MaxLevel}, {Stage.Scenes.Active.Name}: {what}");
    }
}
