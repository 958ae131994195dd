namespace TootleTown.Engine;

/// <summary>The books of a stand-in for a store: what was paid for stays in them until the goods are confirmed, also when the program ends.</summary>
public sealed class Receipts
{
    private const string OpenKey = "store receipts";
    private const char Between = ';', Within = ' ';
    private const int NumberLength = 16;

    public IReadOnlyList<Receipt> Open =>
    [
        .. Stage.Preferences.GetText(OpenKey)
            .Split(Between, StringSplitOptions.RemoveEmptyEntries)
            .Select(static text => text.Split(Within))
            .Select(static parts => new Receipt(parts[0], parts[1])),
    ];

    /// <summary>Notes a payment.</summary>
    /// <returns>The number of the purchase, which no other machine of the player has given to one.</returns>
    public string Add(string product)
    {
        var receipt = new Receipt($"practice-{Guid.NewGuid().ToString("N")[..NumberLength]}", product);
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
