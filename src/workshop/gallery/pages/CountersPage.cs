/*
 * Rebuilds the top bar of the main menu from its layout and puts working counters on it, above
 * buttons that change the player's coins, lives and tickets. Build hides the elements that _shown
 * does not name, then constructs each counter from the labels and icons of the same view and wires
 * its click. The buttons act on GamePrefs, broadcast ItemChanged or open reward popups; they do
 * not touch the counters directly.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The counters of coins, lives and tickets on their bar, and buttons that change what the player has.</summary>
internal static class CountersPage
{
    /// <summary>What stays of the main menu.</summary>
    private static readonly string[] _shown = ["top bar", "coin", "life", "lives", "ticket", "tab "];

    public static void Build()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(60);
        Transform canvas = Easel.Canvas("#a2e06e");
        LayoutView view = Layout.Get("main-menu").Build(canvas);
        // An element stays active if its name starts with one of the words: "coin" also keeps
        // "coin counter" and "coins", while "lives" needs its own entry beside "life". The blank
        // in "tab " keeps out longer words that merely begin with those letters. A part handed to
        // a counter below must pass this test to be seen.
        foreach (LayoutElementData element in Layout.Get("main-menu").Elements)
            view[element.Name].SetActive(Array.Exists(_shown, element.Name.StartsWith));

        UserCoins coins = view["coin counter"].Add<UserCoins>();
        coins.Construct(view.Label("coins"), view.Image("coin icon"));
        view.Button("coin counter", coins.ClickButton);
        UserLives lives = view["life counter"].Add<UserLives>();
        lives.Construct(view.Label("lives"), view.Image("life icon"), view.Label("life time"));
        view.Button("life counter", lives.ClickButton);
        UserTicket tickets = view["ticket counter"].Add<UserTicket>();
        tickets.Construct(view.Label("tickets"), view.Image("ticket icon"), view.Label("ticket time"));
        view.Button("ticket counter", tickets.ClickButton);

        (string Word, Action Change)[] changes =
        [
            ("+ 250", () => GamePrefs.Coins += 250),
            ("- 90", () => GamePrefs.Coins -= 90),
            ("lose a life", GamePrefs.RemoveLife),
            ("win a life", () => Messenger.Broadcast(EventID.ItemChanged, ItemType.Live, 1)),
            ("one minute", () => AddUnlimitedLives(60)),
            ("use a ticket", GamePrefs.RemoveTicket),
            ("rewards", static () => PanelHelper.ShowReward([new(ItemType.Coin, 120), new(ItemType.Live, 2), new(ItemType.Ticket, 3)])),
            ("free time", static () => PanelHelper.ShowReward([new(ItemType.UnlimitedLive, 120), new(ItemType.MaxLive, 6), new(ItemType.AvatarBorder, 2), new(ItemType.Jackpot, 1)])),
        ];
        // Two columns, 200 to each side of the middle: button 5 stands at x 200 and y 360 - 2 *
        // 160 = 40.
        for (int i = 0; i < changes.Length; i++)
            Easel.Button(canvas, changes[i].Word, (i % 2 - 0.5f) * 400, 360 - i / 2 * 160, changes[i].Change, "blue", "#1b2f86", width: 360);
    }

    /// <summary>
    /// Stores the time before it broadcasts, so that listeners who read GamePrefs find the new
    /// value.
    /// </summary>
    private static void AddUnlimitedLives(int seconds)
    {
        GamePrefs.AddUnlimitedLives(seconds);
        Messenger.Broadcast(EventID.ItemChanged, ItemType.UnlimitedLive, seconds);
    }
}
