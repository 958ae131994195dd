/*
 * Types, clicks and composes into text fields and checks the text, the label shown, the events and
 * the caret. The caret is mostly found indirectly: a test types or deletes a letter and looks
 * where the text changed. Keys and texts are only reported to Stage.Input and reach the focused
 * field with the next step, in the order of the reports. The static Press reports its keys and
 * makes that step, so a text reported just before it is handled first.
 */
namespace TootleTown.Tests.Engine;

public sealed class TextFieldTests : InterfaceTest
{
    [Fact]
    public void AFieldTakesWhatIsTypedUpToItsLimit()
    {
        var field = Box("field", Root, 0, 0, 600, 100).Transform.Object.Add<TextField>(field =>
        {
            field.Label = new StageObject("text", field.Transform).Add<Label>();
            field.Label.Rect.Stretch();
            field.Limit = 8;
        });
        var heard = new List<string>();
        field.Changed += heard.Add;
        field.Submitted += text => heard.Add("done " + text);
        field.Text = "Tom";
        // Setting Text from code raises Changed too.
        Assert.Equal(["Tom"], heard);

        // Keys are reported before the text, so End in a call takes effect before its letters are
        // inserted.
        void Type(string text, params Key[] keys)
        {
            foreach (Key key in keys)
                Stage.Input.ReportKey(key, down: true);
            Stage.Input.ReportText(text);
            Stage.Step(0.016f);
        }

        Type("ignored");
        Assert.Equal("Tom", field.Text);
        field.Focus();
        Type("Ann\u0007a");
        Assert.Equal("Anna", field.Text);
        // From the start one step right stands behind the "A", and Delete takes the first "n".
        Type("", Key.Home, Key.Right, Key.Delete);
        Assert.Equal("Ana", field.Text);
        Type("12345678", Key.End);
        // Three letters are there and the limit is 8, so only five of the digits fit.
        Assert.Equal("Ana12345", field.Text);
        Stage.Input.Command = true;
        Type("", Key.A, Key.X);
        Assert.Equal(("", "Ana12345"), (field.Text, Stage.Device.Clipboard));
        // The first paste fills the field to its limit, so the second finds no room.
        Type("", Key.V, Key.V);
        Assert.Equal("Ana12345", field.Text);
        Stage.Input.Command = false;
        Type("", Key.Return);
        Assert.False(field.Focused);
        Assert.Equal("done Ana12345", heard[^1]);
        // Submitting gives up the focus, and with it the area reported for text input.
        Assert.Null(Stage.Input.TextArea);
    }

    [Fact]
    public void ALongTextGoesOnInTheNextLineAndTheCaretStaysInSight()
    {
        TextField field = AddLines();
        field.Focus();
        Press(Key.Return);
        Stage.Input.ReportText("honk honk honk honk honk honk honk honk");
        Press(Key.Return);
        Assert.StartsWith("\nhonk", field.Text);
        Assert.EndsWith("honk\n", field.Text);
        float down = field.Label.Rect.AnchoredPosition.Y;
        // The label has moved up inside the field to show the last line, where the caret is.
        Assert.True(down > 0);
        // More presses than there are lines: those beyond the first line must do no harm.
        for (int i = 0; i < 10; i++)
            Press(Key.Up);
        Stage.Input.ReportText("toot");
        Stage.Step(0.016f);
        Assert.StartsWith("toot\nhonk", field.Text);
        Assert.Equal(0, field.Label.Rect.AnchoredPosition.Y);
    }

    [Fact]
    public void ATextOfSeveralLinesIsWrittenAsEverywhere()
    {
        TextField other = AddField(300);
        TextField field = AddLines();
        field.Text = "one\ntwo two two two two two two two\nthree";
        other.Focus();
        // Tab into a field of several lines puts the caret at the end and marks nothing, or "!"
        // would replace the whole text.
        Press(Key.Tab);
        Stage.Input.ReportText("!");
        Press(Key.Home);
        Stage.Input.ReportText("?");
        // Up from the last line leads to the last wrapped line of the paragraph above it, so End
        // and the full stop land behind its last "two".
        Press(Key.Up);
        Press(Key.End);
        Stage.Input.ReportText(".");
        Stage.Step(0.016f);
        Assert.Equal("one\ntwo two two two two two two two.\n?three!", field.Text);

        // The wheel shows the beginning, and there the hand marks from line to line.
        Stage.Input.ReportPointer(new Vector2(540, 960));
        Stage.Input.ReportScroll(new Vector2(0, 20));
        Stage.Step(0.016f);
        Assert.Equal(0, field.Label.Rect.AnchoredPosition.Y);
        // The field is 300 wide, so -149 is just inside its left edge. From the start of the first
        // line to the start of the second, the hand marks "one" with its line break.
        Drag(-149, 50, -149, 0);
        Press(Key.Delete);
        Assert.StartsWith("two two", field.Text);
    }

