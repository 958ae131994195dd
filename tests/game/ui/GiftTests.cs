/*
 * Checks that a gift plays its drop by itself and then rests in the wait state, and that the end
 * of each played animation is sent once over EndAnimationDB.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class GiftTests : GameTest
{
    [Fact]
    public void AGiftThatHasDroppedWaitsAndTellsOnce()
    {
        List<AnimationState> heard = [];
        Messenger.AddListener<AnimationState>(EventID.EndAnimationDB, heard.Add);
        AnimationDB gift = AnimationDB.Create(new StageObject("canvas").Add<Canvas>().Transform, "meta/chest-star");
        int drops = 0;
        gift.OnPlay(AnimationState.drop, () => drops++);
        Pass(8 * 6);
        Assert.Equal((AnimationState.wait, 1), (gift.State, drops));
        Assert.Equal([AnimationState.drop], heard);

        // This time no callback is given, and the end is sent all the same.
        gift.OnPlay(AnimationState.touch);
        Pass(8 * 3);
        Assert.Equal([AnimationState.drop, AnimationState.touch], heard);
    }
}
