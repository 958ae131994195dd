/*
 * Writes the game's sentences into the labels that will show them and checks how far each had to
 * shrink. Talks are measured on the speech label of the pooled dialogue, lessons and
 * demonstrations on the label that BuildBubble makes. Both ways end in AssertReadable, which
 * compares the fitted size with the label's own.
 */
using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Tutorials;

/// <summary>Long languages are written smaller, but never so small that it strains the eyes.</summary>
public sealed class WordsFitTests : PopupTest
{
    /// <summary>
    /// The smallest share of its own size that a label may shrink to: a label of size 50 may go
    /// down to 36.
    /// </summary>
    private const float Readable = 0.72f;

    /// <summary>
    /// The values come sorted by number, and as many are taken as the number of Limit says. With
    /// languages counted from 0 without gaps, that is each one before Limit.
    /// </summary>
    private static IEnumerable<LanguageType> Languages => Enum.GetValues<LanguageType>().Take((int)LanguageType.Limit);

    [Fact]
    public void EverySentenceFitsOnTheBoardOfTheTalks()
    {
        Label speech = PoolManager.Instance.GetInstance(typeof(IDialogue))!.View.Label("speech");
        // Levels and places without a talk give null and count as having no sentences, so gaps in
        // the numbers do no harm.
        for (int level = 1; level < 400; level++)
            foreach (LocationDialogue location in Enum.GetValues<LocationDialogue>())
                foreach (SentenceData sentence in Configs.GetDialogueData(level, location)?.Sentences ?? [])
                    Assert.All(sentence.Sentences, words => AssertReadable(speech, words));
    }

    [Theory]
    [InlineData(TextID.TutorialD_Level1_Dialogue1)]
    [InlineData(TextID.TutorialD_Level1_Dialogue2)]
    [InlineData(TextID.TutorialB_Congratulation)]
    [InlineData(TextID.Text_Tut_Hard_Level_Start)]
    [InlineData(TextID.Text_Tut_Hard_Level_Win)]
    [InlineData(TextID.Text_Tut_Hard_Level_Lose)]
    [InlineData(TextID.Tutorial_Star_Chest)]
    public void EveryWordThatIsSaidInPassingFitsThere(TextID text)
    {
        Label speech = PoolManager.Instance.GetInstance(typeof(IDialogue))!.View.Label("speech");
        Assert.All(Languages, language => AssertReadable(speech, TextManager.GetText(text, language)));
    }

    [Fact]
    public void EveryDemonstrationFitsIntoItsBubble()
    {
        Label bubble = BuildBubble();
        foreach (LanguageType language in Languages)
        {
            // A demonstration is not told its language, so the current one has to be set before
            // its text is loaded.
            TextManager.SetCurrentLanguage(language);
            foreach (string file in Assets.Files("demos", "*.txt"))
            {
                var demo = new InfoController(System.IO.Path.GetFileNameWithoutExtension(file));
                demo.Load([EntityColor.Yellow, EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Purple]);
                AssertReadable(bubble, demo.Text);
            }
        }
    }

    /// <summary>
    /// The second id is the name that fills {0} in the sentence. Sentences without a name get
    /// Blank_Text, and string.Format ignores an argument that has no place in the text.
    /// </summary>
    [Theory]
    [InlineData(TextID.TutorialD_Match3Cars)]
    [InlineData(TextID.TutorialD_CollectRemainingBoxes)]
    [InlineData(TextID.Tutorial_Match3CarsVertical)]
    [InlineData(TextID.Tutorial_HelpAmbulance)]
    [InlineData(TextID.Tutorial_HelpRemainingAmbulances)]
    [InlineData(TextID.Tutorial_TapBooster_Format, TextID.Clown_Name)]
    [InlineData(TextID.Tutorial_YellowCarArrived)]
    [InlineData(TextID.Tutorial_Merge4Cars_Format, TextID.Joker_Name)]
    [InlineData(TextID.Tutorial_UnlockRainbowBus, TextID.Joker_Name)]
    [InlineData(TextID.Tutorial_UseBooster_Format, TextID.Joker_Name)]
    [InlineData(TextID.Tutorial_UnlockTowTruck, TextID.Clown_Name)]
    [InlineData(TextID.Tutorial_UnlockPoliceCar, TextID.Policecar_Name)]
    [InlineData(TextID.Tutorial_UnlockGarage)]
    [InlineData(TextID.Maingame_Tutorial_Garage, TextID.Joker_Name)]
    public void EveryLessonFitsIntoItsBubble(TextID text, TextID name = TextID.Blank_Text)
    {
        Label bubble = BuildBubble();
        // The name is put in first, so that ReplaceMaterial works on the finished sentence, with
        // whatever the name brings along.
        foreach (LanguageType language in Languages)
            AssertReadable(bubble, TextHelper.ReplaceMaterial(string.Format(TextManager.GetText(text, language), TextManager.GetText(name, language))));
    }

    private static Label BuildBubble()
    {
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>();
        // The label is taken from the real layout, so a change of the bubble's size there is
        // measured here too.
        return Layout.Get("screen-tutorial-lane").Build(canvas.Transform).Label("text");
    }

    private static void AssertReadable(Label label, string words)
    {
        // The text has to be set before Block is asked, since the fitted size belongs to the words
        // that the label holds.
        label.Text = words;
        Assert.True(label.Block.FittedSize >= label.Size * Readable, $"{label.Block.FittedSize} of {label.Size}: {words}");
    }
}
