using Brenvik;

namespace Tesmer;

/// <summary>
/// The calendar: a gift for each new day, in weeks of seven. A day that was not taken stays, however long the player is away. The very
/// first gift is free, the others cost a film.
/// </summary>
public sealed class PopupDailyRewards : BasePopupHasTitle, IDailyReward
{
    private readonly List<ItemDailyReward> _tiles = [];

    public override void OnOpenPopup() => Fill();

    protected override void OnCreate()
    {
        View.Items("tile", new Vector2(482, 264), 2).InitItems(
            Configs.NumberItemDailyReward - 1, (tile, index) => _tiles.Add(new ItemDailyReward(tile, index + 1, OnClaimReward)));
        View.Items("last tile", default).InitItems(1, (tile, _) => _tiles.Add(new ItemDailyReward(tile, Configs.NumberItemDailyReward, OnClaimReward)));
    }

    private static bool IsFree(int index) => index == 0 && GamePrefs.CountWeek < 1;

    /// <summary>Goes on to the next gift if a day has begun and the last gift was taken, or to the next week.</summary>
    private static void CheckNewDay()
    {
        if (!GamePrefs.IsNewDailyReward)
            return;
        if (GamePrefs.DayOfDailyRewards >= Configs.NumberItemDailyReward - 1)
        {
            GamePrefs.CountWeek++;
            GamePrefs.ClearClaimedDailyRewards();
        }
        else if (GamePrefs.LastDayGetDailyRewards >= 1 && GamePrefs.IsClaimedDailyRewards(GamePrefs.DayOfDailyRewards))
        {
            GamePrefs.DayOfDailyRewards++;
        }
        GamePrefs.LastDayGetDailyRewards = TimeHelper.DaysFromFirstOpen + 1;
    }

    private void Fill()
    {
        CheckNewDay();
        ArraySegment<IReadOnlyList<ItemData>> gifts = Configs.GetDailyRewardDatas(GamePrefs.CountWeek);
        int today = Math.Clamp(GamePrefs.DayOfDailyRewards, 0, _tiles.Count - 1);
        for (int i = 0; i < _tiles.Count; i++)
            _tiles[i].SetData(gifts[i], i == today, GamePrefs.IsClaimedDailyRewards(i), IsFree(i));
        EnterButton = _tiles[today].Button;
    }

    /// <summary>The popup hides meanwhile: the road runs on the popups' manager, which stays.</summary>
    private void OnClaimReward(int index) => PoolManager.Instance.StartRoutine(Claim(index));

    private IEnumerator<Wait?> Claim(int index)
    {
        BlockClosePopup = true;
        Vector3 place = _tiles[index].Place;
        yield return For(PlayCloseAnimationCallback);
        if (!IsFree(index))
        {
            var result = RewardedVideoResult.Closed;
            yield return For<RewardedVideoResult>(done => AdsManager.ShowRewardedVideo(done, "DailyRewards"), answer => result = answer);
            if (result != RewardedVideoResult.Rewarded)
            {
                PlayOpenAnimationCallback(() => BlockClosePopup = false);
                yield break;
            }
            Params.Days = index + 1;
            AnalyticsManager.LogShowRewardedVideo(RewardedVideoFromType.DailyRewards);
        }
        List<ItemData> gift = [.. Configs.GetDailyRewardDatas(GamePrefs.CountWeek)[index]];
        GamePrefs.SetClaimedDailyRewards(index);
        AnalyticsManager.LogGetItems(gift, GetFromType.DailyRewards);
        PanelHelper.SetActiveSagaIcon(typeof(IDailyReward), false);
        yield return For(done => PanelHelper.ShowReward(gift, place, done));
        ClosePopup();
    }
}
