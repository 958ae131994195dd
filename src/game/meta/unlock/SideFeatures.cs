/*
 * Describes each feature beside the map as a row of data and holds the click handlers that need
 * more than opening a popup. SideIcons makes one icon for each row, and SideIcon asks the row's
 * functions on every refresh whether to show, count, call or stand grey. Open runs on a click;
 * OnArrived runs once the picture has flown to its place, and has to call back so that the menu
 * goes on.
 */
using Tesmer.MiniGames;

namespace Tesmer;

/// <summary>The features beside the map, from the top of each column down: a row for each. <see cref="SideIcon"/> does the rest.</summary>
public static class SideFeatures
{
    /// <summary>
    /// The list is built once, but its values are functions, so each refresh reads the present
    /// state. The order of rows is the order in which the icons are added to their column. A row
    /// may give EndTime and Count by turns: the star chest returns null for its end while it is
    /// active and then counts stars, and returns null for the count before that and shows the time
    /// to its start. The mini game has no popup type, so it counts as existing and opens by its own
    /// handler.
    /// </summary>
    public static IReadOnlyList<SideFeature> All { get; } =
    [
        new("rally", UnlockFunctionType.Rush, typeof(IPopupChallenge), "ui/icon-rush")
        {
            // This goes before the row's fixed picture, which is used only when null comes back.
            Changing = static () => UIFactory.GetChallengeIcon(GamePrefs.CurrentChallengeType),
            EndTime = static () => RushManager.EndTime,
            Badge = static () => RushManager.HasReward ? TextID.Text_Button_Claim : TextID.Blank_Text,
            IsReady = static () => RushManager.CanVisit,
            Open = OpenChallenge,
            OnArrived = BeginChallenge,
        },
        new("daily gift", UnlockFunctionType.DailyReward, typeof(IDailyReward), "ui/icon-daily-reward")
        {
            IsOffered = static () => GamePrefs.HasDailyReward,
            Badge = static () => GamePrefs.IsNewDailyReward ? TextID.Text_New : TextID.Blank_Text,
            Open = static () => PanelHelper.OpenPopup<IDailyReward>(),
        },
        new("lucky wheel", UnlockFunctionType.LuckyWheel, typeof(ILuckyWheel), "ui/icon-lucky-wheel")
        {
            IsOffered = static () => GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockLuckyWheel,
            Badge = static () => GamePrefs.HasFreeSpin ? TextID.Text_Button_Free_Coin : TextID.Blank_Text,
            Open = static () => PanelHelper.OpenPopup<ILuckyWheel>(),
            Lesson = TutorialStepID.ButtonDailySpin,
            OnArrived = PopupLuckyWheel.Introduce,
        },
        new("lucky cards", UnlockFunctionType.LuckyCards, typeof(ILuckyCard), "ui/icon-lucky-cards")
        {
            Badge = static () => GamePrefs.HasFreePickLuckyCard ? TextID.Text_Button_Free_Coin : TextID.Blank_Text,
            Open = static () => PanelHelper.OpenPopup<ILuckyCard>(),
            OnArrived = PopupLuckyCards.Introduce,
        },
        new("brain-out", UnlockFunctionType.BrainOut, typeof(IPopupBrainOut), "ui/icon-brain-out")
        {
            IsOffered = static () => GamePrefs.BrainOutUnlocked,
            Open = static () => OpenBrainOut(null),
            OnArrived = OpenBrainOut,
        },
        new("mini game", UnlockFunctionType.MiniGame, null, "ui/icon-mini-game")
        {
            IsOffered = static () => GamePrefs.IsUnlockMiniGame,
            EndTime = static () => MiniGameSchedule.NextChange,
            OnEnd = MiniGameSchedule.OnTimeOver,
            IsReady = static () => MiniGameSchedule.CanPlay,
            Open = MiniGameSchedule.Open,
        },
        new("season pass", UnlockFunctionType.Non, typeof(ISeasonPass), "meta/halloween-side-icon")
        {
            IsOnTheRight = true,
            IsOffered = static () => SpecialEventManager.SeasonPassEnabled && !SpecialEventManager.EventEnded,
            EndTime = static () => SpecialEventManager.EventEndTime,
            Clock = static () => TimeHelper.Now,
            Badge = static () => SpecialEventManager.EventUnlocked && SeasonTrack.All.Any(static track => track.HasGifts) ? TextID.Text_Button_Claim : TextID.Blank_Text,
            Open = static () => OpenForEvent<ISeasonPass>(),
        },
        new("event gifts", UnlockFunctionType.Non, typeof(IThanksgivingGift), "ui/icon-event-offer")
        {
            IsOnTheRight = true,
            IsOffered = static () => SpecialEventManager.CurrentEventType == SpecialEventType.Thanksgiving && !SpecialEventManager.EventEnded,
            EndTime = static () => GamePrefs.ThanksgivingEndTime,
            Clock = static () => TimeHelper.Now,
            Badge = static () => SpecialEventManager.EventUnlocked && !GamePrefs.SeasonShopOpened ? TextID.Text_Button_Free_Coin : TextID.Blank_Text,
            Open = static () => OpenForEvent<IThanksgivingGift>(),
        },
        new("star chest", UnlockFunctionType.StarChest, typeof(IOpenChest), "ui/icon-star-chest")
        {
            IsOnTheRight = true,
            IsOffered = static () => RemoteConfig.ActiveStarChest,
            EndTime = static () => GamePrefs.IsStarChestActive ? null : GamePrefs.StarChestStartTime,
            Count = static () => GamePrefs.IsStarChestActive ? (StarChest.PreStarNumber, Configs.CHEST_STAR_REQUIRES) : null,
            Badge = static () => StarChest.IsReady ? TextID.Text_Button_Claim : TextID.Blank_Text,
            Open = StarChest.Open,
            Pulses = true,
            Lesson = TutorialStepID.ButtonStarChest,
        },
        new("piggy bank", UnlockFunctionType.PiggyPack, typeof(ISafePack), "ui/icon-piggy-bank-3")
        {
            IsOnTheRight = true,
            IsOffered = static () => RemoteConfig.ActiveSafe,
            Badge = static () => GamePrefs.PiggyCoins >= Configs.FullPiggyPack ? TextID.Text_Piggy_Full : TextID.Blank_Text,
            Open = static () => PanelHelper.OpenPopup<ISafePack>(),
        },
        new("limited offer", UnlockFunctionType.Non, typeof(ILimitedOffer), "ui/icon-limited-offer")
        {
            IsOnTheRight = true,
            IsOffered = static () => Configs.CanShowLimitedPack,
            EndTime = static () => Configs.GetEndTimeLimited,
            IsReady = IsWaiting,
            Open = ShowOffer<ILimitedOffer>,
        },
        new("weekend offer", UnlockFunctionType.SpecialOffer, typeof(IWeekendOffer), "ui/icon-weekend-offer")
        {
            IsOnTheRight = true,
            IsOffered = static () => PanelHome.HasWeekendOffer,
            EndTime = static () => Configs.WeekendEndTime,
            OnEnd = static () => PanelHome.HasWeekendOffer = false,
            IsReady = IsWaiting,
            Open = ShowOffer<IWeekendOffer>,
        },
        new("offer", UnlockFunctionType.Non, typeof(IOneTimeOffer), "ui/icon-one-time-offer")
        {
            IsOnTheRight = true,
            IsOffered = static () => GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer,
            IsReady = IsWaiting,
            Open = static () =>
            {
                // Chosen at the click, not when the row is made. The icon itself still depends on
                // IOneTimeOffer alone, as that is the row's popup type.
                if (Configs.CanShowTwoPack)
                    ShowOffer<IOffer2Pack>();
                else
                    ShowOffer<IOneTimeOffer>();
            },
        },
        new("membership", UnlockFunctionType.Non, typeof(IMembershipOffer), "ui/icon-membership")
        {
            IsOnTheRight = true,
            IsOffered = static () => Configs.CanShowMemberShip,
            IsReady = IsWaiting,
            Open = ShowOffer<IMembershipOffer>,
        },
    ];

