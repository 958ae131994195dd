/*
 * Supplies BasePopupRefill with the count, limit, timer and price of lives, while the base does
 * the selling. It sells the difference between limit and count: with 2 of 5 lives left, 3 are
 * given.
 */
namespace Tesmer;

/// <summary>Sells a full set of lives, in a level and on the map.</summary>
public sealed class PopupRefillLives : BasePopupRefill, IBuyLiveIngame, IBuyLiveMainMenu
{
    protected override ItemType RefillItemType => ItemType.Live;

    protected override int CurrentItem => GamePrefs.Lives;

    protected override int MaxItem => GamePrefs.MaxLives;

    protected override DateTime? FreeItemNextTime => GamePrefs.FreeLifeNextTime;

    protected override int OldPrice => Configs.OLD_PRICE_REFILL_LIVES;

    protected override EventID Changed => EventID.LivesChanged;

    protected override string NumberElement => "lives left";

    protected override bool HasFree => GamePrefs.FreeLifeVideoEnabled;

    /// <summary>
    /// Called only after a rewarded film and before the lives are shown, so the wait already runs
    /// by then.
    /// </summary>
    protected override void OnSetNextTimeFreeVideo()
    {
        AnalyticsManager.LogShowRewardedVideo(RewardedVideoFromType.BuyMoreLive);
        GamePrefs.FreeLifeVideoNextTime = TimeHelper.GetNextDateTime(RemoteConfig.FreeLiveVideoTime);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Price = Configs.PRICE_REFILL_LIVES;
    }
}
