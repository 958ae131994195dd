namespace Tesmer;

/// <summary>
/// Shows many pictures of one texture as one thing. Room is made for so many (<see cref="Construct(int)"/>), each is added,
/// then all are shown (<see cref="UpdateMesh"/>). y points up, and so do the lines in a texture.
/// </summary>
public partial class MeshBehaviour : Component
{
    private const int Corners = 4;

    private Vector2[] _vertices = [];
    private Vector2[] _uvs = [];
    private int[] _triangles = [];

    /// <summary>What shows it. It stands on the same object.</summary>
    public MeshRenderer Renderer => field ??= Object.GetOrAdd<MeshRenderer>();

    public Mesh Mesh => Renderer.Mesh ??= new Mesh();

    public Color Color { get => Renderer.Color; set => Renderer.Color = value; }

    public SortingLayer SortingLayer { get => Renderer.SortingLayer; set => Renderer.SortingLayer = value; }

    public int SortingOrder { get => Renderer.SortingOrder; set => Renderer.SortingOrder = value; }

    /// <summary>How many pictures have been added since there is room for them.</summary>
    public int QuadCount { get; private set; }

    /// <summary>Gives the room back once everything is shown. Those that change in every frame keep it.</summary>
    protected virtual bool FreeQuads => true;

    public bool HasTexture() => Renderer.Material.Texture != null;

    /// <summary>Takes the texture on which a sprite lies.</summary>
    public void SetTexture(Sprite? sprite) => Renderer.SetTexture(sprite);

    /// <summary>Makes room. Without any pictures nothing is shown at once.</summary>
    public void Construct(int quadCount)
    {
        if (quadCount < 1)
        {
            Mesh.Clear();
            return;
        }
        _vertices = new Vector2[quadCount * Corners];
        _uvs = new Vector2[quadCount * Corners];
        _triangles = new int[quadCount * 6];
        QuadCount = 0;
    }

    /// <summary>Makes room for all of a list and adds them.</summary>
    public void Construct(List<Quad> quads)
    {
        Construct(quads.Count);
        foreach (Quad quad in quads)
            AddQuad(quad);
    }

    /// <summary>Begins anew in the same room.</summary>
    public void ResetIndices() => QuadCount = 0;

    /// <summary>Shows what was added.</summary>
    public void UpdateMesh()
    {
        Mesh.Set(_vertices, _uvs, _triangles);
        if (FreeQuads)
            (_vertices, _uvs, _triangles) = ([], [], []);
    }

    /// <summary>Adds a picture, given the part of the texture that each of its corners shows.</summary>
    private void Add(float left, float top, float right, float bottom, Vector2 lowerLeft, Vector2 upperLeft, Vector2 lowerRight, Vector2 upperRight)
    {
        int first = QuadCount * Corners;
        ReadOnlySpan<Vector2> corners = [new(left, bottom), new(left, top), new(right, bottom), new(right, top)];
        corners.CopyTo(_vertices.AsSpan(first));
        ReadOnlySpan<Vector2> uvs = [lowerLeft, upperLeft, lowerRight, upperRight];
        uvs.CopyTo(_uvs.AsSpan(first));
        ReadOnlySpan<int> triangles = [first, first + 1, first + 2, first + 2, first + 1, first + 3];
        triangles.CopyTo(_triangles.AsSpan(QuadCount * triangles.Length));
        QuadCount++;
    }
}
