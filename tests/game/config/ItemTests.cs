/*
 * Checks how items are read from table cells and records, written back and compared.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Config;

public sealed class ItemTests
{
    /// <summary>
    /// Spaces are trimmed, a number may stand for the type, and an unknown name such as Gem turns
    /// into Coin.
    /// </summary>
    [Theory]
    [InlineData(" Coin|100 ", "Coin|100")]
    [InlineData("5|3", "Jackpot|3")]
    [InlineData("Gem|3", "Coin|3")]
    [InlineData("Live| -60", "Live|-60")]
    public void CellsAreItems(string cell, string item) => Assert.Equal(item, new ItemData(cell).ToCSV());

    [Theory]
    [InlineData("Coin")]
    [InlineData("Coin|x")]
    public void CellsWithoutNumberAreFaults(string cell) => Assert.Throws<FormatException>(() => new ItemData(cell));

    [Fact]
    public void RecordsComeBack()
    {
        var ticket = new ItemData(ItemType.Ticket, 2);
        Assert.Equal("[a:14,b:2]", ticket.Serialize());
        Assert.Equal("Ticket|2", ItemData.Deserialize(ticket.Serialize()).ToCSV());
        // A record without the key a, which holds the type, is read as Coin.
        Assert.Equal("Coin|7", ItemData.Deserialize("[b:7]").ToCSV());
    }

    [Fact]
    public void EqualItemsAreThoseThatMerge()
    {
        // The amount plays no part in equality, and an Avatar does not even equal one with the
        // same number.
        Assert.True(new ItemData(ItemType.Coin, 5).Equals(new ItemData(ItemType.Coin, 900)));
        Assert.False(new ItemData(ItemType.Avatar, 1).Equals(new ItemData(ItemType.Avatar, 1)));
        Assert.False(new ItemData(ItemType.Coin, 5).Equals(new ItemData(ItemType.Live, 5)));
    }
}
