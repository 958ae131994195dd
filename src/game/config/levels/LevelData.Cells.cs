using System.Globalization;

namespace Tesmer;

// The texts of cells. "x" is a hole, an empty text a free cell; else things with commas between them, each its kind and its
// numbers with "_" between them: "1,42_2_1" is snow and a red car that looks up.
public sealed partial class LevelData
{
    public const string NullCell = "x";
    public const char ParamSeparator = '_';
    public const char EntitySeparator = ',';
    public const char CellSeparator = '|';

    /// <summary>The most things in a cell, and the most numbers of a thing, its kind among them.</summary>
    public const int MaxParts = 10;

    // One for the whole program: what is in them holds until the next cell is split.
    private static readonly string[] _entities = new string[MaxParts];
    private static readonly int[] _params = new int[MaxParts];

    public static bool IsNullOrEmptyCell(string cell) => cell is "" or NullCell;

    /// <summary>True outside the board too.</summary>
    public bool IsNullOrEmptyCell(int row, int column) =>
        row < 0 || column < 0 || row >= Cells.GetRowCount() || column >= Cells.GetColumnCount() || IsNullOrEmptyCell(Cells[row, column]);

    public bool HasEntity(int row, int column, EntityType type)
    {
        int count = IsNullOrEmptyCell(row, column) ? 0 : SplitEntities(Cells[row, column], _entities);
        for (int i = 0; i < count; i++)
            if (SplitParams(_entities[i], _params) > 0 && GetEntityType(_params) == type)
                return true;
        return false;
    }

    /// <summary>Writes the things of a cell into an array and answers their number. What doesn't fit is left out.</summary>
    public static int SplitEntities(string cell, string[] entities)
    {
        int count = 0;
        if (cell != "")
            foreach (Range part in cell.AsSpan().Split(EntitySeparator))
                if (count < entities.Length)
                    entities[count++] = cell[part];
        return count;
    }

    /// <summary>Writes the numbers of a thing into an array and answers how many there are; 0 stands for what is no number.</summary>
    public static int SplitParams(string entity, int[] parameters)
    {
        int count = 0;
        foreach (Range part in entity.AsSpan().Split(ParamSeparator))
            if (count < parameters.Length)
                int.TryParse(entity.AsSpan(part), NumberStyles.Integer, CultureInfo.InvariantCulture, out parameters[count++]);
        return count;
    }

    /// <summary>Reads a text with a fixed number of numbers.</summary>
    /// <exception cref="FormatException">It has more or fewer.</exception>
    internal static List<int> GetNumbers(string text, int count) =>
        JsonHelper.GetInts(text, ParamSeparator) is var numbers && numbers.Count == count
            ? numbers
            : throw new FormatException($"'{text}' has {numbers.Count} numbers instead of {count}");

    public static string JoinEntities(string[] entities, int count) => string.Join(EntitySeparator, entities, 0, count);

    /// <summary>All cells, row after row.</summary>
    public static string JoinCells(string[,] cells) => string.Join(CellSeparator, cells.Cast<string>());

    /// <summary>Reads the form of <see cref="JoinCells"/>.</summary>
    /// <exception cref="FormatException">There are too few cells.</exception>
    public static string[,] SplitCells(string text, int rows, int columns)
    {
        var cells = new string[rows, columns];
        int count = 0;
        foreach (Range part in text.AsSpan().Split(CellSeparator))
        {
            if (count == cells.Length)
                break;
            cells[count / columns, count % columns] = text[part];
            count++;
        }
        return count == cells.Length ? cells : throw new FormatException($"a board of {rows} x {columns} has {count} cells");
    }

    /// <summary>Writes another text for the first thing in each cell that is accepted.</summary>
    /// <param name="replace">Gets the thing's numbers and how many there are.</param>
    public void Replace(Func<EntityType, bool> accept, Func<int[], int, string> replace) =>
        Rewrite(once: true, count => accept(GetEntityType(_params)) ? replace(_params, count) : null);

    /// <summary>Makes two colours change places on the whole board, and among the cars that come.</summary>
    public void SwapColor(EntityColor color1, EntityColor color2)
    {
        Rewrite(once: false, count =>
        {
            (int first, int last) = GetEntityType(_params) switch
            {
                EntityType.Car or EntityType.TrafficCone => (2, 2),
                EntityType.DoubleTrafficCone => (1, 2),
                EntityType.Container => (1, 1),
                _ => (1, 0),
            };
            bool changed = false;
            for (int i = first; i <= last; i++)
            {
                EntityColor color = _params[i].IdToEntityColor();
                if (color != color1 && color != color2)
                    continue;
                _params[i] = (color == color1 ? color2 : color1).ToId();
                changed = true;
            }
            return changed ? JsonHelper.JoinItems(_params.Take(count), ParamSeparator) : null;
        });
        (CarRates[(int)color1], CarRates[(int)color2]) = (CarRates[(int)color2], CarRates[(int)color1]);
    }

    /// <summary>Exchanges the things for which the function has another text. It finds their numbers in the shared array.</summary>
    /// <param name="once">One in each cell.</param>
    private void Rewrite(bool once, Func<int, string?> rewrite)
    {
        for (int row = 0; row < Cells.GetRowCount(); row++)
        {
            for (int column = 0; column < Cells.GetColumnCount(); column++)
            {
                int count = IsNullOrEmptyCell(row, column) ? 0 : SplitEntities(Cells[row, column], _entities);
                bool changed = false;
                for (int i = 0; i < count && !(once && changed); i++)
                {
                    if (rewrite(SplitParams(_entities[i], _params)) is not { } text)
                        continue;
                    _entities[i] = text;
                    changed = true;
                }
                if (changed)
                    Cells[row, column] = JoinEntities(_entities, count);
            }
        }
    }
}
