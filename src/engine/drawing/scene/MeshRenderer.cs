namespace TootleTown.Engine;

/// <summary>Shows a mesh in the world, with the texture of its material.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    public override Bounds Bounds => (Mesh?.Bounds ?? default).Transform(Transform.World);

    protected override void Draw(Painter painter)
    {
        if (Mesh != null && painter.Seen.Overlaps(Bounds))
            painter.Mesh(Transform.World, Mesh, Finish.Texture ?? Texture.White, Finish.TextureOffset, Tint, Finish.Look);
    }
}
