/*
 * Checks which language the game takes, how shown texts follow a change, and how marks and places
 * in a text are replaced. The tests that depend on the current language call TextManager.Init
 * first, because it settles that language. The last two call TextHelper alone and compare plain
 * strings.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class LanguageTests : GameTest
{
    /// <summary>
    /// The region in "de-AT" makes no difference. The second Init keeps German although the device
    /// now says "fr", so the first choice must have been stored.
    /// </summary>
    [Fact]
    public void TheFirstStartTakesTheSystemsLanguageAndKeepsIt()
    {
        Stage.Device.Language = "de-AT";
        TextManager.Init();
        Assert.Equal(LanguageType.German, TextManager.CurrentLanguage);
        Stage.Device.Language = "fr";
        TextManager.Init();
        Assert.Equal(LanguageType.German, TextManager.CurrentLanguage);
        Assert.NotEqual(TextManager.GetText(TextID.Title_Restart), TextManager.GetText(TextID.Title_Restart, LanguageType.English));
    }

    /// <summary>
    /// SetupText has to keep the ID and the 12, because the text is built anew when the language
    /// changes. The fonts change their language with it.
    /// </summary>
    [Fact]
    public void AShownTextFollowsTheLanguage()
    {
        TextManager.Init();
        var text = new StageObject("text");
        text.Add<TextRenderer>();
        var shown = text.Add<SetupText>();
        shown.SetText(TextID.Unlock_At_Level_Format, 12);
        string english = shown.Text;
        Assert.Contains("12", english);
        Pass(1);
        TextManager.SetCurrentLanguage(LanguageType.Japanese);
        Assert.Contains("12", shown.Text);
        Assert.NotEqual(english, shown.Text);
        Assert.Equal("ja", Stage.Fonts.Language);
    }

    [FontFact]
    public void ThePlayerChoosesAmongTheLanguagesThatAreReady()
    {
        TextManager.Init();
        PanelHelper.OpenPopup<ILanguage>();
        LayoutView view = ((PanelLanguage)PanelHelper.GetInstance<ILanguage>()!).View;
        Pass(16);

        Assert.True(view["Korean"].Get<CommonButton>()!.OnClickButton());
        Assert.Equal((LanguageType.Korean, "Korean"), (TextManager.CurrentLanguage, LocalPrefs.GetString(Configs.KEY_LANGUAGE)));
        Assert.Equal(TextManager.GetText(TextID.Text_Change_Language, LanguageType.Korean), view.Label("title").Text);
        Assert.Equal("ui/list-row-own", view.Image("Korean").Sprite!.Name);
        Assert.Equal("ui/list-row", view.Image("English").Sprite!.Name);

        // A language that isn't ready refuses the click, and the current one stays.
        Assert.False(view["Hebrew"].Get<CommonButton>()!.OnClickButton());
        Assert.Equal(LanguageType.Korean, TextManager.CurrentLanguage);
    }

    /// <summary>
    /// A mark is replaced if its letter is known and its end is there. Otherwise the text stays as
    /// it is written.
    /// </summary>
    [Theory]
    [InlineData("a <mr>b</m> c <mg>d</m>", "a <material=\"RedFace\">b</material> c <material=\"GreenFace\">d</material>")]
    [InlineData("a <mx>b</m>", "a <mx>b</m>")]
    [InlineData("a <mr>b", "a <mr>b")]
    public void WordsAreColoured(string text, string marked) => Assert.Equal(marked, TextHelper.ReplaceMaterial(text));

    /// <summary>It would end the game for everybody who plays in that language.</summary>
    [Theory]
    [InlineData("Level {O}")]
    [InlineData("Level {1}")]
    [InlineData("Level {0")]
    public void AMistypedPlaceIsShownAsItIsWritten(string text) => Assert.Equal(text, TextHelper.Fill(text, 5));
}
