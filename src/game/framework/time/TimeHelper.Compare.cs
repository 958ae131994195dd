namespace Tesmer;

public static partial class TimeHelper
{
    /// <summary>-1, 0 or 1. Dates closer than half a second are the same.</summary>
    public static int Compare(DateTime d1, DateTime d2) => (d1 - d2).TotalSeconds switch
    {
        < -0.5 => -1,
        > 0.5 => 1,
        _ => 0,
    };

    public static bool Equals(DateTime? a, DateTime? b) => a.IsEquals(b);

    /// <summary>The device's clock and so many seconds more.</summary>
    public static DateTime GetNextDateTime(float seconds) => CurrentDateTime.AddSeconds(seconds);

    /// <summary>Makes a time that still runs so much longer, or begins one now.</summary>
    public static DateTime GetNextDateTime(DateTime? date, float seconds) =>
        (date > CurrentDateTime ? date.Value : CurrentDateTime).AddSeconds(seconds);

    public static bool IsCurrentTimeOver(DateTime date) => CurrentDateTime > date;

    /// <summary>Whether a date is past by more than half a second.</summary>
    public static bool IsCurrentTimeOver(DateTime? date, bool overIfNoValue) =>
        date is { } end ? Compare(CurrentDateTime, end) > 0 : overIfNoValue;

    /// <summary>Whole seconds until a date, negative when it is past; 0 for none.</summary>
    public static int SecondsFromCurrent(DateTime? date) => SecondsFromCurrent(CurrentDateTime, date);

    /// <summary>Whole seconds since a date; 0 for none.</summary>
    public static int SecondsToCurrent(DateTime? date) => SecondsToCurrent(CurrentDateTime, date);

    public static int SecondsFromCurrent(DateTime? current, DateTime? date) => (int)((date - current)?.TotalSeconds ?? 0);

    public static int SecondsToCurrent(DateTime? current, DateTime? date) => SecondsFromCurrent(date, current);

    public static bool IsNullOrLessThanCurrentTime(DateTime? date) => !(date >= CurrentDateTime);

    public static bool IsNullOrGreaterThanCurrentTime(DateTime? date) => !(date <= CurrentDateTime);

    /// <summary>Whether a date is past by the server's clock; so is none.</summary>
    public static bool IsNowOver(DateTime? date) => !(date >= Now);

    /// <summary>
    /// Whether a day, a month or a year ended since a date. Each is compared for itself, so a date ahead of the clock can
    /// count as past too: the 10th of May on the 20th of April.
    /// </summary>
    public static bool CheckNewDay(DateTime oldDate)
    {
        DateTime now = Now;
        return oldDate.Year < now.Year || oldDate.Month < now.Month || oldDate.Day < now.Day;
    }
}
