/*
 * Turns an interface type into a finished, hidden popup when PoolManager.GetInstance first needs
 * it. Create looks up the recipe and its layout table, builds the elements, adds the popup's class
 * and then the common kit of behaviour, animation, close buttons and keys. A build that breaks off
 * or yields an unusable popup is destroyed and answered with null, upon which PoolManager marks
 * the type as damaged and doesn't ask for it again. Nothing is cached here: keeping the popups is
 * PoolManager's work.
 */
using Tesmer;

namespace Brenvik;

/// <summary>
/// All popups of the game: the interface by which each is found, its layout table and its class. Whoever opens one that
/// isn't here is called back at once, as if the player had closed it. A new one takes a table in "assets/layouts/", an interface
/// beside the others in "ui/panels/features/", a class with a <see cref="BasePopup"/> as its base, and a row here; without a close button
/// also one below. "workshop shot popup:IRating out.png" shows it, and so does the album; one that has to be given something takes a row in
/// the gallery's "PopupsPage.cs" for that.
/// </summary>
internal static class PoolFactory
{
    /// <summary>
    /// A type is found only by exactly its own key, not by inheritance: IBuyItemByCoinMainMenu
    /// extends IBuyItemByCoin and still needs a row, and IPopupRefill, which has none, finds
    /// nothing. Rows may share a class or a table. As PoolManager keeps popups by key,
    /// IPopupLevelInfo and INewLevelInfo give two separate LevelInfo objects. A key written twice
    /// raises no error: the later row replaces the earlier one. A row holds only the way to build,
    /// so nothing is built until Create runs.
    /// </summary>
    private static readonly Dictionary<Type, Recipe> _recipes = new()
    {
        [typeof(IPopupConfirm)] = Recipe.Of<PopupConfirm>("popup-message"),
        [typeof(IPopupConfirmOption)] = Recipe.Of<PopupConfirmOption>("popup-choice"),
        [typeof(MessagePopup)] = Recipe.Of<MessagePopup>("popup-message"),
        [typeof(ConfirmPopup)] = Recipe.Of<ConfirmPopup>("popup-choice"),
        [typeof(IPopupNotice)] = Recipe.Of<PopupNotice>("popup-notice"),
        [typeof(IWaiting)] = Recipe.Of<PopupWaiting>("popup-waiting"),
        [typeof(IPopupNull)] = Recipe.Of<PopupNull>("page-message"),
        [typeof(IDialogue)] = Recipe.Of<DialogueManager>("dialogue-screen"),
        [typeof(IInputName)] = Recipe.Of<PopupInputUserName>("popup-name"),
        [typeof(IStartLevel)] = Recipe.Of<PopupStartLevel>("popup-start-level"),
        [typeof(ILevelMessage)] = Recipe.Of<PopupLevelMessage>("popup-level-message"),
        [typeof(ILevelComplete)] = Recipe.Of<PopupLevelComplete>("banner-level-complete"),
        [typeof(ILevelFailed)] = Recipe.Of<PopupLevelFailed>("banner-level-failed"),
        [typeof(IWin)] = Recipe.Of<PopupWinLevel>("popup-win"),
        [typeof(IRetry)] = Recipe.Of<PopupRetry>("popup-retry"),
        [typeof(ILoseReward)] = Recipe.Of<GiveLoseReward>("popup-lose-gift"),
        [typeof(IRetryAndHelp)] = Recipe.Of<PopupRetryAndHelp>("popup-retry-pack"),
        [typeof(IPopupLevelInfo)] = Recipe.Of<LevelInfo>("popup-level-info"),
        [typeof(INewLevelInfo)] = Recipe.Of<LevelInfo>("popup-level-info"),
        [typeof(ILevelRanking)] = Recipe.Of<LevelRanking>("level-ranking"),
        [typeof(IAddMove)] = Recipe.Of<PopupAddMoves>("popup-extra-moves-plain"),
        [typeof(IAddMoveOption)] = Recipe.Of<PopupAddMoveOption>("popup-extra-moves"),
        [typeof(ICurrentCoin)] = Recipe.Of<CurrentCoinInGame>("coin-counter"),
        [typeof(IBuyItemByCoin)] = Recipe.Of<PopupBuyItemByCoin>("popup-buy-booster"),
        [typeof(IShopMainMenu)] = Recipe.Of<PopupShopMainMenu>("shop"),
        [typeof(IShopInGame)] = Recipe.Of<PopupShopInGame>("shop"),
        [typeof(IOneTimeOffer)] = Recipe.Of<PopupOneTimeOffer>("popup-offer-welcome"),
        [typeof(IOffer2Pack)] = Recipe.Of<PopupTwoOffers>("popup-offer-two-packs"),
        [typeof(IWeekendOffer)] = Recipe.Of<PanelFourOffer>("popup-offer-weekend"),
        [typeof(PanelCoinBundle)] = Recipe.Of<PanelCoinBundle>("popup-offer-weekend"),
        [typeof(ILimitedOffer)] = Recipe.Of<PopupOfferLimited>("popup-offer-limited"),
        [typeof(IMembershipOffer)] = Recipe.Of<PopupMembershipOffer>("popup-offer-membership"),
        [typeof(IPracticeStore)] = Recipe.Of<PopupPracticeStore>("popup-practice-store"),
        [typeof(IHouseCard)] = Recipe.Of<PopupHouseCard>("screen-house-card"),
        [typeof(IPopupUnlock)] = Recipe.Of<PanelUnlockFunction>("popup-new-feature"),
        [typeof(IReward)] = Recipe.Of<PanelReward>("popup-reward"),
        [typeof(IBuyLiveIngame)] = Recipe.Of<PopupRefillLives>("popup-lives"),
        [typeof(IBuyLiveMainMenu)] = Recipe.Of<PopupRefillLives>("popup-lives"),
        [typeof(IBuyTicketMainMenu)] = Recipe.Of<PopupRefillTickets>("popup-tickets"),
        [typeof(IBuyItemByCoinMainMenu)] = Recipe.Of<PopupBuyItemByCoin>("popup-buy-booster"),
        [typeof(IBuyBrainOutTicketMainMenu)] = Recipe.Of<PopupBuyItemByCoin>("popup-buy-booster"),
        [typeof(ISettingInGame)] = Recipe.Of<PopupMainGameSetting>("popup-settings"),
        [typeof(IInfoPopup)] = Recipe.Of<InfoPopup>("popup-slide-in-notice"),
        [typeof(IConfirmRestart)] = Recipe.Of<PopupConfirmRestartOrQuit>("popup-restart-level"),
        [typeof(IPopupConfirmLoseBonus)] = Recipe.Of<PopupConfirmLoseBonus>("popup-message"),
        [typeof(ISetting)] = Recipe.Of<PanelSetting>("page-settings"),
        [typeof(IRanking)] = Recipe.Of<PopupRanking>("ranking-page"),
        [typeof(IProfile)] = Recipe.Of<PopupUserProfile>("popup-profile"),
        [typeof(PopupConfimChangeName)] = Recipe.Of<PopupConfimChangeName>("popup-change-name"),
        [typeof(IRating)] = Recipe.Of<PopupRating>("popup-rating"),
        [typeof(IBugReport)] = Recipe.Of<PopupSendReport>("popup-report"),
        [typeof(ICredit)] = Recipe.Of<PopupCredit>("popup-credits"),
        [typeof(IGiftCode)] = Recipe.Of<PopupGiftCode>("popup-gift-code"),
        [typeof(IFreeGiftCode)] = Recipe.Of<PopupFreeGiftCode>("popup-free-gift-code"),
        [typeof(ILanguage)] = Recipe.Of<PanelLanguage>("popup-language"),
        [typeof(IDailyReward)] = Recipe.Of<PopupDailyRewards>("daily-calendar-popup"),
        [typeof(IDailyMembershipReward)] = Recipe.Of<PopupDailyMembershipReward>("membership-popup"),
        [typeof(IMembershipInfo)] = Recipe.Of<PopupMemberShipInfo>("popup-membership-info"),
        [typeof(IWelcomeLevelReward)] = Recipe.Of<PopupWelcomeLevelReward>("popup-level-milestone"),
        [typeof(IPremiumReward)] = Recipe.Of<PopupPremiumReward>("popup-premium-rewards"),
        [typeof(IOpenChest)] = Recipe.Of<PopupOpenChest>("star-chest-screen"),
        [typeof(PanelUnlockChest)] = Recipe.Of<PanelUnlockChest>("popup-unlock-chest"),
        [typeof(ISafePack)] = Recipe.Of<PopupPiggyPack>("piggy-bank-popup"),
        [typeof(ICollectSafeCoin)] = Recipe.Of<PopupCollectPiggyCoin>("piggy-coins-popup"),
        [typeof(IPopupChallenge)] = Recipe.Of<PopupChallenge>("popup-challenge"),
        [typeof(IRush)] = Recipe.Of<PageRush>("popup-challenge"),
        [typeof(IStartRush)] = Recipe.Of<PopupStartRush>("popup-rush-start"),
        [typeof(IRewardRush)] = Recipe.Of<PopupWinStageRush>("popup-stage-won"),
        [typeof(PopupWinRushCongrate)] = Recipe.Of<PopupWinRushCongrate>("popup-stage-won"),
        [typeof(IRushAddMove)] = Recipe.Of<PopupRushAddMove>("popup-rush-extra-moves-plain"),
        [typeof(IRushAddMoveOption)] = Recipe.Of<PopupRushAddMoveOption>("popup-rush-extra-moves"),
        [typeof(IConfirmCloseRushAddMove)] = Recipe.Of<PopupConfirmInRush>("popup-rush-give-up"),
        [typeof(IRushLose)] = Recipe.Of<PopupRushLose>("popup-rush-lost"),
        [typeof(IPopupBrainOut)] = Recipe.Of<PopupBrainOut>("popup-brain-out"),
        [typeof(IPopupBrainOutNew)] = Recipe.Of<PopupBrainOut>("popup-brain-out"),
        [typeof(IPopupBrainOutReward)] = Recipe.Of<PopupBrainOutReward>("popup-brain-out-rewards"),
        [typeof(IStarterReward)] = Recipe.Of<PopupStarterReward>("starter-track-popup"),
        [typeof(ILuckyWheel)] = Recipe.Of<PopupLuckyWheel>("lucky-wheel-screen"),
        [typeof(ILuckyCard)] = Recipe.Of<PopupLuckyCards>("lucky-cards-screen"),
        [typeof(ISeasonPass)] = Recipe.Of<PopupSeasonPass>("season-pass-screen"),
        [typeof(IBuyTicketSeason)] = Recipe.Of<PopupBuyTicketSeasonPass>("popup-season-pass"),
        [typeof(IPopupStartSeason)] = Recipe.Of<PopupStartSeasonPass>("popup-season-start"),
        [typeof(ISeasonPassInfo)] = Recipe.Of<PopupSeasonPassInfo>("popup-how-it-works"),
        [typeof(IHalloweenGift)] = Recipe.Of<PopupHalloweenGift>("event-shop-popup"),
        [typeof(IThanksgivingGift)] = Recipe.Of<PopupThanksgivingGift>("event-shop-popup"),
    };

