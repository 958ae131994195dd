using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Triangles of our own making, in units of the object that shows them. Setting them anew keeps the memory.</summary>
public sealed class Mesh
{
    private Vector2[] _positions = [];
    private Vector2[] _uvs = [];
    private int[] _triangles = [];
    private int _corners;
    private int _indices;

    /// <summary>The smallest upright box around it.</summary>
    public Bounds Bounds { get; private set; }

    public ReadOnlySpan<Vector2> Positions => _positions.AsSpan(0, _corners);

    /// <summary>For each position the point of the texture, in parts of it, from the lower left corner.</summary>
    public ReadOnlySpan<Vector2> UVs => _uvs.AsSpan(0, _corners);

    /// <summary>Three positions for each triangle, in either direction. Later ones lie over earlier ones.</summary>
    public ReadOnlySpan<int> Triangles => _triangles.AsSpan(0, _indices);

    /// <summary>Takes new triangles in place of the old ones.</summary>
    /// <exception cref="ArgumentException">The parts don't fit each other.</exception>
    public void Set(ReadOnlySpan<Vector2> positions, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<int> triangles)
    {
        if (uvs.Length != positions.Length)
            throw new ArgumentException($"{positions.Length} positions have {uvs.Length} places in the texture");
        foreach (int index in triangles)
            if ((uint)index >= positions.Length)
                throw new ArgumentException($"a triangle has the corner {index}, but there are {positions.Length} positions");
        (_corners, _indices) = (positions.Length, triangles.Length - triangles.Length % 3);
        Take(ref _positions, positions);
        Take(ref _uvs, uvs);
        Take(ref _triangles, triangles);
        Measure();
    }

    public void Clear() => Set([], [], []);

    private static void Take<T>(ref T[] own, ReadOnlySpan<T> values)
    {
        if (own.Length < values.Length)
            own = new T[values.Length];
        values.CopyTo(own);
    }

    private void Measure()
    {
        if (_corners == 0)
        {
            Bounds = default;
            return;
        }
        (Vector2 low, Vector2 high) = (_positions[0], _positions[0]);
        foreach (Vector2 position in Positions)
            (low, high) = (Vector2.Min(low, position), Vector2.Max(high, position));
        Bounds = new Bounds(low.X, low.Y, high.X, high.Y);
    }
}
