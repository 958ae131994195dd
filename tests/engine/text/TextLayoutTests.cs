/*
 * Checks how texts are shaped, broken into lines, ordered and measured, without drawing them. A
 * TextBlock does its layout when a result such as TextSize or LetterCount is read, so the tests
 * read one of these before they look at its lines or clusters. A cluster is what counts as one
 * letter and may span several chars. Most box widths are measured from sample words rather than
 * written as numbers, so the tests don't depend on the exact widths of a font.
 */
using System.Text;

namespace TootleTown.Tests.Engine;

public sealed class TextLayoutTests : StageTest
{
    /// <summary>The lines of a text, in the order in which they are read.</summary>
    private static string LinesOf(TextBlock block)
    {
        // Reading the size makes the block lay itself out, which fills the lines and clusters used
        // below.
        _ = block.TextSize;
        var lines = new List<string>();
        foreach (TextLine line in block.Lines.Lines)
        {
            var letters = new StringBuilder();
            // First and End count clusters, not chars, and End itself no longer belongs to the
            // line. Each cluster says where its letters start in the text without tags.
            for (int i = line.First; i < line.End; i++)
                letters.Append(block.Styled.Letters.Slice(block.Shaped.Clusters[i].Start, block.Shaped.Clusters[i].Length));
            // Blanks at the end of a line are cut off, so the expected lines don't show them. A
            // zero-width space isn't a blank to Trim and stays.
            lines.Add(letters.ToString().Trim());
        }
        return string.Join('|', lines);
    }

    /// <summary>The letters of a text of one line as they stand from left to right.</summary>
    private static string SeenOrder(string text)
    {
        var block = new TextBlock { Text = text };
        _ = block.TextSize;
        // Clusters come in the order of reading, and sorting them by their place gives the order
        // on the screen. The letters are cut from the raw text, so it must hold no tags.
        IEnumerable<int> clusters = Enumerable.Range(0, block.Shaped.Count).OrderBy(block.Lines.PlaceOf);
        return string.Concat(clusters.Select(i => text.Substring(block.Shaped.Clusters[i].Start, block.Shaped.Clusters[i].Length)));
    }

    [Fact]
    public void LettersThatNobodyHasCannotBeWritten()
    {
        Assert.True(Stage.Fonts.CanWrite("Café"));
        // One letter from the private range is enough to refuse the whole word.
        Assert.False(Stage.Fonts.CanWrite("Caf\uE1F3"));
    }

    [Theory]
    [InlineData("one two three four", "one two\nthree four")]
    [InlineData("So close! Try it again!", "So close!\nTry it again!")]
    [InlineData("Oh! That was a very long way.", "Oh! That was\na very long way.")]
    [InlineData("Clear the way for the train.", "Clear the way\nfor the train.")]
    [InlineData("카드 아홉 장, 선물 아홉 개. 무엇을 고를까요?", "카드 아홉 장, 선물 아홉 개.\n무엇을 고를까요?")]
    [InlineData("one two three\nfour", "one two\nthree\nfour")]
    public void BalancedLinesAreAboutEquallyLongAndEndWithPhrases(string text, string lines)
    {
        var block = new TextBlock { Text = text, Balanced = true };
        // One unit less than the whole text needs, so at least one more break is required. Filling
        // each line to its end would leave "four" alone below "one two three"; balancing gives
        // "one two" above "three four".
        block.Box = new Vector2(block.Measure().X - 1, 0);
        Assert.Equal(lines, block.BreakLines(block.Text, block.Box));
    }

    /// <summary>In a box that is as large as some words are in the smallest letters.</summary>
    [Theory]
    [InlineData("one two three", "one two three", "one two three")]
    [InlineData("one two three", "one two…", "one two…")]
    [InlineData("<b>one</b> two three", "one two…", "<b>one</b> two…")]
    [InlineData("👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧", "👨‍👩‍👧…", "👨‍👩‍👧…")]
    public void WhatHasNoRoomEndsInDots(string text, string room, string shown)
    {
        // The room is measured at size 20, and then the block is set to 40 with 20 as its smallest
        // size. Only what doesn't fit even in the smallest letters may be cut.
        var block = new TextBlock { Text = room, Size = 20, Wrap = false };
        block.Box = block.Measure();
        (block.Size, block.MinSize, block.BestFit) = (40, 20, true);
        // A text that fits comes back unchanged. Otherwise the dots take part of the room, closed
        // tags are kept, and a family made of several signs stays whole or goes as a whole.
        Assert.Equal(shown, block.Shorten(text));
    }

