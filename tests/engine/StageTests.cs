/*
 * Checks the core of the stage: the order of hooks, standing still, routines, scenes, transforms,
 * anchored rectangles and touches. Tests put a Witness on their objects, step the stage by hand
 * and compare what Take returns with the expected hooks. The list behind it is static and outlives
 * a test, so a test has to empty it before it counts on it. The length of a step matters: it
 * decides whether a fixed step comes in that frame and how far tweens and waits get.
 */
namespace TootleTown.Tests.Engine;

public sealed class StageTests : StageTest
{
    /// <summary>Writes every hook that it hears into one list.</summary>
    private sealed class Witness : Component
    {
        /// <summary>
        /// Shared by all witnesses, so that the order between different objects can be seen.
        /// </summary>
        public static readonly List<string> Heard = [];

        private void Note(string hook) => Heard.Add($"{Object}.{hook}");

        protected override void OnCreate() => Note("create");
        protected override void OnEnable() => Note("enable");
        protected override void OnFirstFrame() => Note("first");
        protected override void OnFixedStep() => Note("fixed");
        protected override void OnFrame() => Note("frame");
        protected override void OnLateFrame() => Note("late");
        protected override void OnDisable() => Note("disable");
        protected override void OnGone() => Note("gone");
    }

    /// <summary>
    /// Fails in each frame, to show what an error in one component does to the others.
    /// </summary>
    private sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("oh no");
    }

    /// <summary>
    /// Empties the list too, so that each check sees only what came since the last one.
    /// </summary>
    private static string Take()
    {
        string heard = string.Join(" ", Witness.Heard);
        Witness.Heard.Clear();
        return heard;
    }

    [Fact]
    public void HooksComeInTheirOrder()
    {
        Witness.Heard.Clear();
        var template = new Template("a", a =>
        {
            a.Add<Witness>();
            new StageObject("b", a.Transform).Add<Witness>();
            // Building a template must not wake its components: hooks come only with Create.
            Assert.Empty(Witness.Heard);
        });
        StageObject made = template.Create();
        // All objects are created before the first is enabled, so OnEnable can rely on the others.
        Assert.Equal("a.create b.create a.enable b.enable", Take());

        Stage.Step(0.02f);
        Assert.Equal("a.first b.first a.fixed b.fixed a.frame b.frame a.late b.late", Take());

        made.SetActive(false);
        Stage.Step(0.02f);
        Assert.Equal("a.disable b.disable", Take());

        made.SetActive(true);
        // This frame is too short for a fixed step, and the first frame isn't announced again.
        Stage.Step(0.01f);
        Assert.Equal("a.enable b.enable a.frame b.frame a.late b.late", Take());

        made.Destroy();
        // Destroy only marks the object. It lives through one more frame with all its hooks and
        // goes at the end of it, children before parents.
        Assert.True(made.Exists());
        Stage.Step(0.001f);
        Assert.False(made.Exists());
        Assert.Equal("a.frame b.frame a.late b.late b.disable b.gone a.disable a.gone", Take());
    }

    [Fact]
    public void AnInactiveObjectIsCreatedWhenItIsFirstShown()
    {
        Witness.Heard.Clear();
        var hidden = new StageObject("h");
        // The object is switched off before the component is added, so the component has never
        // been awake.
        hidden.SetActive(false);
        hidden.Add<Witness>();
        Stage.Step(0.02f);
        Assert.Equal("", Take());
        hidden.SetActive(true);
        Assert.Equal("h.create h.enable", Take());
    }

    [Fact]
    public void AFailureIsReportedAndTheFrameGoesOn()
    {
        Witness.Heard.Clear();
        new StageObject("bad").Add<Failing>();
        new StageObject("good").Add<Witness>();
        // The stage is strict, so the error is thrown, but only after the other components had
        // their frame.
        Assert.Throws<StageException>(() => Stage.Step(0.001f));
        Assert.EndsWith("good.frame good.late", Take());
    }

    /// <summary>What stands still goes on exactly where it was: nothing is missed, and nothing comes twice.</summary>
    [Fact]
    public void TimeCanStandStillForAPartOfTheStage()
    {
        var parent = new StageObject("parent");
        Witness child = new StageObject("child", parent.Transform).Add<Witness>();
        Tween.MoveX(child.Transform, 4, 1).Ease(EaseType.Linear);
        bool isOver = false;
        IEnumerator<Wait?> Run()
        {
            yield return Wait.Seconds(1);
            isOver = true;
        }
        child.StartRoutine(Run());
        parent.SetStill(true);
        // Drops the create and enable hooks, which came before the pause.
        Take();
        // Two seconds pass, twice what the tween and the routine need, and neither may move on.
        for (int i = 0; i < 8; i++)
            Stage.Step(0.25f);
        Assert.Equal(("", 0f, false), (Take(), child.Transform.Position.X, isOver));
        parent.SetStill(false);
        Stage.Step(0.25f);
        // Even the first frame was put off until the parent went on.
        Assert.StartsWith("child.first", Take());
        // With the step before it this makes 1.25 seconds, enough for the one second that both had
        // left.
        for (int i = 0; i < 4; i++)
            Stage.Step(0.25f);
        Assert.Equal((4f, true), (child.Transform.Position.X, isOver));
    }

    [Fact]
    public void RoutinesWaitAndEndWithTheirHost()
    {
        var steps = new List<int>();
        IEnumerator<Wait?> Run()
        {
            steps.Add(0);
            yield return null;
            steps.Add(1);
            yield return Wait.Seconds(0.5f);
            steps.Add(2);
            yield return Wait.FrameEnd;
            steps.Add(3);
            yield return null;
            steps.Add(4);
        }

        var host = new StageObject("host").Add<Witness>();
        Routine routine = host.StartRoutine(Run());
        // A routine runs to its first yield at once, within StartRoutine.
        Assert.Equal([0], steps);
        Stage.Step(0.25f);
        Assert.Equal([0, 1], steps);
        // Half of the 0.5 seconds are over, so nothing happens yet.
        Stage.Step(0.25f);
        Assert.Equal([0, 1], steps);
        Stage.Step(0.25f);
        // The wait is over in this frame, and its end comes in the same step, so two numbers are
        // added.
        Assert.Equal([0, 1, 2, 3], steps);
        host.Object.DestroyNow();
        Stage.Step(0.25f);
        Assert.Equal([0, 1, 2, 3], steps);
        // The routine never reaches its last step, but it counts as finished, so nobody waits for
        // it in vain.
        Assert.True(routine.Finished);
    }

    [Fact]
    public void ASceneGoesWholeBeforeTheNextOneComes()
    {
        Witness.Heard.Clear();
        new StageObject("old").Add<Witness>();
        var lasting = new StageObject("lasting");
        lasting.Persist();
        Stage.Scenes.Unloaded += _ => Witness.Heard.Add("unloaded");
        Stage.Scenes.Register("next", () => new StageObject("new").Add<Witness>());
        Take();

        // Load only notes the wish. The old scene still gets its full frame, and the new one is
        // built after the old is gone and Unloaded was raised.
        Stage.Scenes.Load("next");
        Stage.Step(0.001f);
        Assert.Equal("old.first old.frame old.late old.disable old.gone unloaded new.create new.enable", Take());
        Assert.Equal("next", Stage.Scenes.Active.Name);
        Assert.True(lasting.Exists());
        // An unknown name is refused in the call itself and not in the next step.
        Assert.Throws<ArgumentException>(() => Stage.Scenes.Load("nowhere"));
    }

    [Fact]
    public void PlacesFollowTheirParents()
    {
        Transform parent = new StageObject("parent").Transform;
        parent.LocalPosition = new Vector3(1, 2, 3);
        parent.LocalRotation = 90;
        parent.LocalScale = new Vector3(2, 2, 1);
        Transform child = new StageObject("child", parent).Transform;
        child.LocalPosition = new Vector3(1, 0, 1);
        // Scaled by 2, (1, 0, 1) becomes (2, 0, 1); turned by 90 degrees it is (0, 2, 1), and the
        // parent's place makes it (1, 4, 4).
        AssertNear(new Vector3(1, 4, 4), child.Position);

        child.SetParent(null);
        AssertNear(new Vector3(1, 4, 4), child.LocalPosition);
        Assert.Equal(90, child.LocalRotation, 3);

        child.SetParent(parent, worldPositionStays: false);
        // Now the local place (1, 4, 4) is kept and the world place changes: scaled (2, 8, 4),
        // turned (-8, 2, 4), moved (-7, 4, 7).
        AssertNear(new Vector3(-7, 4, 7), child.Position);
        // The child is already below the parent, so this would close a circle.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(child));
    }

    [Fact]
    public void RectanglesHangOnTheirAnchors()
    {
        UIRect screen = new StageObject("screen").Rect;
        screen.Size = new Vector2(1000, 2000);
        UIRect bar = new StageObject("bar", screen.Transform).Rect;
        bar.AnchorMin = new Vector2(0, 1);
        bar.AnchorMax = new Vector2(1, 1);
        bar.Pivot = new Vector2(0.5f, 1);
        bar.SizeDelta = new Vector2(-100, 200);
        bar.AnchoredPosition = new Vector2(0, -10);

        // The anchors span the full width, so SizeDelta is added to it: 1000 - 100. Upright they
        // coincide, and 200 is the height itself.
        Assert.Equal(new Vector2(900, 200), bar.Size);
        // The screen's upper edge is 1000 above its middle, and the bar's pivot hangs 10 below
        // that.
        AssertNear(new Vector3(0, 990, 0), bar.Transform.LocalPosition);
        Assert.Equal(new Vector2(50, -210), bar.OffsetMin);
        Assert.Equal(new Vector2(-50, -10), bar.OffsetMax);

        screen.Size = new Vector2(500, 1000);
        Assert.Equal(new Vector2(400, 200), bar.Size);
        AssertNear(new Vector3(0, 490, 0), bar.Transform.Position);

        UIRect inner = new StageObject("inner", bar.Transform).Rect;
        Assert.Equal(new Vector2(100, 100), inner.Size);
        Assert.Equal(new Vector2(380, 180), inner.Stretch(10, 10, 10, 10).Size);
        // Moving the anchors keeps the size that the rectangle had.
        Assert.Equal(new Vector2(380, 180), inner.Anchor(Vector2.Zero).Size);

        bar.OffsetMin = new Vector2(0, -110);
        // Only the lower left corner moves: the right edge stays 50 inside, which leaves 450, and
        // the height is 110 - 10.
        Assert.Equal(new Vector2(450, 100), bar.Size);
        Assert.Equal(new Vector2(-50, -10), bar.OffsetMax);
    }

    [Fact]
    public void AQuickTapIsSeenInTwoFrames()
    {
        // Both reports come before a single step. If the second replaced the first, the tap would
        // be lost.
        Stage.Input.ReportTouch(0, new Vector2(5, 5), TouchPhase.Began);
        Stage.Input.ReportTouch(0, new Vector2(5, 5), TouchPhase.Ended);
        var phases = new List<TouchPhase>();
        var watcher = new StageObject("watcher").Add<TouchWatcher>();
        watcher.Phases = phases;
        for (int i = 0; i < 4; i++)
            Stage.Step(0.02f);
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
    }

    private sealed class TouchWatcher : Component
    {
        public List<TouchPhase> Phases { get; set; } = [];

        protected override void OnFrame() => Phases.AddRange(Stage.Input.Touches.Select(touch => touch.Phase));
    }

    /// <summary>
    /// Rotation brings small rounding errors, so places are compared with a tolerance.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");
}
