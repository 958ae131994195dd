/*
 * Holds the recipes from which the goals and their scenery are built as trees of named child
 * objects. A Template runs its recipe on a new root; the entity then finds children such as Sign,
 * Gauge or Holder by name, so a name changed here must change there too. Pictures that depend on
 * colour, direction or state are left out of the recipe and set by the entity.
 */
namespace Tesmer;

public sealed partial class EntityFactory
{
    /// <summary>
    /// Shared by the signs of the fire truck and the battery car.
    /// </summary>
    private static readonly Vector3 _signPosition = new(0.35f, 0.47f, 0);

    /// <summary>
    /// Broken first, then repaired: the order that GetFireTrucks relies on.
    /// </summary>
    private readonly TripleSprite[] _fireTrucks = [Views("vehicles/fire-truck-1"), Views("vehicles/fire-truck-2")];

    public TripleSprite Ambulances { get; } = Views("board/ambulance");

    public Template Ambulance { get; } = new("Ambulance", static root => AddBody(root));

    /// <summary>
    /// The sign hangs on the root, not on the body, so the damage and idle animations that
    /// FireTruck plays on Body leave it alone.
    /// </summary>
    public Template FireTruck { get; } = new("FireTruck", static root =>
    {
        AddBody(root);
        AddPicture(root, "Sign", _signPosition, 2, "vehicles/fire-truck-repair");
    });

    public Template Snow { get; } = new("Snow", static root =>
    {
        AddPicture(root, "Picture", default, 0, "board/snow-patch");
        AddPicture(root, "Drift", default, 0, "board/snow-drift");
    });

    public Template Grass { get; } = new("Grass", static root => AddPicture(root, "Picture", default, 0, "board/grass-patch"));

    public Template Flowerpot { get; } = new("Flowerpot", static root =>
    {
        // Holder turns about this point when the flower sways. Its pictures are shifted back by
        // the same amount, so they lie where they would without it.
        var soil = new Vector3(0, 0.04f, 0);
        root.Add<SortingGroup>();
        var pot = new StageObject("Pot", root.Transform);
        // Puts the pot's origin at its foot, while -Feet on the picture cancels the shift. Scaling
        // the pot then keeps its foot in place.
        pot.Transform.LocalPosition = Feet;
        AddPicture(pot, "Picture", -Feet, 0, "goals/flowerpot");
        var holder = new StageObject("Holder", root.Transform);
        holder.Transform.LocalPosition = soil;
        AddPicture(holder, "Seedling", -soil, 1, "goals/flower-seedling");
        // Has no picture until Flowerpot.Grow knows the colour.
        AddPicture(holder, "Flower", -soil, 2).SetActive(false);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/flowerpot.curves").Clips);
    });

    public Template Helipad { get; } = new("Helipad", static root => AddPicture(root, "Picture", default, 0, "fixtures/helipad"));

    public Template Helicopter { get; } = new("Helicopter", static root =>
    {
        var skids = new Vector3(-0.23f, 0.32f, 0);
        root.Add<SortingGroup>(static group => group.SortingLayer = SortingLayer.UI);
        var all = new StageObject("All", root.Transform);
        // Unlike the flowerpot's, this shift is not cancelled by the child, so the helicopter
        // picture moves with it.
        all.Transform.LocalPosition = skids;
        AddPicture(all, "Helicopter", default, 0, "vehicles/helicopter");
        // Four single rotor pictures, named 1 to 4, and a blurred Spin share one place; at first
        // just number 1 is active, so they don't cover each other.
        var wings = new StageObject("WingAll", all.Transform);
        for (int i = 1; i <= 4; i++)
            AddPicture(wings, i.ToText(), default, 1, $"vehicles/helicopter-rotor-{i.ToText()}").SetActive(i == 1);
        AddPicture(wings, "Spin", default, 1, "vehicles/helicopter-rotor-spin").SetActive(false);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/helicopter.curves").Clips);
    });

    public Template SpaceshipPad { get; } = new("SpaceshipPad", static root => AddPicture(root, "Picture", default, 0, "fixtures/spaceship-pad-horizontal"));

    /// <summary>
    /// Has the same object name as the horizontal pad and differs from it in the picture alone.
    /// </summary>
    public Template VerticalSpaceshipPad { get; } = new("SpaceshipPad", static root => AddPicture(root, "Picture", default, 0, "fixtures/spaceship-pad-vertical"));

    public Template Spaceship { get; } = new("Spaceship", static root =>
    {
        root.Add<SortingGroup>(static group => group.SortingLayer = SortingLayer.UI);
        var all = new StageObject("SpaceshipAll", new StageObject("All", root.Transform).Transform);
        var ship = new StageObject("Ship", all.Transform);
        // Side and Up are two views of one ship at the same place, so one of them has to be
        // hidden. Side is the one that shows at first.
        AddShip(ship, "Side", "vehicles/spaceship-side", new Vector3(-1.53f, -0.03f, 0), -90);
        AddShip(ship, "Up", "vehicles/spaceship-up", new Vector3(0, -1.41f, 0), 0).SetActive(false);
        root.Add<AnimationEventHandler>();
        // The clips must be set before Play can find Fly, which starts as soon as the ship is
        // created.
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/spaceship.curves").Clips).Play("Fly");

        static StageObject AddShip(StageObject parent, string name, string picture, Vector3 nozzle, float turned)
        {
            StageObject ship = AddPicture(parent, name, default, 1, picture);
            StageObject flame = AddPicture(ship, "Flame", nozzle, 0, "vehicles/spaceship-flame");
            // The nozzle is measured from the middle of the ship, as the flame is its child. For
            // the side view it lies 1.53 to the left, and the flame is turned by -90 to fit.
            flame.Transform.LocalRotation = turned;
            flame.SetActive(false);
            return ship;
        }
    });

