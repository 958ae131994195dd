/*
 * Checks the text form of KeyValueList: what it reads from well-formed and broken input, and that
 * written values come back unchanged. Show turns a list into "key=value" pairs for comparison. The
 * round trips put a second entry behind the difficult value, because a badly quoted value would
 * damage its neighbour first. JsonHelper joins in where whole records become one value of another
 * list.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class RecordTests
{
    /// <summary>
    /// Broken input gives what can be read instead of an exception. The last character is taken for
    /// the closing bracket unseen, so "[a:12" loses its 2. An entry without a colon is dropped at
    /// the end, but before another entry it becomes part of the next key, as in "x,y". Commas
    /// inside inner brackets or quotes do not separate.
    /// </summary>
    [Theory]
    [InlineData("[a:1,b:2]", "a=1;b=2")]
    [InlineData("", "")]
    [InlineData("[]", "")]
    [InlineData("[a:]", "a=")]
    [InlineData("[a: ,b:1]", "a=;b=1")]
    [InlineData(" [ a : 1 ]", "a=1")]
    [InlineData("[a:12", "a=1")]
    [InlineData("[x,y:1]", "x,y=1")]
    [InlineData("[a]", "")]
    [InlineData("[a:1,b]", "a=1")]
    [InlineData("[a:[b:1,c:2],d:3]", "a=[b:1,c:2];d=3")]
    [InlineData("[a:\"x,y\",b:\\\",c:1]", "a=x,y;b=\\\";c=1")]
    [InlineData("[a:a]b,b:1]", "a=a;b,b=1")]
    public void ReadsWhatItCan(string text, string pairs) => Assert.Equal(pairs, Show(KeyValueList.Deserialize(text)));

    /// <summary>
    /// With the second argument true, escapes in a text are resolved, while an inner object stays
    /// raw, escapes included. Brackets within quotes do not count. What is no complete escape, such
    /// as "\y" or half a surrogate pair, stays as it was.
    /// </summary>
    [Theory]
    [InlineData("""{"a":"x","b":{"c":1}, "d":[1,2],"e":5}""", """a=x;b={"c":1};d=[1,2];e=5""")]
    [InlineData("""{"a":"J\u00f6rg \"}\" ","b":{"n":"]}\"{"},"c":1}""", """a=Jörg "}" ;b={"n":"]}\"{"};c=1""")]
    [InlineData("""{"a":"x\y","b":1}""", """a=x\y;b=1""")]
    [InlineData("""{"a":{"n":"x},"b":1}""", """a={"n":"x};b=1""")]
    [InlineData("""{"a":"J\ud83d","b":1}""", """a=J\ud83d;b=1""")]
    public void ReadsWhatServersWrite(string json, string pairs) => Assert.Equal(pairs, Show(KeyValueList.Deserialize(json, true)));

    /// <summary>
    /// The values hold the signs the format itself uses: brackets, commas, colons, quotes, leading
    /// blanks and texts that look like escapes.
    /// </summary>
    [Theory]
    [InlineData("Tom")]
    [InlineData("a]b")]
    [InlineData("a[b")]
    [InlineData("a]b, \\u005D \\u005C")]
    [InlineData("[x")]
    [InlineData("[a]b]")]
    [InlineData("{,")]
    [InlineData("x,y")]
    [InlineData(" \"x")]
    [InlineData(" {x ")]
    [InlineData("a}")]
    [InlineData("[b:1,c:2]")]
    [InlineData("10:30 \"big\" Tom")]
    [InlineData("名前")]
    public void AnyTextComesBackAndHarmsNoNeighbour(string value)
    {
        var list = new KeyValueList();
        list.Add("n", value);
        list.Add("after", 7);
        KeyValueList read = KeyValueList.Deserialize(list.Serialize());
        Assert.Equal(value, read.GetValue("n"));
        Assert.Equal(7, read.GetInt("after", 0));

        // The same within a list of records that is itself a value.
        var outer = new KeyValueList();
        // The group joins the list only now, after the simple round trip, and brings brackets of
        // its own into each row.
        list.CheckAddQuoted("group", "[ABC]");
        // Each row is serialized, joined with its twin and serialized again as a value, so the
        // quoting has to survive two layers.
        outer.Add("rows", JsonHelper.Serialize([list, list], row => row.Serialize()));
        outer.Add("after", 8);
        read = KeyValueList.Deserialize(outer.Serialize());
        Assert.Equal(8, read.GetInt("after", 0));
        // For the value that looks like a record, only the neighbour of the rows is compared.
        if (value != "[b:1,c:2]")
            Assert.Equal([$"{value} [ABC]", $"{value} [ABC]"], JsonHelper.Deserialize2(read.GetValue("rows"), row =>
            {
                KeyValueList entries = KeyValueList.Deserialize(row);
                return $"{entries.GetValue("n")} {entries.GetValue("group")}";
            }));
    }

    [Fact]
    public void QuotesAtADangerousPlaceComeBack()
    {
        var list = new KeyValueList();
        list.Add("n", "\"a\",[b\"");
        // The backslash and the five characters after it are literal text here and must not come
        // back as a quotation mark.
        list.CheckAddQuoted("q", "say \"hi\" \\u0022");
        list.Add("after", 7);
        Assert.Equal("n=\"a\",[b\";q=say \"hi\" \\u0022;after=7", Show(KeyValueList.Deserialize(list.Serialize())));
    }

    [Fact]
    public void NumbersAndDatesComeBackOnEveryMachine()
    {
        using var foreign = new ForeignCulture();
        var list = new KeyValueList();
        var noon = new DateTime(2024, 3, 5, 12, 0, 0, DateTimeKind.Local);
        list.SetFloat("f", -1.25f);
        list.SetInt("i", -3);
        // This is 2^53 + 1, which a double cannot hold; a detour through floating point would
        // change the last digit.
        const long Large = 9_007_199_254_740_993;
        list.Add("l", Large);
        list.CheckAdd("l2", Large);
        // The dictionary holds texts, so this initializer relies on an Add extension that takes a
        // long.
        var texts = new Dictionary<string, string> { { "l", Large } };
        list.SetDateTime("d", noon);
        list.SetBool("b", true);
        KeyValueList read = KeyValueList.Deserialize(list.Serialize());
        Assert.Equal(-1.25f, read.GetFloat("f", 0));
        Assert.Equal(-3, read.GetInt("i", 0));
        Assert.Equal((Large, Large, Large.ToText()), (read.GetLong("l", 0), read.GetLong("l2", 0), texts["l"]));
        Assert.Equal(noon, read.GetDateTime("d"));
        Assert.True(read.GetBool("b", false));
        // Day before month: the 5th of March becomes 05/03.
        Assert.Equal("05/03/2024 12:00:00", noon.ToString2());
        Assert.Equal(noon.Ticks, noon.ToString2().ToDateTime2()!.Value.Ticks);
        Assert.Equal(0.25f, "0.25".ToFloat(9));
        // A decimal comma is not read even under the foreign culture, so the fallback 9 comes
        // back.
        Assert.Equal(9, "0,25".ToFloat(9));
    }

    [Fact]
    public void TypedReadsFallBack()
    {
        KeyValueList list = KeyValueList.Deserialize("[a:True,b:7,c:-1,d:abc]");
        Assert.True(list.GetBool("a", true));
        // The number 7 reads as true and -1 as false, each against its fallback, which shows that
        // the number decides.
        Assert.True(list.GetBool("b", false));
        Assert.False(list.GetBool("c", true));
        // An unreadable date gives the default date, a missing key gives null.
        Assert.Equal(default(DateTime), list.GetDateTime("d"));
        Assert.Null(list.GetDateTime("e"));
        // Setting null removes the key instead of storing an empty value.
        list.SetDateTime("d", null);
        Assert.False(list.HasKey("d"));
    }

    /// <summary>
    /// Keeps the order in which Traverse visits the entries, so the expected texts check the order
    /// too.
    /// </summary>
    private static string Show(KeyValueList list)
    {
        var pairs = new List<string>();
        list.Traverse((key, value) => pairs.Add($"{key}={value}"));
        return string.Join(';', pairs);
    }
}
