/*
 * Checks when game features open, first against the shared LevelUnlockFunctionTableAsset and then
 * on UnlockFunctionData objects built by hand, whose Level need not be the number they were given.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Meta;

public sealed class UnlockLevelTests : GameTest
{
    [Fact]
    public void FeaturesOpenInTheOrderOfTheTables()
    {
        LevelUnlockFunctionTableAsset levels = LevelUnlockFunctionTableAsset.Instance;
        Assert.True(levels.UnlockSaga < levels.UnlockJoker && levels.UnlockJoker < levels.UnlockClown && levels.UnlockClown < levels.UnlockPoliceCar);
        // The popup comes when the level before the feature's own was won.
        Assert.Equal(levels.UnlockJoker - 1, levels.GetUnlockFunctionData(UnlockFunctionType.Joker).Level);
        // Level 0, not -1: the step back by one that Joker shows does not lead below zero here.
        Assert.Equal(0, levels.GetUnlockFunctionData(UnlockFunctionType.UITarget).Level);
    }

    /// <summary>
    /// The constructor gets 7 each time, so 800 and 15 must come from elsewhere, while for Rush
    /// both numbers agree.
    /// </summary>
    [Theory]
    [InlineData(UnlockFunctionType.BrainOut, 800)]
    [InlineData(UnlockFunctionType.PremiumReward, 15)]
    [InlineData(UnlockFunctionType.Rush, 7)]
    public void TheServiceSaysWhereSomeOpen(UnlockFunctionType type, int level) =>
        Assert.Equal(level, new UnlockFunctionData(type, 7, 0, TextID.New_feature, TextID.New_feature, TextID.Blank_Text).Level);
}
