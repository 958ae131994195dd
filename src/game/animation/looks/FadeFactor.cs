namespace Tesmer.Actions;

/// <summary>Changes how opaque something is, in parts of the opacity that it had when the adapter was made.</summary>
public sealed class FadeFactor : ControllerAction<float>
{
    private ColorAdapter _colorAdapter = null!;

    public override float Duration => _controller.Duration;

    public static FadeFactor Create(ColorAdapter colorAdapter, BaseController<float> factorController)
    {
        var created = new FadeFactor();
        created.Construct(colorAdapter, factorController);
        return created;
    }

    /// <inheritdoc cref="Fade.Create(StageObject, BaseController<float>, RendererType, bool)"/>
    public static FadeFactor Create(
        StageObject subject, BaseController<float> factorController, RendererType rendererType = RendererType.All, bool hasFlags = false) =>
        Create(ColorAdapter.Create(subject, rendererType, hasFlags), factorController);

    public void Construct(ColorAdapter colorAdapter, BaseController<float> factorController)
    {
        Construct();
        (_colorAdapter, _controller) = (colorAdapter, factorController);
    }

    protected override void Write(float value) => _colorAdapter.SetAlphaFactor(value);
}
