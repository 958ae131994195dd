/*
 * Steps a FlipBook through three pictures and two rounds, and reads from the renderer beside it
 * which picture is shown.
 */
namespace TootleTown.Tests.Engine;

public sealed class FlipBookTests : StageTest
{
    [Fact]
    public void PicturesComeInTurnAndTheLastOneStays()
    {
        Sprite[] pictures = [Sprite.Whole(Texture.White), Sprite.Whole(Texture.White), Sprite.Whole(Texture.White)];
        int completed = 0;
        var stand = new StageObject("stand");
        var shown = stand.Add<SpriteRenderer>();
        var book = stand.Add<FlipBook>(book => (book.Pictures, book.Times, book.Completed) = (pictures, 2, () => completed++));

        string order = "";
        for (int i = 0; i < 8; i++)
        {
            order += Array.IndexOf(pictures, shown.Sprite);
            Stage.Step(0.1f);
        }
        // Two rounds of 012, then the last picture stays. The picture is read before each step, so
        // the first 0 is there before any frame has run.
        Assert.Equal(("01201222", 1, true), (order, completed, book.Finished));

        stand.SetActive(false);
        stand.SetActive(true);
        Assert.Equal((pictures[0], false), (shown.Sprite, book.Finished));
    }
}
