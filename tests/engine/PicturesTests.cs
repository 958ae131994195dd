namespace TootleTown.Tests.Engine;

public sealed class PicturesTests : StageTest
{
    [Fact]
    public void PictureIsThereAtOnceAndAlwaysTheSame()
    {
        Sprite car = Stage.Pictures.Get("board/car-red-down");
        Assert.Same(car, Stage.Pictures.Get("board/car-red-down"));
        Assert.Equal(new Vector2(1.5f, 1.5f), car.Size);
        Assert.Equal(new Vector2(75, 75), car.Pivot);
        Assert.NotSame(car, Stage.Pictures.Get("board/car-red-down", shadow: false));
    }

    [Fact]
    public void CatalogueTellsPivotBorderAndMargin()
    {
        Sprite hand = Stage.Pictures.Get("effects/hand-point");
        Assert.Equal(new Vector2(40, 270 - 40), hand.Pivot);
        Sprite tile = Stage.Pictures.Get("meta/daily-tile-taken");
        Assert.Equal(new Vector4(90), tile.Border);
        Assert.Equal(new Vector4(20, 40, 20, 20), tile.Margin);
    }

    [Fact]
    public void MissingPictureIsNamedOnceAndHasAStandIn()
    {
        var heard = new List<string>();
        Stage.Log.Written += heard.Add;
        Assert.False(Stage.Pictures.Exists("board/no-such-thing"));
        Assert.NotNull(Stage.Pictures.Get("board/no-such-thing"));
        Stage.Pictures.Get("board/no-such-thing");
        Assert.Contains("board/no-such-thing", Assert.Single(heard));
    }

    [Fact]
    public void PreloadTellsWhenItIsDone()
    {
        bool done = false;
        Stage.Pictures.Preload(["board/car-red-down", "board/car-red-up"], () => done = true);
        Assert.False(done);
        Stage.Step(0.02f);
        Assert.True(done);
    }
}