    /// <summary>Tables without a close button: other buttons lead on from there, or they go by themselves. From all others it is the way out.</summary>
    private static readonly HashSet<string> _unclosed =
    [
        "banner-level-complete", "banner-level-failed", "coin-counter", "dialogue-screen", "level-ranking", "membership-popup", "page-message", "page-settings",
        "piggy-coins-popup", "popup-change-name", "popup-level-milestone", "popup-lose-gift", "popup-new-feature", "popup-notice", "popup-reward",
        "popup-slide-in-notice", "popup-start-level", "popup-unlock-chest", "popup-waiting", "ranking-page", "shop", "star-chest-screen",
    ];

    /// <summary>The interfaces of all popups that exist.</summary>
    public static IEnumerable<Type> Types => _recipes.Keys;

    /// <summary>
    /// Builds a popup, hidden; none when there is no such popup yet, or when it is damaged: whoever wanted it goes on without.
    /// </summary>
    public static BasePopup? Create(Type type, Transform parent)
    {
        // Both checks come before anything is built, so there is nothing to clean up here. A table
        // that is found but has no elements counts as missing.
        if (!_recipes.TryGetValue(type, out Recipe? recipe) || Layout.Find(recipe.Layout) is not { Elements.Count: > 0 } layout)
            return null;
        // These two stand outside the lambda so that they can still be reached when the build
        // breaks off halfway.
        StageObject? built = null;
        BasePopup? popup = null;
        // The order matters. The root is noted first, so that even a half-built one can be
        // destroyed. The view must exist before it is decorated and handed to the popup's class.
        // The kit comes last, and until it is there the popup's Behaviour, BackButton, EnterButton
        // and IsOpen have no components to work on. Whether there is a close button hangs on the
        // table and not on the class: both popups on "shop" go without, and all those on
        // "popup-message" get one.
        bool stands = Stage.Try(() => new Template(recipe.Layout, root =>
        {
            built = root;
            LayoutView view = layout.BuildPopup(root);
            LoadPopupDeco.Load(view);
            popup = recipe.Add(root, view);
            AddKit(root, view, type, hasClose: !_unclosed.Contains(recipe.Layout));
        }).Create(parent).SetActive(false));
        // The build may run through and the popup still be of no use, because it has failed by
        // itself or lacks a button, so both are asked. The first test also guards the second:
        // after a build that broke off before recipe.Add, popup is still null.
        if (stands && popup!.IsUsable)
            return popup;
        // Without this the remains would stay under the parent. The root is null if the build
        // failed before the template called the builder.
        built?.Destroy();
        return null;
    }

