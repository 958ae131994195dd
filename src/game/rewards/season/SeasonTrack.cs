using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>A track of the season pass: its gifts, and which of them can be collected, in the player's present season unless another one is named.</summary>
/// <param name="Product">What opens it; none for the free one.</param>
/// <param name="Bought">Notes in a season that it is open. The free one always is.</param>
/// <param name="Wanted">Notes in a season that the player has gone to buy it there, however late the store is.</param>
/// <param name="Claimed">What was collected in a season, a bit for each milestone.</param>
public sealed record SeasonTrack(
    SeasonPassType Type, TextID Name, TypeIAP Product, SeasonFlags Bought, SeasonFlags Wanted, Func<SeasonSaveData, SavedGame.IntController> Claimed)
{
    public static IReadOnlyList<SeasonTrack> All { get; } =
    [
        new(SeasonPassType.Free, TextID.Text_Button_Free_Coin, TypeIAP.NonOffer,
            SeasonFlags.Started, SeasonFlags.Started, static season => season.ClaimedFreeRewards),
        new(SeasonPassType.Silver, TextID.text_season_silverPass, Configs.typeSilverPass,
            SeasonFlags.BoughtSilver, SeasonFlags.WantedSilver, static season => season.ClaimedSilverRewards),
        new(SeasonPassType.Golden, TextID.text_season_goldenPass, Configs.typeGoldenPass,
            SeasonFlags.BoughtGold, SeasonFlags.WantedGold, static season => season.ClaimedGoldRewards),
    ];

    /// <summary>The track that a product opens; none for other products.</summary>
    public static SeasonTrack? Find(TypeIAP product) => All.FirstOrDefault(track => track.Product == product && product != TypeIAP.NonOffer);

    /// <summary>How many milestones are open.</summary>
    public static int OpenCount => CountOpen(GamePrefs.SeasonSaveData);

    /// <summary>One list for each milestone.</summary>
    public IReadOnlyList<ItemData>[] Gifts => Configs.GetMileStonePassDatas().ForceGet((int)Type)!;

    /// <summary>How many more lives its gifts have made room for.</summary>
    public int LentLives => Gifts.Where((_, milestone) => IsBought() && IsClaimed(milestone)).Sum(
        static gifts => gifts.Where(static item => item.ItemType == ItemType.MaxLive).Sum(static item => item.Number));

    public bool HasGifts => FindGifts(GamePrefs.SeasonSaveData).Any();

    /// <summary>What is in all open milestones, things of the same kind together.</summary>
    public List<ItemData> Reached
    {
        get
        {
            List<ItemData> all = [];
            foreach (IReadOnlyList<ItemData> gifts in Gifts.Take(OpenCount))
                Configs.MergeReward(gifts, all);
            return RaiseLimits(all);
        }
    }

    public bool IsBought() => IsBought(GamePrefs.SeasonSaveData);

    /// <summary>The player goes to buy it, or the store has refused it.</summary>
    public void SetWanted(bool isWanted) => GamePrefs.ChangeSeason(season => season.SetOn(Wanted, isWanted));

    /// <summary>Whether the player has gone to buy it in a season and doesn't have it yet.</summary>
    public bool IsAwaited(SeasonSaveData season) => season.IsOn(Wanted) && !IsBought(season);

    public bool IsClaimed(int milestone) => IsClaimed(GamePrefs.SeasonSaveData, milestone);

    public bool CanClaim(int milestone) => FindGifts(GamePrefs.SeasonSaveData).Contains(milestone);

    /// <summary>The milestones of a season whose gifts are still to be collected.</summary>
    public IEnumerable<int> FindGifts(SeasonSaveData season) =>
        IsBought(season) ? Enumerable.Range(0, CountOpen(season)).Where(milestone => !IsClaimed(season, milestone)) : [];

    /// <summary>Takes the gifts of a milestone: who calls this gives them in the same frame.</summary>
    public List<ItemData> Claim(int milestone)
    {
        GamePrefs.ChangeSeason(season => SetClaimed(season, milestone));
        return RaiseLimits(Gifts[milestone]);
    }

    /// <summary>Takes everything that is open, things of the same kind together.</summary>
    public List<ItemData> ClaimAll()
    {
        List<ItemData> gifts = [];
        GamePrefs.ChangeSeason(season => gifts = ClaimAll(season));
        return gifts;
    }

    /// <inheritdoc cref="ClaimAll()"/>
    public List<ItemData> ClaimAll(SeasonSaveData season)
    {
        List<ItemData> all = [];
        foreach (int milestone in FindGifts(season).ToList())
        {
            SetClaimed(season, milestone);
            Configs.MergeReward(Gifts[milestone], all);
        }
        return RaiseLimits(all);
    }

    /// <summary>The gifts as players read them: the table says how many more lives there is room for, they see for how many then.</summary>
    public List<ItemData> Preview(int milestone) => IsClaimed(milestone) && IsBought()
        ? [.. Gifts[milestone].Select(static item => item.ItemType == ItemType.MaxLive ? new ItemData(ItemType.MaxLive, GamePrefs.MaxLives) : item)]
        : RaiseLimits(Gifts[milestone]);

    /// <summary>The first milestone is always open, others once the player has seen it. In a season that is over all are for which there are points.</summary>
    private static int CountOpen(SeasonSaveData season)
    {
        int reached = season.IsOver ? Configs.GetSeasonMaxStage(season.Points.Value) : 1;
        return Math.Clamp(Math.Max(season.CurrentMilestone.Value, reached), 1, Configs.GetMileStonePass().MileStone.Count);
    }

    /// <summary>Each raises the limit that the one before it has left. When the season is over there is none to raise.</summary>
    private static List<ItemData> RaiseLimits(IEnumerable<ItemData> gifts)
    {
        int limit = GamePrefs.MaxLives;
        List<ItemData> items = [];
        foreach (ItemData item in gifts)
            if (item.ItemType != ItemType.MaxLive)
                items.Add(item);
            else if (SpecialEventManager.DuringSeasonPass)
                items.Add(new ItemData(ItemType.MaxLive, limit += item.Number));
        return items;
    }

    private bool IsBought(SeasonSaveData season) => Type == SeasonPassType.Free || season.IsOn(Bought);

    private bool IsClaimed(SeasonSaveData season, int milestone) => FlagHelper.IsOn(Claimed(season).Value, milestone);

    private void SetClaimed(SeasonSaveData season, int milestone)
    {
        Claimed(season).Value = FlagHelper.Set(Claimed(season).Value, milestone, true);
        AnalyticsManager.LogClaimSeasonRewards(Type, milestone + 1, RaiseLimits(Gifts[milestone]));
    }
}
