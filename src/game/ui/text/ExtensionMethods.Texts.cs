namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>Shows a text of the interface, with values in the places of its {0}, {1}. It follows the player's language.</summary>
    public static void SetText(this IText text, TextID id, params object?[] values) =>
        ((Component)text).Object.GetOrAdd<SetupText>().SetText(id, values);
}