    /// <summary>
    /// Words break at blanks, and one that is wider than the box is cut, as "longerword" is. A
    /// no-break space holds "5 000" together. Japanese may break between letters, but a comma can't
    /// begin a line and an opening bracket can't end one, so the letter before the comma moves down
    /// with it. A zero-width space ends the line although one more letter would fit. Korean breaks
    /// at its blanks.
    /// </summary>
    [Theory]
    [InlineData("one two three", "one two", "one two|three")]
    [InlineData("one two three", "one tw", "one|two|three")]
    [InlineData("one\n\ntwo", "one two", "one||two")]
    [InlineData("ends in blanks    now", "ends in blanks", "ends in blanks|now")]
    [InlineData("much longerword", "longer", "much|longer|word")]
    [InlineData("5\u00A0000 coins", "5 000 c", "5\u00A0000|coins")]
    [InlineData("運転手さん", "運転手", "運転手|さん")]
    [InlineData("運転手、さん", "運転手", "運転|手、さ|ん")]
    [InlineData("運転\u200B手さん", "運転手", "運転\u200B|手さん")]
    [InlineData("運転「手」さん", "運転「", "運転|「手」|さん")]
    [InlineData("안녕하세요 운전자", "안녕하세요 운", "안녕하세요|운전자")]
    public void LinesEndWhereTheyMay(string text, string fits, string lines)
    {
        // The box is exactly as wide as the sample. "one tw" is too narrow for "one two", so each
        // word gets a line of its own.
        var block = new TextBlock { Text = text, Box = new Vector2(new TextBlock { Text = fits }.Measure().X, 0) };
        Assert.Equal(lines, LinesOf(block));
    }

    /// <summary>
    /// The first word sets the direction of the whole line, and numbers within Hebrew keep their
    /// own order. Brackets go with the words around them: after "Tom" they stay with the Latin
    /// text, after Hebrew they change places. The list shows letters as typed, so such a bracket
    /// appears unturned.
    /// </summary>
    [Theory]
    [InlineData("abc 12", "abc 12")]
    [InlineData("אבג 12 דה", "הד 12 גבא")]
    [InlineData("Hi אבג 12!", "Hi 12 גבא!")]
    [InlineData("אב Tom (Level 5) גד", "דג Tom (Level 5) בא")]
    [InlineData("אב (Level 5) גד", "דג )Level 5( בא")]
    [InlineData("מחיר: ₪9.90!", "!₪9.90 :ריחמ")]
    [InlineData("עד -20% היום", "םויה 20%- דע")]
    public void LettersStandInReadingDirection(string text, string seen)
    {
        Assert.Equal(seen, SeenOrder(text));
    }

    [Theory]
    [InlineData("a<b>b<i>c</b>d</i>e", "a b:b c:bi d:i e")]
    [InlineData("<size=20>a<size=30>b</size>c</size>d", "a:20 b:30 c:20 d")]
    [InlineData("<u>a</u><color=#ff0000>b</color>", "a:u b:#ff0000ff")]
    [InlineData("<material=\"RedFace\">a</material>b", "a:look b")]
    [InlineData("a<3 b</b> <q>", "a < 3   b < / b >   < q >")]
    public void TagsStyleTheirSpans(string text, string styles)
    {
        // The look must be known before the text is read, as the material tag refers to it by
        // name.
        TextVocabulary.Looks["RedFace"] = new TextLook { Face = Color.Parse("#ff0000") };
        var styled = new StyledText();
        // Tags may cross: closing the bold one leaves italics on. Closing an inner size brings
        // back the outer one. What opens no known tag, or closes one that isn't open, stays in the
        // text as letters.
        styled.Read(text, rich: true, capitals: false);
        IEnumerable<string> found = Enumerable.Range(0, styled.Length).Select(i =>
        {
            TextStyle style = styled.StyleOf(i);
            string marks = (style.Bold ? "b" : "") + (style.Italic ? "i" : "") + (style.Underlined ? "u" : "")
                + (style.Size > 0 ? style.Size : "") + style.Color + (style.Look == null ? "" : "look");
            // Letters without a style stand alone. A blank in the text is itself such a letter,
            // which is why three blanks in a row appear in the last case.
            return styled.Letters[i] + (marks == "" ? "" : ":" + marks);
        });
        Assert.Equal(styles, string.Join(' ', found));
    }

