/*
 * Stacks squares on one spot and reads which colour ends up on top, as orders, layers, groups and
 * cameras change. Each test is a chain: every step starts from the state the last one left, so the
 * steps can't be reordered. The last test checks that a renderer that throws does not spoil the
 * frame for the others.
 */
namespace TootleTown.Tests.Engine;

public sealed class SortingTests : DrawingTest
{
    [Fact]
    public void LaterOneLiesAboveUntilOrdersAndLayersSayOtherwise()
    {
        SpriteRenderer first = Square(Red), second = Square(Green), third = Square(Blue);
        Assert.Equal(Blue, DrawnAt(0, 0));
        second.SortingOrder = 1;
        Assert.Equal(Green, DrawnAt(0, 0));
        // The layer counts before the order: red still has order 0, green has 1.
        first.SortingLayer = SortingLayer.Effect;
        Assert.Equal(Red, DrawnAt(0, 0));
        first.Enabled = false;
        second.SortingOrder = -1;
        Assert.Equal(Blue, DrawnAt(0, 0));
        third.Object.SetActive(false);
        Assert.Equal(Green, DrawnAt(0, 0));
    }

    [Fact]
    public void GroupIsSortedAsOne()
    {
        var group = new StageObject("group");
        SpriteRenderer below = Square(Red, order: 1, parent: group.Transform);
        SpriteRenderer above = Square(Green, order: 9, parent: group.Transform);
        Square(Blue, order: 5);
        Assert.Equal(Green, DrawnAt(0, 0));

        // The group now counts as one with its own order, which is below 5, so the 9 inside no
        // longer helps.
        var sorting = group.Add<SortingGroup>();
        Assert.Equal(Blue, DrawnAt(0, 0));
        sorting.SortingOrder = 6;
        Assert.Equal(Green, DrawnAt(0, 0));
        // 10 beats 9 within the group, while against blue the group's 6 still counts.
        below.SortingOrder = 10;
        Assert.Equal(Red, DrawnAt(0, 0));

        // Outside its group the same order counts against all others again.
        above.Transform.SetParent(null);
        Assert.Equal(Green, DrawnAt(0, 0));
        sorting.Destroy();
        Draw();
        // Were the group still at work, its 6 would put red above blue; alone, 4 and 3 both lie
        // below 5.
        below.SortingOrder = 4;
        above.SortingOrder = 3;
        Assert.Equal(Blue, DrawnAt(0, 0));
    }

    [Fact]
    public void PrivateCameraSeesOnlyItsOwnAndAboveAll()
    {
        Square(Red, order: 100);
        var balcony = new StageObject("balcony");
        // Far outside the main camera's view, so green can reach the middle of the picture through
        // the private camera alone.
        balcony.Transform.Position = new Vector3(100, 0, 0);
        Camera camera = balcony.Add<Camera>(c => (c.Private, c.Size) = (true, 8));
        Square(Green, order: -100, parent: balcony.Transform);
        Assert.Equal(Green, DrawnAt(0, 0));
        Assert.Same(Camera, Camera.Main);
        camera.Enabled = false;
        Assert.Equal(Red, DrawnAt(0, 0));
    }

    [Fact]
    public void RendererThatFailsIsSwitchedOffAndTheOthersGoOn()
    {
        Stage.Log.Strict = false;
        int errors = 0;
        // Counts every entry of the log, so two frames with one entry mean that the renderer was
        // not tried again.
        Stage.Log.Written += _ => errors++;
        Square(Red);
        FailingRenderer broken = new StageObject("broken").Add<FailingRenderer>();
        Square(Green, 4);
        Draw();
        Draw();
        Assert.Equal(1, errors);
        Assert.False(broken.Enabled);
        Assert.Equal(Red, At(0, 0));
        Assert.Equal(Green, At(4, 0));
    }

    private sealed class FailingRenderer : Renderer
    {
        public override Bounds Bounds => default;

        protected override void Draw(Painter painter)
        {
            // Neither push is popped before the throw. If they stayed in force, the green square
            // drawn afterwards would be invisible.
            painter.PushOpacity(0);
            painter.PushClip(Matrix3x2.Identity, default);
            throw new InvalidOperationException("on purpose");
        }
    }
}
