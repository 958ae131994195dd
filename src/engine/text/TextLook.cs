using System.Numerics;

namespace TootleTown.Engine;

/// <summary>How letters are painted. All lengths are parts of the text's size, so that a look fits every size.</summary>
public sealed record TextLook
{
    /// <summary>Painted as the component's colour tells, without anything around.</summary>
    public static readonly TextLook Plain = new();

    /// <summary>The colour of the letters; none: the component's.</summary>
    public Color? Face { get; init; }

    /// <summary>The colour at the foot of the letters, when it runs from one to another; none: the same all over.</summary>
    public Color? Foot { get; init; }

    /// <summary>The colour of the line around the letters; none: no line.</summary>
    public Color? Outline { get; init; }

    /// <summary>How thick that line is. It lies below the letters, on their edges: one half of it is seen.</summary>
    public float OutlineWidth { get; init; } = 0.15f;

    /// <summary>The colour of the shadow; none: no shadow.</summary>
    public Color? Shadow { get; init; }

    /// <summary>Where the shadow falls, y up.</summary>
    public Vector2 ShadowOffset { get; init; } = new(0, -0.06f);

    /// <summary>How far the edge of the shadow is spread; 0: a hard one.</summary>
    public float ShadowBlur { get; init; }
}
