/*
 * Drives a whole colour, alpha included, through a ColorAdapter. Overloads for renderers and
 * images wrap them in an adapter first; those with colours and a duration build a
 * LerpControllerColor. All end in the overload that takes a controller, which makes the object and
 * runs Construct, and Write needs the adapter stored there.
 */
namespace Tesmer.Actions;

/// <summary>Changes the colour of something, its opacity included.</summary>
/// <remarks>Given only an end, it begins with the colour that the thing has when the action is made.</remarks>
public sealed class Tint : ControllerAction<Color>
{
    private ColorAdapter _colorAdapter = null!;

    public override float Duration => _controller.Duration;

    public static Tint Create(ColorAdapter colorAdapter, BaseController<Color> controller)
    {
        var created = new Tint();
        created.Construct(colorAdapter, controller);
        return created;
    }

    public static Tint Create(ColorAdapter colorAdapter, Color startColor, Color endColor, float duration, Easer? easer = null) =>
        Create(colorAdapter, LerpControllerColor.Create(startColor, endColor, duration, easer));

    /// <summary>
    /// The adapter's colour is read here, while the arguments are gathered, and not when the action
    /// plays. Made while the thing is red and played after something turned it blue, the action is
    /// still given red as its start.
    /// </summary>
    public static Tint Create(ColorAdapter colorAdapter, Color endColor, float duration, Easer? easer = null) =>
        Create(colorAdapter, colorAdapter.Color, endColor, duration, easer);

    public static Tint Create(Renderer renderer, Color startColor, Color endColor, float duration, Easer? easer = null) =>
        Create(ColorAdapter.Create(renderer), startColor, endColor, duration, easer);

    public static Tint Create(Renderer renderer, Color endColor, float duration, Easer? easer = null) =>
        Create(ColorAdapter.Create(renderer), endColor, duration, easer);

    public static Tint Create(Image image, Color startColor, Color endColor, float duration, Easer? easer = null) =>
        Create(ColorAdapter.Create(image), startColor, endColor, duration, easer);

    public static Tint Create(Image image, Color endColor, float duration, Easer? easer = null) =>
        Create(ColorAdapter.Create(image), endColor, duration, easer);

    public void Construct(ColorAdapter colorAdapter, BaseController<Color> controller)
    {
        Construct();
        (_colorAdapter, _controller) = (colorAdapter, controller);
    }

    /// <summary>
    /// Alpha is overwritten along with the rest, so a Fade running on the same thing would compete
    /// with this.
    /// </summary>
    protected override void Write(Color value) => _colorAdapter.Color = value;
}
