/*
 * Opens the main menu for a player of a given level and checks how its map scrolls, what it shows
 * and what it does on a tap. The map itself moves under the camera: its Y grows on the way down to
 * the first level and falls towards higher ones. Most tests start with Open, move the map by
 * Flick, keys or the calls of RollSaga, and compare positions. Tests of the moving things go
 * through ShowLives, which needs no menu.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.Meta;

/// <summary>The map of the levels in the main menu.</summary>
public sealed class SagaMapTests : GameTest
{
    /// <summary>
    /// Looked up in the scene at each use, so it is there only after Open.
    /// </summary>
    private Saga Map => Stage.Scenes.Find<Saga>()!;

    private RollSaga Roll => Map.Object.Get<RollSaga>()!;

    [Fact]
    public void HoweverFarThePlayerLooksFewThingsExist()
    {
        Open(level: 1000);
        float far = Map.Transform.Position.Y;
        int most = 0;
        // Buttons exist only near the view, so level 1 having one means that the bottom is
        // reached. The limit of 600 ends the search if it never is.
        for (int turn = 0; turn < 600 && Map.GetButton(1) == null; turn++)
        {
            Roll.OnScroll(new Vector2(0, -6));
            Pass(4);
            // At each stop some level has to be near the middle, so the map must fill as fast as
            // it scrolls.
            Assert.Contains(Enumerable.Range(1, 1000), level => Map.GetButton(level) is { } button && MathF.Abs(button.Transform.Position.Y) < 3);
            most = Math.Max(most, Map.Transform.Children.Count);
        }
        Assert.True(Map.Transform.Position.Y > far + 1200, "the first level is far below");
        // Asks for far more than is allowed; the map has to stop at its lower limit.
        Roll.SetPosition(float.MaxValue);
        Assert.True(Map.GetButton(1)!.Transform.Position.Y > -SagaCamera.UsualSize + 1.6f, "the bar of tabs covers the first level");
        // The greatest number of children seen on the whole way: with 1000 levels, a map that kept
        // them all would be far above 110.
        Assert.InRange(most, 20, 110);
    }

    [Fact]
    public void TheMapCoastsAndStaysWithinItsLimits()
    {
        Open(level: 40);
        float start = Map.Transform.Position.Y;
        Flick(-3);
        float released = Map.Transform.Position.Y;
        // The map follows the finger down by up to the 3 units of the drag, with a little room for
        // coasting.
        Assert.InRange(start - released, 1, 3.1f);
        Pass(24);
        float end = Map.Transform.Position.Y;
        Assert.True(end < released - 0.5f, "it coasts");
        Pass(8);
        // Compared exactly: the map must have come to rest, not just slowed down.
        Assert.Equal(end, Map.Transform.Position.Y);
        for (int i = 0; i < 30; i++)
            Flick(-8);
        // Up to the middle of the second closed area.
        Assert.Equal(-4 * Saga.ZoneHeight, Map.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void ANarrowWindowShowsTheWholeWidthOfTheMap()
    {
        Open(level: 40);
        Stage.Screen.Resize(411, 960);
        Assert.Equal(10.8f, Camera.Main!.Bounds.Width, 0.05f);
    }

    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(1536, 2048, 2)]
    [InlineData(1080, 1620, 2)]
    public void TabletsSeeTheLevelsAhead(int width, int height, int levels)
    {
        // The size is set before the map opens, because the place it opens at depends on the shape
        // of the window. 540 by 960 has the level in the middle; the two wider ones look two
        // levels ahead, 2/14 of an area.
        Stage.Screen.Resize(width, height);
        Open(level: 23);
        // The eighth level of an area stands in its middle.
        Assert.Equal(-Saga.ZoneHeight * (1 + levels / 14f), Map.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void KeysLeadToTheFirstLevelAndHome()
    {
        Open(level: 200);
        float home = Map.Transform.Position.Y;
        Press(Key.End);
        Pass(8);
        Assert.NotNull(Map.GetButton(1));
        // The system repeats a key that is held.
        for (int i = 0; i < 20; i++)
        {
            // Only the first report is a fresh press. The repeats must not keep the map from
            // arriving at home.
            Stage.Input.ReportKey(Key.Home, true, repeats: i > 0);
            Pass(1);
        }
        Assert.Equal(home, Map.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void ATouchThatStopsTheMapChoosesNoLevel()
    {
        Open(level: 40);
        Vector3 place = Map.GetButton(38)!.Transform.Position;
        // A finger that trembles by 0.05 still taps and opens the level.
        Tap(place, tremble: 0.05f);
        Assert.True(PoolManager.Instance.IsAnyOpen);
        PanelHelper.GetInstance<IPopupLevelInfo>()!.ClosePopup(true);
        Pass(8);
        // Flick returns while the map is still coasting, and the tap must follow without a pause,
        // or there is nothing to stop.
        Flick(-3);
        // OfType drops the levels without a button; of the rest, the one nearest to the middle of
        // the view is sure to be hit if taps chose levels here.
        LevelSaga near = Enumerable.Range(30, 15).Select(Map.GetButton).OfType<LevelSaga>().MinBy(static button => button.Transform.Position.Length())!;
        Tap(near.Transform.Position);
        Assert.False(PoolManager.Instance.IsAnyOpen);
    }

    [Fact]
    public void ANewAreaOpensAndThePlayersPictureGoesThere()
    {
        // The flag is set before the scene loads, since the opening of the area starts from it.
        Open(level: 16, static () => GamePrefs.NewZone = true);
        // Somebody tells of it first.
        ((DialogueManager)PanelHelper.GetInstance<IDialogue>()!).ClickSkipDialogue();
        Pass(80);
        Assert.False(GamePrefs.NewZone);
        // The player must be able to touch the map again once the show is over.
        Assert.False(Stage.Pointers.Locked);
        LevelSaga reached = Map.GetButton(16)!;
        SagaAvatar player = Stage.Scenes.Find<AvatarPosition>()!.Object.Get<SagaAvatar>()!;
        Assert.Equal(reached.Transform.Position, player.Transform.Position);
        Assert.Null(Stage.Scenes.Find<UnlockZone>());
        // The gate has moved on to the next area.
        Roll.GoToPosition(-1.5f * Saga.ZoneHeight);
        Pass(16);
        Assert.InRange(Stage.Scenes.Find<ZoneGate>()!.Transform.Position.Y, -2, 3);
    }

    [Fact]
    public void WhateverLivesOnAMapIsSeenThere()
    {
        foreach (MapLife life in ShowLives())
        {
            Assert.InRange(life.Transform.Children.Count, 5, 30);
            for (int i = 0; i < 200; i++)
            {
                Pass(4);
                // The pictures reach from -9.6 to 9.6; what crosses them begins and ends outside.
                Assert.All(life.Transform.Children, static thing => Assert.InRange(thing.LocalPosition.X, -13, 13));
            }
        }
    }

    [Fact]
    public void NothingOnAMapComesOrGoesAtOnce()
    {
        foreach (MapLife life in ShowLives())
        {
            // The renderers are collected once, so a thing that leaves and returns must be the
            // same object with a changed opacity.
            SpriteRenderer[] things = [.. life.Transform.Children.Select(static thing => thing.Object.Get<SpriteRenderer>()!)];
            for (int i = 0; i < 400; i++)
            {
                float[] before = Array.ConvertAll(things, static thing => thing.Color.A);
                Pass(1);
                // At most a quarter per pass: to appear or vanish fully takes at least four
                // passes.
                Assert.All(things, (thing, index) => Assert.InRange(MathF.Abs(thing.Color.A - before[index]), 0, 0.25f));
            }
        }
    }

    /// <summary>A wide window is painted anew where something moves: most of it lies beside the view.</summary>
    [Fact]
    public void BesideAClosedAreaNothingMoves()
    {
        Open(level: 40);
        // For level 40 this is the upper limit of the map, in a closed area.
        Roll.SetPosition(-4 * Saga.ZoneHeight);
        var pictures = new List<SpriteRenderer>();
        Map.Object.CollectInChildren(pictures);
        Vector3[] Places() => [.. pictures.Select(static picture => picture.Transform.Position)];
        Vector3[] before = Places();
        Pass(1);
        // Compares by value: what remains are the old places where no picture stands any more.
        Vector3[] moved = [.. before.Except(Places())];
        // Without this the check of the places would also pass on a map where nothing moves at
        // all.
        Assert.NotEmpty(moved);
        Assert.All(moved, static place => Assert.InRange(place.X, -9, 9));
    }

    [Theory]
    [InlineData(30, "2 5 11 17 23 29 33 37 41")]
    [InlineData(20, "2 5 11 17 23 29")]
    public void OtherDriversKeepTheirDistance(int maxLevel, string levels)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(maxLevel);
        var drivers = new OtherDrivers(maxLevel);
        // The places don't change from run to run, and the list for level 20 is the beginning of
        // the one for level 30. Both go some way beyond the player's own level.
        Assert.Equal(levels, string.Join(' ', Enumerable.Range(0, 60).Where(level => drivers.HasOtherAvatar(level, out _))));
    }

    /// <summary>Shows all that moves in each area and on each map, one after the other.</summary>
    private static IEnumerable<MapLife> ShowLives()
    {
        new StageObject("camera").Add<Camera>();
        // The areas come from the list of pictures, with the prefix cut off, so a new area is
        // tested without a change here.
        foreach (string area in PictureList.All["MapBackground"].Pictures.Select(static picture => picture["map/zone-".Length..]).Concat(["rush", "adventure"]))
        {
            var life = new StageObject(area).Add<MapLife>();
            life.Show(area);
            yield return life;
            // Runs when the caller asks for the next one, so each life must be done with by then.
            life.Object.DestroyNow();
        }
    }

    /// <summary>
    /// Progress is stored before the menu loads, as the map is built from it. The change comes
    /// last, so that it can override what is set here.
    /// </summary>
    private static void Open(int level, Action? change = null)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.StarChest);
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.BrainOut);
        // Nothing is to be given or offered today.
        GamePrefs.CheckNewDay();
        GamePrefs.LastDayGetDailyRewards = 1;
        change?.Invoke();
        Stage.Scenes.Load(Scenes.MainMenu);
        Pass(24);
    }

    /// <summary>Drags the map and lets it go at full speed.</summary>
    private static void Flick(float way)
    {
        // Goes from -way / 2 to way / 2 in six equal steps: for -3 from 1.5 down to -1.5, half a
        // unit each. The finger lifts without resting at the end, which leaves the map its speed.
        Touch(new Vector3(0, -way / 2, 0), TouchPhase.Began);
        Step();
        for (int i = 1; i <= 6; i++)
        {
            Touch(new Vector3(0, -way / 2 + way * i / 6, 0), TouchPhase.Moved);
            Step();
        }
        Touch(new Vector3(0, way / 2, 0), TouchPhase.Ended);
        Step();
    }

    private static void Tap(Vector3 place, float tremble = 0)
    {
        Touch(place, TouchPhase.Began);
        Step();
        Touch(place + new Vector3(0, tremble, 0), TouchPhase.Moved);
        Step();
        Touch(place, TouchPhase.Ended);
        Step();
        Pass(8);
    }

    private static void Step() => Stage.Step(1 / 60f);
}
