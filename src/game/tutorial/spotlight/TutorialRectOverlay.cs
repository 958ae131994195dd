namespace Tesmer;

/// <summary>The shade over a level, with a lit hole whose edge is a frame. The hole is no picture: what lies below shows through it.</summary>
public sealed class TutorialRectOverlay : MeshBehaviour
{
    private const int PieceCount = 12;

    private readonly float[] _borders = new float[4];
    private readonly float[] _uvs = new float[8];
    private UV4 _shade;
    private Vector2 _size;
    private bool _isDirty;

    /// <summary>The middle of the hole, in the world.</summary>
    public Vector2 OverlayPosition { get; private set; }

    public float OverlayWidth => _size.X;

    public float OverlayHeight => _size.Y;

    public float OverlayAlpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    protected override bool FreeQuads => false;

    /// <param name="frame">The frame round the hole. Its lower left corner has the colour of the shade.</param>
    public void Construct(Sprite frame)
    {
        SetTexture(frame);
        // What lies beside the view darkens, too.
        Renderer.CrossesWindow = true;
        frame.GetBorders(_borders);
        frame.GetUVs2(out _uvs[0], out _uvs[1], out _uvs[2], out _uvs[3], out _uvs[4], out _uvs[5], out _uvs[6], out _uvs[7]);
        // A point inside the corner: at its edge the neighbour on the page would shine through.
        var texel = new Vector2((_uvs[2] - _uvs[0]) / frame.Area.Width, (_uvs[1] - _uvs[3]) / frame.Area.Height);
        _shade = new UV4(_uvs[0] + texel.X, _uvs[3] + 2 * texel.Y, _uvs[0] + 2 * texel.X, _uvs[3] + texel.Y);
        Construct(PieceCount);
    }

    public void SetOverlaySize(float width, float height) => (_size, _isDirty) = (new Vector2(width, height), true);

    public void SetPosition(Vector2 position) => (OverlayPosition, _isDirty) = (position, true);

    /// <summary>Shows at once what was set, before it is seen.</summary>
    public void ForceUpdate() => OnLateFrame();

    protected override void OnCreate() => Stage.Screen.Resized += SetDirty;

    protected override void OnGone() => Stage.Screen.Resized -= SetDirty;

    protected override void OnLateFrame()
    {
        if (!_isDirty)
            return;
        _isDirty = false;
        ResetIndices();
        Bounds view = Context.MainCamera!.WindowBounds;
        (float left, float right) = (OverlayPosition.X - _size.X / 2, OverlayPosition.X + _size.X / 2);
        (float top, float bottom) = (OverlayPosition.Y + _size.Y / 2, OverlayPosition.Y - _size.Y / 2);
        (float farLeft, float farRight) = (MathF.Min(view.Left, left), MathF.Max(view.Right, right));
        (float farTop, float farBottom) = (MathF.Max(view.Top, top), MathF.Min(view.Bottom, bottom));
        (float innerLeft, float innerRight) = (left + _borders[0], right - _borders[2]);
        (float innerTop, float innerBottom) = (top - _borders[1], bottom + _borders[3]);

        AddQuad(farLeft, farTop, farRight, top, _shade);
        AddQuad(farLeft, top, left, bottom, _shade);
        AddQuad(left, top, innerLeft, innerTop, _uvs, QuadType.TopLeft);
        AddQuad(innerLeft, top, innerRight, innerTop, _uvs, QuadType.Top);
        AddQuad(innerRight, top, right, innerTop, _uvs, QuadType.TopRight);
        AddQuad(left, innerTop, innerLeft, innerBottom, _uvs, QuadType.Left);
        AddQuad(innerRight, innerTop, right, innerBottom, _uvs, QuadType.Right);
        AddQuad(left, innerBottom, innerLeft, bottom, _uvs, QuadType.BottomLeft);
        AddQuad(innerLeft, innerBottom, innerRight, bottom, _uvs, QuadType.Bottom);
        AddQuad(innerRight, innerBottom, right, bottom, _uvs, QuadType.BottomRight);
        AddQuad(right, top, farRight, bottom, _shade);
        AddQuad(farLeft, bottom, farRight, farBottom, _shade);
        UpdateMesh();
    }

    /// <summary>A larger window has more to darken.</summary>
    private void SetDirty() => _isDirty = true;
}
