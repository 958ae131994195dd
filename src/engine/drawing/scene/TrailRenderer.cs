using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows the way that its object has taken, for a while. It forgets the way when it is switched off.</summary>
public sealed class TrailRenderer : Renderer
{
    private readonly Ribbon _ribbon = new();
    private readonly List<(Vector2 Place, float Left)> _steps = [];

    /// <summary>Seconds until a piece of the way fades out.</summary>
    public float Duration { get; set; } = 0.5f;

    /// <summary>The width at the object.</summary>
    public float StartWidth { get; set; } = 0.2f;

    /// <summary>The width at the oldest end.</summary>
    public float EndWidth { get; set; }

    /// <summary>The colour at the object.</summary>
    public Color StartColor { get; set; } = Color.White;

    /// <summary>The colour at the oldest end.</summary>
    public Color EndColor { get; set; } = Color.Clear;

    /// <summary>The way between two points of the trail: longer ones make corners.</summary>
    public float Step { get; set; } = 0.08f;

    /// <summary>Whether it grows now. What is there fades in any case.</summary>
    public bool Emitting { get; set; } = true;

    public override Bounds Bounds
    {
        get
        {
            Vector2 low = Transform.World.Translation, high = low;
            foreach ((Vector2 place, _) in _steps)
                (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
            return new Bounds(low.X, low.Y, high.X, high.Y).Grow(MathF.Max(StartWidth, EndWidth) / 2);
        }
    }

    public void Clear() => _steps.Clear();

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected override void OnLateFrame()
    {
        int gone = 0;
        for (int i = 0; i < _steps.Count; i++)
        {
            _steps[i] = (_steps[i].Place, _steps[i].Left - Stage.Time.Delta);
            if (_steps[i].Left <= 0)
                gone = i + 1;
        }
        _steps.RemoveRange(0, gone);
        Vector2 place = Transform.World.Translation;
        if (Emitting && (_steps.Count == 0 || Vector2.Distance(_steps[^1].Place, place) >= Step))
            _steps.Add((place, Duration));
    }

    protected override void Draw(Painter painter)
    {
        if (_steps.Count == 0 || !painter.Seen.Overlaps(Bounds))
            return;
        _ribbon.Clear();
        foreach ((Vector2 place, float left) in _steps)
            Add(place, 1 - left / Duration);
        if (Emitting)
            Add(Transform.World.Translation, 0);
        _ribbon.Draw(painter, Finish.Texture ?? Texture.White, Finish.Look);
    }

    private void Add(Vector2 place, float age) =>
        _ribbon.Add(place, StartWidth + (EndWidth - StartWidth) * age, Color.Lerp(StartColor, EndColor, age) * Tint, age + Finish.TextureOffset.X);
}
