namespace Tesmer;

/// <summary>The kinds of packs in the shop.</summary>
public enum BundlePack
{
    Coin = 0,
    Bundle = 1,
    SuperBundle = 2,
    RetryBundle = 3,
    BlackFriday = 4,
    Welcome = 5,
    Xmas = 6,
    CoinBundle = 7,
    Weekend = 8,

    /// <summary>Not for sale: lends its price to be struck out.</summary>
    Price = 9,

    SuperPass = 10,
}
