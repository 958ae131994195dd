using System.Globalization;

namespace Tesmer;

public static partial class ExtensionMethods
{
    private const long TickMask = (1L << 62) - 1;
    private const long LocalKind = 2;

    /// <summary>
    /// The date as one number, the form of records and preferences: ticks, and in the two highest bits the kind. Local
    /// dates are stored as universal time and come back in the reading device's zone.
    /// </summary>
    public static string ToSaveString(this DateTime date)
    {
        if (date.Kind != DateTimeKind.Local)
            return (date.Ticks | (long)date.Kind << 62).ToText();
        long universal = date.Ticks - TimeZoneInfo.Local.GetUtcOffset(date).Ticks;
        return (universal & TickMask | LocalKind << 62).ToText();
    }

    /// <summary>Reads the number form; the first day of year 1 for anything else.</summary>
    public static DateTime ToDateTime(this string? text)
    {
        if (!TryParse(text, out long number))
            return default;
        long kind = number >>> 62;
        long ticks = number & TickMask;
        if (kind < LocalKind)
            return ticks <= DateTime.MaxValue.Ticks ? new DateTime(ticks, (DateTimeKind)kind) : default;
        if (ticks > TickMask + 1 - TimeSpan.TicksPerDay)
            ticks -= TickMask + 1;
        long local = ticks + TimeZoneInfo.Local.GetUtcOffset(new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc)).Ticks;
        if (local < 0)
            local += TimeSpan.TicksPerDay;
        return local >= 0 && local <= DateTime.MaxValue.Ticks ? new DateTime(local, DateTimeKind.Local) : default;
    }

    /// <summary>The date as people write it, "05/03/2024 14:07:09"; the time is left out at midnight.</summary>
    public static string ToString2(this DateTime date) =>
        date.ToString(date.TimeOfDay < TimeSpan.FromSeconds(1) ? "dd'/'MM'/'yyyy" : "dd'/'MM'/'yyyy HH':'mm':'ss", CultureInfo.InvariantCulture);

    /// <summary>Reads the form of <see cref="ToString2(DateTime)"/>, year first too, and the number form; none for other texts.</summary>
    public static DateTime? ToDateTime2(this string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        if (text.IndexOf(' ') < 1)
        {
            bool dateOnly = text.Length == 10 && text[2] == '/' && text[5] == '/';
            return dateOnly ? MakeDate(text.GetInt4(6), text.GetInt2(3), text.GetInt2(0), 0, 0, 0) : text.ToDateTime();
        }
        if (text.Length < 19)
            return null;
        (int hour, int minute, int second) = (text.GetInt2(11), text.GetInt2(14), text.GetInt2(17));
        return char.IsAsciiDigit(text[2])
            ? MakeDate(text.GetInt4(0), text.GetInt2(5), text.GetInt2(8), hour, minute, second)
            : MakeDate(text.GetInt4(6), text.GetInt2(3), text.GetInt2(0), hour, minute, second);
    }

    public static bool IsEquals(this DateTime? a, DateTime? b) => a?.Ticks == b?.Ticks;

    public static void GetHMS(this int seconds, out int hours, out int minutes, out int secs) =>
        (hours, minutes, secs) = seconds < 60 ? (0, 0, Math.Max(seconds, 0)) : (seconds / 3600, seconds / 60 % 60, seconds % 60);

    /// <summary>The two greatest parts of a time in the player's language, in English "59s", "1m 1s", "2h", "1d 1h".</summary>
    public static string ToHMSString(this int seconds)
    {
        seconds.GetHMS(out int hours, out int minutes, out int secs);
        return (hours / 24, hours % 24, minutes, secs) switch
        {
            ( > 0 and var days, var rest, _, _) => Join(TextID.Text_Time_Days, days, TextID.Text_Time_Hours, rest),
            (_, > 0, _, _) => Join(TextID.Text_Time_Hours, hours, TextID.Text_Time_Minutes, minutes),
            (_, _, > 0, _) => Join(TextID.Text_Time_Minutes, minutes, TextID.Text_Time_Seconds, secs),
            _ => TextManager.GetTextWithFormat(TextID.Text_Time_Seconds, secs),
        };

        static string Join(TextID greater, int count, TextID smaller, int rest) =>
            TextManager.GetTextWithFormat(greater, count) + (rest > 0 ? " " + TextManager.GetTextWithFormat(smaller, rest) : "");
    }

    public static string ToHMSString(this float seconds) => ((int)MathF.Ceiling(seconds)).ToHMSString();

    /// <summary>"02:05" below an hour, then as <see cref="ToHMSString(int)"/>.</summary>
    public static string ToHHMMSSString(this int seconds)
    {
        seconds.GetHMS(out int hours, out int minutes, out int secs);
        return hours > 0 ? seconds.ToHMSString() : $"{minutes:00}:{secs:00}";
    }

    private static DateTime? MakeDate(int year, int month, int day, int hour, int minute, int second)
    {
        bool valid = year is >= 1 and <= 9999 && month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(year, month)
            && hour is >= 0 and < 24 && minute is >= 0 and < 60 && second is >= 0 and < 60;
        return valid ? new DateTime(year, month, day, hour, minute, second) : null;
    }
}
