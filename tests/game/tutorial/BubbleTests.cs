/*
 * Shows one bubble and skips it until it is gone, checking that its three callbacks come once
 * each, in the order read, clicked, gone.
 */
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Tutorials;

public sealed class BubbleTests : PopupTest
{
    /// <summary>The first click ends the writing, the second one the bubble: nobody misses what was to be said.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void ABubbleGoesWhenItIsRead(bool isWritten, int clicks)
    {
        Settings.TutorialWriteTextEnabled = isWritten;
        Transform canvas = new StageObject("canvas").Add<Canvas>().Transform;
        TutorialPopup bubble = TutorialFactory.Instance.TutorialPopup.Create(canvas).Get<TutorialPopup>()!;
        // 400 letters keep the writing going past the first Pass(10), so that the click after it
        // meets an unfinished text.
        bubble.Show(new TutorialPopupParams(new string('a', 400), default, Pivot.Center, true, Hear("read"), Hear("clicked"), Hear("gone")), null);
        // A skip in the very moment of showing closes nothing: Showing still holds at the first
        // turn of the loop.
        bubble.Skip();
        for (int i = 0; i < clicks; i++)
        {
            Assert.True(TutorialPopup.Showing);
            Pass(10);
            bubble.Skip();
        }
        Pass(2);
        Assert.Equal(["read", "clicked", "gone"], Heard);
        Assert.False(TutorialPopup.Showing);
    }
}
