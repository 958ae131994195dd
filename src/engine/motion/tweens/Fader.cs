namespace TootleTown.Engine;

/// <summary>Fades an object as a whole: every look on and below it, each from the opacity that it had.</summary>
internal sealed class Fader
{
    private readonly List<(Component Look, float Opacity)> _looks = [];

    public Fader(StageObject subject) => Collect(subject);

    /// <summary>Multiplies all opacities: 1 shows them as they were.</summary>
    public void Set(float opacity)
    {
        foreach ((Component look, float own) in _looks)
        {
            if (look is Renderer renderer)
                renderer.Color = renderer.Color.WithAlpha(own * opacity);
            else if (look is Graphic graphic)
                graphic.Color = graphic.Color.WithAlpha(own * opacity);
        }
    }

    private void Collect(StageObject subject)
    {
        foreach (Component component in subject.Components)
        {
            if (component is Renderer renderer)
                _looks.Add((component, renderer.Color.A));
            else if (component is Graphic graphic)
                _looks.Add((component, graphic.Color.A));
        }
        foreach (Transform child in subject.Transform.Children)
            Collect(child.Object);
    }
}
