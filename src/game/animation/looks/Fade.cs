/*
 * Sets the opacity of renderers or images to the values that a controller yields. The Create
 * overloads turn what they are given into a ColorAdapter, and a start, an end and a duration into
 * a LerpFloatController, until the call reaches the one overload that makes the object and runs
 * Construct. From then on Write hands each value to the adapter.
 */
namespace Tesmer.Actions;

/// <summary>Changes how opaque something is.</summary>
public sealed class Fade : ControllerAction<float>
{
    /// <summary>
    /// Null until Construct has run, so Write must not be reached before it.
    /// </summary>
    private ColorAdapter _colorAdapter = null!;

    /// <summary>
    /// Asked of the controller at each call and not stored here, so Construct has to come first.
    /// </summary>
    public override float Duration => _controller.Duration;

    public static Fade Create(ColorAdapter colorAdapter, BaseController<float> controller)
    {
        var created = new Fade();
        created.Construct(colorAdapter, controller);
        return created;
    }

    public static Fade Create(ColorAdapter colorAdapter, float startAlpha, float endAlpha, float duration) =>
        Create(colorAdapter, LerpFloatController.Create(startAlpha, endAlpha, duration));

    public static Fade Create(Renderer renderer, BaseController<float> controller) => Create(ColorAdapter.Create(renderer), controller);

    public static Fade Create(Renderer renderer, float startAlpha, float endAlpha, float duration) =>
        Create(ColorAdapter.Create(renderer), startAlpha, endAlpha, duration);

    public static Fade Create(Image image, BaseController<float> controller) => Create(ColorAdapter.Create(image), controller);

    public static Fade Create(Image image, float startAlpha, float endAlpha, float duration) =>
        Create(ColorAdapter.Create(image), startAlpha, endAlpha, duration);

    /// <summary>Fades everything of some kinds on and below an object.</summary>
    public static Fade Create(StageObject subject, BaseController<float> controller, RendererType rendererType = RendererType.All, bool hasFlags = false) =>
        Create(ColorAdapter.Create(subject, rendererType, hasFlags), controller);

    /// <inheritdoc cref="Create(StageObject, BaseController<float>, RendererType, bool)"/>
    public static Fade Create(
        StageObject subject, float startAlpha, float endAlpha, float duration, RendererType rendererType = RendererType.All, bool hasFlags = false) =>
        Create(ColorAdapter.Create(subject, rendererType, hasFlags), startAlpha, endAlpha, duration);

    public void Construct(ColorAdapter colorAdapter, BaseController<float> controller)
    {
        Construct();
        (_colorAdapter, _controller) = (colorAdapter, controller);
    }

    /// <summary>
    /// The value replaces the alpha outright: 0.5 asks for 0.5 whatever it was before, whereas
    /// FadeFactor hands its value on as a factor.
    /// </summary>
    protected override void Write(float value) => _colorAdapter.Alpha = value;
}
