/*
 * Builds the text of a whole game from one seeded Random: the first line is a serialized level,
 * the rest are deploy commands that BoardScript.Play can read. Create lets CreateCells fill a grid
 * of cell texts, in which null means free and an empty string means taken but bare; FindPads then
 * reads the finished grid, and each move is aimed at one of its pads. All draws come from the same
 * generator, so a seed repeats its scripts only while the tables and the order and number of draws
 * stay as they are.
 */
using System.Text;

namespace Tesmer;

/// <summary>
/// Makes up boards and moves for <see cref="BoardScript"/>: none that anybody would want to play, but whatever can meet on a
/// board does so on one of them.
/// </summary>
public sealed class RandomScript(int seed)
{
    /// <summary>Few colours meet more often.</summary>
    private const int ColorCount = 3;

    /// <summary>
    /// Weights count only within their own table. These add up to 35, so 30 draws in 35 leave the
    /// cell without a ground.
    /// </summary>
    private static readonly Thing[] _grounds = [new(30, ""), new(3, "1"), new(2, "2")];

    /// <summary>
    /// The weights add up to 312, so about three draws in four add nothing here.
    /// </summary>
    private static readonly Thing[] _roads =
    [
        new(240, ""), new(40, "21_D"), new(10, "22_D"), new(5, "28_D"), new(5, "27_c"),
        new(2, "23"), new(2, "24"), new(2, "30"), new(2, "31"), new(3, "25"), new(1, "25_0"),
    ];

    /// <summary>
    /// An entry may put several entities on one cell, as "42_D_C,82_L" does. Each letter is drawn
    /// on its own, so the two colours of "71_C_C" may differ.
    /// </summary>
    private static readonly Thing[] _objects =
    [
        new(100, ""), new(80, "42_D_C"), new(4, "42_D_0"),
        new(4, "42_D_C,82_L"), new(2, "42_D_C,86"), new(3, "42_D_C,81"), new(3, "42_D_C,87"),
        new(4, "42_D_C,83_c_L"), new(1, "42_D_C,82_L,83_C"), new(1, "42_D_C,81,83_C"), new(1, "46_D,83_c"), new(1, "83_C"),
        new(6, "41"), new(2, "46_D"), new(2, "61_D"), new(2, "110_D"),
        new(2, "62_D"), new(2, "103_D"), new(2, "104"), new(1, "68_D"), new(1, "70_D"), new(2, "53_D"),
        new(4, "49_L_c"), new(3, "71_C_C"),
        new(2, "109"), new(1, "60"), new(1, "72"), new(1, "114_C"), new(1, "50"), new(1, "58"), new(1, "64"), new(2, "79"),
        new(2, "54"), new(2, "56"), new(2, "51"), new(3, "42_D_C,85"), new(1, "69"), new(2, "105_c"), new(1, "112"), new(1, "112_0"),
        new(2, "52_D_L"), new(2, "66_D_L"),
    ];

    /// <summary>What covers more than one cell.</summary>
    private static readonly (string Text, int Rows, int Columns)[] _largeThings =
        [("115_1", 1, 2), ("115_0", 2, 1), ("75_1", 1, 3), ("75_0", 3, 1), ("101", 2, 2), ("3", 2, 2), ("5_0", 2, 3), ("5_1", 3, 2),
        ("4_4_1", 1, 4), ("4_3_0", 3, 1), ("6_3_4", 1, 4), ("6_2_3", 3, 1), ("7_1_3", 2, 3), ("26_3_3_1", 3, 3), ("26_2_4_0", 4, 2),
        ("76_3", 1, 2), ("76_1", 1, 2), ("76_2", 2, 1), ("76_4", 2, 1), ("63", 2, 2), ("67_1", 3, 1), ("67_2", 1, 3), ("8_0", 2, 3), ("8_1", 3, 2),
        ("107_6", 2, 2), ("113_1_2_3_1", 2, 2)];

    private static readonly TargetType[] _goals =
    [
        TargetType.None, TargetType.ClearSnow, TargetType.PlantGrass, TargetType.HelpHelicopter, TargetType.HelpAmbulance,
        TargetType.CollectFlowerpot, TargetType.CollectBox, TargetType.CollectSculpture, TargetType.HelpRadarTruck, TargetType.HelpPlane, TargetType.CollectTire,
    ];

    /// <summary>
    /// It lives as long as the object: a second Create goes on where the first stopped and gives
    /// another script.
    /// </summary>
    private readonly Random _random = new(seed);

    /// <summary>A board and so many moves. Some will be refused.</summary>
    public string[] Create(int moves)
    {
        string?[,] cells = CreateCells();
        TargetType goal = _goals[_random.Next(_goals.Length)];
        var level = new LevelData { TargetType = goal, TargetCount = 99, MoveCount = moves, CarRates = [1, 1, 1, 1, 1], Cells = cells! };
        // Read once, from the board as it starts. A pad that is blocked when its turn comes is
        // still in the list, and BoardScript answers that move with "refused".
        Point[] pads = [.. FindPads(cells)];
        var lines = new List<string> { level.Serialize() };
        // Without a pad the script is the level line alone.
        for (int i = 0; i < moves && pads.Length > 0; i++)
        {
            Point pad = pads[_random.Next(pads.Length)];
            // About half of the moves draw from the first ColorCount names, the others from all of
            // them. This needs CarNames to begin with the colours, as it does because BoardScript
            // adds its special cars after them.
            int car = _random.Next(_random.Next(2) == 0 ? ColorCount : BoardScript.CarNames.Count);
            lines.Add($"deploy {pad.Row.ToText()} {pad.Column.ToText()} {BoardScript.CarNames[car]}");
        }
        return [.. lines];
    }

