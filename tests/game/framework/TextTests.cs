/*
 * Pins down the exact texts that JsonHelper and the text extensions write and read, odd forms
 * included. Lists, records, durations, dates, scores and shortened texts each have their cases. A
 * change of one of these results changes what callers and stored texts see, so the expected values
 * include broken input as well. No stage is needed, because the checked methods work on their
 * arguments alone.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class TextTests
{
    [Fact]
    public void WritersKeepTheirExactForms()
    {
        // Keys and values alternate. The text "[1]" goes in without quotes because it is a list
        // already, null becomes an empty text, and a bool is written with a capital letter.
        Assert.Equal("{\"a\":5,\"b\":\"x\",\"c\":[1],\"d\":\"\",\"e\":True}", JsonHelper.Join("a", 5, "b", "x", "c", "[1]", "d", null, "e", true));
        Assert.Equal("[]", JsonHelper.Join(new List<string>()));
        // Serialize gives an empty text for an empty list, where Join gives the brackets.
        Assert.Equal("", JsonHelper.Serialize(new List<string>()));
        Assert.Equal("[a]", JsonHelper.Serialize(new List<string> { "a" }));
        // The second argument limits the number of items; -1 sets no limit.
        Assert.Equal("[4,8]", JsonHelper.Serialize([4, 8, 15], 2));
        Assert.Equal("[4,8,15]", JsonHelper.Serialize([4, 8, 15], -1));
        Assert.Equal("7_1_2", JsonHelper.Join(7, [1, 2]));
        Assert.Equal("", JsonHelper.Join(7, []));
        Assert.Equal("3|4", JsonHelper.JoinItems(new List<int> { 3, 4 }, '|'));
        Assert.Equal("a#b", JsonHelper.JoinLines(["a", "b"]));
    }

    /// <summary>
    /// An opening bracket may be missing, but the last character is dropped unseen: "1,2,34" ends
    /// in 3, and "1,2,3" loses its last item. After a comma, a second comma counts as the start of
    /// the next item, hence ",2".
    /// </summary>
    [Theory]
    [InlineData("[1,2,3]", "1 2 3")]
    [InlineData("[]", "")]
    [InlineData("[1,,2]", "1 ,2")]
    [InlineData("1,2,34", "1 2 3")]
    [InlineData("1,2,3", "1 2")]
    [InlineData(null, "")]
    public void ReadsLists(string? text, string items) => Assert.Equal(items, string.Join(' ', JsonHelper.ToList(text, item => item)));

    /// <summary>
    /// Here quotes around items are removed and an empty item in the middle is kept, but a comma at
    /// the very start stays part of the first item.
    /// </summary>
    [Theory]
    [InlineData("[\"a\",\"b\"]", "a|b")]
    [InlineData("[a,b]", "a|b")]
    [InlineData("a,,b", "a||b")]
    [InlineData(",a", ",a")]
    [InlineData("[]", "")]
    public void ReadsTexts(string text, string items) => Assert.Equal(items, string.Join('|', JsonHelper.GetStrings(text)));

    [Fact]
    public void ReadsRecordsInLists()
    {
        Assert.Equal(["[a:2,b:1]", "[a:0]"], JsonHelper.ToList2("[[a:2,b:1],[a:0]]", record => record));
        // The bracket that closes too much is reported as an error instead of being read somehow.
        Assert.Throws<FormatException>(() => JsonHelper.ToList2("[1],2]]", record => record));
        JsonHelper.Split("4_10_20", out int index, out int[]? numbers);
        Assert.Equal((4, "10 20"), (index, string.Join(' ', numbers!)));
        // An item that is no number becomes 0 and keeps its place.
        Assert.Equal([1, 0, 3], JsonHelper.GetInts("1|x|3", '|'));
        Assert.Throws<ArgumentException>(() => JsonHelper.GetDictionary("{\"a\":1,\"a\":2}", true));
    }

    /// <summary>
    /// Negative times count as zero, and units of zero are left out: 3600 is "1h". The clock form
    /// shows minutes and seconds below an hour and equals the text form from there on.
    /// </summary>
    [Theory]
    [InlineData(-5, "0s", "00:00")]
    [InlineData(59, "59s", "00:59")]
    [InlineData(60, "1m", "01:00")]
    [InlineData(125, "2m 5s", "02:05")]
    [InlineData(3600, "1h", "1h")]
    [InlineData(3660, "1h 1m", "1h 1m")]
    [InlineData(86400, "1d", "1d")]
    [InlineData(90000, "1d 1h", "1d 1h")]
    public void ShowsTimes(int seconds, string text, string clock) => Assert.Equal((text, clock), (seconds.ToHMSString(), seconds.ToHHMMSSString()));

    /// <summary>
    /// Slashed dates put the day first and may lack the time, but not just the seconds. Null stands
    /// for an empty text or a slashed date that does not fit, such as the 31st of February; the
    /// other unreadable texts give zero ticks.
    /// </summary>
    [Theory]
    [InlineData("2024-03-05 14:07:09", 638452444290000000)]
    [InlineData("05/03/2024", 638451936000000000)]
    [InlineData("05/03/2024 14:07", null)]
    [InlineData("31/02/2024 14:07:09", null)]
    [InlineData("2024-03-05", 0L)]
    [InlineData("123abc", 0L)]
    [InlineData("", null)]
    public void ReadsDates(string text, long? ticks) => Assert.Equal(ticks, text.ToDateTime2()?.Ticks);

    [Fact]
    public void ShowsScoresAndPicturesInTexts()
    {
        Assert.Equal(["999", "1 000", "12 345", "1 000 000", "-5"], new[] { 999, 1000, 12345, 1000000, -5 }.Select(n => n.ToScoresString()));
        // Rounds up to the next multiple of 5: 6 becomes 10, 20 stays, and so does the negative
        // number.
        Assert.Equal([5, 10, 15, 20, -3], new[] { 5, 6, 11, 20, -3 }.Select(n => n.CeilTo5()));
        Assert.True("ab[x]cd".GetTextWithSpriteIndex(out string? text, out List<int>? lengths));
        Assert.Equal("ab<sprite index=x>cd", text);
        // Lengths at which the text may be cut without splitting the tag: after a and b, then
        // after the 16 characters of the tag at 18, then after c and d.
        Assert.Equal([1, 2, 18, 19, 20], lengths);
        // A closing bracket before the opening one makes no pair.
        Assert.False("a]b[".GetTextWithSpriteIndex(out _));
    }

    /// <summary>
    /// Lengths count UTF-16 units, but a letter is kept whole or left out. The e with its combining
    /// mark takes units 3 and 4, so a limit of 3 leaves "Zo"; the joined family takes 8 units and
    /// does not fit into 4 at all.
    /// </summary>
    [Theory]
    [InlineData("Robin", 16, "Robin")]
    [InlineData("Robin Roundabout", 5, "Robin")]
    [InlineData("Zoe\u0308!", 3, "Zo")]
    [InlineData("A\U0001F697B", 2, "A")]
    [InlineData("\U0001F468\u200D\U0001F469\u200D\U0001F467", 4, "")]
    public void TextsAreCutBetweenLetters(string text, int length, string cut) => Assert.Equal(cut, text.Cut(length));
}
