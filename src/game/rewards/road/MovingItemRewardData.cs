namespace Tesmer;

/// <summary>How an amount flies: in so many icons, each of which carries its share. Large amounts take a few more, never many.</summary>
public readonly struct MovingItemRewardData
{
    /// <summary>From an amount on: so many icons, and one more for each so many units.</summary>
    private static readonly (int From, int Icons, int PerIcon)[] _bands = [(0, 5, 100), (500, 10, 500), (1000, 15, 1000), (5000, 20, 5000)];

    private const int MostIcons = 40;

    private readonly int _share;
    private readonly int _surplus;

    /// <param name="amount">Without any there is no icon.</param>
    public MovingItemRewardData(int amount)
    {
        (_, int icons, int perIcon) = Array.FindLast(_bands, band => amount >= band.From);
        Number = icons >= amount ? Math.Max(amount, 0) : Math.Min(icons + amount / perIcon, MostIcons);
        if (Number > 0)
            (_share, _surplus) = (amount / Number, amount % Number);
    }

    /// <summary>How many icons there are.</summary>
    public int Number { get; }

    /// <summary>What an icon brings: the first ones carry what doesn't divide evenly.</summary>
    public int GetNumberChange(int icon) => _share + (icon < _surplus ? 1 : 0);
}
