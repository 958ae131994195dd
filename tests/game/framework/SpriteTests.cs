/*
 * Checks measuring and placing of pictures: sizes and texture coordinates of a sprite, boxes laid
 * out around a pivot, pictures chosen by direction, and sorting orders of whole trees. The shared
 * _sign has a different number for each border and uneven distances to its pivot, so that swapped
 * sides show up in the results. Expected sizes are in world units, at 100 pixels each.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class SpriteTests : GameTest
{
    /// <summary>A sprite of 100 by 50 pixels, half of which hang over to the right, on a texture of 400 by 200.</summary>
    private static readonly Sprite _sign = new()
    {
        Name = "sign",
        Texture = Texture.FromPixels("page", 400, 200, new Color[400 * 200]),
        Area = new Bounds(100, 50, 200, 100),
        Pivot = new Vector2(25, 10),
        Border = new Vector4(10, 5, 20, 8),
        Margin = new Vector4(0, 0, 50, 0),
    };

    [Fact]
    public void MeasuresTheThingOnThePicture()
    {
        // The margin of 50 is taken off the width of 100, which leaves 50 by 50 pixels. The pivot
        // at 25, 10 then splits them into 25 and 25 across, and 10 and 40 upwards.
        Assert.Equal(new Vector2(0.5f, 0.5f), _sign.GetSize());
        Assert.Equal((0.25f, 0.25f), (_sign.GetExtentLeft(), _sign.GetExtentRight()));
        Assert.Equal((0.1f, 0.4f), (_sign.GetExtentBottom(), _sign.GetExtentTop()));
        float[] borders = new float[4];
        _sign.GetBorders(borders);
        // The order is left, top, right, bottom, whereas the Border vector holds left, bottom,
        // right, top.
        Assert.Equal([0.1f, 0.08f, 0.2f, 0.05f], borders);
        // Two corners of the outer box, then two of the inner one, each as left, top, right,
        // bottom. On the 400 by 200 texture the visible part runs from 100 to 150 and from 50 to
        // 100. The borders move the inner left side to 110 / 400 = 0.275 and the inner top to 92 /
        // 200 = 0.46.
        Assert.Equal([0.25f, 0.5f, 0.375f, 0.25f, 0.275f, 0.275f, 0.325f, 0.46f], _sign.GetUVs8().Select(uv => MathF.Round(uv, 4)));
    }

    /// <summary>
    /// The box is 2 wide and 4 high, the pivot lies at zero and y grows upwards: held at its top
    /// left, it reaches right to 2 and down to -4.
    /// </summary>
    [Theory]
    [InlineData(Pivot.Center, -1, 2, 1, -2, Pivot.Center, Pivot.Center)]
    [InlineData(Pivot.TopLeft, 0, 0, 2, -4, Pivot.Left, Pivot.Top)]
    [InlineData(Pivot.BottomRight, -2, 4, 0, 0, Pivot.Right, Pivot.Bottom)]
    [InlineData(Pivot.Right, -2, 2, 0, -2, Pivot.Right, Pivot.Center)]
    public void HoldsBoxesByTheirPivot(Pivot pivot, float left, float top, float right, float bottom, Pivot horizontal, Pivot vertical)
    {
        pivot.GetVertices(2, 4, out float l, out float t, out float r, out float b);
        Assert.Equal((left, top, right, bottom), (l, t, r, b));
        Assert.Equal((horizontal, vertical), (pivot.ToHorizontal(), pivot.ToVertical()));
    }

    [Fact]
    public void BoxesHeldByTheirPivotRunIntoEachOther()
    {
        var box = new StageObject("box").Add<PointerArea2D>(area => area.Size = new Vector2(2, 2));
        var other = new StageObject("other").Add<PointerArea2D>();
        Pivot.BottomLeft.SetOffset(box);
        Assert.Equal(new Bounds(0, 0, 2, 2), box.Bounds);
        Assert.Same(box.Object, PointerArea2D.Find(new Vector2(1.5f, 1.5f)));
        // Were the offset ignored, the box would reach from -1 to 1, and this place and the next
        // would give the opposite answers.
        other.Transform.LocalPosition = new Vector3(2.25f, 1, 0);
        Assert.True(box.Overlap(other));
        other.Transform.LocalPosition = new Vector3(-0.75f, 1, 0);
        Assert.False(box.Overlap(other));
    }

    [Fact]
    public void ShowsOnePictureForLeftAndRight()
    {
        var car = new StageObject("car");
        var renderer = new StageObject("body", car.Transform).Add<SpriteRenderer>();
        var sprites = new TripleSprite(Sprite.Whole(Texture.White), _sign, Sprite.Whole(Texture.White));
        void Expect(Direction direction, Sprite sprite, bool mirrored)
        {
            car.SetSprite(sprites, direction);
            Assert.Same(sprite, renderer.Sprite);
            Assert.Equal(mirrored, renderer.FlipX);
        }

        // The middle picture serves both sides and is mirrored for the left. None after Left keeps
        // picture and mirroring, while Up and Down must clear the mirroring that Left has set.
        Expect(Direction.Left, _sign, true);
        Expect(Direction.None, _sign, true);
        Expect(Direction.Up, sprites.Sprite3, false);
        Expect(Direction.Left, _sign, true);
        Expect(Direction.Right, _sign, false);
        Expect(Direction.Down, sprites.Sprite1, false);
    }

    [Fact]
    public void MovesAGroupAsOneThing()
    {
        var root = new StageObject("root");
        var plain = new StageObject("plain", root.Transform).Add<SpriteRenderer>();
        var group = new StageObject("group", root.Transform).Add<SortingGroup>();
        var member = new StageObject("member", group.Transform).Add<SpriteRenderer>();
        root.AddSortingOrder(3);
        // The group takes the 3 for all it holds; its member keeps 0, since its order counts only
        // within the group.
        Assert.Equal((3, 3, 0), (plain.SortingOrder, group.SortingOrder, member.SortingOrder));
        group.SortingOrder = 7;
        // The group's 7 is reported, not the 3 of the plain renderer; a tree without renderers
        // gives 0.
        Assert.Equal(7, root.GetSortingOrder());
        Assert.Equal(0, new StageObject("empty").GetSortingOrder());
    }
}
