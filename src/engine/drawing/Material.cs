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

    /// <summary>The picture of a mesh; sprites bring their own.</summary>
    public Texture? Texture { get; set; }

    public Material Copy() => new() { Look = Look, Color = Color, Texture = Texture };
}
