using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Shows a figure on a canvas that is put together from parts. The parts hang on other objects, its joints, but are drawn
/// in an order of their own: hair that moves with the head lies behind the body.
/// </summary>
public sealed class Puppet : Graphic
{
    private readonly List<(Sprite Sprite, StageObject Joint, Matrix3x2 Place)> _parts = [];

    /// <summary>Puts a part over those that were added before.</summary>
    /// <param name="joint">What it moves with; it is hidden while that is switched off.</param>
    /// <param name="place">Where the sprite's own pivot lies, seen from the joint.</param>
    /// <param name="turn">Degrees about that pivot.</param>
    public void Add(Sprite sprite, StageObject joint, Vector2 place, float turn = 0) =>
        _parts.Add((sprite, joint, Matrix3x2.CreateRotation(turn * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(place)));

    internal override void NoteTextures() => _parts.ForEach(static part => part.Sprite.Texture.NoteDrawn());

    protected override void Draw(Painter painter)
    {
        foreach ((Sprite sprite, StageObject joint, Matrix3x2 place) in _parts)
        {
            if (!joint.ActiveInTree)
                continue;
            var area = new Bounds(-sprite.Pivot.X, -sprite.Pivot.Y, sprite.Area.Width - sprite.Pivot.X, sprite.Area.Height - sprite.Pivot.Y);
            painter.Quad(place * joint.Transform.World, area, sprite.UV, sprite.Texture, Color * Material.Tint, Material.Look);
        }
    }
}
