/*
 * Checks how pictures are found, loaded, drawn and stored. Most tests ask the stage's own Pictures
 * for sprites, and some draw them into a MemoryDisplay and read its pixels back. Pages for a live
 * display are made while frames go on, so tests that wait for them step in a loop with short
 * pauses and give up after 2000 rounds. The last test needs no drawing: it damages a PageFile on
 * disk and checks how it is judged.
 */
namespace TootleTown.Tests.Engine;

public sealed class PicturesTests : StageTest
{
    [Fact]
    public void PictureIsThereAtOnceAndAlwaysTheSame()
    {
        Sprite car = Stage.Pictures.Get("board/car-red-down");
        Assert.Same(car, Stage.Pictures.Get("board/car-red-down"));
        Assert.Equal(new Vector2(1.1f, 1.1f), car.Size);
        Assert.Equal(new Vector2(75, 75), car.Pivot);
        // The shadow is part of what is asked for, so the sprite without one must not come from
        // the same cache entry.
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
        // Asking whether a picture exists writes nothing to the log. Of the two calls of Get after
        // it, only the first does.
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
        // The callback never comes from within Preload but with a later step, so callers can
        // finish their own work first.
        Assert.False(done);
        Stage.Step(0.02f);
        Assert.True(done);
    }

    [Theory]
    [InlineData(405, 720)]
    [InlineData(563, 1000)]
    [InlineData(810, 1440)]
    public void TilesLieSideBySideWithoutSeams(int width, int height)
    {
        using var display = new MemoryDisplay(width, height);
        new StageObject("camera").Add<Camera>();
        for (int i = 0; i < 9; i++)
        {
            var tile = new StageObject("tile").Add<SpriteRenderer>();
            tile.Sprite = Stage.Pictures.Get("board/road-light");
            tile.Transform.LocalPosition = new Vector3((i - 4) * 1.1f, 0, 0);
        }
        // The widths give scales at which the edges of tiles fall between pixels. A gap or an
        // overlap there would show as another shade of red in the middle row.
        Stage.Step(0.02f, display);
        for (int x = width / 20; x < width - width / 20; x++)
            Assert.Equal(0x98 / 255f, display.PixelAt(x, height / 2).R, 0.01f);
    }

    [Fact]
    public void PagesFollowTheSizeOfTheWindowWithoutAFlash()
    {
        using var small = new MemoryDisplay(405, 720) { Live = true };
        using var large = new MemoryDisplay(1215, 2160) { Live = true };
        new StageObject("camera").Add<Camera>();
        new StageObject("car").Add<SpriteRenderer>().Sprite = Stage.Pictures.Get("board/car-red-down");
        Stage.Step(0.02f, small);
        Stage.Step(0.02f, large);
        // The window is now three times as wide, but its first frame still shows the pages made
        // for the small one. This row is what the sharper pages are compared with.
        Color[] coarse = MiddleRow(large);
        Color[] now = coarse;
        for (int frame = 0; frame < 2000 && now.SequenceEqual(coarse); frame++)
        {
            // The pause gives the work in the background time to get done between two frames.
            Thread.Sleep(1);
            Stage.Step(0.02f, large);
            now = MiddleRow(large);
            Assert.True(now[now.Length / 2].B > 0.2f, "the car was gone for a frame");
        }
        Assert.NotEqual(coarse, now);
    }

    [Fact]
    public void WhatOpensWaitsForItsOwnPicturesAndNotForThoseOfTheNextScene()
    {
        using var window = new MemoryDisplay(405, 720) { Live = true };
        var pictures = new Pictures();
        pictures.Prepare(window);
        pictures.PreloadForLater(() => pictures.Get("map/gate"));
        // A picture for later counts for Ready but not for ReadyNow, so what opens now needn't
        // wait for it.
        Assert.Equal((false, true), (pictures.Ready, pictures.ReadyNow));

        // It was out of sight for so long that its pictures were let go.
        var popup = new StageObject("popup");
        popup.Add<Image>().Sprite = pictures.Find("meta/ranking-medal-1");
        Assert.True(pictures.ReadyNow);
        // Only Recall makes the popup's picture one that is needed now; setting the sprite didn't.
        pictures.Recall(popup);
        Assert.False(pictures.ReadyNow);
        for (int frame = 0; frame < 2000 && !pictures.Ready; frame++)
        {
            Thread.Sleep(1);
            // These Pictures aren't those of the stage, so no Stage.Step drives them and the loop
            // has to do it.
            pictures.Update();
            pictures.Prepare(window);
        }
        Assert.True(pictures.Ready);
    }

    private static Color[] MiddleRow(MemoryDisplay display) =>
        [.. Enumerable.Range(0, display.Width).Select(x => display.PixelAt(x, display.Height / 2))];

    /// <summary>Cut or garbled at any place: the file is refused, or what it still holds is as large as it should be. Nothing else comes of it.</summary>
    [Fact]
    public void ADamagedPageIsRefused()
    {
        const int Width = 150, Height = 300;
        string path = System.IO.Path.GetTempFileName();
        using (var bitmap = new SkiaSharp.SKBitmap(PageFile.Info(Width, Height)))
        {
            for (int y = 0; y < Height; y++)
                for (int x = 0; x < Width; x++)
                    bitmap.SetPixel(x, y, new SkiaSharp.SKColor((byte)(x * y), (byte)(x + y), (byte)x));
            PageFile.Write(path, bitmap);
        }
        byte[] whole = File.ReadAllBytes(path);
        // The seed is fixed, so that a failure comes again in the next run.
        var chance = new Random(1);
        Assert.True(PageFile.IsWhole(path, Width, Height));
        for (int i = 0; i < 300; i++)
        {
            // Next stays below the full length, so at least one byte is missing, and the file may
            // even be empty.
            byte[] damaged = whole[..chance.Next(whole.Length)];
            File.WriteAllBytes(path, damaged);
            Assert.False(PageFile.IsWhole(path, Width, Height));

            damaged = [.. whole];
            // The head has all the lengths and places.
            for (int at = chance.Next(i % 2 == 0 ? 40 : damaged.Length), left = 8; left > 0 && at < damaged.Length; left--)
                damaged[at++] = (byte)chance.Next(256);
            File.WriteAllBytes(path, damaged);
            // The answer isn't checked, for changed bytes can still make a file of the right size.
            // What counts is that the call returns without an exception.
            PageFile.IsWhole(path, Width, Height);
        }
        File.Delete(path);
    }
}
