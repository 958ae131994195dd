namespace Tesmer;

/// <summary>Play money for the practice store: a little comes each month, and only so much can be saved.</summary>
internal static class PracticePurse
{
    // In cents
    private const int Monthly = 500, Most = 10000;

    private const int Months = 12;
    private const string MoneyKey = "practice purse", MonthKey = "practice purse month";

    /// <summary>How it was before it was last filled.</summary>
    private const string OldMoneyKey = "practice purse before", OldMonthKey = "practice purse month before";

    /// <summary>What is in it, with that of the months that have begun since somebody last looked.</summary>
    public static float Money => Math.Max(Cents, 0) / 100f;

    /// <summary>When more comes.</summary>
    public static DateTime NextTime => new DateTime(1, 1, 1).AddMonths(LocalPrefs.GetInt(MonthKey, Month) - Months);

    private static int Month => TimeHelper.Now.Year * Months + TimeHelper.Now.Month;

    /// <summary>Less than none when something was paid from a month that was yet to come.</summary>
    private static int Cents
    {
        get
        {
            Fill();
            return LocalPrefs.GetInt(MoneyKey);
        }
        set => LocalPrefs.SetInt(MoneyKey, value);
    }

    public static bool HasFor(float price) => Cents >= ToCents(price);

    /// <summary>How much it lacks to pay a price.</summary>
    public static float GetMissing(float price) => Math.Max(ToCents(price) - Cents, 0) / 100f;

    /// <summary>When there is enough in it for a price that it can't pay yet: a dear thing takes several months.</summary>
    public static DateTime GetTimeFor(float price) => NextTime.AddMonths((ToCents(GetMissing(price)) - 1) / Monthly);

    /// <returns>Whether there was enough in it.</returns>
    public static bool Pay(float price)
    {
        if (!HasFor(price))
            return false;
        Cents -= ToCents(price);
        return true;
    }

    /// <summary>Puts in what the months since then have brought. What a clock that was ahead has brought goes again, and comes in its time.</summary>
    private static void Fill()
    {
        int month = Month, last = LocalPrefs.GetInt(MonthKey, month - 1), money = LocalPrefs.GetInt(MoneyKey);
        if (month > last)
        {
            LocalPrefs.SetInt(OldMonthKey, last);
            LocalPrefs.SetInt(OldMoneyKey, money);
        }
        int oldMonth = LocalPrefs.GetInt(OldMonthKey, last);
        // A clock that is behind brings nothing, and nothing twice.
        if (month == last || month < oldMonth)
            return;
        // What was spent stays spent. A month's money at most is owed: nobody waits for years.
        Cents = month > last ? SumIn(month) : Math.Max(money + SumIn(month) - SumIn(last), -Monthly);
        LocalPrefs.SetInt(MonthKey, month);

        int SumIn(int month) => (int)Math.Min(LocalPrefs.GetInt(OldMoneyKey) + (long)(month - oldMonth) * Monthly, Most);
    }

    private static int ToCents(float price) => (int)MathF.Round(price * 100);
}
