namespace Tesmer;

/// <summary>Cuts sprites into nine along their borders.</summary>
internal static class NineSlice
{
    /// <summary>The lines in the texture between which each piece lies, in the order of <see cref="QuadType"/>: left, top, right, bottom.</summary>
    private static readonly (UVs Left, UVs Top, UVs Right, UVs Bottom)[] _pieces =
    [
        (UVs.Left, UVs.Top, UVs.X, UVs.W),
        (UVs.X, UVs.Top, UVs.Z, UVs.W),
        (UVs.Z, UVs.Top, UVs.Right, UVs.W),
        (UVs.Left, UVs.W, UVs.X, UVs.Y),
        (UVs.Z, UVs.W, UVs.Right, UVs.Y),
        (UVs.Left, UVs.Y, UVs.X, UVs.Bottom),
        (UVs.X, UVs.Y, UVs.Z, UVs.Bottom),
        (UVs.Z, UVs.Y, UVs.Right, UVs.Bottom),
    ];

    public static Quad Cut(float left, float top, float right, float bottom, float[] uvs, QuadType quadType)
    {
        (UVs uvLeft, UVs uvTop, UVs uvRight, UVs uvBottom) = _pieces[(int)quadType];
        return new Quad(left, top, right, bottom, uvs, uvLeft, uvTop, uvRight, uvBottom);
    }
}
