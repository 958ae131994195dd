namespace Tesmer;

/// <summary>The season pass from one season to the next.</summary>
public static class SeasonPass
{
    /// <summary>What its gifts come out of, in the dress of each season: each in a box, and what is left at the end in a chest.</summary>
    public const string GiftBox = "meta/gift-box-halloween", Chest = "meta/chest-halloween";

    /// <summary>A season that ends so much later than this one was begun by a clock that was wrong.</summary>
    private const int WrongClockDays = 100;

    /// <summary>Whether a season has ended whose last gifts were not handed out yet.</summary>
    public static bool IsOver => !SpecialEventManager.DuringSeasonPass && GamePrefs.SeasonStarted && !GamePrefs.SeasonEnded;

    /// <summary>What was won in the season before and not collected. Who takes it gives it in the same frame.</summary>
    public static List<ItemData> LastGifts
    {
        get => JsonHelper.Deserialize2(GamePrefs.LastSeasonGifts, ItemData.Deserialize);
        set => GamePrefs.LastSeasonGifts = JsonHelper.Serialize(value, static item => item.Serialize());
    }

    /// <summary>
    /// Lets the player's record begin anew when another season has come. What was won and not collected waits until the menu hands it out.
    /// A clock that is put back into a season that is over brings none of its gifts again.
    /// </summary>
    public static void Renew()
    {
        if (SpecialEventManager.EventEnded || SpecialEventManager.EventEndTime is not { } end)
            return;
        if (GamePrefs.SeasonEndTime is not { } last || !TimeHelper.IsNowOver(last) && last < end.AddDays(WrongClockDays))
        {
            if (!(GamePrefs.SeasonEndTime > end))
                GamePrefs.SeasonEndTime = end;
            return;
        }
        OpenMilestones();
        List<ItemData> gifts = LastGifts;
        foreach (SeasonTrack track in SeasonTrack.All)
            Configs.MergeReward(track.ClaimAll().Where(static item => item.ItemType != ItemType.MaxLive), gifts);
        if (BaseEventGift.HasLastGifts)
            Configs.MergeReward(BaseEventGift.GetLastGifts(GamePrefs.SeasonCurrency), gifts);
        LastGifts = gifts;
        GamePrefs.BeginSeason(end);
    }

    /// <summary>Opens all milestones for which there are points, without a word.</summary>
    public static void OpenMilestones() =>
        GamePrefs.SeasonCurrentMilestone = Math.Max(GamePrefs.SeasonCurrentMilestone, Configs.GetSeasonMaxStage(GamePrefs.SeasonPoints));
}
