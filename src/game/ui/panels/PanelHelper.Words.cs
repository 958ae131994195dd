using System.Globalization;

namespace Tesmer;

// Numbers as all popups write them.
public static partial class PanelHelper
{
    public static string FormatNumberCoin(int numberCoin) => Format(Configs.FORMAT_AMOUNT_COINS, numberCoin);

    public static string FormatNumberReward(int numberReward) => Format(Configs.FORMAT_AMOUNT_REWARD, numberReward);

    /// <summary>The price that our tables know. The store may know a better one: see <see cref="ProcessIAPSystem.GetPrice"/>.</summary>
    public static string ToPrice(float price) => Format(Configs.FORMAT_PRICE, price.ToString("0.00", CultureInfo.InvariantCulture));

    /// <param name="format">Such as <see cref="Configs.FORMAT_SALE_OFF"/>.</param>
    public static string ToDiscount(int discount, string format) => Format(format, discount);

    private static string Format(string format, object value) => string.Format(CultureInfo.InvariantCulture, format, value);
}