    private static IEnumerable<Point> FindPads(string?[,] cells)
    {
        // The separator belongs to the prefix: without it an id of 2 would also match "21_1".
        string pad = $"{EntityType.Deployer.ToId().ToText()}{LevelData.ParamSeparator}";
        for (int row = 0; row < cells.GetLength(0); row++)
            for (int column = 0; column < cells.GetLength(1); column++)
                if (cells[row, column]!.Split(LevelData.EntitySeparator).Any(text => text.StartsWith(pad, StringComparison.Ordinal)))
                    yield return new Point(row, column);
    }

    /// <summary>Half of the boards have flower beds all round, so that cars don't just drive off.</summary>
    private string?[,] CreateCells()
    {
        // Next excludes its upper bound, hence the + 1.
        var cells = new string?[_random.Next(1, Configs.BoardMaxRow + 1), _random.Next(2, Configs.BoardMaxColumn + 1)];
        if (_random.Next(2) == 0)
            Surround(cells);
        // One try for each full 25 cells: 80 cells give three, 24 give none. Large things and
        // tunnels need cells that are still null, so they must come before the loop that fills the
        // rest.
        for (int i = cells.Length / 25; i > 0; i--)
            Place(_largeThings[_random.Next(_largeThings.Length)], cells);
        if (_random.Next(4) == 0)
            PlaceTunnel(cells);
        // Only null cells are filled, so the empty strings beneath a large thing stay empty.
        // Afterwards no cell is null, which FindPads and Serialize are given as a fact.
        for (int row = 0; row < cells.GetLength(0); row++)
            for (int column = 0; column < cells.GetLength(1); column++)
                cells[row, column] ??= _random.Next(14) == 0
                    ? LevelData.NullCell
                    : string.Join(LevelData.EntitySeparator, new[] { Pick(_grounds), Pick(_roads), Pick(_objects) }.Where(text => text != ""));
        return cells;
    }

    private void Surround(string?[,] cells)
    {
        (int rows, int columns) = (cells.GetLength(0), cells.GetLength(1));
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                // Rows are asked before columns, so a corner faces down or up. On a board of one
                // row each cell counts as top and faces down.
                Direction inwards = row == 0 ? Direction.Down : row == rows - 1 ? Direction.Up
                    : column == 0 ? Direction.Right : column == columns - 1 ? Direction.Left : Direction.None;
                if (inwards != Direction.None)
                    cells[row, column] = _random.Next(2) == 0 ? EntityType.Block.ToId().ToText() : LevelData.Serialize(EntityType.Deployer, inwards);
            }
        }
    }

    /// <summary>
    /// Gives up without a change when the thing would stick out or meet a taken cell, so a board
    /// may get fewer large things than tries.
    /// </summary>
    private void Place((string Text, int Rows, int Columns) thing, string?[,] cells)
    {
        (int top, int left) = (_random.Next(cells.GetLength(0)), _random.Next(cells.GetLength(1)));
        if (top + thing.Rows > cells.GetLength(0) || left + thing.Columns > cells.GetLength(1))
            return;
        // Walks the area row by row: with 3 columns, i = 4 is one row down and one column to the
        // right.
        for (int i = 0; i < thing.Rows * thing.Columns; i++)
            if (cells[top + i / thing.Columns, left + i % thing.Columns] != null)
                return;
        for (int i = 0; i < thing.Rows * thing.Columns; i++)
            cells[top + i / thing.Columns, left + i % thing.Columns] = "";
        // Only the top left cell names the thing. It is written last because the loop above blanks
        // that cell too.
        cells[top, left] = thing.Text;
    }

    /// <summary>Both ends look anywhere: also into each other.</summary>
    private void PlaceTunnel(string?[,] cells)
    {
        (Point first, Point second) = (PickPlace(), PickPlace());
        if (first == second || cells[first.Row, first.Column] != null || cells[second.Row, second.Column] != null)
            return;
        // Each end stores the place of the other, so both must be known before either is written.
        cells[first.Row, first.Column] = Write(second);
        cells[second.Row, second.Column] = Write(first);

        Point PickPlace() => new(_random.Next(cells.GetLength(0)), _random.Next(cells.GetLength(1)));
        string Write(Point other) => LevelData.Serialize(EntityType.Tunnel, _random.Next(1, 5), other.Row, other.Column);
    }

    private string Pick(Thing[] things)
    {
        // Takes weights off the drawn number until it falls below zero. For the grounds (30, 3, 2)
        // a draw of 31 leaves 1, then -2, and so picks the second entry. The draw is less than the
        // sum, so the index can't run past the end.
        int chosen = _random.Next(things.Sum(thing => thing.Weight));
        int index = 0;
        while ((chosen -= things[index].Weight) >= 0)
            index++;
        var text = new StringBuilder();
        foreach (char letter in things[index].Text)
        {
            // Here too the upper bounds are excluded: D gives 1 to 4, C 1 to 3, c 0 to 3. Digits
            // and separators are copied.
            text.Append(letter switch
            {
                'D' => _random.Next(1, 5).ToText(),
                'C' => _random.Next(1, ColorCount + 1).ToText(),
                'c' => _random.Next(0, ColorCount + 1).ToText(),
                'L' => _random.Next(1, 4).ToText(),
                _ => letter.ToString(),
            });
        }
        return text.ToString();
    }

    /// <param name="Weight">How often it comes against the others.</param>
    /// <param name="Text">As a level writes it, but for D: any direction, C: any colour, c: a colour or none, L: a level from 1 to 3.</param>
    private sealed record Thing(int Weight, string Text);
}
