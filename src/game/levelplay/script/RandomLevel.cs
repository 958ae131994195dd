namespace Tesmer;

/// <summary>Makes boards that nobody would think of, to see whether every turn on them ends.</summary>
public static class RandomLevel
{
    private const int Moves = 40;

    /// <summary>What may stand on a cell, each as often as the others. "D" stands for a direction, "C" for a colour.</summary>
    private static readonly string[] Things =
    [
        "", "", "", "", "", "42_D_C", "42_D_C", "42_D_C", "42_D_C", "42_D_C", "42_D_C", "42_D_C,82", "42_D_C,82_2", "42_D_C,81", "42_D_C,86", "42_D_C,87",
        "42_D_C,83_C", "42_D_C,83_C_3", "42_D_0", "41", "1,42_D_C", "2,42_D_C", "1", "2", "22_D", "22_D", "28_D", "27_C", "23", "24", "30", "31",
        "46_D", "61_D", "49_2_C", "49_3_0", "71_C_C", "50", "55", "58", "59", "60", "64", "72", "73", "79", "80", "109", "111", "114_C",
    ];

    public static LevelData Create()
    {
        (int rows, int columns) = (Stage.Random.Range(3, 10), Stage.Random.Range(3, 10));
        var cells = new string[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                cells[row, column] = CreateCell(row, column, rows, columns);
        return new LevelData
        {
            TargetType = (TargetType)Stage.Random.Range(-1, 8),
            TargetCount = 99,
            MoveCount = Moves,
            CarRates = [1, 1, 1, 1, 1],
            SpecialCarRates = [1, 1, 1],
            Cells = cells,
        };
    }

    /// <summary>Sends any car from any free pad until the level is over. Answers how many turns that took.</summary>
    public static int Play(ScriptedLevel level)
    {
        while (level.State == LevelState.Playing)
        {
            var pads = new List<Cell>();
            level.Board.BrowseCells(cell =>
            {
                if (cell.GetDeployDirection() != Direction.None)
                    pads.Add(cell);
                return true;
            });
            Cell pad = pads.GetRandom()!;
            level.Deploy(pad.Row, pad.Column, (CarType)Stage.Random.Range(0, 8));
        }
        return level.Turn;
    }

    private static string CreateCell(int row, int column, int rows, int columns)
    {
        Direction inward = row == 0 ? Direction.Down : row == rows - 1 ? Direction.Up
            : column == 0 ? Direction.Right : column == columns - 1 ? Direction.Left : Direction.None;
        float chance = Stage.Random.Value;
        if (inward != Direction.None && chance < 0.6f)
            return LevelData.Serialize(EntityType.Deployer, inward);
        if (chance > 0.95f)
            return LevelData.NullCell;
        string thing = Things[Stage.Random.Range(0, Things.Length)];
        return string.Concat(thing.Select(letter => letter switch
        {
            'D' => Stage.Random.Range(1, 5).ToText(),
            'C' => Stage.Random.Range(1, 6).ToText(),
            _ => letter.ToString(),
        }));
    }
}
