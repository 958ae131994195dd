namespace Tesmer;

/// <summary>A track of the season pass as the player has it: its gifts, and which of them are still to be collected.</summary>
/// <param name="Product">What opens it; none for the free one.</param>
public sealed record SeasonTrack(
    SeasonPassType Type, TextID Name, TypeIAP Product, Func<bool> IsBought, Func<int, bool> IsClaimed, Action<int, bool> SetClaimed)
{
    public static IReadOnlyList<SeasonTrack> All { get; } =
    [
        new(SeasonPassType.Free, TextID.Text_Button_Free_Coin, TypeIAP.NonOffer, static () => true,
            GamePrefs.ClaimedSeasonFreeRewards, GamePrefs.SetClaimedSeasonFreeRewards),
        new(SeasonPassType.Silver, TextID.text_season_silverPass, Configs.typeSilverPass, static () => GamePrefs.BoughtSeasonSilver,
            GamePrefs.ClaimedSeasonSilverRewards, GamePrefs.SetClaimedSeasonSilverRewards),
        new(SeasonPassType.Golden, TextID.text_season_goldenPass, Configs.typeGoldenPass, static () => GamePrefs.BoughtSeasonGold,
            GamePrefs.ClaimedSeasonGoldRewards, GamePrefs.SetClaimedSeasonGoldRewards),
    ];

    /// <summary>The track that a product opens; none for other products.</summary>
    public static SeasonTrack? Find(TypeIAP product) => All.FirstOrDefault(track => track.Product == product && product != TypeIAP.NonOffer);

    /// <summary>How many milestones are open; the first one always is.</summary>
    public static int OpenCount => Math.Clamp(GamePrefs.SeasonCurrentMilestone, 1, Configs.GetMileStonePass().MileStone.Count);

    /// <summary>One list for each milestone.</summary>
    public IReadOnlyList<ItemData>[] Gifts => Configs.GetMileStonePassDatas().ForceGet((int)Type)!;

    /// <summary>How many more lives its gifts have made room for.</summary>
    public int LentLives => Gifts.Where((_, milestone) => IsBought() && IsClaimed(milestone)).Sum(
        static gifts => gifts.Where(static item => item.ItemType == ItemType.MaxLive).Sum(static item => item.Number));

    public bool HasGifts => Enumerable.Range(0, OpenCount).Any(CanClaim);

    /// <summary>What is in all milestones for which there are points, things of the same kind together.</summary>
    public List<ItemData> Reached
    {
        get
        {
            List<ItemData> all = [];
            foreach (IReadOnlyList<ItemData> gifts in Gifts.Take(Math.Max(OpenCount, Configs.GetSeasonMaxStage(GamePrefs.SeasonPoints))))
                Configs.MergeReward(gifts, all);
            return RaiseLimits(all);
        }
    }

    /// <summary>Notes in the season whether the player has gone to buy the pass: it belongs there, however late the store is.</summary>
    public void SetWanted(bool isWanted) => GamePrefs.SetSeasonPassWanted(Type, isWanted);

    public bool CanClaim(int milestone) => milestone < OpenCount && IsBought() && !IsClaimed(milestone);

    /// <summary>Takes the gifts of a milestone: who calls this gives them in the same frame.</summary>
    public List<ItemData> Claim(int milestone)
    {
        List<ItemData> gifts = RaiseLimits(Gifts[milestone]);
        SetClaimed(milestone, true);
        AnalyticsManager.LogClaimSeasonRewards(Type, milestone + 1, gifts);
        return gifts;
    }

    /// <summary>Takes everything that is open, things of the same kind together.</summary>
    public List<ItemData> ClaimAll()
    {
        List<ItemData> all = [];
        for (int i = 0; i < OpenCount; i++)
            if (CanClaim(i))
            {
                SetClaimed(i, true);
                AnalyticsManager.LogClaimSeasonRewards(Type, i + 1, RaiseLimits(Gifts[i]));
                Configs.MergeReward(Gifts[i], all);
            }
        return RaiseLimits(all);
    }

    /// <summary>The gifts as players read them: the table says how many more lives there is room for, they see for how many then.</summary>
    public List<ItemData> Preview(int milestone) => IsClaimed(milestone) && IsBought()
        ? [.. Gifts[milestone].Select(static item => item.ItemType == ItemType.MaxLive ? new ItemData(ItemType.MaxLive, GamePrefs.MaxLives) : item)]
        : RaiseLimits(Gifts[milestone]);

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
}
