/*
 * Redeems gift codes through IBrenvikRemote while the Backend service of the stage answers,
 * refuses, comes late or stays silent. Redeem asks for one code, lets the game run on and returns
 * the single result, so a test can compare results before and after a Restart. Two notes in
 * GamePrefs decide what a repeated code gives: pending, and claimed, which the tests write
 * themselves in place of the game.
 */
using Brenvik.Server;
using Calvenor.Remote.Brenvik;
using Calvenor.Utils;
using Tesmer;

namespace TootleTown.Tests.Game.Server;

public sealed class GiftCodeTests : ServerTest
{
    [Theory]
    [InlineData("WELCOME", GiftCodeResult.Success)]
    [InlineData("welcome", GiftCodeResult.NotAvailable)]
    [InlineData("", GiftCodeResult.NotAvailable)]
    public void ACodeWorksOnceAsItIsWritten(string code, GiftCodeResult first)
    {
        Assert.Equal(first, Redeem(code));
        if (first == GiftCodeResult.Success)
            GamePrefs.AddClaimedGiftCode(code);
        Restart();
        Assert.Equal(first == GiftCodeResult.Success ? GiftCodeResult.Consumed : first, Redeem(code));
    }

    [Theory]
    [InlineData(AnswerMode.No, 2)]
    [InlineData(AnswerMode.Late, 11)]
    [InlineData(AnswerMode.Never, 11)]
    public void AServiceWithoutAnAnswerTakesNoCode(AnswerMode mode, int seconds)
    {
        Stage.Services[OutsideService.Backend] = mode;
        Assert.Equal(GiftCodeResult.Failed, Redeem("WELCOME", seconds));
        Stage.Services[OutsideService.Backend] = AnswerMode.Yes;
        Assert.Equal(GiftCodeResult.Success, Redeem("WELCOME"));
    }

    /// <summary>The code was noted as used, and the game never heard of it.</summary>
    [Fact]
    public void AGiftOfWhichNobodyHeardIsNotLost()
    {
        Codes.GetGift("WELCOME", (_, _) => { });
        while (!GamePrefs.IsGiftCodePending("WELCOME"))
            Pass(1);
        Stage.Services[OutsideService.Backend] = AnswerMode.Never;
        Restart();
        // The silent Backend can't have given this success; it rests on the pending note that
        // outlived the restart.
        Assert.Equal(GiftCodeResult.Success, Redeem("WELCOME"));
        GamePrefs.AddClaimedGiftCode("WELCOME");
        Assert.Equal(GiftCodeResult.Consumed, Redeem("WELCOME"));
    }

    private static IBrenvikRemote Codes => ServiceLocator.SharedInstance.Resolve<IBrenvikRemote>()!;

    private static GiftCodeResult? Redeem(string code, int seconds = 2)
    {
        var results = new List<GiftCodeResult>();
        Codes.GetGift(code, (result, gift) =>
        {
            // A gift comes with Success and is null with any other result.
            Assert.Equal(result == GiftCodeResult.Success, gift != null);
            results.Add(result);
        });
        // Eight passes make a second, so 11 seconds are 88 passes.
        Pass(8 * seconds);
        return Assert.Single(results);
    }
}
