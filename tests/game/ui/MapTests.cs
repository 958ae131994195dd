/*
 * Tests a cacher that lends a few objects to many places, and a finger that presses, enters,
 * leaves and clicks things in the world. The class is itself the sender that turns places into
 * world positions and receives the objects for them. For the finger a scene with two buttons is
 * loaded, touches are reported step by step, and the events are compared in their order.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.UI;

/// <summary>What the map of the levels is made of: places that share objects, and things in the world that can be touched.</summary>
public sealed class MapTests : GameTest, ICacheSender
{
    private static readonly Template _kind = new("level", static _ => { });

    private readonly List<string> _heard = [];
    /// <summary>
    /// Shifts all places at once through ToWorldPosition, as if the map were scrolled.
    /// </summary>
    private float _scroll;

    public MapTests() => new StageObject("camera").Add<Camera>();

    Vector2 ICacheSender.ToWorldPosition(Vector2 localPosition) => localPosition + new Vector2(0, _scroll);

    /// <summary>
    /// The name tells which place an object serves at the moment.
    /// </summary>
    void ICacheSender.SetStageObject(StageObject subject, Vector2 localPosition) => subject.Name = $"{localPosition.Y}";

    /// <summary>
    /// The limit 3 and the offset 1 let place 4 have an object and place 5 none. Scrolling by about
    /// 90 must then get by with 5 or 6 objects.
    /// </summary>
    [Fact]
    public void PlacesShareTheObjectsOfTheBand()
    {
        var cacher = new StageObject("cacher").Add<StageObjectCacher>();
        cacher.SetLimit(0, 3);
        for (int i = 0; i < 100; i++)
            cacher.AddPosition(this, _kind, new Vector2(0, i), topOffset: 1, bottomOffset: 0.5f);
        Assert.Equal("4", cacher.GetStageObject(this, new Vector2(0, 4))?.Name);
        Assert.Null(cacher.GetStageObject(this, new Vector2(0, 5)));
        for (_scroll = 0; _scroll > -90; _scroll -= 1.75f)
            cacher.OnUpdate();
        Assert.InRange(cacher.Transform.Children.Count, 5, 6);
        cacher.RemovePositions(this);
        Assert.DoesNotContain(cacher.Transform.Children, child => child.Object.ActiveSelf);
    }

    /// <summary>
    /// Each sign is a place of the finger: a at -2, b at 2, the dash on empty ground between them.
    /// A click needs press and release without leaving, so "a - a" has none.
    /// </summary>
    [Theory]
    [InlineData("a", "a down, a enter, a up, a click")]
    [InlineData("a b", "a down, a enter, a exit, b enter, b up")]
    [InlineData("a - b", "a down, a enter, a exit, b exit, b up")]
    [InlineData("a - a", "a down, a enter, a exit, a exit, a up")]
    [InlineData("- a", "a exit, a up")]
    public void TheFingerOnThingsOfTheWorld(string way, string heard)
    {
        Stage.Scenes.Register(Scenes.MainMenu, () =>
        {
            new StageObject("camera").Add<Camera>();
            AddButton("a", -2);
            AddButton("b", 2);
            new StageObject("pointer").Add<PointerEvent2D>();
        });
        Stage.Scenes.Load(Scenes.MainMenu);
        Manager.Instance.Init(isPassedLevel1: true);
        Pass(1);
        string[] places = way.Split(' ');
        // Runs once more than there are places, so that the finger is lifted at the last one. "a
        // b" gives Began at a, Moved to b and Ended at b.
        for (int i = 0; i <= places.Length; i++)
        {
            string place = places[Math.Min(i, places.Length - 1)];
            Vector2 screen = Camera.Main!.WorldToScreen(new Vector2(place == "a" ? -2 : place == "b" ? 2 : 0, 0));
            Stage.Input.ReportTouch(0, screen, i == 0 ? TouchPhase.Began : i == places.Length ? TouchPhase.Ended : TouchPhase.Moved);
            Pass(1);
        }
        Assert.Equal(heard, string.Join(", ", _heard));
    }

    private void AddButton(string name, float x)
    {
        var subject = new StageObject(name);
        subject.Transform.Position = new Vector3(x, 0, 0);
        subject.Add<PointerArea2D>();
        // Listener and click write to one list, which keeps their order.
        subject.Add<Listener>().Heard = _heard;
        subject.Add<Button2D>().Clicked += () => _heard.Add($"{name} click");
    }

    private sealed class Listener : Component, IPointerHandler2D
    {
        public List<string> Heard { get; set; } = [];

        public void OnPointerDown(Vector2 position) => Heard.Add($"{Object} down");

        public void OnPointerUp(Vector2 position) => Heard.Add($"{Object} up");

        public void OnPointerEnter(Vector2 position) => Heard.Add($"{Object} enter");

        public void OnPointerExit(Vector2 position) => Heard.Add($"{Object} exit");
    }
}
