/*
 * Checks what may show beside the view in a window that is wider than it. The view reaches from
 * -4.5 to 4.5 and the window from -16 to 16, so most tests read one point just inside 4.5 and one
 * just outside. What lies outside is compared by its stronger colour or a threshold, since it need
 * not have its full brightness there. The last two tests cover copies of the window and the blur.
 */
namespace TootleTown.Tests.Engine;

/// <summary>A window of 320 x 160: the view is its middle, 90 wide.</summary>
public sealed class WindowTests() : DrawingTest(width: 320)
{
    [Fact]
    public void OnlyBackgroundsAreSeenBesideTheView()
    {
        Square(Green, size: 40, order: -1).FillsWindow = true;
        // Red is as large as green and lies above it, but without FillsWindow it must end at the
        // view's edge.
        Square(Red, size: 40);
        Draw();
        Assert.Equal(Red, At(4.4f, 0));
        Color beside = At(6, 0);
        Assert.True(beside.G > beside.R + 0.2f, $"{beside} should be a shaded green");
        Assert.Equal(9, Camera.Bounds.Width, 3);
        Assert.Equal(32, Camera.WindowBounds.Width, 3);
    }

    [Fact]
    public void CameraShowsEverythingButCanvasesBesideTheView()
    {
        var group = new StageObject("group").Add<SortingGroup>();
        // Reaches from -6 to 6, so the point at 5 is in the group but beside the view.
        Square(Green, size: 12, parent: group.Transform);
        Canvas canvas = new StageObject("canvas").Add<Canvas>();
        canvas.SortingOrder = 1;
        // The view is 1080 canvas units wide, 120 to a unit, so the panel would cover the point at
        // 5 if canvases were not cut off.
        new StageObject("panel", canvas.Transform).Add<Image>(panel => (panel.Rect.Size, panel.Color) = (new Vector2(3000), Red));
        Assert.Equal(Red, DrawnAt(4.4f, 0));
        Assert.True(At(5, 0).G < 0.1f, $"{At(5, 0)} lies beside the view");

        Camera.FillsWindow = true;
        Assert.Equal(Red, DrawnAt(4.4f, 0));
        Assert.True(At(5, 0).G > 0.2f, $"{At(5, 0)} should be the group's");
        Assert.True(At(5, 0).R < 0.1f, $"{At(5, 0)} should not be the panel's");
    }

    [Fact]
    public void BackgroundGoesOnInItsMirrorImage()
    {
        var ground = new StageObject("ground").Add<SpriteRenderer>();
        // Two texels at 0.2 to a unit are 10 units wide: red from -5 to 0, blue from 0 to 5.
        // Mirrored, blue goes on to 10 and red follows up to 15.
        ground.Sprite = Sprite.Whole(Texture.FromPixels("halves", 2, 1, [Red, Blue]), pixelsPerUnit: 0.2f);
        (ground.FillsWindow, ground.Size) = (true, new Vector2(10, 16));
        Draw();
        // Beyond its right edge, at 5, comes its right half again.
        Assert.True(At(7, 0).B > At(7, 0).R);
        Assert.True(At(13, 0).R > At(13, 0).B);
        Assert.True(At(-7, 0).R > At(-7, 0).B);
        Assert.True(At(-13, 0).B > At(-13, 0).R);
    }

    [Fact]
    public void EffectsFlyOutOfTheCanvasOnWhichTheyLie()
    {
        const string Light = "effect\tuse\tpicture\tnumber\tstart\tfrom\tangle\tspeed\tdrag\tgravity\tlife\tsize\talpha\tcolour\tturn\tblend\twhole\tremark\n"
            + "Light\t\tdot\t1\t0\t0,0\t-\t-\t-\t-\ton\t1500\t1\t-\t-\t-\n";
        Transform canvas = new StageObject("canvas").Add<Canvas>().Transform;
        var effect = new StageObject("effect", canvas).Add<ParticleSystem>();
        (effect.Effect, effect.CrossesWindow) = (EffectTable.Parse(Light, "effects/test.tsv").Get("Light"), true);
        effect.Play();
        // Added after the effect, so it covers the effect within the view; beside the view the
        // canvas is cut off and the effect remains.
        var ground = new StageObject("ground", canvas).Add<Image>();
        (ground.Rect.Size, ground.Color) = (new Vector2(2000, 100), Green);
        Draw();
        Draw();
        Assert.Equal(Green, At(4.4f, 0));
        Assert.True(At(4.7f, 0).R > 0.2f, $"{At(4.7f, 0)} should be the effect's");
    }

    [Fact]
    public void WhatIsClippedLeavesTheViewOnlyWithinItsClip()
    {
        Transform canvas = new StageObject("canvas").Add<Canvas>().Transform;
        var clip = new StageObject("clip", canvas).Add<ClipRect>();
        // 400 units high is about 1.7 up and down from the middle, the picture's 800 about 3.3;
        // the point at 2.5 is in the picture but not in the clip.
        clip.Rect.Size = new Vector2(3000, 400);
        var picture = new StageObject("picture", clip.Transform).Add<Image>();
        (picture.Rect.Size, picture.Color) = (new Vector2(3000, 800), Green);
        Assert.Equal(Green, DrawnAt(4.4f, 0));
        Assert.True(At(4.7f, 0).G < 0.1f, $"{At(4.7f, 0)} lies beside the view");

        clip.CrossesWindow = true;
        Assert.True(DrawnAt(4.7f, 0).G > 0.2f, $"{At(4.7f, 0)} should be the picture's");
        Assert.True(At(4.7f, 2.5f).G < 0.1f, $"{At(4.7f, 2.5f)} lies outside the clip");
    }

    [Fact]
    public void CopyShowsTheWholeWindow()
    {
        // Before the first frame there is nothing to copy.
        Assert.Null(Stage.Screen.Copy());
        Square(Red);
        Draw();
        Texture copy = Stage.Screen.Copy()!;
        Assert.Equal((320, 160), (copy.Width, copy.Height));

        Texture again = Texture.FromFile("again", copy.ToPng())!;
        Assert.Equal((320, 160), (again.Width, again.Height));

        var frozen = new StageObject("frozen").Add<SpriteRenderer>();
        (frozen.Sprite, frozen.FillsWindow) = (Sprite.Whole(again, pixelsPerUnit: 10), true);
        // Moved by 3, the copied square lies clear of the real one, which ends at 1, so red at 3
        // can come from the copy alone.
        frozen.Transform.LocalPosition = new Vector3(3, 0, 0);
        Assert.Equal(Red, DrawnAt(3, 0));
    }

    [Fact]
    public void BlurSoftensWhatLiesBelow()
    {
        Square(Red, -1, order: 0);
        Square(Green, 2, order: 2);
        var blur = new StageObject("blur").Add<Blur>();
        blur.SortingOrder = 1;
        Assert.Equal(Red, DrawnAt(-1.95f, 0));
        // Just inside its left edge, red now mixes with the black beside it; green has a higher
        // order than the blur and stays sharp.
        blur.Factor = 1;
        Draw();
        Assert.InRange(At(-1.95f, 0).R, 0.2f, 0.8f);
        Assert.Equal(Green, At(1.05f, 0));
    }
}
