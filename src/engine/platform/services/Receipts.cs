namespace TootleTown.Engine;

/// <summary>The books of a stand-in for a store: what was paid for stays in them until the goods are confirmed, also when the program ends.</summary>
public sealed class Receipts
{
    private const string CountKey = "store purchases", OpenKey = "store receipts";
    private const char Between = ';', Within = ' ';

    public IReadOnlyList<Receipt> Open =>
    [
        .. Stage.Preferences.GetText(OpenKey)
            .Split(Between, StringSplitOptions.RemoveEmptyEntries)
            .Select(static text => text.Split(Within))
            .Select(static parts => new Receipt(parts[0], parts[1])),
    ];

    /// <summary>Notes a payment.</summary>
    /// <returns>The number of the purchase.</returns>
    public string Add(string product)
    {
        int count = Stage.Preferences.GetInt(CountKey) + 1;
        Stage.Preferences.Set(CountKey, count);
        var receipt = new Receipt($"practice-{count}", product);
        Write([.. Open, receipt]);
        return receipt.Number;
    }

    public void Confirm(string purchase) => Write(Open.Where(receipt => receipt.Number != purchase));

    private static void Write(IEnumerable<Receipt> receipts)
    {
        Stage.Preferences.Set(OpenKey, string.Join(Between, receipts.Select(static receipt => $"{receipt.Number}{Within}{receipt.Product}")));
        Stage.Preferences.Save();
    }
}
