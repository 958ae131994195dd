/*
 * Passes each colour, RGB or opacity on to all adapters in its list and remembers it in _color,
 * from which the getters answer. The first adapter supplies the initial colour and object. An
 * empty list gives the default colour and a null object.
 */
namespace Tesmer;

/// <summary>Gives several things one colour. It answers what it was last told, whatever became of each of them.</summary>
public sealed class CompositeColorAdapter(List<ColorAdapter> colorAdapters) : ColorAdapter
{
    private Color _color = colorAdapters.Count > 0 ? colorAdapters[0].Color : default;

    public override StageObject? StageObject { get; } = colorAdapters.Count > 0 ? colorAdapters[0].StageObject : null;

    public override Color Color
    {
        get => _color;
        set
        {
            _color = value;
            foreach (ColorAdapter adapter in colorAdapters)
                adapter.Color = value;
        }
    }

    public override Vector3 RGB
    {
        get => _color.RGB;
        set
        {
            _color = new Color(value.X, value.Y, value.Z, _color.A);
            foreach (ColorAdapter adapter in colorAdapters)
                adapter.RGB = value;
        }
    }

    public override float Alpha
    {
        get => _color.A;
        set
        {
            _color = _color.WithAlpha(value);
            foreach (ColorAdapter adapter in colorAdapters)
                adapter.Alpha = value;
        }
    }

    public override void ResetAlpha()
    {
        // Each adapter returns to its own first opacity; _color keeps the last one set.
        foreach (ColorAdapter adapter in colorAdapters)
            adapter.ResetAlpha();
    }

    public override void SetAlphaFactor(float factor)
    {
        // _startAlpha stays 1 here, so a factor of 0.5 is remembered as 0.5, while an adapter that
        // began at 0.8 shows 0.4.
        _color = _color.WithAlpha(_startAlpha * factor);
        foreach (ColorAdapter adapter in colorAdapters)
            adapter.SetAlphaFactor(factor);
    }
}
