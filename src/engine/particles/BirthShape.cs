namespace TootleTown.Engine;

/// <summary>Where the particles of an emitter begin.</summary>
internal enum BirthShape
{
    /// <summary>Anywhere in a circle; without a size, a point.</summary>
    Disc,

    /// <summary>On a circle.</summary>
    Ring,

    /// <summary>Anywhere in a rectangle.</summary>
    Box,

    /// <summary>On the edge of a rectangle.</summary>
    Rim,
}