    public TripleSprite BatteryCars { get; } = Views("vehicles/battery-car");

    public TripleSprite BatteryLights1 { get; } = Views("vehicles/battery-car-light-1");

    public TripleSprite BatteryLights2 { get; } = Views("vehicles/battery-car-light-2");

    /// <summary>
    /// Orders 1 to 4 stack the lights, the gauge and the sign. The lights start hidden, as no hit
    /// has been taken yet; BatteryCar.OnDirectionChanged gives the gauge its picture and place.
    /// </summary>
    public Template BatteryCar { get; } = new("BatteryCar", static root =>
    {
        StageObject body = AddBody(root);
        AddPicture(body, "Light1", -Feet, 1).SetActive(false);
        AddPicture(body, "Light2", -Feet, 2).SetActive(false);
        AddPicture(body, "Gauge", default, 3);
        AddPicture(root, "Sign", _signPosition, 4, "vehicles/battery-car-icon");
    });

    public Template LiftTruckBox { get; } = new("LiftTruckBox", static root =>
    {
        StageObject body = AddBody(root, "goals/lift-truck-box-pad-up");
        AddPicture(body, "Box", -Feet, 1, "goals/lift-truck-box").SetActive(false);
    });

    public Template Sculpture { get; } = new("Sculpture", static root => AddPicture(root, "Picture", default, 0, "goals/sculpture"));

    public Template VerticalSculpture { get; } = new("Sculpture", static root => AddPicture(root, "Picture", default, 0, "goals/sculpture-vertical"));

    /// <summary>
    /// Its picture can come from GetRandomSculptureBrick.
    /// </summary>
    public Template SculptureBrick { get; } = new("SculptureBrick", static root => AddPicture(root, "Picture", default, 0));

    /// <summary>
    /// EntityTray hangs its pile under Body, so a tray can't do without one.
    /// </summary>
    public Template TireTray { get; } = new("TireTray", static root => AddBody(root, "goals/tire-tray"));

    public Template Tire { get; } = new("Tire", static root => AddPicture(root, "Picture", default, 0, "goals/tire"));

    public Template BallTray { get; } = new("BallTray", static root => AddBody(root, "goals/ball-tray"));

    /// <summary>
    /// BallTray.Construct sets the picture, by colour.
    /// </summary>
    public Template Ball { get; } = new("Ball", static root => AddPicture(root, "Picture", default, 0));

    public TripleSprite GetFireTrucks(bool isRepaired) => _fireTrucks[isRepaired ? 1 : 0];

    /// <summary>One of the pictures by lot.</summary>
    public Sprite GetRandomSculptureBrick() => Stage.Pictures.Get($"goals/sculpture-brick-{Stage.Random.Range(1, 3).ToText()}");

    public Sprite GetBall(EntityColor color) => Stage.Pictures.Get(Colored("goals/ball", color));

    public Sprite GetFlower(EntityColor color) => Stage.Pictures.Get(Colored("goals/flower", color));

    /// <summary>A goal that goes with one hit.</summary>
    public static Template CreateTarget(string picture) => new("Target", root =>
    {
        StageObject body = AddBody(root);
        // Replaces the sprite of the picture that AddBody has put under the body.
        body.GetInChildren<SpriteRenderer>()!.Sprite = Stage.Pictures.Get(picture);
    });

    /// <summary>A goal with a picture for each state.</summary>
    public static Template CreateTarget(string picture, int states) => new("Target", root =>
    {
        root.Add<SortingGroup>();
        var body = new StageObject("Body", root.Transform);
        body.Transform.LocalPosition = Feet;
        // Three states give children 1, 2 and 3 with pictures ending in -1, -2 and -3, of which
        // the first is shown.
        for (int i = 1; i <= states; i++)
            AddPicture(body, i.ToText(), -Feet, 0, $"{picture}-{i.ToText()}").SetActive(i == 1);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/target.curves").Clips);
    });

    /// <summary>A goal that is switched on and off.</summary>
    public static Template CreateToggle(string picture) => new("Target", root =>
    {
        root.Add<SortingGroup>();
        var body = new StageObject("Body", root.Transform);
        body.Transform.LocalPosition = Feet;
        AddPicture(body, "Off", -Feet, 0, picture + "-off");
        // Lies one order above Off, so it covers Off once it is shown, and Off needn't be hidden.
        AddPicture(body, "On", -Feet, 1, picture + "-on").SetActive(false);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/toggle.curves").Clips);
    });
}
