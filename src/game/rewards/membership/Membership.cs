namespace Tesmer;

/// <summary>A membership brings a gift on each of thirty days, in which the player comes.</summary>
public static class Membership
{
    /// <summary>What is in each gift: as on the day on which the membership began, whatever the shop sells now.</summary>
    public static List<ItemData> DailyGift =>
        JsonHelper.Deserialize2(GamePrefs.MembershipRewardsReceiveDaily, ItemData.Deserialize) is { Count: > 0 } stored
            ? stored
            : [.. ItemsOf(Configs.typeDailyMembershipPack)];

    /// <summary>Whether a day has begun since the last gift.</summary>
    public static bool IsGiftDue => GamePrefs.HasMembershipReward
        && !(GamePrefs.LastDayReceiveMembershipRewards is { } last && last.Date >= TimeHelper.Now.Date);

    /// <summary>The first and the last day, as its card shows them.</summary>
    public static string Days => $"1–{Configs.AmountDayReceiveMonthly.ToText()}";

    /// <summary>All that a membership is worth: its gifts, and what comes with the purchase.</summary>
    public static List<ItemData> Total
    {
        get
        {
            List<ItemData> items = [.. ItemsOf(Configs.typeDailyMembershipPack)
                .Select(static item => new ItemData(item.ItemType, item.Number * Configs.AmountDayReceiveMonthly))];
            foreach (ItemData item in ItemsOf(Configs.typeMembershipPack))
            {
                int place = items.FindIndex(other => other.ItemType == item.ItemType);
                if (place < 0)
                    items.Add(item);
                else
                    items[place] = new ItemData(item.ItemType, items[place].Number + item.Number);
            }
            return items;
        }
    }

    private static IReadOnlyList<ItemData> ItemsOf(TypeIAP product) => Configs.GetIAPDataByType(product)?.ItemShopDatas ?? [];
}
