using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>What a number behind a thing's kind may be.</summary>
internal readonly record struct Numbers(int Min, int Max, bool IsColor = false)
{
    public static readonly Numbers Way = new(1, 4);
    public static readonly Numbers Paint = new(1, Enums.EntityColorCount, IsColor: true);

    /// <summary>0 is no colour.</summary>
    public static readonly Numbers AnyPaint = new(0, Enums.EntityColorCount, IsColor: true);

    public static readonly Numbers Flag = new(0, 1);

    public bool Fit(int number) => number >= Min && number <= Max;
}
