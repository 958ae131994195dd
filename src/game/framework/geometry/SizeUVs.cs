namespace Tesmer;

/// <summary>The size of a sprite in the world, and its place in its texture.</summary>
public sealed class SizeUVs
{
    public float Width { get; set; }

    public float Height { get; set; }

    /// <summary>Left, top, right, bottom.</summary>
    public float[] UVs { get; set; } = new float[4];
}
