using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// The season pass from one season to the next. What the player has won stays in the record of its season, and is counted only when it is handed out: so
/// nothing has to be put right after a clock was wrong, or when the store was late.
/// </summary>
public static class SeasonPass
{
    /// <summary>What its gifts come out of, in the dress of each season: each in a box, and what is left at the end in a chest.</summary>
    public const string GiftBox = "meta/gift-box-halloween", Chest = "meta/chest-halloween";

    /// <summary>The first moment at which the season that runs is over; none when none runs.</summary>
    public static DateTime? OverTime => SpecialEventManager.DuringSeasonPass ? SpecialEventManager.EventEndTime?.AddTicks(1) : null;

    /// <summary>Whether the last season is over, and our thanks for it or gifts that were won there are still to come.</summary>
    public static bool HasFarewell => IsOver && (!GamePrefs.ClaimedSeasonLastRewards || SeasonTrack.All.Any(static track => track.HasGifts));

    /// <summary>Whether something was won in seasons before and not collected.</summary>
    public static bool HasLastGifts =>
        SeasonsBefore.Any(static season => SeasonTrack.All.Any(track => track.FindGifts(season).Any()) || BaseEventGift.HasLastGifts(season));

    private static bool IsOver => Configs.HasSeasonPass && !SpecialEventManager.DuringSeasonPass && GamePrefs.SeasonStarted && !GamePrefs.SeasonEnded;

    private static IEnumerable<SeasonSaveData> SeasonsBefore =>
        GamePrefs.OtherSeasons.Where(static season => Configs.HasSeasonPass && season.IsOver && season.IsOn(SeasonFlags.Started));

    /// <summary>Goes to the season that runs.</summary>
    public static void Renew()
    {
        // What can't be read can't be counted: all stays as it is until it can.
        if (!Configs.HasSeasonPass || SpecialEventManager.EventEnded || SpecialEventManager.EventEndTime is not { } end)
            return;
        // Who was bidden farewell by a clock that was ahead comes back.
        if (!GamePrefs.SeasonSaveData.IsSame(end) || GamePrefs.ClaimedSeasonLastRewards)
        {
            GamePrefs.GoToSeason(end);
            GamePrefs.ExtraMaxLives = SeasonTrack.All.Sum(static track => track.LentLives);
        }
        GamePrefs.SeasonEndTime = end;
    }

    /// <summary>Takes what was won in seasons before and not collected: who calls this gives it in the same frame.</summary>
    public static List<ItemData> TakeLastGifts()
    {
        List<ItemData> gifts = [];
        foreach (SeasonSaveData season in SeasonsBefore)
        {
            foreach (SeasonTrack track in SeasonTrack.All)
                Configs.MergeReward(track.ClaimAll(season), gifts);
            Configs.MergeReward(BaseEventGift.TakeLastGifts(season), gifts);
        }
        // A place for more lives was only lent.
        return gifts.FindAll(static item => item.ItemType != ItemType.MaxLive);
    }

    /// <summary>Opens a pass in the season in which the player went to buy it: the store may be so late that another one has come.</summary>
    /// <returns>All that the player has reached there, when that season is over: nobody comes back to collect it. Else nothing yet.</returns>
    public static List<ItemData> Open(SeasonTrack track)
    {
        AnalyticsManager.LogBuySeasonPass(track.Type);
        if (!track.IsAwaited(GamePrefs.SeasonSaveData) && GamePrefs.OtherSeasons.LastOrDefault(track.IsAwaited) is { } before)
        {
            before.SetOn(track.Bought, true);
            return TakeLastGifts();
        }
        if (track.Type == SeasonPassType.Silver)
            GamePrefs.BoughtSeasonSilver = true;
        else
            GamePrefs.BoughtSeasonGold = true;
        // Name and frame are lent for the season only.
        if (!SpecialEventManager.DuringEvent)
            GamePrefs.SetSeasonEnded();
        return IsOver ? track.ClaimAll() : [];
    }
}
