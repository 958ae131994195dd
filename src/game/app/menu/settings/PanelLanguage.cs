using Brenvik;

namespace Tesmer;

/// <summary>Lets the player choose the language of the game. Those that aren't ready yet, or have no letters on this machine, can be seen and wait.</summary>
public sealed class PanelLanguage : BasePopupHasButton, ILanguage
{
    private const float WaitingAlpha = 0.45f;

    private static readonly Color _otherText = Color.Parse("#2b3f9e");

    private static IEnumerable<LanguageType> Languages => Enum.GetValues<LanguageType>().Where(language => language < LanguageType.Limit);

    public override void OnOpenPopup() => ShowChoice();

    protected override void OnClickButton() => ClosePopup(playAnimation: true);

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (LanguageType language in Languages)
        {
            CommonButton row = View.Button(language.ToString(), () => OnSelectLanguage(language));
            row.Interactable = (int)language < TextManager.AvailableLangue
                && (TextManager.CanShow(language) || FallbackFontAssetBundle.IsOffered(language));
            if (!row.Interactable)
                row.Object.Add<CanvasGroup>(group => group.Alpha = WaitingAlpha);
            View[$"{language} text"].SetActive(false);
        }
        ShowName(LanguageType.English);
    }

    /// <summary>Shows this name and those after it, one in a frame: they are written in five scripts, and their fonts are large.</summary>
    private void ShowName(LanguageType language)
    {
        if (language == LanguageType.Limit || !this.Exists())
            return;
        Label name = View.Label($"{language} text");
        Stage.Fonts.Preload(name.Text, () =>
        {
            name.Object.SetActive(true);
            ShowName(language + 1);
        });
    }

    private void OnSelectLanguage(LanguageType language)
    {
        if (language != TextManager.CurrentLanguage)
            UIFactory.LoadFallbackFontAssets(language, _ => Choose(language));
    }

    /// <summary>Without letters for it the old language stays.</summary>
    private void Choose(LanguageType language)
    {
        if (TextManager.CanShow(language))
            TextManager.SetCurrentLanguage(language);
        ShowChoice();
    }

    private void ShowChoice()
    {
        foreach (LanguageType language in Languages)
        {
            string row = language.ToString();
            bool isChosen = language == TextManager.CurrentLanguage;
            View.Image(row).Sprite = UIFactory.GetBoardItemRanking(isChosen);
            View.Label($"{row} text").Color = isChosen ? UIFactory.Brown : _otherText;
            if (isChosen)
                MoveMark(View[row].Rect);
        }
    }

    /// <summary>The mark sits on the upper right corner of the chosen row.</summary>
    private void MoveMark(UIRect row)
    {
        UIRect mark = View["chosen mark"].Rect;
        mark.AnchoredPosition = row.AnchoredPosition + row.Size / 2 - new Vector2(10, 12);
    }
}
