namespace TootleTown.Engine;

/// <summary>A line of the table of sounds.</summary>
/// <param name="Name">What the game calls it. Lines of the same name are a list.</param>
/// <param name="File">The recipe or score, from the sound folder.</param>
/// <param name="Accompanies">What is seen while it sounds.</param>
/// <param name="Class">How important it is, and so how loud.</param>
/// <param name="Seconds">The time that its event leaves it; the exact length of loops and music.</param>
internal sealed record SoundLine(string Name, string File, string Accompanies, string Class, double Seconds)
{
    /// <summary>Whether it is written as a score.</summary>
    public bool IsScore => File.StartsWith("music/");

    /// <summary>Whether it is long and plays in the background, one piece at a time.</summary>
    public bool IsMusic => Class == "music";
}
