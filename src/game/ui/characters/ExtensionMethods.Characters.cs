namespace Tesmer;

public static partial class ExtensionMethods
{
    private static readonly string[] _figures = ["police-officer", "nurse", "mechanic", "fire-fighter", "villain", "pilot"];

    /// <summary>The name that somebody has in the art.</summary>
    public static string ToFigure(this CharacterType type) => _figures[(int)type];

    /// <summary>The name of the still picture of somebody in a mood.</summary>
    public static string ToPicture(this CharacterType type, CharacterAnimation mood) => $"{type.ToFigure()}-{mood.ToString().ToLowerInvariant()}";
}
