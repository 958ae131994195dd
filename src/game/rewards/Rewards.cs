/*
 * Turns an ItemData into saved progress, into messages for the counters, and into a short text.
 * ClaimReward writes to GamePrefs; Count is called separately, once the item has arrived on the
 * screen, and only broadcasts. What Number means depends on the item's type: an amount, a level,
 * an enum value or minutes. For Live the sign decides: above zero it counts lives, below zero it
 * is a time without limit. The class keeps no state of its own.
 */
namespace Tesmer;

/// <summary>Gives the player what a feature promised.</summary>
public static class Rewards
{
    /// <summary>Adds an item to what the player owns. The counters on the screen keep their numbers until <see cref="Count"/>.</summary>
    public static void ClaimReward(ItemData item)
    {
        int number = item.Number;
        // There is no default: a type without a case changes nothing and raises no error.
        switch (item.ItemType)
        {
            case ItemType.Coin:
                GamePrefs.AddCoins(number);
                break;
            // Takes only a positive number, so Live 5 adds five lives, while Live -60 falls to the
            // next case.
            case ItemType.Live when number > 0:
                GamePrefs.AddExtraLives(number);
                break;
            case ItemType.Live or ItemType.UnlimitedLive:
                // Minutes drops the sign and the product is in seconds: -60 becomes 60 minutes,
                // then 3600.
                GamePrefs.AddUnlimitedLives(Minutes(item) * 60);
                break;
            case ItemType.Joker:
                GamePrefs.AddJokers(number);
                break;
            case ItemType.Clown:
                GamePrefs.AddClowns(number);
                break;
            case ItemType.PoliceCar:
                GamePrefs.AddPoliceCars(number);
                break;
            // The number goes to each of the three boosters in full and isn't shared out. Count
            // splits the jackpot into the same three, so both must change together.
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
            case ItemType.ChangeCar:
                GamePrefs.AddChangeCars(number);
                break;
            case ItemType.Ticket:
                GamePrefs.AddExtraTickets(number);
                break;
            case ItemType.EventItem:
                GamePrefs.AddSeasonPoints(number);
                break;
            // Here the number is the enum value of the picture, not an amount.
            case ItemType.Avatar:
                GamePrefs.SetBoughtAvatar((UserAvatarType)number);
                break;
            case ItemType.AvatarBorder:
                GamePrefs.SetBoughtAvatarBorder((UserAvatarBorderType)number);
                break;
            case ItemType.MaxLive:
                // The number is the maximum to reach, not a step: with MaxLives at 5, an 8 adds 3.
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

    /// <summary>Lets the counters on the screen count an item that has arrived.</summary>
    public static void Count(ItemData item)
    {
        ReadOnlySpan<ItemType> counted = item.ItemType switch
        {
            ItemType.Jackpot => [ItemType.Joker, ItemType.Clown, ItemType.PoliceCar],
            ItemType.Live when item.Number <= 0 => [ItemType.UnlimitedLive],
            _ => [item.ItemType],
        };
        // Each type gets the item's number unchanged, so Live -60 is announced as UnlimitedLive
        // with -60.
        foreach (ItemType type in counted)
            Messenger.Broadcast(EventID.ItemChanged, type, item.Number);
    }

    /// <summary>How much of an item there is, as players read it: "50", "+2", "1h"; empty for what there is only one of.</summary>
    public static string GetAmount(ItemData item) => item.ItemType switch
    {
        ItemType.Coin => item.Number.ToText(),
        ItemType.Avatar or ItemType.AvatarBorder or ItemType.Jackpot => "",
        ItemType.MaxLive => $"Max {item.Number.ToText()}",
        ItemType.UnlimitedLive => GetTime(Minutes(item)),
        ItemType.Live when item.Number < 0 => GetTime(Minutes(item)),
        _ => PanelHelper.FormatNumberReward(item.Number),
    };

    private static int Minutes(ItemData item) => Math.Abs(item.Number);

    /// <summary>
    /// Whole hours only: 59 gives "59m", 60 gives "1h", and so does 90.
    /// </summary>
    private static string GetTime(int minutes) => minutes < 60 ? $"{minutes.ToText()}m" : $"{(minutes / 60).ToText()}h";
}
