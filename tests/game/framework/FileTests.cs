/*
 * Checks how texts are saved and loaded through FileHelper, and how Cached remembers the player's
 * location. The stage's player folder takes the place of the device's storage, so a test can also
 * put raw bytes there. A reader passed to LoadBinary decides whether a text is usable: if it gives
 * null or throws, the text counts as damaged and the one saved before is tried.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class FileTests : GameTest
{
    /// <summary>Reads a record that must say how old it is.</summary>
    private static string? ReadAge(string text) => KeyValueList.Deserialize(text).GetValue("age");

    [Fact]
    public void KeepsTextsInFoldersOfTheirOwn()
    {
        Assert.Null(FileHelper.LoadBinary("records/progress"));
        Assert.True(FileHelper.SaveBinary("Zoë [1]\n", "records/progress"));
        Assert.Equal("Zoë [1]\n", FileHelper.LoadBinary("records/progress"));
        // Empty text can be saved but is loaded as null, just like a missing record. Without a
        // reader, the text saved before it does not come back.
        Assert.True(FileHelper.SaveBinary("", "records/progress"));
        Assert.Null(FileHelper.LoadBinary("records/progress"));
    }

    [Theory]
    [InlineData("[name:x]")]
    [InlineData("\0\0\0\0")]
    [InlineData("")]
    public void TakesTheStateBeforeADamagedOne(string damaged)
    {
        // The second save must leave this first text within reach, because the loader turns to it
        // when ReadAge finds no age. The three damaged texts are one without an age, one of zero
        // bytes and an empty one.
        FileHelper.SaveBinary("[age:3]", "record");
        FileHelper.SaveBinary(damaged, "record");
        Assert.Equal("3", FileHelper.LoadBinary("record", ReadAge));
        // As long as nothing new is written, the state before is all there is.
        Assert.Equal("3", FileHelper.LoadBinary("record", ReadAge));
        FileHelper.SaveBinary("[age:4]", "record");
        Assert.Equal("4", FileHelper.LoadBinary("record", ReadAge));
    }

    [Fact]
    public void AFailingReaderCountsAsDamageAndLogsNoContent()
    {
        var lines = new List<string>();
        Stage.Log.Written += lines.Add;
        FileHelper.SaveBinary("secret", "record");
        // The exception carries the content in its message, so logging that message would give the
        // content away. The last line of the test forbids this.
        Assert.Null(FileHelper.LoadBinary<string>("record", text => throw new FormatException(text)));
        // The byte 0xff does not occur in UTF-8, so these bytes are no text.
        Stage.PlayerFolder.Write("bytes", [0xff, 0xfe, 0x41]);
        Assert.Null(FileHelper.LoadBinary("bytes"));
        Assert.DoesNotContain(lines, line => line.Contains("secret"));
    }

    [Fact]
    public void ListsNoFilesOfSystemsAndTools()
    {
        foreach (string name in (string[])["12.bytes", "12.bytes.meta", ".DS_Store"])
            FileHelper.SaveBinary("?", $"Levels/{name}");
        Assert.Equal(["12.bytes"], FileHelper.GetFilenames("Levels"));
    }

    [Fact]
    public void ReadsEveryLineEmptyOnesToo()
    {
        // Both kinds of line ends are taken. The last line break closes a line and does not begin
        // another, so four lines come out and not five.
        FileHelper.SaveBinary("one\r\n\ntwo\n\n", "notes");
        var lines = new List<string>();
        FileHelper.ReadLines("notes", lines.Add);
        // A missing record has no lines and does not throw.
        FileHelper.ReadLines("missing", lines.Add);
        Assert.Equal(["one", "", "two", ""], lines);
    }

    [Fact]
    public void RemembersWhereThePlayerIs()
    {
        Assert.Equal("None", Cached.Location);
        // Location is put together from zip, city and region. Quotes and brackets are dropped from
        // the city, so A "[1]" becomes A 1; brackets enclose the records seen above.
        Cached.SetLocation("""{"status":"success","country":"Switzerland","regionName":"Gen\u00e8ve","city":"A \"[1]\"","zip":"1200","currency":"CHF"}""");
        Assert.Equal(("1200,A 1,Genève", "Switzerland", "CHF"), (Cached.Location, Cached.Country, Cached.Currency));
        // Neither a failed answer nor one that is no JSON may wipe out what is known.
        Cached.SetLocation("""{"status":"fail"}""");
        Cached.SetLocation("<html>");
        Assert.Equal("Switzerland", Cached.Country);
        // An answer without a status counts. It replaces the old one as a whole: the missing
        // currency becomes None and does not stay CHF, and the empty zip leaves the comma in
        // front.
        Cached.SetLocation("""{"country":"Peru","regionName":"Lima","city":"Lima","zip":""}""");
        Assert.Equal((",Lima,Lima", "Peru", "None"), (Cached.Location, Cached.Country, Cached.Currency));
    }
}
