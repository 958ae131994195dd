namespace Tesmer;

// Whatever is given reaches the player's stock here: gifts, prizes and purchases.
public sealed partial class PanelReward
{
    /// <summary>Adds an item to what the player owns. The counters on the screen keep their numbers until it has flown there.</summary>
    public static void ClaimReward(ItemData item)
    {
        int number = item.Number;
        switch (item.ItemType)
        {
            case ItemType.Coin:
                GamePrefs.AddCoins(number);
                break;
            case ItemType.Live when number > 0:
                GamePrefs.AddExtraLives(number);
                break;
            case ItemType.Live or ItemType.UnlimitedLive:
                GamePrefs.AddUnlimitedLives(Math.Abs(number) * 60);
                break;
            case ItemType.Joker or ItemType.Clown or ItemType.PoliceCar or ItemType.ChangeCar:
                GamePrefs.AddBoosters(item.ItemType.ToBoosterType(), number);
                break;
            case ItemType.Jackpot:
                GamePrefs.AddJokers(number);
                GamePrefs.AddClowns(number);
                GamePrefs.AddPoliceCars(number);
                break;
            case ItemType.Level:
                GamePrefs.SetMaxLevel(number);
                break;
            case ItemType.NextCar:
                GamePrefs.NextCars += number;
                break;
            case ItemType.AddMoves:
                GamePrefs.AddMoves += number;
                break;
            case ItemType.DoubleMana:
                GamePrefs.DoubleManas += number;
                break;
            case ItemType.Ticket:
                GamePrefs.AddExtraTickets(number);
                break;
            case ItemType.EventItem:
                GamePrefs.AddSeasonPoints(number);
                break;
            case ItemType.Avatar:
                GamePrefs.SetBoughtAvatar((UserAvatarType)number);
                break;
            case ItemType.AvatarBorder:
                GamePrefs.SetBoughtAvatarBorder((UserAvatarBorderType)number);
                break;
            case ItemType.MaxLive:
                GamePrefs.ExtraMaxLives += number - GamePrefs.MaxLives;
                break;
            case ItemType.RemoveAds:
                GamePrefs.AdsRemoved = true;
                break;
            case ItemType.BrainOutTicket:
                GamePrefs.BrainOutTickets += number;
                break;
        }
    }

    /// <summary>Whether the player would have anything of an item now: some need a season, or a place that isn't full.</summary>
    public static bool IsOfUse(ItemData item) => item.ItemType switch
    {
        ItemType.RefillLive => GamePrefs.LivesToFull > 0,
        ItemType.UnlimitedLive => GamePrefs.LifeUnlocked,
        ItemType.EventItem => SpecialEventManager.DuringSeasonPass,
        ItemType.MaxLive => SpecialEventManager.DuringSeasonPass && item.Number > GamePrefs.MaxLives,
        ItemType.Avatar => !GamePrefs.IsBoughtAvatar(item.Number),
        ItemType.AvatarBorder => !GamePrefs.IsBoughtAvatarBorder(item.Number),
        ItemType.RemoveAds => !GamePrefs.AdsRemoved,
        ItemType.Level => item.Number > GamePrefs.MaxLevel,
        _ => true,
    };

    public static void ClaimReward(ItemData[] itemDatas) => Array.ForEach(itemDatas, ClaimReward);

    /// <summary>Adds all items, for good. What comes with a day of the membership joins the list.</summary>
    public static void Claim(List<ItemData> items)
    {
        foreach (ItemData day in items.FindAll(static item => item.ItemType == ItemType.DayReceivedMembership))
            RestoreDayReceiveMembership(day.Number, items);
        items.ForEach(ClaimReward);
        SavedGame.GameDataManager.SaveSoon();
    }

    /// <summary>Writes down that the player has today's gift of the membership, and adds what is in it to a list.</summary>
    /// <param name="days">How many they had before.</param>
    public static void RestoreDayReceiveMembership(int days, List<ItemData> itemDatas)
    {
        GamePrefs.DayReceivedMembershipRewards = days + 1;
        GamePrefs.LastDayReceiveMembershipRewards = TimeHelper.Now;
        if (days == 0 && GamePrefs.MembershipRewardsReceiveDaily.Length == 0)
            GamePrefs.MembershipRewardsReceiveDaily = JsonHelper.Serialize(Membership.DailyGift, static item => item.Serialize());
        itemDatas.AddRange(JsonHelper.Deserialize2(GamePrefs.MembershipRewardsReceiveDaily, ItemData.Deserialize));
    }
}
