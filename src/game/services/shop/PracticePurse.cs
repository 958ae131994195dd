namespace Tesmer;

/// <summary>Play money for the practice store: a little comes each month, and only so much can be saved.</summary>
internal static class PracticePurse
{
    // In cents
    private const int Monthly = 500, Most = 10000;

    private const int Months = 12;
    private const string MoneyKey = "practice purse", MonthKey = "practice purse month";

    /// <summary>What is in it, with that of the months that have begun since somebody last looked.</summary>
    public static float Money => Cents / 100f;

    /// <summary>When more comes.</summary>
    public static DateTime NextTime => new DateTime(1, 1, 1).AddMonths(LocalPrefs.GetInt(MonthKey, Month) - Months);

    private static int Month => TimeHelper.Now.Year * Months + TimeHelper.Now.Month;

    private static int Cents
    {
        get
        {
            int month = Month;
            int last = LocalPrefs.GetInt(MonthKey, month - 1);
            // A clock that was put back brings nothing, and nothing twice.
            if (month > last)
            {
                Cents = (int)Math.Min(LocalPrefs.GetInt(MoneyKey) + (long)(month - last) * Monthly, Most);
                LocalPrefs.SetInt(MonthKey, month);
            }
            return LocalPrefs.GetInt(MoneyKey);
        }
        set => LocalPrefs.SetInt(MoneyKey, value);
    }

    public static bool HasFor(float price) => Cents >= ToCents(price);

    /// <summary>How much it lacks to pay a price.</summary>
    public static float GetMissing(float price) => Math.Max(ToCents(price) - Cents, 0) / 100f;

    /// <returns>Whether there was enough in it.</returns>
    public static bool Pay(float price)
    {
        if (!HasFor(price))
            return false;
        Cents -= ToCents(price);
        return true;
    }

    private static int ToCents(float price) => (int)MathF.Round(price * 100);
}
