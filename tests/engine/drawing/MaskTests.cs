/*
 * Checks where a renderer with OnlyInsideMasks shows, by reading pixels inside and outside of
 * masks built from rows of text. Cells makes such a mask around the origin, and the tests then
 * move it, switch it off, limit its orders or put it into a group. Pixels outside must show the
 * black background.
 */
namespace TootleTown.Tests.Engine;

public sealed class MaskTests : DrawingTest
{
    private static readonly Color _nothing = Color.Black;

    /// <summary>One texel for each cell of two units: # is there, . is a hole.</summary>
    private static SpriteMask Cells(params string[] rows)
    {
        (int width, int height) = (rows[0].Length, rows.Length);
        var texels = new Color[width * height];
        // Rows are written from the top but texels count from the bottom: with "#." over "##",
        // texel 3 reads rows[0][1], the hole at the upper right. All rows must be as long as the
        // first.
        for (int i = 0; i < texels.Length; i++)
            texels[i] = rows[height - 1 - i / width][i % width] == '#' ? Color.White : Color.Clear;
        var mask = new StageObject("mask").Add<SpriteMask>();
        mask.Sprite = Sprite.Whole(Texture.FromPixels("cells", width, height, texels), pixelsPerUnit: 1);
        mask.Transform.LocalScale = new Vector3(2, 2, 1);
        return mask;
    }

    [Fact]
    public void MaskedOneIsSeenOnlyInTheCells()
    {
        SpriteMask mask = Cells("#.", "##");
        SpriteRenderer car = Square(Red, size: 8);
        Assert.Equal(Red, DrawnAt(3, 3));
        car.OnlyInsideMasks = true;
        Draw();
        Assert.Equal(Red, At(-1, 1));
        Assert.Equal(_nothing, At(1, 1));
        Assert.Equal(Red, At(1, -1));
        Assert.Equal(_nothing, At(3, 3));
        // The edge of a cell is as sharp as the cell.
        Assert.Equal(Red, At(-0.05f, 0.05f));
        // These two points fall on the neighbouring pixel columns 79 and 80.
        Assert.Equal(_nothing, At(0.05f, 0.05f));

        mask.Transform.LocalPosition = new Vector3(2, 2, 0);
        Assert.Equal(Red, DrawnAt(1, 3));
        // Without any mask a masked renderer vanishes; it does not show whole.
        mask.Enabled = false;
        Assert.Equal(_nothing, DrawnAt(1, 3));
    }

    [Theory]
    [InlineData(40, false)]
    [InlineData(41, true)]
    [InlineData(42, true)]
    [InlineData(43, false)]
    public void MaskActsAboveItsBackUpToItsFront(int order, bool seen)
    {
        // The back order itself is left out and the front order is included: 41 and 42 show, 40
        // and 43 do not.
        SpriteMask mask = Cells("#");
        (mask.BackOrder, mask.FrontOrder) = (40, 42);
        Square(Red, order: order).OnlyInsideMasks = true;
        Assert.Equal(seen ? Red : _nothing, DrawnAt(0, 0));
    }

    /// <summary>A small board over a large one has edges of its own.</summary>
    [Fact]
    public void MasksInAGroupActThereAlone()
    {
        var group = new StageObject("group");
        group.Add<SortingGroup>();
        SpriteMask inner = Cells("#");
        // The mask changes its parent while it is off, so it must find its group when it is
        // switched on.
        inner.Enabled = false;
        inner.Transform.SetParent(group.Transform);
        inner.Enabled = true;
        Cells("#").Transform.LocalPosition = new Vector3(2, 0, 0);
        SpriteRenderer car = Square(Red, size: 8);
        car.OnlyInsideMasks = true;
        // DrawnAt comes first because At reads the frame it has drawn.
        Assert.Equal((_nothing, Red), (DrawnAt(0, 0), At(2, 0)));
        car.Transform.SetParent(group.Transform);
        Assert.Equal((Red, _nothing), (DrawnAt(0, 0), At(2, 0)));
    }

    [Fact]
    public void SeveralMasksAddUp()
    {
        // This mask covers -2.5 to -0.5 and the mirrored one -1 to 1, so -0.7 lies in both and
        // must still show.
        Cells("#").Transform.LocalPosition = new Vector3(-1.5f, 0, 0);
        SpriteMask mirrored = Cells("#");
        (mirrored.Transform.LocalPosition, mirrored.Transform.LocalScale) = (new Vector3(0, 0, 0), new Vector3(-2, 2, 1));
        Square(Red, size: 10).OnlyInsideMasks = true;
        Draw();
        Assert.Equal(Red, At(-2, 0));
        Assert.Equal(Red, At(-0.7f, 0));
        Assert.Equal(Red, At(0.7f, 0));
        Assert.Equal(_nothing, At(2, 0));
    }
}
