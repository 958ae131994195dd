/*
 * Turns a kind of comparison into a function that tests two numbers, texts or dates, or into a
 * short text that describes it. The functions capture nothing and the class holds no state, so a
 * caller may keep one and use it again. A kind without its own arm falls through to equality, so a
 * new kind needs an arm here.
 */
namespace Tesmer;

/// <summary>Comparisons by name, for conditions that stand in data. Texts are compared without regard to case.</summary>
public static class CompareHelper
{
    public static Func<int, int, bool> GetCompareFunc(NumberCompareType type) => type switch
    {
        NumberCompareType.LessThan => static (a, b) => a < b,
        NumberCompareType.GreaterThan => static (a, b) => a > b,
        NumberCompareType.LessThanOrEquals => static (a, b) => a <= b,
        NumberCompareType.GreaterThanOrEquals => static (a, b) => a >= b,
        _ => static (a, b) => a == b,
    };

    /// <summary>
    /// The three searches take null as "", so every text contains, starts and ends with a null b.
    /// The ordering kinds and equality keep null and "" apart: null equals only null.
    /// </summary>
    public static Func<string?, string?, bool> GetCompareFunc(StringCompareType type) => type switch
    {
        StringCompareType.LessThan => static (a, b) => Order(a, b) < 0,
        StringCompareType.GreaterThan => static (a, b) => Order(a, b) > 0,
        StringCompareType.LessThanOrEquals => static (a, b) => Order(a, b) <= 0,
        StringCompareType.GreaterThanOrEquals => static (a, b) => Order(a, b) >= 0,
        StringCompareType.Contains => static (a, b) => (a ?? "").Contains(b ?? "", StringComparison.OrdinalIgnoreCase),
        StringCompareType.StartsWith => static (a, b) => (a ?? "").StartsWith(b ?? "", StringComparison.OrdinalIgnoreCase),
        StringCompareType.EndsWith => static (a, b) => (a ?? "").EndsWith(b ?? "", StringComparison.OrdinalIgnoreCase),
        StringCompareType.Empty => static (a, _) => string.IsNullOrEmpty(a),
        StringCompareType.NotEmpty => static (a, _) => !string.IsNullOrEmpty(a),
        _ => static (a, b) => Order(a, b) == 0,
    };

    /// <summary>The order of none and a date is never given: only equality knows none.</summary>
    public static Func<DateTime?, DateTime?, bool> GetCompareFunc(DateTimeCompareType type) => type switch
    {
        DateTimeCompareType.LessThan => static (a, b) => a < b,
        DateTimeCompareType.GreaterThan => static (a, b) => a > b,
        DateTimeCompareType.LessThanOrEquals => static (a, b) => a <= b,
        DateTimeCompareType.GreaterThanOrEquals => static (a, b) => a >= b,
        DateTimeCompareType.Null => static (a, _) => a == null,
        DateTimeCompareType.NotNull => static (a, _) => a != null,
        _ => static (a, b) => a == b,
    };

    /// <summary>
    /// The cast goes by number, so both enums must give the same values to the comparisons they
    /// share.
    /// </summary>
    public static string GetDesc(NumberCompareType type) => GetDesc((StringCompareType)type);

    /// <summary>
    /// Kinds without a sign give their member name, such as "Contains".
    /// </summary>
    public static string GetDesc(StringCompareType type) => type switch
    {
        StringCompareType.Equals => "=",
        StringCompareType.LessThan => "<",
        StringCompareType.GreaterThan => ">",
        StringCompareType.LessThanOrEquals => "<=",
        StringCompareType.GreaterThanOrEquals => ">=",
        _ => type.ToString(),
    };

    /// <summary>
    /// Null comes before any text, even "". Digits compare as characters: "10" comes before "9".
    /// </summary>
    private static int Order(string? a, string? b) => string.Compare(a, b, StringComparison.OrdinalIgnoreCase);
}
