namespace Tesmer;

/// <summary>The shade with a hole of any size in a frame. The hole is no picture: what lies below shows through it.</summary>
public sealed class TutorialRectOverlay : TutorialOverlay
{
    private readonly float[] _borders = new float[4];
    private readonly float[] _uvs = new float[8];

    protected override int PieceCount => 8;

    /// <param name="frame">The frame round the hole. Its lower left corner has the colour of the shade.</param>
    public override void Construct(Sprite frame)
    {
        base.Construct(frame);
        frame.GetBorders(_borders);
        frame.GetUVs8(_uvs);
    }

    protected override void AddHole(float left, float top, float right, float bottom)
    {
        (float innerLeft, float innerRight) = (left + _borders[0], right - _borders[2]);
        (float innerTop, float innerBottom) = (top - _borders[1], bottom + _borders[3]);
        AddQuad(left, top, innerLeft, innerTop, _uvs, QuadType.TopLeft);
        AddQuad(innerLeft, top, innerRight, innerTop, _uvs, QuadType.Top);
        AddQuad(innerRight, top, right, innerTop, _uvs, QuadType.TopRight);
        AddQuad(left, innerTop, innerLeft, innerBottom, _uvs, QuadType.Left);
        AddQuad(innerRight, innerTop, right, innerBottom, _uvs, QuadType.Right);
        AddQuad(left, innerBottom, innerLeft, bottom, _uvs, QuadType.BottomLeft);
        AddQuad(innerLeft, innerBottom, innerRight, bottom, _uvs, QuadType.Bottom);
        AddQuad(innerRight, innerBottom, right, bottom, _uvs, QuadType.BottomRight);
    }
}
