using System.Globalization;
using Tesmer;

namespace TootleTown.Workshop.Months;

/// <summary>Hears what happens to somebody, keeps count of it, and tells of what must never happen.</summary>
/// <param name="blame">Is told what is wrong.</param>
/// <param name="tellsAll">Prints everything that happens.</param>
internal sealed class Ledger(Action<string> blame, bool tellsAll)
{
    private const string ByItself = "new areas and welcomes";

    /// <summary>Where coins come from and go to, by the popup or the button that was used last.</summary>
    private static readonly Dictionary<string, string> _sources = new()
    {
        [nameof(IDailyReward)] = "daily gifts",
        [nameof(ILuckyCard)] = "lucky cards",
        [nameof(ILuckyWheel)] = "lucky wheel",
        [nameof(ISeasonPass)] = "season",
        [nameof(IThanksgivingGift)] = "season",
        [nameof(IAddMove)] = "more moves",
        [nameof(IAddMoveOption)] = "more moves",
        [nameof(IRushAddMove)] = "more moves",
        [nameof(IRushAddMoveOption)] = "more moves",
        [nameof(IRewardRush)] = "challenges",
        [nameof(IPracticeStore)] = "bought",
        ["rally"] = "challenges",
        ["star chest"] = "star chest",
        ["free coins button"] = "free coins",
    };

    /// <summary>What belongs to another popup, or leads into a level.</summary>
    private static readonly string[] _followers = [nameof(IDialogue), nameof(IReward), nameof(IWaiting), nameof(IHouseCard), nameof(IPopupLevelInfo)];

    /// <summary>Whoever presses another button has chosen what comes next.</summary>
    private static readonly string[] _answers = ["close button", "ok button", "next button", "skip button"];

    private readonly HashSet<string> _announced = [];
    private string _source = ByItself;

    /// <summary>Popups that came since the menu opened, as long as the player only answers; none later.</summary>
    private int? _popupsInARow;

    /// <summary>Coins that came and went, by their source.</summary>
    public SortedDictionary<string, (int Earned, int Paid)> Coins { get; } = [];

    /// <summary>How often each level was begun.</summary>
    public SortedDictionary<int, int> Tries { get; } = [];

    /// <summary>Features that opened since the last day was told.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>The most popups that came by themselves before the player could play, since the last day was told.</summary>
    public int MostPopups { get; private set; }

    public int Gifts { get; private set; }

    /// <summary>How often more moves would have won a level.</summary>
    public int Wishes { get; private set; }

    /// <summary>How often the coins for them were missing.</summary>
    public int Unpaid { get; private set; }

    /// <summary>A line of the <see cref="Journeys.Witness"/>.</summary>
    public void Hear(string line)
    {
        if (tellsAll)
            Console.WriteLine($"    {line}");
        switch (line.Split(' '))
        {
            case ["scene", var scene]:
                (_source, _popupsInARow) = (ByItself, scene == Scenes.MainMenu ? 0 : null);
                break;
            case ["open", var popup]:
                OnOpen(popup);
                break;
            case ["got", nameof(ItemType.Coin), var amount]:
                Count(int.Parse(amount, CultureInfo.InvariantCulture), 0);
                break;
            case ["paid", nameof(ItemType.Coin), var amount]:
                Count(0, int.Parse(amount, CultureInfo.InvariantCulture));
                break;
            case ["announced", var feature]:
                OnAnnounced(feature);
                break;
            case ["fault", ..]:
                blame(line);
                break;
        }
    }

    /// <summary>A button is pressed.</summary>
    /// <param name="place">The popup on which it lies, or the scene.</param>
    public void Press(string place, string button)
    {
        if (tellsAll)
            Console.WriteLine($"  > {place}: {button}");
        if (!_answers.Contains(button))
            _popupsInARow = null;
        if (button != "close button" && (_sources.GetValueOrDefault(button) ?? _sources.GetValueOrDefault(place)) is { } source)
            _source = source;
    }

    public void BeginDay()
    {
        Opened.Clear();
        MostPopups = 0;
    }

    /// <summary>The player can do what they like.</summary>
    public void SetFree() => _popupsInARow = null;

    public void BeginLevel() => Tries[GamePrefs.CurrentLevel] = Tries.GetValueOrDefault(GamePrefs.CurrentLevel) + 1;

    public void Wish(bool isPaid) => (Wishes, Unpaid) = (Wishes + 1, isPaid ? Unpaid : Unpaid + 1);

    private void OnOpen(string popup)
    {
        if (popup == nameof(IReward))
            Gifts++;
        if (!_followers.Contains(popup))
            MostPopups = Math.Max(MostPopups, ++_popupsInARow ?? 0);
    }

    private void Count(int earned, int paid)
    {
        (int Earned, int Paid) before = Coins.GetValueOrDefault(_source);
        Coins[_source] = (before.Earned + earned, before.Paid + paid);
        if (paid > 0 && _source == ByItself)
            blame($"{paid} coins went by themselves");
    }

    private void OnAnnounced(string feature)
    {
        Opened.Add(feature);
        if (!_announced.Add(feature))
            blame($"{feature} was announced twice");
        int level = LevelUnlockFunctionTableAsset.Instance.GetUnlockFunctionData(Enum.Parse<UnlockFunctionType>(feature)).Level;
        // On the first day there is no daily gift yet.
        if (level > GamePrefs.MaxLevel - 1 || level < GamePrefs.MaxLevel - 1 && feature != nameof(UnlockFunctionType.DailyReward))
            blame($"{feature} opens after level {level}, not {GamePrefs.MaxLevel - 1}");
    }
}
