/*
 * Checks the shop: that the packs are there, that their names and texts match, and that prices,
 * discounts and contents fit together. Run looks at the table as a whole and hands each row to
 * CheckPack, which starts with CheckPrice. Money and goods are compared through PricePerCoin,
 * which takes the pack coin_399 as the measure. A change to that pack therefore moves the results
 * for the piggy bank and for packs with a struck-out price as well.
 */
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Prices are honest: what is struck out would really cost as much, and dearer packs give more for the money.</summary>
internal static class ShopCheck
{
    /// <summary>What the game offers somewhere by its name.</summary>
    private static readonly string[] _sold =
    [
        .. """
           video_coin coin_299 coin_399 coin_799 coin_1499 coin_1999 coin_2999 coin_3999 coin_7999 coin_9999 bundle_299 bundle_399 bundle_499
           bundle_799 bundle_999 bundle_1999 bundle_2999 bundle_3999 bundle_7999 bundle_9999 bundle_coin_399 bundle_coin_699 bundle_coin_899
           weekend_499 weekend_999 weekend_1499 weekend_1_999 weekend_1_1999 weekend_1_2999 weekend_1_3999 weekend_2_1499 weekend_2_2999
           weekend_2_4999 weekend_2_9999 limited_booster_1999 membership_1999 membership_daily piggy_499 retry_399 superpass_499 superpass_1999
           """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries),
    ];

    /// <summary>So many times as much, or as little, as its name says no pack costs.</summary>
    private const float MostChange = 2;

    /// <summary>
    /// Read when the first title is needed and then kept for the other packs. The place of a line
    /// is the number of its TextID, so a line too many or too few shifts the texts after it.
    /// </summary>
    private static readonly Lazy<string[]> _english = new(static () => Assets.Text($"texts/Languages/{LanguageType.English}.txt").Split('\n'));

    /// <summary>
    /// Exactly these packs must have an extra item; CheckPack fails both when one lacks it and when
    /// another pack has it.
    /// </summary>
    private static readonly TypeIAP[] _withExtra = [TypeIAP.coin_799, TypeIAP.coin_1499, TypeIAP.coin_2999];

    public static void Run(Proof proof)
    {
        var table = new Table("shop", $"PackID,SalePrice,PackName,Price,{Table.ItemColumns},Extra,SaleOff,IsBundle", proof);
        string[] names = [.. table.Rows.Select(row => row.GetText("PackID"))];
        table.Holds(names.Distinct().Count() == names.Length, "a product twice");
        // Looks one way only: a product in the table that the list doesn't name is no fault here.
        foreach (string name in _sold.Except(names))
            table.Holds(false, $"{name} is missing");
        foreach (Dictionary<string, object> row in table.Rows)
        {
            string name = row.GetText("PackID");
            // Each pack has its own Try, so one that can't be read doesn't keep the rest from
            // being checked. The function handed over puts the row in front of each message.
            proof.Try(() => CheckPack((truth, otherwise) => proof.Holds(truth, $"{row}: {otherwise}"), new ShopIAPData(row), name));
        }

        float[] coins = [.. Configs.GetSpecialBundle(BundlePack.Coin).Select(pack => pack.BundleID).Except([TypeIAP.video_coin, TypeIAP.coin_299])
            .Select(Configs.GetPriceIAP)];
        table.Holds(Table.IsRising(coins), "coin packs are not in the order of their prices");
        // Coins for the money must rise with each pack: 100 coins for 4 and 250 for 8 give 25 and
        // 31.25. This reads the first item as the coins, which is why CheckPack allows coins in no
        // other place.
        table.Holds(Table.IsRising(Configs.GetSpecialBundle(BundlePack.Coin).Where(pack => pack.BundleID is not (TypeIAP.video_coin or TypeIAP.coin_299))
            .Select(pack => pack.ItemShopDatas[0].Number / pack.Price)), "a dearer coin pack gives less for the money");
        // If a full bank held 1000 coins at 0.02 each, it would be worth 20; at a price of 5 that
        // is 4 times the money. The 0.05 leaves room for prices that end in 99 cents.
        table.Holds(Configs.FullPiggyPack * PricePerCoin() / Configs.GetPriceIAP(TypeIAP.piggy_499) >= Configs.PiggyPackSave - 0.05f,
            "a full piggy bank is worth too little");
    }

    private static void CheckPack(Action<bool, string> holds, ShopIAPData pack, string name)
    {
        CheckPrice(holds, pack, name);
        // The product name must also be the name of a TextID, in the same case; otherwise the
        // title stays empty and the message says so.
        string title = Enum.TryParse(name, out TextID text) ? _english.Value[(int)text] : "";
        holds(title == pack.BundleName, title == "" ? $"there is no text '{name}'" : $"players read '{title}', not '{pack.BundleName}'");
        // Both sides of the != are worked out first: packs of the kinds Price and SuperPass must
        // have no items, the other kinds at least one.
        holds(pack.ItemShopDatas.Count > 0 != pack.TypeBundle is BundlePack.Price or BundlePack.SuperPass, "items and kind don't fit");
        holds(pack.ItemShopDatas.Skip(1).All(item => item.ItemType != ItemType.Coin), "coins come first");
        holds(pack.ExtraData.ItemType != ItemType.Non == _withExtra.Contains(pack.BundleID), "extra item");

        // Is 0 when nothing is struck out; the lines below lean on that, and the next one makes
        // sure that a named old product has a price.
        float old = Configs.GetPriceIAP(pack.BundleIDOldPrice);
        holds(old > 0 == (pack.BundleIDOldPrice != TypeIAP.NonOffer), $"no price for {pack.BundleIDOldPrice}");
        // A price of 7.99 against 9.99 gives 100 - 79.98 = 20.02, so SaleOff must be 20. Without
        // an old price it must be 0, which also keeps the division from being by 0.
        holds(pack.SaleOff == (old > 0 ? (int)MathF.Round(100 - 100 * pack.Price / old) : 0), $"the discount is {(old > 0 ? MathF.Round(100 - 100 * pack.Price / old) : 0)}");
        // The switch binds before the plus, so it adds what the items don't show: for the
        // membership, the daily gift times the days it is handed out.
        float worth = Worth.Of(pack.ItemShopDatas) + pack.BundleID switch
        {
            TypeIAP.membership_1999 => Configs.AmountDayReceiveMonthly * Worth.Of(Configs.GetIAPDataByType(TypeIAP.membership_daily)!.ItemShopDatas),
            // It comes with five lives.
            TypeIAP.retry_399 => Configs.PRICE_REFILL_LIVES,
            _ => 0,
        };
        holds(worth * PricePerCoin() >= old, $"{name} is worth {worth * PricePerCoin():0.00} and strikes out {old}");
    }

    /// <summary>A name tells what the pack cost at first. It may cost something else by now, but ten times as much is a slip of the pen.</summary>
    private static void CheckPrice(Action<bool, string> holds, ShopIAPData pack, string name)
    {
        // Reads the digits after the last underscore as cents: bundle_1999 gives 19.99,
        // weekend_1_999 gives 9.99. A name without a number, such as membership_daily, is measured
        // against its own price.
        float first = int.TryParse(name[(name.LastIndexOf('_') + 1)..], out int cents) ? cents / 100f : pack.Price;
        // For a first price of 19.99 the pack must cost more than 9.995 and less than 39.98. What
        // was free at first must still be free.
        holds(first == 0 ? pack.Price == 0 : pack.Price > first / MostChange && pack.Price < first * MostChange, $"{name} costs {pack.Price}");
    }

    /// <summary>What a coin costs in the smallest pack.</summary>
    private static float PricePerCoin() => Configs.GetPriceIAP(TypeIAP.coin_399) / Worth.Of(Configs.GetIAPDataByType(TypeIAP.coin_399)!.ItemShopDatas);
}
