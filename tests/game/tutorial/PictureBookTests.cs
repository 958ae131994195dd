/*
 * Leafs through the three pictures of the first level's book with Escape, and follows in Heard
 * which step is reported and when the book is finished.
 */
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Tutorials;

public sealed class PictureBookTests : PopupTest
{
    [Fact]
    public void AClickBeforeAPictureWasSeenCountsWhenItWas()
    {
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>();
        TutorialLevel1Popup book = TutorialFactory.Instance.TutorialLevel1Popup.Create(canvas.Transform).Get<TutorialLevel1Popup>()!;
        book.Construct(step => Heard.Add(step.ToText()), Hear("finished"));
        Pass(4);
        // This comes too early to turn the page at once, but it is kept: "2" appears later without
        // another press.
        Press(Key.Escape);
        Assert.Equal(["1"], Heard);
        Pass(24);
        Assert.Equal(["1", "2"], Heard);
        Pass(40);
        Press(Key.Escape);
        Pass(40);
        Assert.Equal(["1", "2", "3"], Heard);
        Assert.False(book.HasTutorial);
        Press(Key.Escape);
        Pass(8);
        Assert.Equal(["1", "2", "3", "finished"], Heard);
        Assert.True(book.Gone);
    }
}
