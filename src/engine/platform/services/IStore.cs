namespace TootleTown.Engine;

/// <summary>Sells things for real money.</summary>
public interface IStore
{
    /// <summary>The price of a product as the player is to see it, with its currency; none while the store does not tell.</summary>
    string? PriceOf(string product);

    /// <summary>Lets the player buy a product.</summary>
    /// <param name="then">Hears the number of the purchase, or none when nothing was bought.</param>
    void Buy(string product, Action<string?> then);
}
