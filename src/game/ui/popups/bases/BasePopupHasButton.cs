using Brenvik;

namespace Tesmer;

/// <summary>A titled popup with one main button, which Enter presses too.</summary>
public abstract class BasePopupHasButton : BasePopupHasTitle
{
    /// <summary>The name of the button's element.</summary>
    protected virtual string ButtonElement => "ok button";

    protected BaseButton MainButton { get; private set; } = null!;

    protected abstract void OnClickButton();

    protected override void OnCreate()
    {
        MainButton = View.Button(ButtonElement, OnClickButton);
        EnterButton = MainButton;
    }
}
