using System.Globalization;

namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Time

    public static string ToString2(this DateTime? date) => date?.ToString2() ?? "(null)";

    public static string ToStringDDMMYYYY(this DateTime date) => date.ToString("dd'/'MM'/'yyyy", CultureInfo.InvariantCulture);

    public static string ToStringDDMMYYYY(this DateTime? date) => date?.ToStringDDMMYYYY() ?? "(null)";

    /// <summary>None comes before every date.</summary>
    public static int CompareTo(this DateTime? a, DateTime? b) => Nullable.Compare(a?.Ticks, b?.Ticks);

    /// <summary>The same with a minus for times below 0.</summary>
    public static string ToHMSString2(this int seconds) => seconds < 0 ? "-" + (-seconds).ToHMSString() : seconds.ToHMSString();
}
