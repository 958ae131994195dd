/*
 * Checks how comma-separated text becomes rows of named, typed cells, where tables are looked up,
 * and how bad cells are reported. Show turns a row back into text with the type of each number, so
 * that a number and the same digits as a string differ.
 */
using System.Text;
using Tesmer;

namespace TootleTown.Tests.Game.Config;

public sealed class CsvTests : GameTest
{
    /// <summary>
    /// The first line names the columns. Empty cells are left out, a row with an empty first cell
    /// is dropped, and cells beyond the last column are ignored. A backslash followed by n ends a
    /// row like a real line break, while other backslashes vanish. Of two columns with one name the
    /// later wins.
    /// </summary>
    [Theory]
    [InlineData("x,y", "")]
    [InlineData("", "")]
    [InlineData("x,y\na,b", "x:a y:b")]
    [InlineData("a,b,c,d\n1,\"2,5\",3.5,Coin|5", "a:int 1 b:2,5 c:float 3.5 d:Coin|5")]
    [InlineData("x,y\n,1\n2,\n\n3,4,5\n", "x:int 2 | x:int 3 y:int 4")]
    [InlineData("x,y\r\na\\nb,c\n\rd\re", "x:a | x:b y:c | x:d | x:e")]
    [InlineData("x\\y,\"z\"\n\"\"a\\b\"\",-7", "xy:ab z:int -7")]
    [InlineData("x,x\n1,2", "x:int 2")]
    public void ReadsTables(string text, string rows)
    {
        using var foreign = new ForeignCulture();
        Assert.Equal(rows, string.Join(" | ", CSVReader.GetListFromContent(text).Select(Show)));
    }

    /// <summary>
    /// An empty cell is kept on request, but column z, for which the row has no cell at all, still
    /// stays out.
    /// </summary>
    [Fact]
    public void EmptyCellsCanBeWanted() => Assert.Equal("x:int 1 y:", Show(Assert.Single(CSVReader.GetListFromContent("x,y,z\n1,", canEmptyValue: true))));

    [Fact]
    public void ATableInThePlayersFolderComesFirst()
    {
        // Counted before the player's file is written, because that file hides the packaged table
        // afterwards. More than one packaged row proves that the single row came from the folder.
        int packaged = CSVReader.Read("tables/hints").Count;
        // The byte order mark in front must not become part of the first column's name.
        Stage.PlayerFolder.Write("Resources/tables/hints.csv", [.. Encoding.UTF8.Preamble, .. "maxLevel\n7\n"u8]);
        Assert.Equal("maxLevel:int 7", Show(Assert.Single(CSVReader.Read(@"tables\hints"))));
        Assert.True(packaged > 1);
        Assert.Empty(CSVReader.Read("tables/missing"));
    }

    [Theory]
    [InlineData("Jokr|5", "Jokr|5' in column Item1 is no item: write Coin|100")]
    [InlineData("Joker", "Joker' in column Item1 is no item: write Coin|100")]
    [InlineData("Joker|five", "Joker|five' in column Item1 is no item: write Coin|100")]
    public void AWrongGiftIsToldWithItsPlace(string gift, string message)
    {
        // The gift stands in the third line of the file, which is the line the message has to
        // name.
        Stage.PlayerFolder.Write("Resources/tables/test.csv", Encoding.UTF8.GetBytes("day,Item1\n1,Coin|5\n2," + gift));
        List<Dictionary<string, object>> rows = CSVReader.Read("tables/test");
        Assert.Equal("Coin|5", Assert.Single(rows[0].GetItems()).ToCSV());
        Assert.Equal("Resources/tables/test.csv:3: '" + message, Assert.Throws<FormatException>(() => rows[1].GetItems()).Message);
    }

    [Fact]
    public void WordsAreNoNumbers()
    {
        Dictionary<string, object> row = CSVReader.GetListFromContent("name,level,price\nbus,five,").Single();
        Assert.Contains("'five' in column level", Assert.Throws<FormatException>(() => row.GetInt("level")).Message);
        // An empty cell and an unknown column both read as zero; only text that is no number
        // throws.
        Assert.Equal((0, 0), (row.GetFloat("price"), row.GetInt("nothing")));
    }

    private static string Show(Dictionary<string, object> row) => string.Join(' ', row.Select(cell => cell.Value switch
    {
        int value => $"{cell.Key}:int {value.ToText()}",
        float value => $"{cell.Key}:float {value.ToText()}",
        object value => $"{cell.Key}:{value}",
    }));
}
