/*
 * Checks the tables of gifts for daily visits, coming back, milestones, premium sets, the piggy
 * bank, star chests, riddles, seasons and starters. Most go through the local function Read, which
 * builds the Table and applies the rules they share; after that come the rules of each table. The
 * worth of the daily gifts is kept, because the gifts for coming back are measured against it.
 */
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>The gifts that come by themselves: the best day is the last of its week, and coming back never pays better than staying.</summary>
internal static class GiftCheck
{
    public static void Run(Proof proof)
    {
        Table daily = Read("daily-gifts", "day");
        daily.Counts("day");
        float[] days = daily.Worths;
        daily.Holds(days.Length % Configs.NumberItemDailyReward == 0, "whole weeks only");
        // A day earlier in the week may be worth as much as the last one, but not more.
        daily.Holds(days.Chunk(Configs.NumberItemDailyReward).All(week => week.Max() == week[^1]), "the seventh day is the best");

        Table comeback = Read("comeback-gifts", "days");
        // The rows must name the first three entries of dayComeback, in that order.
        comeback.Says("days", Configs.dayComeback[..3]);
        comeback.Holds(Table.IsRising(comeback.Worths), "who was away for longer gets more");
        // The limit grows with the days away. If the daily gifts are worth 10 on average, 3 days
        // away allow less than 3 * (10 + 5) * 1.2 = 54: a worth of 50 passes, 60 fails.
        foreach ((float worth, int away) in comeback.Worths.Zip(comeback["days"]))
            comeback.Holds(worth < away * (days.Average() + 5) * 1.2f, $"{away} days away pay better than {away} days here");

        Table milestones = Read("milestone-gifts", "level");
        // The number of rows sets how far this counts, so a milestone can be added at the end as
        // long as it keeps the step.
        milestones.Says("level", Enumerable.Range(1, milestones.Rows.Count).Select(n => n * Configs.LevelHasWelcomeReward));
        Table premium = Read("premium-gifts", "set");
        premium.Says("set", [1, 1, 1, 2, 2, 2, 3, 3, 3]);
        Table piggy = Read("piggy-gifts", "coins");
        piggy.Says("coins", [Configs.HalfFullPiggyPack, Configs.FullPiggyPack]);
        Table chests = Read("star-chests", "chest");
        chests.Counts("chest");
        // Compares how many cells each row holds. A table without rows fails too, as it has no
        // count at all.
        chests.Holds(chests.Rows.Select(row => row.Count).Distinct().Count() == 1, "every chest fills the same number of places");
        Table riddles = Read("brain-out-rewards", "level");
        riddles.Counts("level");
        riddles.Holds(riddles.Rows.Count == 2 * BrainOutConfig.Instance.LevelCount, "thirty levels and thirty to repeat");

        Table season = Read("event-gifts", "offer");
        season.Counts("offer");
        foreach (Dictionary<string, object> row in season.Rows)
        {
            // The price is for the whole gift, its number included, not for a single piece.
            int[] prices = [.. row.GetItems().Select(gift => Configs.GetPumpkinPrice(gift.ItemType, gift.Number))];
            // The length is tested first because Min and Max throw on an empty array. Prices of 5,
            // 20 and 60 pass; 15, 20 and 60 don't, because the cheapest must cost 10 or less.
            proof.Holds(prices.Length == 3 && prices.Min() is > 0 and <= 10 && prices.Max() < 100, $"{row}: costs {string.Join(", ", prices)}");
        }

        // Type and number stand in two columns here, so this table can't go through Read; below
        // they are joined to the form Coin|100 that CheckGift takes.
        var starter = new Table("starter-gifts", "order,itemType,numberRequire,numberReward", proof);
        starter.Holds(Configs.StarterRewardDatas.Length == Configs.NumberItemStartReward && Configs.StarterRewardDatas[0].NumberRequire == 0,
            "eight gifts, the first for nothing");
        starter.Counts("order");
        starter.Rises("numberRequire");
        foreach (Dictionary<string, object> row in starter.Rows)
            starter.CheckGift($"{row.GetText("itemType")}|{row.GetText("numberReward")}", row);

        Table Read(string name, string first)
        {
            var table = new Table(name, $"{first},{Table.ItemColumns}", proof);
            table.CheckAllGive();
            table.Holds(table.Rows.SelectMany(row => row.GetItems()).All(gift => gift.ItemType != ItemType.Ticket), "tickets, before there is an adventure");
            return table;
        }
    }
}
