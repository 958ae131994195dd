/*
 * Walks a list of steps, each an action that takes the callback to call when its popup is done.
 * Start runs one step and gives it a callback that starts the following one, so the popups' own
 * endings drive the tour. Menu and Level hold the steps, which go through PanelHelper with sample
 * values and pass next for each way a popup can end, such as confirming and closing. A step should
 * call next once: without a call the tour stands still, and a second call would run the rest
 * again.
 */
namespace Tesmer;

/// <summary>Rounds through all popups, one after the other, for those who make them: the next one comes when the last has gone.</summary>
internal static class PopupTour
{
    /// <summary>
    /// Sample goal for the level steps; those for a lost level pass it through UIFactory.GetTarget
    /// first.
    /// </summary>
    private const TargetType Goal = TargetType.HelpAmbulance;
    /// <summary>
    /// Sample level numbers. The ShowRetry steps pair them with isHard false and true, so change
    /// number and flag together; ShowLevelInfo gets no such flag.
    /// </summary>
    private const int Easy = 14, Hard = 15;

    /// <summary>What can be met in the main menu.</summary>
    public static IReadOnlyList<Action<Callback>> Menu { get; } =
    [
        Open<IOneTimeOffer>, Open<IOffer2Pack>, Open<IWeekendOffer>, Open<ILimitedOffer>, Open<IRating>, Open<ICredit>, Open<ILanguage>,
        Open<IBugReport>, Open<IGiftCode>, Open<IDailyReward>, Open<ILuckyCard>, Open<IMembershipOffer>, Open<IMembershipInfo>,
        Open<ISeasonPass>, Open<ISeasonPassInfo>,
        static next => PanelHelper.ShowBuyTicketSeason([.. Configs.GetDataMileStonePassVIP1()[0]], Configs.typeSilverPass, next, next),
        static next => PanelHelper.ShowBuyTicketSeason([.. Configs.GetDataMileStonePassVIP2()[0]], Configs.typeGoldenPass, next, next),
        static next => PanelHelper.ShowFreeGiftCode(true, next, next),
        static next => PanelHelper.ShowFreeGiftCode(false, next, next),
        PanelHelper.OpenUserProfile,
        Open<PopupConfimChangeName>,
        static next => PanelHelper.ShowInputUserName(next, 0, next),
        static next => PanelHelper.ShowPopupBuyLiveMainMenu(_ => next(), next),
        static next => PanelHelper.ShowPopupBuyTicket(_ => next(), next),
        static next => PanelHelper.ShowLevelInfo(Easy, _ => next(), onClose: next),
        static next => PanelHelper.ShowLevelInfo(Hard, _ => next(), onClose: next),
        static next => PanelHelper.ShowLevelInfo(5, _ => next(), isRush: true, onClose: next),
        PanelHelper.ShowChallengePopup,
        static next => PanelHelper.ShowStartRush(next, next),
        static next => PanelHelper.ShowRewardRush(next, next),
        static next => PanelHelper.ShowBrainOut(_ => next(), next),
        PanelHelper.ShowBrainOutReward,
        PanelHelper.ShowWelcomeLevelReward,
        PanelHelper.ShowPremiumReward,
        static next => PanelHelper.OpenChest(0, next),
        static next => PanelHelper.ShowCollectPiggyCoin(60, 5, next),
        static next => PanelHelper.ShowReward(ItemType.Coin, 50, next),
        static next => PanelHelper.Show<IPopupUnlock>(popup => popup.OnShowUnlock(
            new(UnlockFunctionType.UnlockCoin, 4, 0, TextID.New_feature, TextID.coin_299, TextID.Blank_Text), next), next),
    ];

    /// <summary>What can be met in a level.</summary>
    public static IReadOnlyList<Action<Callback>> Level { get; } =
    [
        static next => PanelHelper.ShowStartLevel(Goal, next),
        static next => PanelHelper.ShowLevelMessage(TextID.Out_Of_Space, Goal, next),
        static next => PanelHelper.ShowConfirmQuitLevel(TextID.Text_Content_Quit_Level, next, next, next),
        static next => PanelHelper.ShowConfirmRestart(TextID.Text_Content_Restart, next, next, next),
        static next => PanelHelper.ShowAddMove(0, _ => next(), next, hardLevel: false),
        static next => PanelHelper.ShowAddMove(1, _ => next(), next, hardLevel: true),
        static next => PanelHelper.ShowAddMoveOption(0, _ => next(), next, hardLevel: false),
        static next => PanelHelper.ShowAddMoveOption(3, _ => next(), next, hardLevel: true),
        static next => PanelHelper.ShowRushAddMove(0, _ => next(), next, hardLevel: false),
        static next => PanelHelper.ShowRushAddMoveOption(0, _ => next(), _ => next(), next, hardLevel: false),
        static next => PanelHelper.ShowRetry(Easy, isHard: false, UIFactory.GetTarget(Goal), _ => next(), next),
        static next => PanelHelper.ShowRetry(Hard, isHard: true, UIFactory.GetTarget(Goal), _ => next(), next),
        static next => PanelHelper.ShowRetryAndHelp(Easy, isHard: false, UIFactory.GetTarget(Goal), _ => next(), next),
        static next => PanelHelper.ShowRushLose(Easy, UIFactory.GetTarget(Goal), next, next),
        PanelHelper.ShowLoseReward,
        static next => PanelHelper.ShowPopupBuyLiveIngame(_ => next(), next),
        static next => PanelHelper.ShowPopupBuyItemByCoin(BuyItemData.Clown, _ => next(), next),
        PanelHelper.OpenShopIngame,
        static next => PanelHelper.ShowLevelComplete(Goal, next),
        static next => PanelHelper.ShowLevelFailed(Goal, next),
        static next => PanelHelper.ShowWinLevel(Goal, 3, 12450, 0, isHard: false, isShowStars: true, isShowScores: true, next, next),
    ];

    /// <summary>
    /// Runs the stops from index first on, then calls onEnd. With three stops, the callbacks lead
    /// to Start with first 1, then 2, then 3, where 3 &lt; 3 fails and onEnd runs. An empty list
    /// ends at once, and a negative first throws.
    /// </summary>
    public static void Start(IReadOnlyList<Action<Callback>> stops, Callback onEnd, int first = 0)
    {
        // A popup that can't open calls back before its stop returns, so Start then nests one call
        // deeper; the length of the list bounds that depth.
        if (first < stops.Count)
            stops[first](() => Start(stops, onEnd, first + 1));
        else
            onEnd();
    }

    /// <summary>
    /// Lets the lists name a popup by its interface alone. OpenPopup also calls next when the popup
    /// is missing, so the tour passes over it.
    /// </summary>
    private static void Open<T>(Callback next) => PanelHelper.OpenPopup<T>(next);
}
