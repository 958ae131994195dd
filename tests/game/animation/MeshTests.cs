/*
 * Checks the geometry that mesh components produce: partly filled sprites, turned pictures, frames
 * with borders, and numbers put together from digit sprites. Most tests build a small mesh or a
 * list of quads and compare its corners, bounds and texture coordinates with values worked out by
 * hand. The border tests hand their own list to the static AddQuads, which appends the quads to it
 * and, for an outline, returns the inner corner points.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Meshes of many pictures. The sprite fills its texture of 4 by 4 pixels, with a border of one.</summary>
public sealed class MeshTests : GameTest
{
    private static readonly float[] _borders = [1, 1, 1, 1];
    /// <summary>
    /// The first four values are the outer edges of the texture, the last four the inner ones: a
    /// border of one pixel out of four lies at 0.25 and 0.75.
    /// </summary>
    private static readonly float[] _uvs = [0, 1, 1, 0, 0.25f, 0.25f, 0.75f, 0.75f];

    /// <summary>
    /// Eight pixels, four across and two up, at one pixel per unit: the picture reaches from -2 to
    /// 2 and from -1 to 1 about its middle.
    /// </summary>
    private static Sprite CreateSprite() => Sprite.Whole(Texture.FromPixels("test", 4, 2, new Color[8]), pixelsPerUnit: 1);

    /// <summary>Where each corner of the only picture lies, and what it shows there.</summary>
    private static (Vector2 Position, Vector2 UV)[] CornersOf(MeshBehaviour mesh) =>
        [.. Enumerable.Range(0, 4).Select(i => (mesh.Mesh.Positions[i], mesh.Mesh.UVs[i]))];

    /// <summary>
    /// The amount counts along the outer size, which is centred on the picture and may be longer.
    /// From the left with size 8, the scale runs from -4 to 4: 0.5 ends at 0, 0.2 at -2.4 and 0.8
    /// at 2.4. The last two lie outside the picture and are held at its edges, -2 and 2, so 0.2
    /// shows nothing yet.
    /// </summary>
    [Theory]
    [InlineData(FillOriginType.Left, 8, 0.5f, -2, -1, 0, 1)]
    [InlineData(FillOriginType.Right, 8, 0.5f, 0, -1, 2, 1)]
    [InlineData(FillOriginType.Top, 2, 0.25f, -2, 0.5f, 2, 1)]
    [InlineData(FillOriginType.Bottom, 2, 0.25f, -2, -1, 2, -0.5f)]
    [InlineData(FillOriginType.Left, 8, 0.2f, -2, -1, -2, 1)]
    [InlineData(FillOriginType.Left, 8, 0.8f, -2, -1, 2, 1)]
    public void ASpriteFillsFromAnEdge(FillOriginType origin, float outerSize, float amount, float left, float bottom, float right, float top)
    {
        var filled = new StageObject("filled").Add<FilledSprite>();
        filled.Construct(CreateSprite(), outerSize, origin, 1);
        filled.FillAmount = amount;
        Assert.Equal(new Bounds(left, bottom, right, top), filled.Mesh.Bounds);
        // The picture stays where it is: each corner shows what lies there.
        Assert.All(CornersOf(filled), corner => Assert.Equal(corner.Position / new Vector2(4, 2) + new Vector2(0.5f), corner.UV));
    }

    [Fact]
    public void APictureTurnsWithItsCorners()
    {
        var uv = new UV4(0, 1, 1, 0);
        var mesh = new StageObject("mesh").Add<MeshBehaviour>();
        // Construct begins the mesh anew for each way of adding, so the four corners read belong
        // to the quad just added. They come in the order lower left, upper left, lower right,
        // upper right.
        Vector2[] Corners(Action<float, float, float, float, UV4> add)
        {
            mesh.Construct(1);
            add(0, 1, 1, 0, uv);
            mesh.UpdateMesh();
            return mesh.Mesh.UVs.ToArray();
        }
        Vector2 lowerLeft = new(0, 0), upperLeft = new(0, 1), lowerRight = new(1, 0), upperRight = new(1, 1);
        Assert.Equal([lowerRight, upperRight, lowerLeft, upperLeft], Corners(mesh.AddQuadWithFlipHorizontal));
        Assert.Equal([upperLeft, lowerLeft, upperRight, lowerRight], Corners(mesh.AddQuadWithFlipVertical));
        // Turned to the left, the picture's upper left corner comes to lie at the lower left, and
        // its upper right one at the upper left.
        Assert.Equal([upperLeft, upperRight, lowerLeft, lowerRight], Corners(mesh.AddQuadWithRotateLeft));
        Assert.Equal([lowerRight, lowerLeft, upperRight, upperLeft], Corners(mesh.AddQuadWithRotateRight));
        mesh.Construct(0);
        Assert.Empty(mesh.Mesh.Positions.ToArray());
    }

    [Fact]
    public void AFrameWithoutMiddlesHasItsFourCorners()
    {
        var quads = new List<Quad>();
        MeshBehaviour.AddQuads(quads, _borders, _uvs, 0, 0, 1, 0, 1, 0);
        // Corner pieces of 1 meet without a gap, so no edge or middle is added. The order is upper
        // left, upper right, lower left, lower right.
        Assert.Equal([(0f, 0f), (1, 0), (0, -1), (1, -1)], quads.Select(quad => (quad.Left, quad.Top)));
        Assert.Equal((0.75f, 0.25f), (quads[3].UVLeft, quads[3].UVTop));
    }

    /// <summary>A plate of 6 by 6 with a hole of 2 by 2 in it, framed by pieces of 2.</summary>
    [Fact]
    public void AFrameFollowsAnOutlineRoundAHole()
    {
        BorderNode[] plate =
        [
            new(0, 6, CornerType.TopLeft, false), new(6, 6, CornerType.TopRight, false),
            new(6, 0, CornerType.BottomRight, false), new(0, 0, CornerType.BottomLeft, false),
        ];
        BorderNode[] hole =
        [
            new(2, 4, CornerType.TopLeft, true), new(2, 2, CornerType.BottomLeft, true),
            new(4, 2, CornerType.BottomRight, true), new(4, 4, CornerType.TopRight, true),
        ];
        var quads = new List<Quad>();
        // An edge of 6, less a corner of 1 at either end, leaves 4, which is two pieces of 2. That
        // makes the eight edge quads counted below.
        List<Vector3> inside = MeshBehaviour.AddQuads(quads, _borders, _uvs, [2, 2, 2, 2], _uvs, plate, 2, 2, -1, 1, 1, -1);
        Assert.Equal([new(1, 5, 0), new(5, 5, 0), new(5, 1, 0), new(1, 1, 0)], inside);
        Assert.Equal(4 + 4 * 2, quads.Count);
        Assert.Equal(new Bounds(0, 0, 6, 6), BoundsOf(quads));

        quads.Clear();
        // The same offsets that move a plate's points inwards move a hole's outwards: (0, 6) and
        // (2, 4) both become (1, 5). The widened outline is 4 long, and two corners of 2 use that
        // up.
        inside = MeshBehaviour.AddQuads(quads, _borders, _uvs, [2, 2, 2, 2], _uvs, hole, 2, 2, -1, 1, 1, -1);
        Assert.Equal([new(1, 5, 0), new(1, 1, 0), new(5, 1, 0), new(5, 5, 0)], inside);
        // The corners reach so far that nothing is left of the edges.
        Assert.Equal(4, quads.Count);
        Assert.Equal(new Bounds(1, 1, 5, 5), BoundsOf(quads));
    }

    [Fact]
    public void ANumberStandsAboutItsMiddle()
    {
        Sprite sprite = CreateSprite();
        var atlas = new DigitAtlas([.. Enumerable.Repeat(sprite, 10)], -1);
        StageObject number = AtlasSpriteCompositor.CreateDigitOutlineSprite(
            new StageObject("parent").Transform, 105, DigitOutlineSprite.Blueprint, atlas, atlas, Color.White, Color.Black);
        // Each sprite is 4 wide and the spacing is -1, so digits stand 3 apart. The first child is
        // the rightmost one.
        Assert.Equal([3f, 0, -3], number.Transform.Children.Select(digit => digit.LocalPosition.X));
        Assert.Equal("105", number.Name);
        Assert.Empty(AtlasSpriteCompositor.CreateDigitOutlineSprite(
            number.Transform, 0, DigitOutlineSprite.Blueprint, atlas, atlas, Color.White, Color.Black).Transform.Children);
    }

    /// <summary>
    /// Min and Max throw on an empty list, so a frame without quads fails here.
    /// </summary>
    private static Bounds BoundsOf(List<Quad> quads) =>
        new(quads.Min(quad => quad.Left), quads.Min(quad => quad.Bottom), quads.Max(quad => quad.Right), quads.Max(quad => quad.Top));
}
