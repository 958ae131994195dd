/*
 * Puts everything that is spoken into the labels of two real layouts, language by language, and
 * measures whether it fits. Run builds the dialogue screen and the tutorial bubble once, then
 * feeds them the dialogue table, the marked rows of the text notes and the demo files. Fits writes
 * the words into a label and measures at once, as the next words replace them.
 */
using System.Numerics;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Whatever is said has room where it is said, in all languages: long ones are written smaller, but never so small that it strains the eyes.</summary>
internal static class SpeechFitCheck
{
    /// <summary>
    /// The least share of the label's own size that the fitted letters may have: a label of size 50
    /// must keep at least 36.
    /// </summary>
    private const float Readable = 0.72f;

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        new StageObject("camera").Add<Camera>();
        Transform canvas = new StageObject("canvas").Add<Canvas>().Transform;
        LayoutView talk = Layout.Get("dialogue-screen").Build(canvas);
        Label speech = talk.Label("speech");
        Label bubble = Layout.Get("screen-tutorial-lane").Build(canvas).Label("text");
        for (LanguageType language = 0; language < LanguageType.Limit; language++)
        {
            // Has to come before any words are fetched, because WordsOf reads texts in the current
            // language.
            TextManager.SetCurrentLanguage(language);
            foreach (Dictionary<string, object> row in CSVReader.Read(Configs.RESOURCE_DIALOGUE_TABLEASSET))
                Fits(speech, row.GetText(language.ToString()), row.ToString()!);
            foreach (TableRow row in Assets.Table(WordCheck.Ids))
                if (row["place"] is "speech" or "quick" or "bubble" or "info")
                    Fits(row["place"] is "speech" or "quick" ? speech : bubble, WordsOf(row), $"texts/Languages/{language}.txt:{row.GetFloat("number") + 1}");
            foreach (string file in Assets.Files("demos", "*.txt"))
                proof.Try(() =>
                {
                    var demo = new InfoController(System.IO.Path.GetFileNameWithoutExtension(file));
                    demo.Load(InfoController.Order);
                    Fits(bubble, demo.Text, file);
                });
        }
        return proof.Faults;

        void Fits(Label label, string words, string place)
        {
            label.Text = words;
            proof.Holds(label.FittedSize >= label.Size * Readable, $"{place}: there is too little room for '{words}'");
            proof.Holds(label != speech || !ReachesButton(), $"{place}: the button that goes on covers the end of '{words}'");
        }

        // Only the last line counts, compared in the label's own coordinates. With the button's
        // upper left corner at (300, -80), a line from -200 with width 520 ends at 320, and with
        // its baseline at -90 it is covered; with width 480 it ends at 280 and stays free.
        bool ReachesButton()
        {
            Span<Vector2> corners = stackalloc Vector2[4];
            talk["next button"].Rect.GetWorldCorners(corners);
            Vector2 upperLeft = speech.Transform.ToLocal(corners[1]);
            TextLine last = speech.Block.Lines.Lines[^1];
            return last.Left + last.Width > upperLeft.X && last.Baseline < upperLeft.Y;
        }
    }

    /// <summary>What is said when the game has put the names of things into it, as the notes on the texts have them.</summary>
    private static string WordsOf(TableRow row)
    {
        // Notes that are no TextID count as empty, and the longest text of the others is taken as
        // the worst case. If none is left, "12" stands in for a number.
        string[] notes = row["arguments"].Split([' ', ',', ';'], StringSplitOptions.RemoveEmptyEntries);
        string name = notes.Select(static note => Enum.TryParse(note, out TextID id) ? TextManager.GetText(id) : "").MaxBy(static text => text.Length) ?? "";
        return TextHelper.ReplaceMaterial(TextManager.GetText(row.GetEnum<TextID>("id")).Replace("{0}", name == "" ? "12" : name));
    }
}
