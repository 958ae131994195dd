namespace TootleTown.Engine;

/// <summary>How a sprite is brought to the size in which it is drawn.</summary>
public enum SpriteMode
{
    /// <summary>Stretched, but the edges named by <see cref="Sprite.Border"/> keep their width.</summary>
    Sliced,

    /// <summary>Stretched as a whole.</summary>
    Simple,

    /// <summary>Repeated, from the lower left corner on. The edges named by <see cref="Sprite.Border"/> stay at the edges.</summary>
    Tiled,
}
