namespace Tesmer.SavedGame;

/// <summary>A date as people write it, to the second; or none.</summary>
internal sealed class PlainDateController(string key, Merge<DateTime?>? merge) : GenericController<DateTime?>(key, null, merge)
{
    protected override bool AreSame(DateTime? a, DateTime? b) => ToText(a) == ToText(b);

    protected override string ToText(DateTime? value) => value?.ToString2() ?? "";

    protected override bool TryParse(string text, out DateTime? value)
    {
        value = text.ToDateTime2();
        return true;
    }
}
