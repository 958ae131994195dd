namespace Tesmer;

/// <summary>The rays of the sun, in one piece that turns slowly.</summary>
/// <remarks>A triangle for each: as sprites they would fill twice as many pixels, most of them with nothing.</remarks>
internal sealed class SunRays : Component
{
    /// <summary>Degrees a second.</summary>
    public const float Speed = -2;

    private const int Count = 18;
    private const float Length = 13;
    private const float HalfWidth = 1;

    protected override void OnFirstFrame()
    {
        Sprite ray = Stage.Pictures.Get("map/title-ray");
        Bounds uv = ray.UV;
        var corners = new Vector2[3 * Count];
        var uvs = new Vector2[3 * Count];
        for (int i = 0; i < Count; i++)
        {
            var turn = Matrix3x2.CreateRotation(MathF.Tau * i / Count);
            corners[3 * i + 1] = Vector2.Transform(new Vector2(Length, HalfWidth), turn);
            corners[3 * i + 2] = Vector2.Transform(new Vector2(Length, -HalfWidth), turn);
            uvs[3 * i] = new Vector2(uv.Left, uv.Center.Y);
            uvs[3 * i + 1] = new Vector2(uv.Right, uv.Top);
            uvs[3 * i + 2] = new Vector2(uv.Right, uv.Bottom);
        }
        Object.Add<MeshRenderer>(rays =>
        {
            rays.Mesh = new Mesh();
            rays.Mesh.Set(corners, uvs, [.. Enumerable.Range(0, corners.Length)]);
            rays.Material.Texture = ray.Texture;
            (rays.SortingOrder, rays.CrossesWindow) = (1, true);
        });
    }

    protected override void OnFrame() => Transform.LocalRotation += Speed * Stage.Time.Delta;
}
