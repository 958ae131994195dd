namespace Tesmer;

/// <summary>The prizes of the star chests, of both lucky wheels and of the piggy bank.</summary>
public static class ReferenceStorage
{
    private static readonly ItemTable _starChests = new("tables/star-chests");
    private static readonly ItemTable _freeWheel = new("tables/free-wheel");
    private static readonly ItemTable _paidWheel = new("tables/paid-wheel");
    private static readonly ItemTable _piggyGifts = new("tables/piggy-gifts");

    public static int StarChestCount => _starChests.Rows.Length;

    public static int FreeSpinCount => _freeWheel.Rows.Length;

    public static int PaidSpinCount => _paidWheel.Rows.Length;

    public static IReadOnlyList<ItemData> GetDataStarChest(int index) => _starChests[index];

    /// <summary>One item is an ordinary prize; several together are the jackpot.</summary>
    public static IReadOnlyList<ItemData> GetDataFreeSpin(int index) => _freeWheel[index];

    /// <inheritdoc cref="GetDataFreeSpin"/>
    public static IReadOnlyList<ItemData> GetDataPaidSpin(int index) => _paidWheel[index];

    /// <param name="index">0 for the half full bank, 1 for the full one.</param>
    public static IReadOnlyList<ItemData> GetPiggyRewardsData(int index) => _piggyGifts[index];
}
