namespace Tesmer;

/// <summary>The shade over a level, with one lit hole. A picture lies in it, such as a round light.</summary>
public class TutorialOverlay : MeshBehaviour
{
    /// <summary>Above, below and on both sides of the hole.</summary>
    private const int BandCount = 4;

    private UV4 _hole, _shade;
    private Vector2 _size;
    private bool _isDirty;

    /// <summary>The middle of the hole, in the world.</summary>
    public Vector2 OverlayPosition { get; private set; }

    public float OverlayWidth => _size.X;

    public float OverlayHeight => _size.Y;

    public float OverlayAlpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    protected override bool FreeQuads => false;

    /// <summary>Of the picture in the hole.</summary>
    protected virtual int PieceCount => 1;

    /// <param name="picture">Its lower left corner has the colour of the shade.</param>
    public virtual void Construct(Sprite picture)
    {
        SetTexture(picture);
        // What lies beside the view darkens, too.
        Renderer.CrossesWindow = true;
        picture.GetUVs(out float left, out float top, out float right, out float bottom);
        _hole = new UV4(left, top, right, bottom);
        // A point inside the corner: at its edge the neighbour on the page would shine through.
        var texel = new Vector2((right - left) / picture.Area.Width, (top - bottom) / picture.Area.Height);
        _shade = new UV4(left + texel.X, bottom + 2 * texel.Y, left + 2 * texel.X, bottom + texel.Y);
        Construct(BandCount + PieceCount);
    }

    public void SetOverlaySize(float size) => SetOverlaySize(size, size);

    public void SetOverlaySize(float width, float height) => (_size, _isDirty) = (new Vector2(width, height), true);

    public void SetPosition(Vector2 position) => (OverlayPosition, _isDirty) = (position, true);

    /// <summary>Shows at once what was set, before it is seen.</summary>
    public void ForceUpdate() => OnLateFrame();

    /// <summary>Adds the picture in the hole.</summary>
    protected virtual void AddHole(float left, float top, float right, float bottom) => AddQuad(left, top, right, bottom, _hole);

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
        AddQuad(farLeft, farTop, farRight, top, _shade);
        AddQuad(farLeft, top, left, bottom, _shade);
        AddHole(left, top, right, bottom);
        AddQuad(right, top, farRight, bottom, _shade);
        AddQuad(farLeft, bottom, farRight, farBottom, _shade);
        UpdateMesh();
    }

    /// <summary>A larger window has more to darken.</summary>
    private void SetDirty() => _isDirty = true;
}
