namespace Tesmer;

// The ways to add a picture.
public partial class MeshBehaviour
{
    public void AddQuad(Quad quad) =>
        AddQuad(quad.Left, quad.Top, quad.Right, quad.Bottom, quad.UVLeft, quad.UVTop, quad.UVRight, quad.UVBottom);

    public void AddQuad(float left, float top, float right, float bottom, float uvLeft, float uvTop, float uvRight, float uvBottom) =>
        AddQuad(left, top, right, bottom, new UV4(uvLeft, uvTop, uvRight, uvBottom));

    public void AddQuad(float left, float top, float right, float bottom, UV4 uv4) =>
        Add(left, top, right, bottom, uv4.UV0, uv4.UV1, uv4.UV2, uv4.UV3);

    /// <summary>Mirrored left to right.</summary>
    public void AddQuadWithFlipHorizontal(float left, float top, float right, float bottom, UV4 uv4) =>
        Add(left, top, right, bottom, uv4.UV2, uv4.UV3, uv4.UV0, uv4.UV1);

    /// <summary>Mirrored top to bottom.</summary>
    public void AddQuadWithFlipVertical(float left, float top, float right, float bottom, UV4 uv4) =>
        Add(left, top, right, bottom, uv4.UV1, uv4.UV0, uv4.UV3, uv4.UV2);

    /// <summary>Turned upside down.</summary>
    public void AddQuadWithFlipAll(float left, float top, float right, float bottom, UV4 uv4) =>
        Add(left, top, right, bottom, uv4.UV3, uv4.UV2, uv4.UV1, uv4.UV0);

    /// <summary>Turned so that its top points left.</summary>
    public void AddQuadWithRotateLeft(float left, float top, float right, float bottom, UV4 uv4) =>
        Add(left, top, right, bottom, uv4.UV1, uv4.UV3, uv4.UV0, uv4.UV2);

    /// <summary>Turned so that its top points right.</summary>
    public void AddQuadWithRotateRight(float left, float top, float right, float bottom, UV4 uv4) =>
        Add(left, top, right, bottom, uv4.UV2, uv4.UV0, uv4.UV3, uv4.UV1);

    /// <summary>Cut off at the edges: the picture keeps its size, and loses so much of each side.</summary>
    public void AddQuadWithPadding(
        float left, float top, float right, float bottom, UV4 uv4,
        float paddingLeft = 0, float paddingTop = 0, float paddingRight = 0, float paddingBottom = 0)
    {
        uv4.GetUVs(out float uvLeft, out float uvTop, out float uvRight, out float uvBottom);
        float u = (uvRight - uvLeft) / (right - left);
        float v = (uvTop - uvBottom) / (top - bottom);
        AddQuad(
            left + paddingLeft, top - paddingTop, right - paddingRight, bottom + paddingBottom,
            uvLeft + u * paddingLeft, uvTop - v * paddingTop, uvRight - u * paddingRight, uvBottom + v * paddingBottom);
    }

    /// <summary>A piece of a sprite that is cut into nine.</summary>
    /// <param name="uvs">The sprite's eight lines.</param>
    public void AddQuad(float left, float top, float right, float bottom, float[] uvs, QuadType quadType) =>
        AddQuad(NineSlice.Cut(left, top, right, bottom, uvs, quadType));

    /// <summary>A piece of a frame that is made of an upper edge and an upper right corner, turned and mirrored.</summary>
    public void AddQuad(float left, float top, float right, float bottom, UV4 topUVs, UV4 topRightUVs, QuadType quadType)
    {
        switch (quadType)
        {
            case QuadType.TopLeft:
                AddQuadWithFlipHorizontal(left, top, right, bottom, topRightUVs);
                break;
            case QuadType.Top:
                AddQuad(left, top, right, bottom, topUVs);
                break;
            case QuadType.TopRight:
                AddQuad(left, top, right, bottom, topRightUVs);
                break;
            case QuadType.Left:
                AddQuadWithRotateLeft(left, top, right, bottom, topUVs);
                break;
            case QuadType.Right:
                AddQuadWithRotateRight(left, top, right, bottom, topUVs);
                break;
            case QuadType.BottomLeft:
                AddQuadWithFlipAll(left, top, right, bottom, topRightUVs);
                break;
            case QuadType.Bottom:
                AddQuadWithFlipVertical(left, top, right, bottom, topUVs);
                break;
            case QuadType.BottomRight:
                AddQuadWithFlipVertical(left, top, right, bottom, topRightUVs);
                break;
        }
    }
}
