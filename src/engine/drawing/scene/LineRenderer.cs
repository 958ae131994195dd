/*
 * Copies the points it is given and builds a ribbon from them when drawn, blending width and
 * colour by a point's place in the list, not by its distance. SetPositions fills the buffer;
 * Bounds and Draw read just its first _count points. Draw asks Bounds first, so a line outside the
 * painter's view adds nothing.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a line through points. The texture of its material runs along it, once from its beginning to its end.</summary>
public sealed class LineRenderer : Renderer
{
    private readonly Ribbon _ribbon = new();
    private Vector2[] _positions = [];
    private int _count;

    public ReadOnlySpan<Vector2> Positions => _positions.AsSpan(0, _count);

    /// <summary>Whether the positions are points of the world; otherwise they move with the object.</summary>
    public bool InWorld { get; set; } = true;

    public float StartWidth { get; set; } = 0.1f;

    public float EndWidth { get; set; } = 0.1f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    public override Bounds Bounds
    {
        get
        {
            // Without points the loop would leave low above high, so an empty line counts as a
            // spot of no size at its object.
            if (_count == 0)
                return Bounds.FromCenter(Transform.World.Translation, Vector2.Zero);
            (Vector2 low, Vector2 high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (Vector2 position in Positions)
            {
                Vector2 place = InWorld ? position : Transform.ToWorld(position);
                (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
            }
            return new Bounds(low.X, low.Y, high.X, high.Y).Grow(MathF.Max(StartWidth, EndWidth) / 2);
        }
    }

    public void SetPositions(ReadOnlySpan<Vector2> positions)
    {
        // The buffer grows but never shrinks: after five points and then two, the last three stay
        // behind _count, unread.
        if (_positions.Length < positions.Length)
            _positions = new Vector2[positions.Length];
        positions.CopyTo(_positions);
        _count = positions.Length;
    }

    protected override void Draw(Painter painter)
    {
        if (!painter.Seen.Overlaps(Bounds))
            return;
        _ribbon.Clear();
        for (int i = 0; i < _count; i++)
        {
            // Three points get 0, 0.5 and 1; a single one gets 0 instead of 0 / 0.
            float part = i / MathF.Max(_count - 1, 1);
            _ribbon.Add(
                InWorld ? _positions[i] : Transform.ToWorld(_positions[i]), StartWidth + (EndWidth - StartWidth) * part,
                Color.Lerp(StartColor, EndColor, part) * Tint, part + Finish.TextureOffset.X);
        }
        _ribbon.Draw(painter, Finish.Texture ?? Texture.White, Finish.Look);
    }
}
