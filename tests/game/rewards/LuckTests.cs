/*
 * Checks the arithmetic of the games of chance without opening a popup: which face and turn the
 * wheel takes, and which card is drawn.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Rewards;

public sealed class LuckTests
{
    [Theory]
    [InlineData("Joker|1 Clown|1 PoliceCar|1", 0)]
    [InlineData("Live|5", 3)]
    [InlineData("Live|-60", 5)]
    [InlineData("Coin|10", 7)]
    [InlineData("Coin|50", 1)]
    public void TheWheelStopsAtThePrize(string prize, int face) =>
        Assert.Equal(face, LuckyWheel.FindFace([.. prize.Split(' ').Select(static item => new ItemData(item))]));

    /// <summary>Turns so far, and the one that comes next.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(5, 7)]
    public void ATurnThatWinsNothingIsPassedOver(int turn, int expected) =>
        Assert.Equal(expected, LuckyWheel.FindTurn([[], [new ItemData(ItemType.Coin, 1)], []], turn));

    /// <summary>
    /// The result is a place in the order, not a card. Weights 10, 0 and 30 make 40: chance 0.2
    /// gives 8, within the first 10, while 0.3 gives 12 and lands on the 30. Negative weights count
    /// as zero; without any weight the last place wins.
    /// </summary>
    [Theory]
    [InlineData("10 0 30", "0 1 2", 0.2f, 0)]
    [InlineData("10 0 30", "0 1 2", 0.3f, 2)]
    [InlineData("10 0 30", "2 1 0", 0.3f, 0)]
    [InlineData("0 5 0", "0 1 2", 0, 1)]
    [InlineData("-9 5 0", "0 1 2", 1, 1)]
    [InlineData("0 0 0", "0 1 2", 0.5f, 2)]
    public void CardsAreDrawnByTheirWeights(string weights, string order, float chance, int place) =>
        Assert.Equal(place, PopupLuckyCards.Draw(Numbers(weights), Numbers(order), chance));

    private static int[] Numbers(string text) => [.. text.Split(' ').Select(int.Parse)];
}
