namespace Tesmer;

// What level builders begin with, and tidy up at the end.
public sealed partial class LevelData
{
    /// <summary>A blank board: deployers along its edges that look inwards, and nothing between them.</summary>
    public static LevelData Create(int rows, int columns)
    {
        var cells = new string[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                cells[row, column] = (row == 0 || row == rows - 1, column == 0 || column == columns - 1) switch
                {
                    (true, true) => NullCell,
                    (true, false) => Serialize(EntityType.Deployer, row == 0 ? Direction.Down : Direction.Up),
                    (false, true) => Serialize(EntityType.Deployer, column == 0 ? Direction.Right : Direction.Left),
                    _ => "",
                };
        return new LevelData
        {
            TargetType = TargetType.HelpAmbulance,
            TargetCount = 1,
            MoveCount = 20,
            Score1 = 1000,
            Score2 = 2000,
            Score3 = 3000,
            CarRates = [1, 1, 1, 1, 1],
            SpecialCarRates = [3, 2, 1],
            Cells = cells,
        };
    }

    /// <summary>Drops the kinder boards that change nothing.</summary>
    public void CheckVariantDatas() => VariantDatas.RemoveAll(variant => variant.ItemDatas.Count == 0);
}
