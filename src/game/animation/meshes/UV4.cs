namespace Tesmer;

/// <summary>The corners of a picture in its texture: lower left, upper left, lower right, upper right.</summary>
public readonly record struct UV4(Vector2 UV0, Vector2 UV1, Vector2 UV2, Vector2 UV3)
{
    public UV4(float uvLeft, float uvTop, float uvRight, float uvBottom)
        : this(new Vector2(uvLeft, uvBottom), new Vector2(uvLeft, uvTop), new Vector2(uvRight, uvBottom), new Vector2(uvRight, uvTop))
    {
    }

    public UV4(Sprite sprite) : this(sprite.InsideUV.Left, sprite.InsideUV.Top, sprite.InsideUV.Right, sprite.InsideUV.Bottom)
    {
    }

    public void GetUVs(out float left, out float top, out float right, out float bottom)
    {
        left = UV0.X;
        top = UV1.Y;
        right = UV2.X;
        bottom = UV2.Y;
    }
}
