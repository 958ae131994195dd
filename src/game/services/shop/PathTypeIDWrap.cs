/*
 * Holds the current path of screens to a purchase and the one before it. A caller names its way
 * through a method such as MenuShop, which puts a fixed array into FullPathIDType; the setter
 * moves the old path to FullPathIDTypePrevious, and SetPrevious brings it back. Methods such as
 * InGameRefillLive ask HasWeekendInGame whether the path ends in WeekenPack or in Shop. Both paths
 * are static state, cleared when the stage closes.
 */
using QuillmoorServer.Shared.Enum;
using static QuillmoorServer.Shared.Enum.PathIDType;

namespace Tesmer;

/// <summary>The screens by which a player came to a purchase, for reports. Whoever leads them towards one says so here.</summary>
public static class PathTypeIDWrap
{
    /// <summary>
    /// These arrays are handed out themselves, not as copies: a changed element would show in each
    /// later use of that path.
    /// </summary>
    private static readonly PathIDType[] _errorPath = [Unknow];
    private static readonly PathIDType[] _oneTimePath = [Menu, WelcomePack];
    private static readonly PathIDType[] _2PackPath = [Menu, TwoOffer];
    private static readonly PathIDType[] _2PackPath2 = [Menu, WelcomePack, TwoOffer];
    private static readonly PathIDType[] _weekendPackPath = [Menu, WeekenPack];
    private static readonly PathIDType[] _memeberShipPackPath = [Menu, PathIDType.MemberShip];
    private static readonly PathIDType[] _menuShopPath = [Menu, Shop];
    private static readonly PathIDType[] _menuBuyLivePath = [Menu, NoMoreLive, Shop];
    /// <summary>
    /// The number in a name has no fixed meaning: here it adds LevelInfo to the way, in
    /// _ingameBuyBoosterPath2 it puts WeekenPack in the place of Shop.
    /// </summary>
    private static readonly PathIDType[] _menuBuyLivePath2 = [Menu, PathIDType.LevelInfo, NoMoreLive, Shop];
    private static readonly PathIDType[] _inGameBuyLivePath = [InGame, ConfirmRetry, NoMoreLive, Shop];
    private static readonly PathIDType[] _inGameBuyLivePath3 = [InGame, ConfirmRetry, NoMoreLive, WeekenPack];
    /// <summary>
    /// LuckyWheel needs the name of its enum here, because the method LuckyWheel of this class
    /// hides the imported value.
    /// </summary>
    private static readonly PathIDType[] _menuLuckyWheelPath = [Menu, PathIDType.LuckyWheel, Shop];
    private static readonly PathIDType[] _menuRefillTicketPath = [Menu, RefillTicket, Shop];
    private static readonly PathIDType[] _menuRefillTicketPath2 = [Menu, PathIDType.LevelInfo, RefillTicket, Shop];
    private static readonly PathIDType[] _inGameRefillTicketPath = [InGame, ConfirmRetry, RefillTicket, Shop];
    private static readonly PathIDType[] _inGameRefillTicketPath3 = [InGame, ConfirmRetry, RefillTicket, WeekenPack];
    private static readonly PathIDType[] _menuRefillBrainOutTicketPath = [Menu, BrainOut, RefillBrainOutTicket, Shop];
    private static readonly PathIDType[] _inGameRefillBrainOutTicketPath = [InGame, ConfirmRetry, RefillBrainOutTicket, Shop];
    private static readonly PathIDType[] _inGameRefillBrainOutTicketPath3 = [InGame, ConfirmRetry, RefillBrainOutTicket, WeekenPack];
    private static readonly PathIDType[] _ingameBuyBoosterPath = [InGame, BuyBooster, Shop];
    private static readonly PathIDType[] _ingameBuyBoosterPath2 = [InGame, BuyBooster, WeekenPack];
    private static readonly PathIDType[] _ingameNoMoreMovePath = [InGame, NoMoreMove, Shop];
    private static readonly PathIDType[] _ingameNoMoreMovePath2 = [InGame, NoMoreMove, WeekenPack];
    private static readonly PathIDType[] _menuBuyBeginBoosterPath = [Menu, PathIDType.LevelInfo, BuyBeginBooster, Shop];
    private static readonly PathIDType[] _inGameBuyBeginBoosterPath = [InGame, PathIDType.LevelInfo, BuyBeginBooster, Shop];
    private static readonly PathIDType[] _inGameBuyBeginBoosterPath2 = [InGame, PathIDType.LevelInfo, BuyBeginBooster, WeekenPack];
    private static readonly PathIDType[] _retryAndHelp = [InGame, Retry];
    private static readonly PathIDType[] _menuBuySuperPassPath = [Menu, Season];

    private static PathIDType[]? _fullPathIDType;

