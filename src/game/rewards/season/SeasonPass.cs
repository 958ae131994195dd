using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>The season pass from one season to the next.</summary>
public static class SeasonPass
{
    /// <summary>What its gifts come out of, in the dress of each season: each in a box, and what is left at the end in a chest.</summary>
    public const string GiftBox = "meta/gift-box-halloween", Chest = "meta/chest-halloween";

    /// <summary>Whether a season has ended whose last gifts were not handed out yet.</summary>
    public static bool IsOver => Configs.HasSeasonPass && !SpecialEventManager.DuringSeasonPass && GamePrefs.SeasonStarted && !GamePrefs.SeasonEnded;

    /// <summary>The first moment at which the season that runs is over; none when none runs.</summary>
    public static DateTime? OverTime => SpecialEventManager.DuringSeasonPass ? SpecialEventManager.EventEndTime?.AddTicks(1) : null;

    /// <summary>What was won in the season before and not collected.</summary>
    public static List<ItemData> LastGifts
    {
        get => JsonHelper.Deserialize2(GamePrefs.LastSeasonGifts, ItemData.Deserialize);
        private set => GamePrefs.LastSeasonGifts = JsonHelper.Serialize(value, static item => item.Serialize());
    }

    /// <summary>Takes them: who calls this gives them in the same frame.</summary>
    public static List<ItemData> TakeLastGifts()
    {
        List<ItemData> gifts = LastGifts;
        (LastGifts, GamePrefs.UnpaidSeason) = ([], null);
        return gifts;
    }

    /// <summary>
    /// Goes over to the season that runs, if it is another one. Each stays as the player has left it: a clock that was wrong, ahead or
    /// behind, costs nobody their points and passes, and brings no gift a second time.
    /// </summary>
    public static void Renew()
    {
        // What can't be read can't be counted: all stays as it is until it can.
        if (!Configs.HasSeasonPass)
            return;
        if (SpecialEventManager.EventEnded || SpecialEventManager.EventEndTime is not { } end)
        {
            // Another machine of the player's has been in a later season, which is over by now, too.
            if (GamePrefs.SeasonEndTime is { } before && GamePrefs.LeftSeasons.Max(static season => season.EndTime.Value) is { } latest
                && before < latest && latest < TimeHelper.Now)
                Change(before, latest);
            return;
        }
        if (GamePrefs.SeasonEndTime is { } last && !SeasonSaveData.IsSame(last, end))
            Change(last, end);
        else
            GamePrefs.SeasonEndTime = end;
        // Its last gifts were handed out, or what it has lent was taken back, as if it were over.
        if (GamePrefs.ClaimedSeasonLastRewards && SeasonSaveData.IsSame(GamePrefs.SeasonEndTime, end))
            Resume();
    }

    /// <summary>Opens a pass in the season in which the player went to buy it: the store may be so late that another one has come.</summary>
    /// <returns>What it brings at once. Nobody comes back to a season that is over: all that the player has reached there.</returns>
    public static List<ItemData> Open(SeasonTrack track)
    {
        AnalyticsManager.LogBuySeasonPass(track.Type);
        List<SeasonSaveData> others = GamePrefs.LeftSeasons;
        int left = GamePrefs.SeasonSaveData.AwaitsPass(track.Type) ? -1 : others.FindLastIndex(season => season.AwaitsPass(track.Type));
        if (left >= 0)
            return OpenLeft(track, others, left);
        if (track.Type == SeasonPassType.Silver)
            GamePrefs.BoughtSeasonSilver = true;
        else
            GamePrefs.BoughtSeasonGold = true;
        // Name and frame are lent for the season only.
        if (!SpecialEventManager.DuringEvent)
            GamePrefs.SetSeasonEnded();
        return IsOver ? ClaimReached(track) : [];
    }

