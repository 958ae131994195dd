/*
 * Checks how TableRow reads tables of cells parted by tabs: what it accepts, which default stands
 * in for a missing cell, and how its errors name file and line.
 */
namespace TootleTown.Tests.Engine;

public sealed class TableRowTests
{
    [Fact]
    public void CellsAreFoundByTheNamesOfTheirColumns()
    {
        List<TableRow> rows = TableRow.ReadAll("# lengths in metres\r\n\r\nname\tlength\tcolour\r\nbus\t 9.5 \t#ff0000\r\ncar\r\n", "test.tsv");
        Assert.Equal(["bus", "car"], rows.Select(row => row.GetText("name")));
        // Comments and empty lines are skipped, and blanks around a cell don't count.
        Assert.Equal((9.5f, new Color(1, 0, 0), false), (rows[0].GetFloat("length"), rows[0].GetColor("colour"), rows[0].IsShort));
        // The row ends after its first cell: the others read as empty or as the given default,
        // even for a column that doesn't exist.
        Assert.Equal((2, "", "", true), (rows[1].GetFloat("length", 2), rows[1]["colour"], rows[1]["remark"], rows[1].IsShort));
    }

    [Theory]
    [InlineData("9x0", "test.tsv:3: '9x0' in column cell is no number")]
    [InlineData("", "test.tsv:3: '' in column cell is no number")]
    [InlineData("1\t2", "test.tsv:3: 3 cells, and only 2 columns")]
    public void AFaultNamesFileLineAndColumn(string cell, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => TableRow.ReadAll("name\tcell\n\nbus\t" + cell, "test.tsv")[0].GetFloat("cell")).Message);

    /// <summary>
    /// Case doesn't matter, but numbers and lists are refused, although Enum.Parse would take them.
    /// </summary>
    [Theory]
    [InlineData("monday", DayOfWeek.Monday)]
    [InlineData("1", null)]
    [InlineData("Monday,Tuesday", null)]
    [InlineData("Mon", null)]
    public void NamesMustBeKnown(string cell, DayOfWeek? day)
    {
        TableRow row = TableRow.ReadAll("day\n" + cell, "test.tsv")[0];
        if (day != null)
            Assert.Equal(day, row.GetEnum<DayOfWeek>("day"));
        else
            Assert.Throws<FormatException>(() => row.GetEnum<DayOfWeek>("day"));
    }

    [Fact]
    public void NoNameMayStandThereTwice()
    {
        var all = new Dictionary<string, int>();
        List<TableRow> rows = TableRow.ReadAll("name\nbus\nbus", "test.tsv");
        rows[0].AddTo(all, "name", 1);
        // The message names the second of the two lines.
        Assert.Equal("test.tsv:3: there are two lines for 'bus'", Assert.Throws<FormatException>(() => rows[1].AddTo(all, "name", 2)).Message);
    }
}
