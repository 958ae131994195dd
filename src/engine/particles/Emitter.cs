using System.Numerics;

namespace TootleTown.Engine;

/// <summary>One source of particles of an effect: a row of the table. Lengths are canvas units, times seconds, angles degrees.</summary>
internal sealed record Emitter
{
    /// <summary>The pictures, taken in turns; a word in braces is looked up in the effect's dress.</summary>
    public string[] Pictures { get; init; } = [];

    /// <summary>How often each particle shows all pictures one after another in its life; 0 when it keeps one.</summary>
    public int FrameRounds { get; init; }

    /// <summary>Another effect that is started in place of particles.</summary>
    public string? Effect { get; init; }

    /// <summary>How many come in one burst.</summary>
    public int Count { get; init; }

    /// <summary>How many come every second, as long as the effect is on. They stay where they were born.</summary>
    public float Rate { get; init; }

    /// <summary>One comes whenever the effect was carried so far, as long as it is on. They stay where they were born.</summary>
    public float Step { get; init; }

    /// <summary>Whether its particles stay where they were born, and come as long as the effect is on.</summary>
    public bool Streams => Rate > 0 || Step > 0;

    /// <summary>When the first one comes, and the last one of a burst.</summary>
    public Lot Start { get; init; }

    public BirthShape Shape { get; init; }

    /// <summary>Width and height of the shape.</summary>
    public Vector2 ShapeSize { get; init; }

    /// <summary>The middle of the shape.</summary>
    public Vector2 Middle { get; init; }

    /// <summary>The place over the life, in place of a flight.</summary>
    public (Curve X, Curve Y)? Path { get; init; }

    public Heading Heading { get; init; }

    public Lot Angle { get; init; }

    public Lot Speed { get; init; }

    public float Drag { get; init; }

    public float Gravity { get; init; }

    public Lot Life { get; init; }

    /// <summary>Lives as long as the effect is on; its curves run over <see cref="Life"/>.</summary>
    public bool Lasting { get; init; }

    /// <summary>The width of the picture over the life.</summary>
    public Curve Size { get; init; } = Curve.Identity;

    /// <summary>Each particle's own factor for its size.</summary>
    public Lot SizeFactor { get; init; } = new(1);

    public Curve Alpha { get; init; } = Curve.Identity;

    /// <summary>The colours, taken in turns; none for the pictures' own.</summary>
    public Tones[] Tints { get; init; } = [];

    public Lot Turn { get; init; }

    public Lot Spin { get; init; }

    /// <summary>Points along the flight.</summary>
    public bool Flies { get; init; }

    /// <summary>The angle over the life.</summary>
    public Curve? Turning { get; init; }

    /// <summary>Adds its light to what lies below.</summary>
    public bool Glows { get; init; }
}
