/*
 * Opens the shop, the offers and the cards for buying from a grid of buttons. Build loads the
 * game, calls GameStart.StandIn, and sets up a player at level 60 with few coins and no free lives
 * before it draws the buttons. Buy sends a product through ProcessIAPSystem and Offer shows an
 * offer popup; what comes back goes through Tell into the label, which therefore has to exist
 * before a button is clicked.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>All that sells something, with the practice store and the cards of the house behind it.</summary>
internal static class ShopPage
{
    private static readonly (string Word, Action Open)[] _doors =
    [
        ("store card", static () => Buy(TypeIAP.coin_299)),
        ("dear card", static () => Buy(TypeIAP.bundle_1999)),
        ("pass card", static () => Buy(TypeIAP.superpass_499)),
        ("member card", static () => Buy(TypeIAP.membership_1999)),
        ("shop", static () => PanelHelper.OpenShopIngame(static () => Tell("left"))),
        ("house card", static () => AdsManager.ShowRewardedVideo(static result => Tell(result.ToString()), "gallery")),
        ("one time", static () => Offer<IOneTimeOffer>()),
        ("two packs", static () => Offer<IOffer2Pack>()),
        ("weekend", static () => Offer<IWeekendOffer>()),
        ("mixes", static () => PanelHelper.OpenPopup<PanelCoinBundle>(static () => Tell("closed"))),
        ("limited", static () => Offer<ILimitedOffer>()),
        ("no lives", static () => PanelHelper.ShowPopupBuyLiveMainMenu(static _ => Tell("refilled"), static () => Tell("closed"))),
        ("take along", ShowBeginItems),
        ("membership", static () => Offer<IMembershipOffer>()),
    ];

    private static Label _told = null!;

    public static void Build()
    {
        GameStart.Load();
        GameStart.StandIn();
        GamePrefs.SetMaxLevel(60);
        GamePrefs.AddCoins(30);
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive, true);
        GamePrefs.FreeLives = 0;
        // A faithful buyer gets a bonus, and the super offer has just come.
        for (int i = 0; i < 3; i++)
            IAPExtraHelper.AddExtra(TypeIAP.coin_399);
        // Comes after the purchases and the level above, so that the check sees the player as just
        // set up.
        MainMenu.CheckSpecialBundle();
        _ = PoolManager.Instance;
        Transform canvas = Easel.Canvas("#a2e06e");
        _told = Easel.Text(canvas, "", 0, 860, 1000, 80, 48, outline: "#1b2f86");
        // Entry 13, the last one, lands at x 0, y 740 - 4 * 128 = 228.
        for (int i = 0; i < _doors.Length; i++)
            Easel.Button(canvas, _doors[i].Word, (i % 3 - 1) * 340, 740 - i / 3 * 128, _doors[i].Open, "blue", "#1b2f86", width: 320);
    }

    /// <summary>
    /// Unlike OpenPopup, this fetches the instance and calls OnShow itself, so T must be an
    /// IPopupOffer. A missing instance throws here.
    /// </summary>
    private static void Offer<T>() where T : class, IPopupOffer => PanelHelper.GetInstance<T>()!.OnShow(static () => Tell("closed"));

    /// <summary>They are off in the game.</summary>
    private static void ShowBeginItems()
    {
        // Switched on before the popup opens, and left on afterwards.
        Configs.EnableBeginBooster = true;
        GamePrefs.NextCars = 2;
        PanelHelper.ShowLevelInfo(20, null);
    }

    private static void Buy(TypeIAP product) =>
        ProcessIAPSystem.BuyItem(product, static (bought, isBought) => Tell($"{bought}: {(isBought ? "bought" : "no")}"));

    /// <summary>
    /// Writes at once, so callbacks must wrap it in a lambda; called directly in the table, it
    /// would run while _told is still null.
    /// </summary>
    private static void Tell(string what) => _told.Text = what;
}