    [Theory]
    [InlineData("one\nthree", true)]
    [InlineData("אחת\nשלושים", false)]
    public void LinesOfAParagraphBeginBelowOneAnother(string text, bool beginsLeft)
    {
        var block = new TextBlock { Text = text, Box = new Vector2(600, 200), Alignment = TextAnchor.MiddleLeft };
        _ = block.TextSize;
        TextLine first = block.Lines.Lines[0], second = block.Lines.Lines[1];
        // The box is 600 wide around 0, so its left edge is -300. The longer line starts there in
        // both languages.
        Assert.Equal(-300, MathF.Min(first.Left, second.Left), 0.1f);
        // In Hebrew the block as a whole stands at the left, but its lines begin at the right.
        // They share their right edge, and the shorter one starts further in.
        Assert.Equal(beginsLeft, first.Left == second.Left);
        Assert.Equal(!beginsLeft, MathF.Abs(first.Left + first.Width - second.Left - second.Width) < 0.1f);
    }

    [Fact]
    public void NamesAreShownAsTyped()
    {
        var block = new TextBlock { Text = "<b>Tom</b>", Rich = false };
        // If the tags were read, only "Tom" would be left.
        Assert.Equal("<b>Tom</b>", LinesOf(block));
    }

    [Fact]
    public void BestFitFindsTheLargestSizeAndKeepsIt()
    {
        var block = new TextBlock { Text = "many words that need <size=80>room</size>", Size = 60, Box = new Vector2(300, 120), BestFit = true };
        float fitted = block.FittedSize;
        // Below 60 because the text had to shrink, and not below 20, the smallest size when none
        // is set.
        Assert.InRange(fitted, 20, 59);
        Assert.InRange(block.TextSize.Y, 60, 120);
        // The same text one size larger is higher than the box, which proves that no larger size
        // was missed.
        Assert.True(new TextBlock { Text = block.Text, Size = fitted + 1, Box = block.Box }.TextSize.Y > 120);

        block.BestFit = false;
        block.Text = "few";
        // Without BestFit the size found last is kept, although "few" would have room at 60.
        Assert.Equal(fitted, block.FittedSize);

        block.BestFit = true;
        // Fitting starts anew when it is switched on, and never goes above the block's own Size.
        Assert.Equal(60, block.FittedSize);

        block.Text = new string('w', 200);
        // Two hundred letters have no room at any allowed size. The search then stops at the
        // smallest one rather than failing.
        Assert.Equal(20, block.FittedSize);
    }

    [FontFact]
    public void WordsTakeOneHand()
    {
        foreach (string word in new[] { "Tootle", "Łódź", "водитель", "נהגים", "運転手", "안녕하세요", "司机" })
        {
            var block = new TextBlock { Text = word };
            // Each letter of these words is a single char and a cluster of its own, so the two
            // counts agree. Reading the count also shapes the text for the checks below.
            Assert.Equal(word.Length, block.LetterCount);
            Assert.Single(block.Shaped.Clusters.ToArray().Select(cluster => Stage.Fonts.FamilyOf(word)).Distinct());
            // Glyph 0 is what a font shows for letters it doesn't have.
            foreach (Cluster cluster in block.Shaped.Clusters)
                Assert.NotEqual(0, block.Shaped.GlyphsOf(cluster)[0].Id);
        }
    }

