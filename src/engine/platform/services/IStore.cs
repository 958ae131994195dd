namespace TootleTown.Engine;

/// <summary>Sells things for real money.</summary>
public interface IStore
{
    /// <summary>Whether the store asks the player something now: they may take their time.</summary>
    bool IsOnScreen => false;

    /// <summary>What was paid for and never confirmed, because the game ended before it could give the goods.</summary>
    IReadOnlyList<Receipt> Unconfirmed => [];

    /// <summary>The price of a product as the player is to see it, with its currency; none while the store does not tell.</summary>
    string? PriceOf(string product);

    /// <summary>Whether a product may be offered by itself now, without a wish of the player. A real store is glad of every offer.</summary>
    bool Suggests(string product) => true;

    /// <summary>Lets the player buy a product.</summary>
    /// <param name="then">Hears the number of the purchase, or none when nothing was bought.</param>
    void Buy(string product, Action<string?> then);

    /// <summary>The player has the goods, for good.</summary>
    /// <param name="purchase">Its number.</param>
    void Confirm(string purchase)
    {
    }
}
