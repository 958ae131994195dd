using System.Numerics;

namespace TootleTown.Engine;

/// <summary>How a surface is finished.</summary>
public sealed class Material
{
    /// <summary>Shows pictures as they are.</summary>
    public static readonly Material Default = new();

    /// <summary>Shows pictures without their colours: what can't be used.</summary>
    public static readonly Material Grey = new() { Look = Look.Grey };

    /// <summary>Adds pictures to what is there: light.</summary>
    public static readonly Material Glow = new() { Look = Look.Glow };

    public Look Look { get; set; }

    /// <summary>Multiplied with every pixel, beside the renderer's own colour.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Multiplied with the opacity of every pixel, beside the colour's.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>The picture of a mesh or a line; sprites bring their own.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Moves the picture on a mesh or a line, in parts of it: for textures with <see cref="Texture.Repeats"/>.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>Colour and opacity together.</summary>
    internal Color Tint => Opacity == 1 ? Color : Color.WithAlpha(Color.A * Opacity);

    public Material Copy() => (Material)MemberwiseClone();
}