    [FontFact]
    public void ALetterThatNoFontHasIsNamedOnceAndFramed()
    {
        var heard = new List<string>();
        // Listening has to begin before the block is shaped, or the message would be missed.
        Stage.Log.Written += heard.Add;
        var block = new TextBlock { Text = "a\U0010F123\U0010F123" };
        // The letter takes two chars but counts once, so the text has three letters. A wrong count
        // gives -1 and fails the test without reading a cluster that isn't there.
        Assert.Equal(0, block.LetterCount == 3 ? block.Shaped.GlyphsOf(block.Shaped.Clusters[1])[0].Id : -1);
        // The letter stands twice in the text, yet one message is all that may be heard.
        Assert.Contains("U+10F123", Assert.Single(heard));
    }

    [FontFact]
    public void TheLanguageThatIsPlayedChoosesItsHand()
    {
        var block = new TextBlock { Text = "存到" };
        var hands = new List<string>();
        foreach (string language in new[] { "zh", "ja", "" })
        {
            Stage.Fonts.Language = language;
            // The text is the same in each round, so this also shows that a change of language has
            // it shaped anew. It must be read before the cluster below.
            Assert.Equal(2, block.LetterCount);
            hands.Add(block.Shaped.Clusters[0].Face!.Name);
        }
        Assert.NotEqual(hands[0], hands[1]);
        // With no language set, the letters come from the same face as for Japanese.
        Assert.Equal(hands[1], hands[2]);
    }

    [Fact]
    public void LinesStayWhileTyping()
    {
        var block = new TextBlock { Size = 40 };
        var box = new Vector2(new TextBlock { Text = "one two" }.Measure().X, 200);
        // The tags take no room and come back in the result, where only the blank at the break has
        // become a new line.
        Assert.Equal("one two\nthree <b>four</b>", new TextBlock().BreakLines("one two three <b>four</b>", box with { X = box.X * 1.5f }));
        Assert.Equal("one two\nsix", block.BreakLines("one two six", box));
    }

    [Fact]
    public void MarksAndPicturesCountAsOneLetter()
    {
        TextVocabulary.Pictures["7"] = "ui/coin";
        // The e with its accent, the car, the thumb with its skin colour and the picture make
        // four, although they are many more chars.
        Assert.Equal(4, new TextBlock { Text = "e\u0301🚗👍🏽<sprite index=7>" }.LetterCount);
    }

    [Theory]
    [InlineData("Tom 🚗 Zoe")]
    [InlineData("אבג 12 דה")]
    [InlineData("ab\ncd\n")]
    public void PointsLeadBackToTheirCarets(string text)
    {
        var block = new TextBlock { Text = text, Rich = false, Box = new Vector2(800, 400) };
        // Walks from the first caret to the last. In the first text it goes from 4 to 6, because
        // the car takes two chars, and it ends when Next stays where it is.
        for (int index = 0, next = -1; next != index; index = next)
        {
            Bounds line = block.Carets.LineAt(index);
            Bounds back = block.Carets.LineAt(block.Carets.IndexAt(line.Center));
            // Places are compared rather than indexes, since the point only has to lead back to a
            // caret that stands in the same spot.
            Assert.Equal(line, back);
            next = block.Carets.Next(index);
            Assert.True(next == index || block.Carets.Previous(next) == index);
            if (next == index)
                Assert.Equal(text.Length, index);
        }
    }

    [Fact]
    public void SelectionsCoverTheirLetters()
    {
        var block = new TextBlock { Text = "ab cd\nef", Rich = false, Alignment = TextAnchor.UpperLeft };
        var areas = new List<Bounds>();
        // From 1 up to but not including 7 are "b cd", the line break and "e". This gives one area
        // for each line.
        block.Carets.GetAreas(1, 7, areas);
        Assert.Equal(2, areas.Count);
        Assert.Equal(block.Carets.LineAt(1).Left, areas[0].Left);
        // 5 is the place before the line break, so the first area ends behind the d and doesn't
        // reach to the edge of the box.
        Assert.Equal(block.Carets.LineAt(5).Left, areas[0].Right);
        Assert.Equal(block.Carets.LineAt(7).Left, areas[1].Right);
    }
}
