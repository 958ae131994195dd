using Brenvik;

namespace Tesmer;

/// <summary>A question for yes or no, which the keys Y and N answer too; Enter means yes.</summary>
public sealed class ConfirmPopup : AlertPopup
{
    private BaseButton _yesButton = null!;
    private BaseButton _noButton = null!;

    private ButtonSkin YesSkin => _yesButton.Object.Get<ButtonSkin>()!;

    private ButtonSkin NoSkin => _noButton.Object.Get<ButtonSkin>()!;

    public ConfirmPopup SetButtonsText(string yesText, string noText)
    {
        View.SetText("positive button text", yesText);
        View.SetText("negative button text", noText);
        return this;
    }

    /// <summary>Puts each button where the other one is.</summary>
    public ConfirmPopup SwapButtons()
    {
        (_yesButton.Rect.AnchoredPosition, _noButton.Rect.AnchoredPosition) = (_noButton.Rect.AnchoredPosition, _yesButton.Rect.AnchoredPosition);
        return this;
    }

    /// <summary>For questions where no is the way to go on.</summary>
    public ConfirmPopup SwapButtonsColor()
    {
        (YesSkin.Color, NoSkin.Color) = (NoSkin.Color, YesSkin.Color);
        return this;
    }

    /// <summary>For questions where neither answer is better.</summary>
    public ConfirmPopup SetYesBackgroundSameNoBackground()
    {
        YesSkin.Color = NoSkin.Color;
        return this;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        EnterButton = _yesButton = View.Button("positive button", () => DoCallback(ButtonType.Yes));
        _noButton = View.Button("negative button", () => DoCallback(ButtonType.No));
        View.SetText("positive button text", TextID.Text_Button_Yes);
        View.SetText("negative button text", TextID.Text_Button_No);
    }

    protected override void OnUpdateKey()
    {
        if (Stage.Input.WentDown(Key.Y))
            _yesButton.OnClickButton();
        else if (Stage.Input.WentDown(Key.N))
            _noButton.OnClickButton();
        else
            base.OnUpdateKey();
    }
}
