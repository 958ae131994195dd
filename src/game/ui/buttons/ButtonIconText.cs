using Tesmer;

namespace Brenvik;

/// <summary>What stands on a button: a caption and, on some, a picture beside it. In its table they are the button's texts and pictures.</summary>
public sealed class ButtonIconText : Component
{
    public SetupText TextButton => field ??= Find<Label>().Object.GetOrAdd<SetupText>();

    public Image IconButton => field ??= Find<Image>();

    public void SetIconAndTextButton(Sprite? icon, TextID textID)
    {
        SetIconButton(icon);
        SetTextButton(textID);
    }

    public void SetIconAndTextButton(Sprite? icon, string text)
    {
        SetIconButton(icon);
        SetTextButton(text);
    }

    /// <param name="icon">None for a caption alone.</param>
    public void SetIconButton(Sprite? icon)
    {
        IconButton.Sprite = icon;
        IconButton.Object.SetActive(icon != null);
    }

    public void SetTextButton(TextID textID) => TextButton.SetText(textID);

    public void SetTextButton(string text) => TextButton.SetText(text);

    /// <summary>Colours the edges of the letters as those of buttons of a colour.</summary>
    public void SetTextColor(ColorType colorType) => TextButton.Object.Get<Label>()!.Outline = UIFactory.GetTextOutline(colorType);

    /// <summary>Adds what a click does.</summary>
    public void AddListener(Action action) => Object.Get<CommonButton>()!.Clicked += action;

    private T Find<T>() where T : Component => Transform.Children.Select(static part => part.Object.Get<T>()).First(static part => part != null)!;
}
