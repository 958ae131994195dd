using System.Numerics;

namespace TootleTown.Engine;

/// <summary>One particle: all that was drawn by lot for it. Where it is follows from its age.</summary>
internal struct Particle
{
    public float Age;

    /// <summary>How old it gets; endless while its effect is on, for one that lasts as long.</summary>
    public float Life;

    /// <summary>The time over which its curves run.</summary>
    public float Span;

    public Vector2 From;
    public Vector2 Velocity;
    public float Size;
    public float Turn;
    public float Spin;
    public Color First;
    public Color Last;
    public int Picture;

    /// <summary>Where its effect was when it was born: for those that stay behind.</summary>
    public Matrix3x2 Carrier;
}
