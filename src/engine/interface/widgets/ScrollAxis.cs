namespace TootleTown.Engine;

/// <summary>How a content moves in one direction: it runs out by itself and is soft where it ends. Lengths are canvas units.</summary>
internal struct ScrollAxis
{
    /// <summary>The part of a fling's speed that is left after a second.</summary>
    private const float Glide = 0.12f;

    /// <summary>How far it follows a finger beyond an end, at first and at most.</summary>
    private const float Follow = 0.5f;
    private const float Farthest = 420;

    /// <summary>Slower than this it stands.</summary>
    private const float Slowest = 12;

    /// <summary>The place of the content with its upper or right end in the window.</summary>
    public float Low;

    /// <summary>The place of the content with its lower or left end in the window.</summary>
    public float High;

    public float Speed;

    /// <summary>How far it would fly by itself.</summary>
    public readonly float Range => -Speed / MathF.Log(Glide);

    /// <summary>How far a place lies beyond the ends.</summary>
    public readonly float Beyond(float place) => place - Math.Clamp(place, Low, High);

    /// <summary>Where the content stands when a finger would have it at a place.</summary>
    public readonly float Soften(float wanted)
    {
        float beyond = Beyond(wanted);
        return wanted - beyond + beyond * Follow / (1 + MathF.Abs(beyond) * Follow / Farthest);
    }

    /// <summary>Where a finger would have the content that stands at a place: the way back from <see cref="Soften"/>.</summary>
    public readonly float Harden(float place)
    {
        float beyond = Beyond(place);
        float left = MathF.Max(1 - MathF.Abs(beyond) / Farthest, 0.05f);
        return place - beyond + beyond / (left * Follow);
    }

    /// <summary>Where it goes by itself in a time.</summary>
    /// <param name="stiffness">How strong the spring is that brings it back from beyond an end.</param>
    public float Advance(float place, float stiffness, float seconds)
    {
        float beyond = Beyond(place);
        if (beyond == 0 && Low < High)
        {
            // The way of a speed that dwindles evenly.
            float left = MathF.Pow(Glide, seconds);
            float way = Speed * (left - 1) / MathF.Log(Glide);
            Speed = MathF.Abs(Speed * left) < Slowest ? 0 : Speed * left;
            return place + way;
        }
        // A spring that is damped just so much that it doesn't swing.
        float pull = Speed + stiffness * beyond;
        float rest = MathF.Exp(-stiffness * seconds);
        float next = (beyond + pull * seconds) * rest;
        Speed = (Speed - stiffness * pull * seconds) * rest;
        // Flung back inside, it flies on.
        if (next * beyond < 0 && Low < High)
            return place - beyond;
        if (MathF.Abs(next) > 0.5f && next * beyond >= 0)
            return place - beyond + next;
        Speed = 0;
        return place - beyond;
    }
}