    static PathTypeIDWrap() => Stage.Closed += static () => (_fullPathIDType, FullPathIDTypePrevious) = (null, null);

    // For the popups after a lost level: they say where the player came from when "try again" is pressed.

    public static PathIDType[] InGameBuyLivePath2 { get; } = [InGame, Retry, NoMoreLive, Shop];

    /// <summary>
    /// Has Retry where _inGameRefillTicketPath has ConfirmRetry. No method here sets it, so whoever
    /// wants it assigns it to FullPathIDType, and it ends in Shop even during a weekend offer.
    /// </summary>
    public static PathIDType[] InGameRefillTicketPath2 { get; } = [InGame, Retry, RefillTicket, Shop];

    public static PathIDType[] InGameRefillBrainOutTicketPath2 { get; } = [InGame, Retry, RefillBrainOutTicket, Shop];

    /// <summary>The way that the player is on. Nobody changes what it holds.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public static PathIDType[] FullPathIDType
    {
        // Reading an empty field stores [Unknow] in it, so the next path that is set has [Unknow]
        // before it, not null.
        get => _fullPathIDType ??= _errorPath;
        // The right side is read first, so the old path is saved before it is replaced. Setting
        // the same path twice makes it its own previous one, and the older one is lost.
        set => (FullPathIDTypePrevious, _fullPathIDType) = (_fullPathIDType, value);
    }

    /// <summary>The one before it.</summary>
    public static PathIDType[]? FullPathIDTypePrevious { get; set; }

    /// <summary>In a level the weekend's offer may take the place of the shop. To ask for it may begin a weekend.</summary>
    private static bool HasWeekendInGame => Configs.WeekendInGame && Configs.HasWeekendOffer;

    /// <summary>
    /// Swaps the two paths, since the setter saves the one it leaves. After MenuShop and
    /// MenuRefillLive the current path goes from [Menu, NoMoreLive, Shop] back to [Menu, Shop], and
    /// a second call undoes that. Without a previous path nothing happens.
    /// </summary>
    public static void SetPrevious()
    {
        if (FullPathIDTypePrevious is { } previous)
            FullPathIDType = previous;
    }

    public static void OneTimePack() => FullPathIDType = _oneTimePath;

    public static void TwoPack() => FullPathIDType = _2PackPath;

    public static void TwoPack2() => FullPathIDType = _2PackPath2;

    public static void Weekend() => FullPathIDType = _weekendPackPath;

    public static void MemeberShip() => FullPathIDType = _memeberShipPackPath;

    public static void MenuShop() => FullPathIDType = _menuShopPath;

    public static void MenuRefillLive() => FullPathIDType = _menuBuyLivePath;

    public static void MenuRefillLive2() => FullPathIDType = _menuBuyLivePath2;

    /// <summary>
    /// The end is chosen at the time of the call: an offer that ends later doesn't change the
    /// stored path. HasWeekendOffer is asked only while WeekendInGame is true.
    /// </summary>
    public static void InGameRefillLive() => FullPathIDType = HasWeekendInGame ? _inGameBuyLivePath3 : _inGameBuyLivePath;

    public static void LuckyWheel() => FullPathIDType = _menuLuckyWheelPath;

    public static void MenuRefillTicket() => FullPathIDType = _menuRefillTicketPath;

    public static void MenuRefillTicket2() => FullPathIDType = _menuRefillTicketPath2;

    public static void InGameRefillTicket() => FullPathIDType = HasWeekendInGame ? _inGameRefillTicketPath3 : _inGameRefillTicketPath;

    public static void MenuRefillBrainOutTicket() => FullPathIDType = _menuRefillBrainOutTicketPath;

    public static void InGameRefillBrainOutTicket() =>
        FullPathIDType = HasWeekendInGame ? _inGameRefillBrainOutTicketPath3 : _inGameRefillBrainOutTicketPath;

    public static void InGameBuyBooster() => FullPathIDType = HasWeekendInGame ? _ingameBuyBoosterPath2 : _ingameBuyBoosterPath;

    public static void InGameBuyMoreMove() => FullPathIDType = HasWeekendInGame ? _ingameNoMoreMovePath2 : _ingameNoMoreMovePath;

    public static void MenuBuyBeginBooster() => FullPathIDType = _menuBuyBeginBoosterPath;

    /// <summary>
    /// With a weekend offer this gives [InGame, LevelInfo, BuyBeginBooster, WeekenPack]; without
    /// one, the same screens with Shop at the end.
    /// </summary>
    public static void InGameBuyBeginBooster() => FullPathIDType = HasWeekendInGame ? _inGameBuyBeginBoosterPath2 : _inGameBuyBeginBoosterPath;

    public static void RetryAndHelp() => FullPathIDType = _retryAndHelp;

    public static void MenuBuySuperPass() => FullPathIDType = _menuBuySuperPassPath;
}