    /// <summary>A place between two lines belongs to both of them.</summary>
    [Theory]
    [InlineData("two two two two two two two two two two two two")]
    [InlineData("車車車車車車車車車車車車車車車車車車車車車車車車")]
    public void TheEndOfALineIsFoundByClicksAndKeys(string text)
    {
        TextField field = AddLines();
        field.Text = text;
        TextCarets carets = field.Label.Block.Carets;
        // The first index that stands lower than index 0, which is where the second line begins by
        // wrapping.
        int next = Enumerable.Range(0, text.Length).First(index => carets.LineAt(index).Top < carets.LineAt(0).Top);
        // Words leave a space at the break, so the end is one before the next line. The Japanese
        // text has no spaces, and there both are the same index.
        int end = text[..next].TrimEnd().Length;

        // Just inside the right edge of the first line. The caret must stay on this line, even
        // where its index also begins the next one.
        Click(149, 50);
        Assert.Equal(end, Write());
        Press(Key.Home);
        Press(Key.Up);
        Press(Key.End);
        Assert.Equal(end, Write());

        // As long as the one below it.
        field.Text = text[..(next + end)];
        field.Focus();
        Press(Key.Up);
        // Index next would count as the start of the second line, so the caret stops one before
        // it. If seven letters fitted without a space, next would be 7 and the caret would go to
        // 6.
        Assert.Equal(next - 1, Write());

        // Returns the caret's index by typing a mark there, and takes the mark out again so that
        // the text stays as it was.
        int Write()
        {
            Stage.Input.ReportText("!");
            Stage.Step(0.016f);
            int place = field.Text.IndexOf('!');
            Press(Key.Backspace);
            return place;
        }
    }

    [Theory]
    [InlineData("abc", Key.Left, Key.Right)]
    [InlineData("אבג", Key.Right, Key.Left)]
    public void ArrowsGoWhereTheyPoint(string text, Key back, Key on)
    {
        TextField field = AddField(0);
        field.Text = text;
        field.Focus();
        // Focus has marked everything. The arrow towards the beginning ends that and puts the
        // caret at index 0, which for Hebrew is on the right.
        Press(back);
        // From 0 two steps on and one back lead to index 1, so Delete removes the middle letter.
        Press(on, on, back, Key.Delete);
        Assert.Equal(text.Remove(1, 1), field.Text);
    }

    [Fact]
    public void AFieldShowsWhatAnInputMethodComposesButDoesNotTakeItYet()
    {
        var field = Box("field", Root, 0, 0, 600, 100).Transform.Object.Add<TextField>(field =>
            field.Label = new StageObject("text", field.Transform).Add<Label>());
        field.Text = "Tom";
        field.Focus();
        // Takes away the marking made by Focus, or what is composed would stand in place of "Tom".
        Stage.Input.ReportKey(Key.End, down: true);
        Stage.Input.ReportComposing("くる");
        Stage.Step(0.016f);
        Assert.Equal(("Tom", "Tomくる"), (field.Text, field.Label.Text));

        // The finished text takes the place of what was composed and is not added to it.
        Stage.Input.ReportText("車");
        Stage.Step(0.016f);
        Assert.Equal(("Tom車", "Tom車"), (field.Text, field.Label.Text));
    }

    /// <summary>Korean is always composing its last letter: who leaves the field has seen it there.</summary>
    [Theory]
    [InlineData("a click elsewhere")]
    [InlineData("a click in the text")]
    [InlineData("another field")]
    [InlineData("Tab")]
    [InlineData("Enter")]
    [InlineData("the popup closes")]
    [InlineData("another window")]
    public void WhatIsStillBeingComposedIsTakenOver(string end)
    {
        TextField field = AddField(200), other = AddField(0);
        string heard = "";
        field.Changed += text => heard = text;
        field.Submitted += text => heard = $"done {text}";
        // The two letters typed and the one being composed fill this limit exactly.
        field.Limit = 3;
        field.Focus();
        Stage.Input.ReportText("한국");
        Stage.Input.ReportComposing("어");
        Stage.Step(0.016f);
        // Changed already tells the text with the letter still being composed.
        Assert.Equal("한국어", heard);
        switch (end)
        {
            case "a click elsewhere": Click(0, -500); break;
            case "a click in the text": Click(0, 200); break;
            case "another field": other.Focus(); break;
            case "Tab": Press(Key.Tab); break;
            case "Enter": Press(Key.Return); break;
            case "the popup closes": field.Object.SetActive(false); break;
            case "another window": Stage.Input.Cancel(); break;
        }
        Stage.Step(0.016f);
        // The letter must stay in the field it was composed in and not follow the focus into the
        // other one.
        Assert.Equal(("한국어", "한국어", ""), (field.Text, field.Label.Text, other.Text));
        Assert.Equal(end == "Enter" ? "done 한국어" : "한국어", heard);
        Assert.Equal("", Stage.Input.Composing);
    }

