/*
 * Checks the sizes and places that layouts and canvases give to what is in them. Each test builds
 * a small tree, lets a step of the stage arrange it, and compares numbers in canvas units from the
 * middle of the parent. Changes made after that need another step, or a direct call of Arrange,
 * before they can be read.
 */
namespace TootleTown.Tests.Engine;

public sealed class LayoutTests : InterfaceTest
{
    [Fact]
    public void LayoutsPlaceAndFollowWhatIsInThem()
    {
        var row = Box("row", Root, 0, 0, 500, 100).Transform.Object.Add<LineLayout>(row =>
        {
            row.Spacing = 10;
            row.Padding = new Margins(20);
            row.Alignment = TextAnchor.MiddleCenter;
        });
        UIRect[] boxes = [.. Enumerable.Range(0, 3).Select(i => Box($"{i}", row.Transform, 0, 0, 100, 50))];
        Stage.Step(0.016f);
        // Three boxes and two gaps take 320, centred from -160 to 160, which puts the first middle
        // at -110.
        Assert.Equal([-110f, 0f, 110f], boxes.Select(box => box.Transform.LocalPosition.X));
        boxes[1].Transform.Object.SetActive(false);
        boxes[0].Width = 50;
        row.FitsContent = (true, false);
        row.Arrange();
        // The hidden box takes neither room nor a gap: 50 + 10 + 100 and twice the padding of 20
        // make 200.
        Assert.Equal(200, row.Rect.Width);
        Assert.Equal([-55f, 30f], new[] { boxes[0], boxes[2] }.Select(box => box.Transform.LocalPosition.X));

        var grid = Box("grid", Root, 0, 0, 320, 400).Transform.Object.Add<GridLayout>(grid => grid.Spacing = new Vector2(10, 10));
        UIRect[] cells = [.. Enumerable.Range(0, 4).Select(i => Box($"{i}", grid.Transform, 0, 0, 1, 1))];
        Stage.Step(0.016f);
        // Three cells of 100 and two gaps fill the width of 320, so the fourth begins the second
        // row, at -160 + 50 and 200 - 110 - 50. The boxes' own size of 1 does not count.
        Assert.Equal(new Vector3(-110, 40, 0), cells[3].Transform.LocalPosition);
        // The lone cell of the second row moves to the middle; its height stays.
        grid.Alignment = TextAnchor.UpperCenter;
        Stage.Step(0.016f);
        Assert.Equal(new Vector3(0, 40, 0), cells[3].Transform.LocalPosition);
    }

    /// <summary>A canvas gets its size when it wakes, and a scene that is being built sleeps.</summary>
    [Fact]
    public void WhatWasMeasuredBeforeItsCanvasWokeStretchesAllTheSame()
    {
        UIRect ground = null!;
        new Template("screen", root =>
        {
            Transform canvas = new StageObject("canvas", root.Transform).Add<Canvas>().Transform;
            ground = new StageObject("ground", canvas).Rect.Stretch();
            // The canvas still sleeps, so there is nothing to stretch to; this 0 must not be kept.
            Assert.Equal(0, ground.Width);
        }).Create();
        Stage.Step(0.016f);
        Assert.Equal(1080, ground.Width);
    }

    /// <summary>
    /// The wishes add up to 600. At 900 each child gets an equal 100 more. At 450 the third keeps
    /// its minimum of 300, and the others share the remaining 150 in proportion to their wishes. At
    /// 200 even the minimum does not fit, and the row overflows.
    /// </summary>
    [Theory]
    [InlineData(700, false, new[] { 100f, 200f, 300f })]
    [InlineData(900, true, new[] { 200f, 300f, 400f })]
    [InlineData(450, false, new[] { 50f, 100f, 300f })]
    [InlineData(200, false, new[] { 0f, 0f, 300f })]
    public void ARowSharesItsLengthOut(float length, bool expand, float[] shares)
    {
        var row = Box("row", Root, 0, 0, length, 100).Transform.Object.Add<LineLayout>(row => (row.ControlsLength, row.Expand) = (true, expand));
        foreach (float wish in new[] { 100f, 200f, 300f })
            Box("child", row.Transform, 0, 0, 10, 50).Transform.Object.Add<LayoutElement>(element =>
                (element.Preferred, element.MinSize) = (new Vector2(wish, 0), new Vector2(wish == 300 ? 300 : 0, 0)));
        Stage.Step(0.016f);
        Assert.Equal(shares, row.Transform.Children.Select(child => child.Rect!.Width));
    }

    [Fact]
    public void AListGrowsInTheFrameInWhichATextInItBreaks()
    {
        var list = Box("list", Root, 0, 0, 600, 0).Transform.Object.Add<LineLayout>(list =>
        {
            list.Upright = true;
            list.ControlsLength = true;
            list.ControlsBreadth = true;
            list.FitsContent = (false, true);
        });
        var inner = new StageObject("inner", list.Transform).Add<LineLayout>(inner =>
            (inner.Upright, inner.ControlsLength, inner.ControlsBreadth) = (true, true, true));
        var label = new StageObject("text", inner.Transform).Add<Label>();
        label.Text = "one line";
        Stage.Step(0.016f);
        float line = list.Rect.Height;
        label.Text = "a text that is so long that it needs two lines";
        // A single step must carry the new height from the text through the inner list to the
        // outer one.
        Stage.Step(0.016f);
        Assert.Equal(2 * line, list.Rect.Height, 0.1f);
        Assert.Equal(600, label.Rect.Width);
    }

    [Fact]
    public void TheCanvasFillsWhatTheCameraSees()
    {
        Camera.Main!.Size = 12;
        Camera.Main.Transform.Position = new Vector3(3, 4, 0);
        Stage.Step(0.016f);
        Span<Vector2> corners = stackalloc Vector2[4];
        Root.Rect!.GetWorldCorners(corners);
        // Corner 2 is the upper right one: its height is 4 + 12 = 16. The canvas grows in the
        // world but stays 1080 wide in its own units.
        Assert.Equal((1080, Camera.Main.Bounds.Right, 16), (Root.Rect.Width, corners[2].X, corners[2].Y));
    }
}
