namespace Tesmer;

/// <summary>A rectangle and the part of a texture that fills it.</summary>
public sealed class Quad
{
    public Quad()
    {
    }

    public Quad(float left, float top, float right, float bottom, float uvLeft, float uvTop, float uvRight, float uvBottom)
    {
        Left = left;
        Top = top;
        Right = right;
        Bottom = bottom;
        SetUVs(uvLeft, uvTop, uvRight, uvBottom);
    }

    /// <summary>A sprite about a point, in its own size.</summary>
    public Quad(float x, float y, SizeUVs sizeUVs)
    {
        (Left, Right) = (x - sizeUVs.Width / 2, x + sizeUVs.Width / 2);
        (Bottom, Top) = (y - sizeUVs.Height / 2, y + sizeUVs.Height / 2);
        SetUVs(sizeUVs.UVs);
    }

    /// <param name="uvs">The eight lines of a sprite in its texture.</param>
    public Quad(float left, float top, float right, float bottom, float[] uvs, UVs uvLeft, UVs uvTop, UVs uvRight, UVs uvBottom)
        : this(left, top, right, bottom, uvs[(int)uvLeft], uvs[(int)uvTop], uvs[(int)uvRight], uvs[(int)uvBottom])
    {
    }

    public float Left { get; set; }
    public float Top { get; set; }
    public float Right { get; set; }
    public float Bottom { get; set; }
    public float UVLeft { get; set; }
    public float UVTop { get; set; }
    public float UVRight { get; set; }
    public float UVBottom { get; set; }

    public float CenterX => (Left + Right) / 2;

    public float CenterY => (Bottom + Top) / 2;

    /// <summary>Covers a cell of a board.</summary>
    /// <param name="left">The board's left edge.</param>
    /// <param name="top">The board's upper edge.</param>
    public void SetVertices(float left, float top, int row, int column, float cellSize)
    {
        (Left, Top) = (left + column * cellSize, top - row * cellSize);
        (Right, Bottom) = (Left + cellSize, Top - cellSize);
    }

    /// <inheritdoc cref="SetVertices(float, float, int, int, float)"/>
    public void SetVertices(float left, float top, BaseCell cell, float cellSize) => SetVertices(left, top, cell.Row, cell.Column, cellSize);

    public void SetUVs(float uvLeft, float uvTop, float uvRight, float uvBottom)
    {
        UVLeft = uvLeft;
        UVTop = uvTop;
        UVRight = uvRight;
        UVBottom = uvBottom;
    }

    /// <summary>Left, top, right, bottom.</summary>
    public void SetUVs(float[] uvs) => SetUVs(uvs[0], uvs[1], uvs[2], uvs[3]);
}
