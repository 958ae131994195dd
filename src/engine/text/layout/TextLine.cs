namespace TootleTown.Engine;

/// <summary>A line of a laid out text.</summary>
/// <param name="First">Its first cluster.</param>
/// <param name="End">The cluster behind its last.</param>
/// <param name="Width">Without the blanks at its end.</param>
/// <param name="Size">The size of its largest letters.</param>
internal record struct TextLine(int First, int End, float Width, float Size)
{
    /// <summary>The edge from which its letters are set, seen from the middle of the box.</summary>
    public float Left;

    /// <summary>The height of its letters' feet, seen from the middle of the box, y up.</summary>
    public float Baseline;
}