    /// <summary>Lets the pictures of those be read that the player may find beside the map.</summary>
    public static void Preload() => Stage.Pictures.Preload(
        All.Where(static feature => feature.Exists && GamePrefs.IsFunctionUnlocked2(feature.Function)).Select(static feature => feature.Picture));

    /// <summary>Offers wait for the player as long as they stand there.</summary>
    private static bool IsWaiting() => true;

    /// <summary>Who has climbed the whole ladder is told when the next one comes.</summary>
    private static void OpenChallenge()
    {
        // The same condition as the row's IsReady: a grey icon can still be clicked, and then
        // tells how long it is until EndTime.
        if (RushManager.CanVisit)
            PanelHelper.ShowChallengePopup();
        else
            PanelHelper.OnShowNoticeFormat(TextID.Message_Restime_Challenge, TimeHelper.SecondsFromCurrent(RushManager.EndTime).ToHMSString());
    }

    /// <summary>Whoever has just heard of it finds it open.</summary>
    private static void BeginChallenge(Callback onClose)
    {
        // A rush that is due has to be started before its popup is shown. Both ways pass onClose
        // on, because the menu waits for it.
        if (RushManager.IsNextDue)
            RushManager.StartRush(() => PanelHelper.ShowChallengePopup(onClose));
        else
            PanelHelper.ShowChallengePopup(onClose);
    }

    private static void ShowOffer<T>() where T : class, IPopupOffer
    {
        // Set before OnShow, so that it already holds while the offer opens.
        MainMenu.ShowOfferViaButton = true;
        PanelHelper.GetInstance<T>()?.OnShow(null);
    }

    /// <summary>Events are seen from far: who has yet to come there is told when.</summary>
    private static void OpenForEvent<T>()
    {
        // The event rows are offered while the event runs, whatever the player's level, so a click
        // can come too early. Their badges ask for EventUnlocked as well and don't call before
        // that.
        if (SpecialEventManager.EventUnlocked)
            PanelHelper.OpenPopup<T>();
        else
            PanelHelper.ShowUnlockAtLevel(RemoteConfig.LevelUnlockEvent);
    }

    /// <summary>
    /// A click passes null, the arrival of the icon a callback.
    /// </summary>
    private static void OpenBrainOut(Callback? onClose)
    {
        // Only past the last level is there nothing to play: with 50 levels, a player at 50 still
        // gets the popup, one at 51 the notice.
        if (GamePrefs.BrainOutMaxLevel > BrainOutConfig.Instance.MaxLevel)
        {
            PanelHelper.ShowNoticeMessage(TextID.Text_Coming_Soon);
            // No popup follows that could call back, so it is done here; otherwise the icon
            // wouldn't be refreshed and the menu wouldn't look for the next announcement.
            onClose?.Invoke();
            return;
        }
        PathTypeIDWrap.MenuRefillBrainOutTicket();
        PanelHelper.ShowBrainOut(
            static _ =>
            {
                // Has to be set before loading, since LoadMainGame isn't told which kind of level
                // to play.
                MainGame.LevelType = LevelType.BrainOut;
                PanelHelper.LoadMainGame();
            },
            onClose);
    }
}
