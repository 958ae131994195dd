/*
 * Draws shapes that are built from corners at run time and checks them by their pixels: plain
 * meshes, lines through given points, and trails that follow a moving object. Strip builds the
 * mesh for the size test. Textures of one red and one blue texel show which part of a texture
 * lands where.
 */
namespace TootleTown.Tests.Engine;

public sealed class MeshTests : DrawingTest
{
    /// <summary>So many quads from -4 to 4, the last one blue, all others red.</summary>
    private static Mesh Strip(int quads)
    {
        var corners = new Vector2[quads * 4];
        var uvs = new Vector2[corners.Length];
        var triangles = new int[quads * 6];
        for (int i = 0; i < quads; i++)
        {
            (float left, float right) = (8f * i / quads - 4, 8f * (i + 1) / quads - 4);
            int first = i * 4;
            (corners[first], corners[first + 1]) = (new Vector2(left, -1), new Vector2(left, 1));
            (corners[first + 2], corners[first + 3]) = (new Vector2(right, -1), new Vector2(right, 1));
            // All four corners share one point of the texture, so a quad has one flat colour: 0.25
            // is the middle of the left texel, 0.75 that of the right one.
            uvs.AsSpan(first, 4).Fill(new Vector2(i == quads - 1 ? 0.75f : 0.25f, 0.5f));
            // Two triangles that share the edge between the second and third corner.
            int[] own = [first, first + 1, first + 2, first + 2, first + 1, first + 3];
            own.CopyTo(triangles, i * 6);
        }
        var mesh = new Mesh();
        mesh.Set(corners, uvs, triangles);
        return mesh;
    }

    /// <summary>
    /// 40,000 quads have 160,000 corners, more than a 16-bit index can reach.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(40_000)]
    public void MeshOfAnySizeIsDrawn(int quads)
    {
        var renderer = new StageObject("mesh").Add<MeshRenderer>();
        renderer.Mesh = Strip(quads);
        renderer.Material.Texture = Texture.FromPixels("two", 2, 1, [Red, Blue]);
        Draw();
        Assert.Equal(Red, At(-3.95f, 0));
        Assert.Equal(Red, At(-0.05f, 0));
        // Of two quads the last covers 0 to 4; of 40,000 it is only 0.0002 wide, so 3.85 is still
        // red.
        Assert.Equal(quads == 2 ? Blue : Red, At(3.85f, 0));
        Assert.Equal(Color.Black, At(0, 1.5f));
        Assert.Equal(new Bounds(-4, -1, 4, 1), renderer.Bounds);

        renderer.Mesh.Clear();
        Assert.Equal(Color.Black, DrawnAt(-3.95f, 0));
    }

    [Fact]
    public void MeshRefusesCornersThatAreMissing()
    {
        var mesh = new Mesh();
        // Three corners allow the indices 0 to 2; below, one corner has no texture coordinate.
        Assert.Throws<ArgumentException>(() => mesh.Set(new Vector2[3], new Vector2[3], [0, 1, 3]));
        Assert.Throws<ArgumentException>(() => mesh.Set(new Vector2[3], new Vector2[2], [0, 1, 2]));
    }

    [Fact]
    public void LineIsAsWideAsItIsToldAndItsTextureRuns()
    {
        var line = new StageObject("line").Add<LineRenderer>();
        // The first point comes twice: a piece without length has no direction, and must not spoil
        // the line.
        line.SetPositions([new(-4, 0), new(-4, 0), new(0, 0), new(4, 0)]);
        (line.StartWidth, line.EndWidth) = (2, 2);
        line.Material.Texture = Texture.FromPixels("two", 2, 1, [Red, Blue], repeats: true);
        Draw();
        Assert.Equal(Red, At(-2, 0.8f));
        Assert.Equal(Blue, At(2, -0.8f));
        Assert.Equal(Color.Black, At(-2, 1.2f));
        Assert.Equal(Color.Black, At(4.2f, 0));
        // Half a texture further, the colours change places; what is pushed past the edge comes
        // back because the texture repeats.
        line.Material.TextureOffset = new Vector2(0.5f, 0);
        Draw();
        Assert.Equal(Blue, At(-2, 0));
        Assert.Equal(Red, At(2, 0));
    }

    [Fact]
    public void TrailShowsTheWayForAWhile()
    {
        var roller = new StageObject("roller");
        var trail = roller.Add<TrailRenderer>();
        trail.Duration = 1;
        trail.StartWidth = 1;
        trail.EndWidth = 1;
        trail.EndColor = Color.White;
        for (int i = 0; i <= 10; i++)
        {
            roller.Transform.LocalPosition = new Vector3(i * 0.4f - 2, 0, 0);
            Draw();
        }
        Assert.Equal(Color.White, At(-1.5f, 0));
        Assert.Equal(Color.Black, At(2.3f, 0));
        // The roller passed -1.5 about 1.1 seconds before the next picture and 1.5 about 0.95
        // seconds before it, so with a duration of 1 just the older part is gone.
        Stage.Step(0.9f);
        Assert.Equal(Color.Black, DrawnAt(-1.5f, 0));
        Assert.Equal(Color.White, At(1.5f, 0));

        // Switching the trail off and on forgets the way so far.
        trail.Enabled = false;
        trail.Enabled = true;
        Assert.Equal(Color.Black, DrawnAt(1.5f, 0));
    }
}
