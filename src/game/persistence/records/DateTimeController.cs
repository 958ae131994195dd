namespace Tesmer.SavedGame;

/// <summary>A date, or none. Dates closer than half a second are the same.</summary>
public sealed class DateTimeController(string key, Merge<DateTime?>? merge) : GenericController<DateTime?>(key, null, merge)
{
    protected override bool AreSame(DateTime? a, DateTime? b) =>
        a is { } first && b is { } second ? TimeHelper.Compare(first, second) == 0 : a == b;

    protected override string ToText(DateTime? value) => value?.ToSaveString() ?? "";

    protected override bool TryParse(string text, out DateTime? value)
    {
        value = text.ToDateTime();
        return true;
    }
}
