using static Brenvik.PopupSteps;

namespace Tesmer;

// What the player is offered and given on the way to the map.
public sealed partial class PanelHome
{
    private const float BeforePoints = 0.5f;

    /// <summary>The season's pass was on show: what it stands for isn't shown again.</summary>
    private bool _isPassShown;

    public void OnShowSaga() => MainMenu.Instance!.StartRoutine(ShowSaga());

    private IEnumerator<Wait?> ShowSaga()
    {
        _isPassShown = false;
        yield return Wait.For(MainMenu.Instance!.StartRoutine(
            InTurn(MainMenu.Instance!, ShowOffer, CollectPoints, StarChest.CheckCollectNewStars, CheckSeason, CloseSeasonShop, GiveMembership, GiveDaily)));
        // Whoever was quick enough to go to the challenges finds out what is new on the map when they come back to it.
        yield return Wait.Until(static () => PanelHelper.MainSaga is not { Object.ActiveInTree: false });
        PanelHelper.MainSaga?.OnShow();
    }

    /// <summary>The points that the last level has won fly to their counter.</summary>
    private IEnumerator<Wait?> CollectPoints()
    {
        int points = MainMenu.WinPoints;
        if (points < 1)
            yield break;
        MainMenu.WinPoints = 0;
        Spectacle.Begin(this);
        try
        {
            yield return Wait.Seconds(BeforePoints);
            yield return ForPopup(PanelHelper.ShowSagaIcons);
            yield return ForPopup(done => RewardFlights.Send([(new ItemData(ItemType.EventItem, points), Vector3.Zero)], done));
        }
        finally
        {
            Spectacle.End(this);
        }
    }

    private IEnumerator<Wait?> CheckSeason()
    {
        // A clock may have been put right since the program began.
        SeasonPass.Renew();
        if (SeasonPass.HasLastGifts)
        {
            yield return ForPopup(static done => PanelHelper.ShowPopupConfirm(TextID.Text_Congratulation, TextID.Text_thank_play_event, done, done));
            List<ItemData> gifts = SeasonPass.TakeLastGifts();
            yield return ForPopup(done => PanelHelper.OpenChest(gifts, SeasonPass.Chest, done));
        }
        if (_isPassShown)
            yield break;
        if (SpecialEventManager.DuringSeasonPass && !GamePrefs.SeasonStarted)
            yield return ForPopup(PanelHelper.OpenPopup<IPopupStartSeason>);
        else if (SeasonPass.HasFarewell)
            GamePrefs.SetSeasonEnded();
        else if (!Configs.HasUnlockMilestoneSeasonPass(GamePrefs.SeasonCurrentMilestone, GamePrefs.SeasonPoints))
            yield break;
        yield return ForPopup(PanelHelper.OpenPopup<ISeasonPass>);
    }

    /// <summary>What is left to spend there becomes gifts when the season is over. Only the shop of Thanksgiving has a door.</summary>
    private static IEnumerator<Wait?> CloseSeasonShop()
    {
        if (SpecialEventManager.EventEnded && BaseEventGift.HasLastGifts(GamePrefs.SeasonSaveData))
            yield return ForPopup(PanelHelper.OpenPopup<IThanksgivingGift>);
    }

    private static IEnumerator<Wait?> GiveMembership()
    {
        if (Membership.IsGiftDue)
            yield return ForPopup(PanelHelper.OpenPopup<IDailyMembershipReward>);
    }

    /// <summary>The gift for a thousand levels, or that of the day.</summary>
    private static IEnumerator<Wait?> GiveDaily()
    {
        int level = GamePrefs.MaxLevel;
        if (level % Configs.LevelHasWelcomeReward == 0 && !GamePrefs.IsClaimWelcomeLevelReward(level / Configs.LevelHasWelcomeReward - 1))
            yield return ForPopup(PanelHelper.ShowWelcomeLevelReward);
        else if (GamePrefs.DailyRewardUnlocked && GamePrefs.IsNewDailyReward)
            yield return ForPopup(PanelHelper.OpenPopup<IDailyReward>);
    }
}
