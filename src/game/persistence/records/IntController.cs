/*
 * Keeps an int as text; when that text is empty or fails to parse, Read falls back to the default.
 */
namespace Tesmer.SavedGame;

public class IntController(string key, int defaultValue, Merge<int>? merge) : GenericController<int>(key, defaultValue, merge)
{
    protected override string ToText(int value) => value.ToText();

    protected override bool TryParse(string text, out int value) => ExtensionMethods.TryParse(text, out value);
}