    /// <summary>What all popups have in common: how they move, how they are closed, and how they hear the keys.</summary>
    private static void AddKit(StageObject root, LayoutView view, Type type, bool hasClose)
    {
        // The type is the key of the row, not the class of the popup. PoolManager.Open reads it
        // back to mark a popup as damaged, and it has to match the key by which GetInstance asks.
        PopupBehaviour behaviour = root.Add<PopupBehaviour>(added => added.PopupType = type);
        root.Add<PopupAnimation>();
        root.Add<PopupSpring>(spring => spring.View = view);
        // The table must have an element of exactly this name unless it is listed in _unclosed.
        BaseButton? close = hasClose ? view.Button("close button", () => behaviour.CheckClosePopup()) : null;
        // Either button may be null: the first for tables in _unclosed, the second for those whose
        // ground doesn't close.
        root.Add<SetActiveButtonClose>(buttons => (buttons.ButtonClose, buttons.OutSideButton) = (close, AddOutSideButton(view, behaviour)));
        // With null here, and no Enter button either, KeyListener doesn't register when it is
        // enabled, and the keys go to the screens below. A popup without a close button can still
        // name another one through BackButton.
        root.Add<KeyListener>(keys => keys.BackPress = close);
    }

    /// <summary>Lets a click beside the popup close it, where the table says so of its ground.</summary>
    private static BaseButton? AddOutSideButton(LayoutView view, PopupBehaviour behaviour)
    {
        // No element with this style means that a click beside the popup does nothing to it.
        if (view.FindStyle(LayoutStyle.Closes) is not { } ground)
            return null;
        // Makes the same call as the close button, so a change to CheckClosePopup affects both
        // ways out.
        CommonButton button = view.Button(ground, () => behaviour.CheckClosePopup());
        (button.Swell, button.NeedsCalm) = (1, true);
        return button;
    }

    /// <summary>
    /// The table's name is kept beside the builder, because Create needs it before any popup
    /// exists: to find the layout and to look into _unclosed.
    /// </summary>
    private sealed record Recipe(string Layout, Func<StageObject, LayoutView, BasePopup> Add)
    {
        /// <summary>
        /// The view is set in the callback of Add, so that it is there by the time the popup's
        /// OnCreate fills the elements; set after Add, it could come too late. The constraint new()
        /// keeps abstract classes out of the rows already when compiling. The lambda captures
        /// nothing, since root and view come in as arguments, so one recipe could build any number
        /// of popups.
        /// </summary>
        public static Recipe Of<T>(string layout) where T : BasePopup, new() =>
            new(layout, static (root, view) => root.Add<T>(popup => popup.View = view));
    }
}
