/*
 * Adds a single button to AlertPopup, which answers Ok through DoCallback. SetButtonText needs the
 * ButtonIconText that OnCreate puts on that button.
 */
using Brenvik;

namespace Tesmer;

/// <summary>A message with the button "OK", which Enter presses too.</summary>
public sealed class MessagePopup : AlertPopup
{
    private ButtonIconText _okButton = null!;

    public MessagePopup SetButtonText(string text)
    {
        _okButton.SetTextButton(text);
        return this;
    }

    protected override void OnCreate()
    {
        // Hooks up the key handling that lets Escape close the message.
        base.OnCreate();
        BaseButton button = View.Button("ok button", () => DoCallback(ButtonType.Ok));
        EnterButton = button;
        _okButton = button.Object.Add<ButtonIconText>();
        _okButton.SetIconButton(null);
    }
}
