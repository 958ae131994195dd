/*
 * Keeps a snapshot of one move and turns it into compact key-value text and back. TrackLevel
 * creates it when a car is in hand, sets the deploy cell once that car is sent, and joins the
 * texts of all moves. Serialize and Deserialize must agree on the keys and on the row-by-row order
 * of the cells; ToString is only for reading.
 */
using System.Text;

namespace Tesmer;

/// <summary>How a move began, and from where its car was sent.</summary>
/// <param name="moves">Those that were left.</param>
/// <param name="carType">The car in hand.</param>
/// <param name="cellJsons">The cells as a level file writes them, without the launch pads.</param>
public sealed class TrackBoard(int moves, CarType carType, string[,] cellJsons)
{
    public int Moves => moves;

    public CarType CarType => carType;

    /// <summary>
    /// The very array that was passed in, not a copy: changes to it show up in Serialize and
    /// ToString.
    /// </summary>
    public string[,] CellJsons => cellJsons;

    /// <summary>-1 while the car in hand has stayed there.</summary>
    public int DeployRow { get; set; } = -1;

    /// <inheritdoc cref="DeployRow"/>
    public int DeployColumn { get; set; } = -1;

    public static TrackBoard Deserialize(string text, int rowCount, int columnCount)
    {
        KeyValueList record = KeyValueList.Deserialize(text);
        string[] found = record.GetString("b", "").Trim(JsonHelper.Open, JsonHelper.Close).Split(JsonHelper.ItemSeparator);
        var cells = new string[rowCount, columnCount];
        // Item i goes to row i / columnCount: with 9 columns, item 10 lands in row 1, column 1.
        // Missing items become empty cells and surplus ones are ignored.
        for (int i = 0; i < cells.Length; i++)
            cells[i / columnCount, i % columnCount] = found.ElementAtOrDefault(i) ?? "";
        return new TrackBoard(record.GetInt("m", 0), (CarType)record.GetInt("c", 0), cells)
        {
            DeployRow = record.GetInt("d", -1), DeployColumn = record.GetInt("e", -1),
        };
    }

    public string Serialize()
    {
        var record = new KeyValueList();
        record.Add("m", moves);
        record.Add("c", (int)carType);
        // An unset position is left out, and Deserialize reads the missing key as -1 again.
        if (DeployRow >= 0)
            record.Add("d", DeployRow);
        if (DeployColumn >= 0)
            record.Add("e", DeployColumn);
        // Cast walks the array row by row. The board's size isn't written here, so the reader must
        // be given the same one.
        record.Add("b", $"[{JsonHelper.JoinItems(cellJsons.Cast<string>(), JsonHelper.ItemSeparator)}]");
        return record.Serialize();
    }

    /// <summary>For people: what stood where, by its names.</summary>
    public override string ToString()
    {
        var text = new StringBuilder($"Moves:<b>{moves.ToText()}</b>, CarType:<b>{carType}</b>, Deploy:({DeployRow.ToText()}, {DeployColumn.ToText()})\nCells:");
        for (int row = 0; row < cellJsons.GetLength(0); row++)
            for (int column = 0; column < cellJsons.GetLength(1); column++)
                if (!LevelData.IsNullOrEmptyCell(cellJsons[row, column]))
                    text.Append($"\n({row.ToText()}, {column.ToText()}): ")
                        .AppendJoin(", ", cellJsons[row, column].Split(LevelData.EntitySeparator).Select(Describe));
        return text.ToString();
    }

    private static string Describe(string entity)
    {
        var numbers = new int[LevelData.MaxParts];
        LevelData.SplitParams(entity, numbers);
        // The text holds the type plus one: a leading 3 means the EntityType with value 2.
        var type = (EntityType)(numbers[0] - 1);
        switch (type)
        {
            case EntityType.Deployer or EntityType.Ambulance:
                return $"[{type}: direction={LevelData.GetDirection(numbers)}]";
            case EntityType.Block:
                return $"[{type}]";
            case EntityType.Car:
                (EntityColor color, Direction direction) = LevelData.GetColorDirection(numbers);
                return $"[{type}: color={color}, direction={direction}]";
            // Other types keep their raw text, so no parameter is lost.
            default:
                return $"[{type}: json=\"{entity}\"]";
        }
    }
}
