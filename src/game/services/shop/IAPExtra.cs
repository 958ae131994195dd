namespace Tesmer;

/// <summary>How often a product was bought, and the extra that this has earned.</summary>
/// <param name="IsExtra">The next larger coin pack comes with its extra.</param>
/// <param name="IsBuy">That extra was taken: it comes once.</param>
public sealed record IAPExtra(TypeIAP TypeIAP, bool IsExtra, bool IsBuy, int BuyCount)
{
    public static IAPExtra Deserialize(string text)
    {
        KeyValueList values = KeyValueList.Deserialize(text);
        return new IAPExtra((TypeIAP)values.GetInt("a", 0), values.GetBool("b", false), values.GetBool("c", false), values.GetInt("d", 0));
    }

    public string Serialize() => $"[a:{((int)TypeIAP).ToText()},b:{IsExtra.ToInt().ToText()},c:{IsBuy.ToInt().ToText()},d:{BuyCount.ToText()}]";
}
