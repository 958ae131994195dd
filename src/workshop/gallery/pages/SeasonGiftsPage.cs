/*
 * Offers the season's screens in three columns of buttons, one column for each season. A click
 * goes through Celebrate, which sets the date and the level, waits for RemoteConfig, starts the
 * event and its pictures, and only then runs the action of the screen. The actions rely on that
 * order, as some read the event's type or end. Before opening a screen, most of them write the
 * player's state into GamePrefs.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The screens of the season pass and of the gift shop, at any season: a column for each.</summary>
internal static class SeasonGiftsPage
{
    private const int Level = 48;
    private const int Points = 42;

    private static readonly (string Name, DateTime Day)[] _seasons =
        [("Halloween", new DateTime(2026, 10, 20)), ("Thanksgiving", new DateTime(2026, 11, 20)), ("Christmas", new DateTime(2026, 12, 20))];

    private static readonly (string Word, Action Open)[] _screens =
    [
        ("start", static () => PanelHelper.OpenPopup<IPopupStartSeason>()),
        ("pass", static () => OpenPass(milestone: 6)),
        ("milestones", static () => OpenPass(milestone: 3)),
        ("silver", static () => Sell(SeasonTrack.All[1])),
        ("golden", static () => Sell(SeasonTrack.All[2])),
        ("golden, over", static () =>
        {
            (Stage.Time.Date, GamePrefs.SeasonCurrentMilestone) = (GamePrefs.EventEndTime!.Value.AddHours(1), 12);
            // The clock now stands one hour past the end of the event, which has to be known by
            // then, as Value throws on null. The next click on any button sets the date anew.
            Sell(SeasonTrack.All[2]);
        }),
        ("shop", static () => OpenShop(isOpened: true)),
        ("greeting", static () => OpenShop(isOpened: false)),
        ("how", static () => PanelHelper.OpenPopup<ISeasonPassInfo>()),
        ("days", static () => PanelHelper.OpenPopup<IDailyReward>()),
        ("profile", OpenProfile),
        ("level card", OpenCard),
        ("rally", static () => OpenLadder(ChallengeType.Rush)),
        ("adventure", static () => OpenLadder(ChallengeType.Adventure)),
        ("map", OpenMap),
        ("level", static () => OpenLevel(Level)),
        ("helipads", static () => OpenLevel(82)),
    ];

    public static void Build()
    {
        GameStart.Load();
        Transform canvas = Easel.Canvas("#a2e06e");
        for (int column = 0; column < _seasons.Length; column++)
            for (int row = 0; row < _screens.Length; row++)
            {
                // The winter season has no shop.
                if (_seasons[column].Name == "Christmas" && _screens[row].Word is "shop" or "greeting")
                    continue;
                (DateTime day, Action open) = (_seasons[column].Day, _screens[row].Open);
                // The column picks the x and the row the y, so the two screens left out for
                // Christmas leave gaps, and the same screen stands at the same height in all
                // columns. Day and action are declared inside the loop, so each button keeps its
                // own pair.
                string words = $"{_seasons[column].Name}: {_screens[row].Word}";
                Easel.Button(canvas, words, (column - 1) * 340, 830 - row * 105, () => Celebrate(day, open), "blue", "#1b2f86", width: 320);
            }
    }

    /// <summary>
    /// The date comes first because the season follows from it. The screen opens inside the
    /// callback of Init, after the event and its bundle; opened earlier, it would still meet the
    /// event of the click before. The argument of the callback is ignored, so the screen opens
    /// whatever it says.
    /// </summary>
    private static void Celebrate(DateTime day, Action open)
    {
        Stage.Time.Date = day;
        GamePrefs.SetMaxLevel(Level);
        RemoteConfig.Init(
            _ =>
            {
                SpecialEventManager.Init();
                EventAssetBundle.Load();
                open();
            },
            RemoteConfig.InitTimeout);
    }

    private static void OpenMap()
    {
        BuyPasses();
        (GamePrefs.SeasonStarted, GamePrefs.LastDayGetDailyRewards) = (true, 1);
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.BrainOut);
        Stage.Scenes.Load(Scenes.MainMenu);
    }

    /// <summary>Of somebody who owns all portraits and frames.</summary>
    private static void OpenProfile()
    {
        BuyPasses();
        GamePrefs.UnlockAllAvatar();
        GamePrefs.UnlockAllAvatarBorder();
        // Limit marks the end of the portraits, so the one before it is the last.
        GamePrefs.SetNewAvatar((int)UserAvatarType.Limit - 1);
        PanelHelper.OpenUserProfile(null);
    }

    /// <summary>With the player in golden letters at the head of its ranking.</summary>
    private static void OpenCard()
    {
        BuyPasses();
        // Score, stars and the card must name the same number, here 48 - 1 = 47.
        GamePrefs.UpdateScores(Level - 1, 9000);
        GamePrefs.UpdateStar(Level - 1, 3);
        PanelHelper.ShowLevelInfo(Level - 1, static _ => { });
    }

    /// <summary>
    /// Gives the player a name, both passes and the golden looks, for the screens that show them:
    /// map, profile and level card.
    /// </summary>
    private static void BuyPasses()
    {
        GamePrefs.UserName = "Molly";
        (GamePrefs.BoughtSeasonSilver, GamePrefs.BoughtSeasonGold) = (true, true);
        (GamePrefs.UserNameType, GamePrefs.AvatarBorderID) = (UserNameType.Golden, (int)UserAvatarBorderType.Golden);
    }

    private static void OpenLevel(int level)
    {
        // The scene gets no argument, so the level must be set before the load. The 82 of
        // "helipads" lies beyond the highest level of 48 that Celebrate has set.
        GamePrefs.CurrentLevel = level;
        Stage.Scenes.Load(Scenes.MainGame);
    }

    /// <summary>
    /// ShowChallengePopup takes no type either; it must be chosen and started before the call.
    /// </summary>
    private static void OpenLadder(ChallengeType type)
    {
        GamePrefs.CurrentChallengeType = type;
        GamePrefs.StartChallenge(type);
        GamePrefs.CurrentChallengeStarted = true;
        PanelHelper.ShowChallengePopup();
    }

    /// <summary>
    /// The two pass entries differ only in the milestone. Points, the silver pass and the first two
    /// free rewards, 0 and 1, are the same for both.
    /// </summary>
    private static void OpenPass(int milestone)
    {
        GamePrefs.SeasonStarted = true;
        GamePrefs.SeasonPoints = Points;
        GamePrefs.SeasonCurrentMilestone = milestone;
        GamePrefs.BoughtSeasonSilver = true;
        for (int i = 0; i < 2; i++)
            GamePrefs.SetClaimedSeasonFreeRewards(i, true);
        PanelHelper.OpenPopup<ISeasonPass>();
    }

    private static void OpenShop(bool isOpened)
    {
        (GamePrefs.SeasonPoints, GamePrefs.SeasonShopOpened) = (Points, isOpened);
        GamePrefs.SetEventRewardRedeemed(2, true);
        // With the shop left out for Christmas, what is not Thanksgiving here is Halloween. The
        // type is that of the event started by Celebrate.
        if (SpecialEventManager.CurrentEventType == SpecialEventType.Thanksgiving)
            PanelHelper.OpenPopup<IThanksgivingGift>();
        else
            PanelHelper.OpenPopup<IHalloweenGift>();
    }

    private static void Sell(SeasonTrack track) => PanelHelper.ShowBuyTicketSeason([.. track.Gifts[0]], track.Product, null, null);
}