    /// <summary>Opens all milestones for which there are points, without a word.</summary>
    public static void OpenMilestones() =>
        GamePrefs.SeasonCurrentMilestone = Math.Max(GamePrefs.SeasonCurrentMilestone, Configs.GetSeasonMaxStage(GamePrefs.SeasonPoints));

    /// <summary>The season comes back for a moment, so that its gifts are counted as ever. What was counted of it stays so.</summary>
    private static List<ItemData> OpenLeft(SeasonTrack track, List<SeasonSaveData> others, int left)
    {
        SeasonSaveData now = GamePrefs.CopySeason();
        others[left].SetBought(track.Type);
        GamePrefs.PutSeason(others[left]);
        List<ItemData> gifts = ClaimReached(track);
        others[left] = GamePrefs.CopySeason();
        GamePrefs.PutSeason(now);
        (GamePrefs.LeftSeasons, GamePrefs.UnpaidSeason) = (others, null);
        return gifts;
    }

    /// <summary>All gifts of a track for which there are points. A place for more lives was only lent.</summary>
    private static List<ItemData> ClaimReached(SeasonTrack track)
    {
        OpenMilestones();
        return track.ClaimAll().FindAll(static item => item.ItemType != ItemType.MaxLive);
    }

    private static void Change(DateTime last, DateTime end)
    {
        List<SeasonSaveData> others = GamePrefs.LeftSeasons;
        SeasonSaveData? left = others.Find(season => SeasonSaveData.IsSame(season.EndTime.Value, end));
        if (end < last && (left == null ? others.TrueForAll(season => season.EndTime.Value > end) : !left.IsBegun))
        {
            // It was over before the player's first one: the clock is behind, or it was ahead until now. Nothing new begins, and what there is
            // goes on.
            if (left == null)
                GamePrefs.LeftSeasons = [new SeasonSaveData { EndTime = { Value = end } }, .. others];
            return;
        }
        List<SeasonSaveData> kept = others.FindAll(season => season != left);
        if (last < end)
            GoOn(end, left, kept);
        else
            GoBack(end, left, kept);
        Resume();
    }

    /// <summary>Another season has come.</summary>
    private static void GoOn(DateTime end, SeasonSaveData? left, List<SeasonSaveData> others)
    {
        SeasonSaveData unpaid = GamePrefs.CopySeason();
        CollectLastGifts();
        Leave(others);
        GamePrefs.BeginSeason(end, left, GamePrefs.LastSeasonGifts);
        GamePrefs.UnpaidSeason = unpaid;
    }

    /// <summary>The clock was ahead. What was counted too early, and nobody has taken yet, is still to be won. A pass that was bought meanwhile waits for its season.</summary>
    private static void GoBack(DateTime end, SeasonSaveData? left, List<SeasonSaveData> others)
    {
        SeasonSaveData? unpaid = GamePrefs.UnpaidSeason is { } season && SeasonSaveData.IsSame(season.EndTime.Value, end) ? season : null;
        Leave(others);
        GamePrefs.BeginSeason(end, unpaid ?? left, unpaid?.LastGifts.Value ?? GamePrefs.LastSeasonGifts);
        GamePrefs.UnpaidSeason = null;
    }

    private static void Leave(List<SeasonSaveData> others)
    {
        SeasonSaveData season = GamePrefs.CopySeason();
        // They go on with the player.
        season.LastGifts.SetDefault();
        GamePrefs.LeftSeasons = [.. others.Where(other => !other.IsSame(season)), season];
    }

    /// <summary>What was won and not collected waits until the menu hands it out.</summary>
    private static void CollectLastGifts()
    {
        List<ItemData> gifts = LastGifts;
        if (GamePrefs.SeasonStarted)
            foreach (SeasonTrack track in SeasonTrack.All)
                Configs.MergeReward(ClaimReached(track), gifts);
        Configs.MergeReward(BaseEventGift.TakeLastGifts(), gifts);
        LastGifts = gifts;
    }

    private static void Resume() => GamePrefs.ResumeSeason(SeasonTrack.All.Sum(static track => track.LentLives));
}
