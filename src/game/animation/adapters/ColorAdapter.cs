namespace Tesmer;

/// <summary>Colour and opacity of anything that shows itself, or of a whole tree of such things.</summary>
public abstract class ColorAdapter
{
    /// <summary>The opacity it had at first; less than 0 when an animation leads it.</summary>
    protected float _startAlpha = 1;

    public abstract StageObject? StageObject { get; }

    public abstract Color Color { get; set; }

    /// <summary>The colour without its opacity.</summary>
    public virtual Vector3 RGB
    {
        get => Color.RGB;
        set => Color = new Color(value.X, value.Y, value.Z, Color.A);
    }

    public virtual float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    public static ColorAdapter Create(Renderer renderer, bool hasFlags = false) => new RendererColorAdapter(renderer, hasFlags);

    public static ColorAdapter Create(Image image) => new ImageColorAdapter(image);

    /// <summary>Everything on and below the component's object.</summary>
    public static ColorAdapter Create(Component component) => Create(component.Object);

    /// <summary>Everything of some kinds on and below an object, switched on or off; one thing on each object at most.</summary>
    /// <param name="hasFlags">Leaves the opacity of sprites to their animations where their <see cref="Flags"/> ask for it.</param>
    public static ColorAdapter Create(StageObject subject, RendererType rendererType = RendererType.All, bool hasFlags = false)
    {
        var adapters = new List<ColorAdapter>();
        subject.TraverseStageObjects(member =>
        {
            if (Find(member, rendererType, hasFlags) is { } adapter)
                adapters.Add(adapter);
        });
        return adapters.Count == 1 ? adapters[0] : new CompositeColorAdapter(adapters);
    }

    /// <summary>Back to the opacity it had at first.</summary>
    public virtual void ResetAlpha() => Alpha = _startAlpha;

    /// <summary>Sets a part of the opacity that it had at first.</summary>
    public virtual void SetAlphaFactor(float factor) => Alpha = (_startAlpha < 0 ? Alpha : _startAlpha) * factor;

    private static ColorAdapter? Find(StageObject subject, RendererType rendererType, bool hasFlags)
    {
        if (rendererType.HasFlag(RendererType.SpriteRenderer) && subject.Get<SpriteRenderer>() is { } sprite)
            return Create(sprite, hasFlags);
        if (rendererType.HasFlag(RendererType.ParticleSystem) && subject.Get<ParticleSystem>() is { } particles)
            return Create(particles);
        if (rendererType.HasFlag(RendererType.Image) && subject.Get<Image>() is { } image)
            return Create(image);
        return rendererType.HasFlag(RendererType.Renderer) && subject.Get<Renderer>() is { } renderer ? Create(renderer) : null;
    }
}
