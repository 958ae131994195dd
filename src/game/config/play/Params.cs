namespace Tesmer;

/// <summary>What one screen leaves for another.</summary>
public static class Params
{
    /// <summary>The day, from 1, whose gift the player has just opened with a film.</summary>
    public static int Days { get; set; }
}
