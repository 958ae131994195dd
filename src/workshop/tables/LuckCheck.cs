/*
 * Checks the two wheels and the lucky cards: that their prizes can be shown, and that what they
 * pay stays within bounds. CheckWheel compares the rows with the faces of LuckyWheel and hands the
 * table back, so that Run can pass the paid wheel on to CheckFairness. The cards go the same way
 * with their Ratio as weight. The free wheel is held to the rules of form and faces only, since
 * its spins aren't bought.
 */
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Six coins buy a little more than six coins' worth on the wheel and with the cards, but never coins for coins.</summary>
internal static class LuckCheck
{
    /// <summary>What stands on the wheel.</summary>
    private static readonly string[] _faces = [.. LuckyWheel.Prizes.Select(static prize => prize.ToCSV())];

    public static void Run(Proof proof)
    {
        CheckWheel("free-wheel", proof);
        Table paid = CheckWheel("paid-wheel", proof);
        // Each row of the wheel weighs the same, so a prize comes up more often by standing in
        // more rows.
        CheckFairness(paid, _ => 1);

        var cards = new Table("lucky-cards", "card,Item1,Ratio,FreeRatio,RatioBonus,FreeRatioBonus", proof);
        cards.CheckAllGive();
        cards.Counts("card");
        string[] faces = [.. cards.Rows.Select(row => row.GetText("Item1"))];
        cards.Holds(faces.Length == 9 && faces.Contains("UnlimitedLive|15") && faces.Contains("Jackpot|1"),
            "one set of nine, with the first card of all players and the jackpot");
        foreach (string weight in new[] { "Ratio", "FreeRatio" })
        {
            cards.Each(card => card.GetInt(weight) > 0, $"has no chance in column {weight}");
            // With a sum of 1000 a weight is a chance in a thousand: 250 comes up once in four.
            cards.Holds(cards[weight].Sum() == 1000, $"{weight} must add up to 1000");
        }
        CheckFairness(cards, row => row.GetInt("Ratio"));
    }

    private static Table CheckWheel(string name, Proof proof)
    {
        var table = new Table(name, $"spin,{Table.ItemColumns}", proof);
        // A row with one gift shows that gift's face. A row with several is taken for the jackpot,
        // because no single face could show them; CheckAllGive below names a row with none.
        string[] prizes = [.. table.Rows.Select(row => row.GetItems()).Select(prize => prize.Count == 1 ? prize[0].ToCSV() : "Jackpot|1")];
        table.CheckAllGive();
        table.Counts("spin");
        foreach ((Dictionary<string, object> row, string prize) in table.Rows.Zip(prizes))
            proof.Holds(_faces.Contains(prize), $"{row}: {prize} is not on the wheel: src/game/rewards/luck/LuckyWheel.cs says what is");
        // Each face needs a row that leads to it, except Coin|1, which may stand on the wheel
        // without ever being won.
        table.Holds(!_faces.Except(prizes).Except(["Coin|1"]).Any(), "a face of the wheel never comes up");
        // Jackpot|1 written as an item would pass the comparison with the faces above, so it is
        // ruled out here.
        table.Holds(table.Rows.All(row => row.GetText("Item1") != "Jackpot|1"), "the jackpot lists its three boosters");
        // Wheel and cards count together: who uses both in turn would see only every second prize of an even table.
        table.Holds(prizes.Length % 2 == 1, "an odd number of prizes");
        return table;
    }

    /// <summary>
    /// Works out what one paid turn brings on average. The weights need not add up to anything
    /// special, as they are divided by their sum, but that sum must not be 0.
    /// </summary>
    private static void CheckFairness(Table table, Func<Dictionary<string, object>, float> weight)
    {
        float all = table.Rows.Sum(weight);
        // Rows worth 5 and 10 with weights 3 and 1 give (5 * 3 + 10 * 1) / 4 = 6.25.
        float worth = table.Rows.Sum(row => Worth.Of(row.GetItems()) * weight(row)) / all;
        // Coins are averaged once more on their own, as a turn could be worth enough and still pay
        // back mostly in coins.
        float coins = table.Rows.Sum(row => row.GetItems().Where(gift => gift.ItemType == ItemType.Coin).Sum(gift => gift.Number) * weight(row)) / all;
        table.Holds(worth is >= Configs.SPIN_COST and <= 8.5f, $"six coins buy a worth of {worth:0.0}");
        table.Holds(coins < 3, $"six coins bring {coins:0.0} coins back");
    }
}
