namespace Tesmer;

/// <summary>Remembers how often products were bought. Who buys a coin pack three times gets the next larger one with an extra, once.</summary>
public static class IAPExtraHelper
{
    public static int GetBoughtCount(TypeIAP product) => Find(Load(), product)?.BuyCount ?? 0;

    /// <summary>Counts a purchase.</summary>
    public static void AddExtra(TypeIAP product)
    {
        List<IAPExtra> extras = Load();
        int place = extras.FindIndex(extra => extra.TypeIAP == product);
        if (place < 0)
            extras.Add(new IAPExtra(product, IsExtra: false, IsBuy: false, BuyCount: 1));
        else
        {
            IAPExtra known = extras[place];
            int count = known.BuyCount + 1;
            extras[place] = known with { BuyCount = count, IsExtra = known.IsExtra || count > Configs.BoughtCountToExtra && !known.IsBuy };
        }
        Save(extras);
    }

    /// <summary>Whether a coin pack comes with its extra now. What was answered stands in <see cref="Configs.CoinPackHasExtras"/> too.</summary>
    public static bool CheckExtraBundle(TypeIAP product)
    {
        if (!Load().Exists(extra => extra is { IsExtra: true, IsBuy: false } && product != TypeIAP.NonOffer && Configs.GetExtraBundle(extra.TypeIAP) == product))
            return false;
        Configs.CoinPackHasExtras[product - TypeIAP.coin_799] = product;
        return true;
    }

    /// <summary>Takes the extra that purchases of a product have earned.</summary>
    /// <returns>Whether there was one.</returns>
    public static bool CheckExtra(TypeIAP product)
    {
        List<IAPExtra> extras = Load();
        if (Find(extras, product) is not { IsExtra: true, IsBuy: false } extra)
            return false;
        extras[extras.IndexOf(extra)] = extra with { IsBuy = true };
        Save(extras);
        return true;
    }

    private static IAPExtra? Find(List<IAPExtra> extras, TypeIAP product) => extras.Find(extra => extra.TypeIAP == product);

    private static List<IAPExtra> Load() => JsonHelper.Deserialize2(GamePrefs.ExtraBundle, IAPExtra.Deserialize);

    private static void Save(List<IAPExtra> extras) => GamePrefs.ExtraBundle = JsonHelper.Serialize(extras, extra => extra.Serialize());
}
