using System.Numerics;
using System.Text;

namespace TootleTown.Engine;

/// <summary>A text under a player's hands: where the caret stands, what is marked, and what each key does to them.</summary>
internal sealed class TextEditor
{
    private int _anchor;

    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>Where the marked part begins; it ends at <see cref="To"/>. Both are the caret's place when nothing is marked.</summary>
    public int From => Math.Min(Caret, _anchor);

    public int To => Math.Max(Caret, _anchor);

    public bool HasMarked => Caret != _anchor;

    /// <summary>The most letters that can be typed; 0 for any number.</summary>
    public int Limit { get; set; }

    public Func<char, bool> Accepts { get; set; } = static _ => true;

    /// <summary>Whether Enter begins another line.</summary>
    public bool Multiline { get; set; }

    public void Mark(int from, int to) => (_anchor, Caret) = (from, to);

    /// <param name="marks">Marks everything from where the caret, or the mark before, began.</param>
    public void MoveTo(int place, bool marks) => Mark(marks ? _anchor : place, place);

    /// <summary>Marks the word around a place, or before it: who clicks on its last letter may point behind that. Between two blanks it marks the gap.</summary>
    public void MarkWord(int place)
    {
        if (Text.Length == 0)
            return;
        (int from, int to) = (place, place);
        if (place > 0 && (place == Text.Length || char.IsWhiteSpace(Text[place])))
            from--;
        bool isGap = char.IsWhiteSpace(Text[from]);
        while (from > 0 && char.IsWhiteSpace(Text[from - 1]) == isGap)
            from--;
        while (to < Text.Length && char.IsWhiteSpace(Text[to]) == isGap)
            to++;
        Mark(from, to);
    }

    /// <summary>Does what a key is for. Answers whether it was a key for texts.</summary>
    /// <param name="carets">The places between the letters of the text.</param>
    public bool Press(in Stroke stroke, TextCarets carets)
    {
        bool byWords = stroke.Command, goesBack = stroke.Key == (carets.RunsLeft(Caret) ? Key.Right : Key.Left);
        switch (stroke.Key)
        {
            case Key.Left or Key.Right when HasMarked && !stroke.Shift: MoveTo(goesBack ? From : To, marks: false); break;
            case Key.Left or Key.Right: MoveTo(goesBack ? Before(carets, byWords) : Behind(carets, byWords), stroke.Shift); break;
            case Key.Up when Multiline: MoveTo(Beside(carets, 1), stroke.Shift); break;
            case Key.Down when Multiline: MoveTo(Beside(carets, -1), stroke.Shift); break;
            case Key.Return or Key.KeypadEnter when Multiline && !stroke.Command: Put(From, To, "\n"); break;
            case Key.Home when Multiline && !stroke.Command: MoveTo(carets.EndsOf(Caret).First, stroke.Shift); break;
            case Key.End when Multiline && !stroke.Command: MoveTo(carets.EndsOf(Caret).Last, stroke.Shift); break;
            case Key.Home or Key.Up: MoveTo(0, stroke.Shift); break;
            case Key.End or Key.Down: MoveTo(Text.Length, stroke.Shift); break;
            case Key.Backspace: Put(HasMarked ? From : Before(carets, byWords), To, ""); break;
            case Key.Delete: Put(From, HasMarked ? To : Behind(carets, byWords), ""); break;
            case Key.A when stroke.Command: Mark(0, Text.Length); break;
            case Key.C when stroke.Command: Copy(); break;
            case Key.X when stroke.Command: Copy(); Put(From, To, ""); break;
            case Key.V when stroke.Command: Put(From, To, Stage.Device.Clipboard); break;
            default: return false;
        }
        return true;
    }

    /// <summary>Puts a text into the place of another one, as far as it is accepted and there is room.</summary>
    public void Put(int from, int to, string text)
    {
        var accepted = new StringBuilder();
        foreach (char c in text)
            if (c == '\n' ? Multiline : !char.IsControl(c) && Accepts(c))
                accepted.Append(c);
        int room = Limit > 0 ? Math.Max(Limit - (Text.Length - (to - from)), 0) : accepted.Length;
        if (accepted.Length > room)
            accepted.Length = room;
        // Half a pair is no letter.
        if (accepted.Length > 0 && char.IsHighSurrogate(accepted[^1]))
            accepted.Length--;
        Text = Text[..from] + accepted + Text[to..];
        MoveTo(from + accepted.Length, marks: false);
    }

    private void Copy()
    {
        if (HasMarked)
            Stage.Device.Clipboard = Text[From..To];
    }

    /// <summary>The place above the caret, or below it.</summary>
    private int Beside(TextCarets carets, int lines)
    {
        Bounds line = carets.LineAt(Caret);
        return carets.IndexAt(line.Center + new Vector2(0, lines * line.Height), isSeenThere: true);
    }

    private int Before(TextCarets carets, bool byWords)
    {
        if (!byWords)
            return carets.Previous(Caret);
        int place = Caret;
        while (place > 0 && char.IsWhiteSpace(Text[place - 1]))
            place--;
        while (place > 0 && !char.IsWhiteSpace(Text[place - 1]))
            place--;
        return place;
    }

    private int Behind(TextCarets carets, bool byWords)
    {
        if (!byWords)
            return carets.Next(Caret);
        int place = Caret;
        while (place < Text.Length && !char.IsWhiteSpace(Text[place]))
            place++;
        while (place < Text.Length && char.IsWhiteSpace(Text[place]))
            place++;
        return place;
    }
}