    [Fact]
    public void KeysBelongToTheInputMethodWhileItComposes()
    {
        TextField field = AddField(0);
        field.Text = "車";
        field.Focus();
        Press(Key.End);
        Stage.Input.ReportComposing("くる");
        // The input method would use this key itself, so the field must not delete its own letter.
        Press(Key.Backspace);
        Assert.Equal(("車", "車くる"), (field.Text, field.Label.Text));
        // The first Escape only drops what is composed. The field uses it up, so nobody else sees
        // it go down, and only the second one ends the focus.
        Press(Key.Escape);
        Assert.Equal(("車", "車", true), (field.Text, field.Label.Text, field.Focused));
        Assert.False(Stage.Input.WentDown(Key.Escape));
        Press(Key.Escape);
        Assert.False(field.Focused);
    }

    [Fact]
    public void AFieldTakesKeysAndTextsOfOneFrameInTheirOrder()
    {
        TextField field = AddField(0);
        var heard = new List<string>();
        field.Submitted += heard.Add;
        field.Focus();
        Stage.Input.ReportText("ab");
        Stage.Input.ReportKey(Key.Backspace, down: true);
        Stage.Input.ReportText("c");
        Stage.Input.ReportKey(Key.Return, down: true);
        Stage.Input.ReportText("d");
        Stage.Step(0.016f);
        // Backspace takes the "b" before "c" arrives. Return submits "ac" and ends the focus, so
        // "d" goes nowhere.
        Assert.Equal(["ac"], heard);
        Assert.Equal("ac", field.Text);
        Assert.False(Stage.Input.WentDown(Key.Return));
    }

    [Fact]
    public void KeysGoByWordsAndFromFieldToField()
    {
        TextField first = AddField(200), second = AddField(0);
        first.Text = "Tom and Ann";
        first.Focus();
        Press(Key.End);
        Stage.Input.Command = true;
        // With Command the arrow jumps to before "Ann", and Backspace takes the word before it
        // together with its space.
        Press(Key.Left, Key.Backspace);
        Assert.Equal("Tom Ann", first.Text);
        Stage.Input.Command = false;
        Press(Key.Tab);
        Assert.True(second.Focused);
        Assert.NotNull(Stage.Input.TextArea);
        // From the last field Tab goes round to the first. Its text is marked on arrival, so one
        // Delete empties it.
        Press(Key.Tab);
        Press(Key.Delete);
        Assert.Equal("", first.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClicksSetTheCaretThenMarkAWordThenEverything(bool atItsEnd)
    {
        TextField field = AddField(0);
        field.Text = "aaa bbb ccc";
        // Just left of the end of "bbb", or in the middle of the field. Both belong to the same
        // word, so both must mark the same.
        float place = atItsEnd ? field.Label.Block.Carets.LineAt("aaa bbb".Length).Left - 1 : 0;
        string[] marked = new string[3];
        for (int i = 0; i < 3; i++)
        {
            Click(place, 0);
            Stage.Input.Command = true;
            Press(Key.C);
            (marked[i], Stage.Input.Command) = (Stage.Device.Clipboard, false);
        }
        Assert.Equal(["", "bbb", "aaa bbb ccc"], marked);
    }

    /// <summary>
    /// All keys fall into one frame and are never reported as released.
    /// </summary>
    private static void Press(params Key[] keys)
    {
        foreach (Key key in keys)
            Stage.Input.ReportKey(key, down: true);
        Stage.Step(0.016f);
    }

    private TextField AddField(float y) =>
        Box("field", Root, 0, y, 600, 100).Transform.Object.Add<TextField>(field =>
        {
            field.Label = new StageObject("text", field.Transform).Add<Label>();
            field.Label.Rect.Stretch();
        });

    /// <summary>A field for several lines.</summary>
    private TextField AddLines() =>
        Box("field", Root, 0, 0, 300, 120).Transform.Object.Add<TextField>(static field =>
        {
            field.Label = new StageObject("text", field.Transform).Add<Label>(static label => label.Size = 40);
            field.Multiline = true;
        });
}
