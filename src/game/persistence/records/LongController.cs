/*
 * Keeps a long as text; SyncCloud treats a copy whose text fails to parse as having no value.
 */
namespace Tesmer.SavedGame;

public sealed class LongController(string key, long defaultValue, Merge<long>? merge) : GenericController<long>(key, defaultValue, merge)
{
    protected override string ToText(long value) => value.ToText();

    protected override bool TryParse(string text, out long value) => ExtensionMethods.TryParse(text, out value);
}
