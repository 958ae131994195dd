using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Tutorials;

/// <summary>Long languages are written smaller, but never so small that it strains the eyes.</summary>
public sealed class WordsFitTests : PopupTest
{
    private const float Readable = 0.72f;

    private static IEnumerable<LanguageType> Languages => Enum.GetValues<LanguageType>().Take((int)LanguageType.Limit);

    [Fact]
    public void EverySentenceFitsOnTheBoardOfTheTalks()
    {
        Label speech = PoolManager.Instance.GetInstance(typeof(IDialogue))!.View.Label("speech");
        for (int level = 1; level < 400; level++)
            foreach (LocationDialogue location in Enum.GetValues<LocationDialogue>())
                foreach (SentenceData sentence in Configs.GetDialogueData(level, location)?.Sentences ?? [])
                    Assert.All(sentence.Sentences, words => AssertReadable(speech, words));
    }

    [Theory]
    [InlineData(TextID.TutorialD_Match3Cars)]
    [InlineData(TextID.TutorialD_CollectRemainingBoxes)]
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
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>();
        Label bubble = Layout.Get("screen-tutorial-lane").Build(canvas.Transform).Label("text");
        foreach (LanguageType language in Languages)
            AssertReadable(bubble, TextHelper.ReplaceMaterial(string.Format(TextManager.GetText(text, language), TextManager.GetText(name, language))));
    }

    private static void AssertReadable(Label label, string words)
    {
        label.Text = words;
        Assert.True(label.Block.FittedSize >= label.Size * Readable, $"{label.Block.FittedSize} of {label.Size}: {words}");
    }
}
