namespace TootleTown.Engine;

/// <summary>
/// Puts everything that lies below it in the picture out of focus, over the whole window. It is no member of a group;
/// of several ones only the uppermost counts.
/// </summary>
public sealed class Blur : Sorted
{
    /// <summary>From 0, all is sharp, to 1.</summary>
    public float Factor { get; set; }

    /// <summary>Nothing: the scenery draws those below once more for it.</summary>
    protected override void Draw(Painter painter)
    {
    }
}
