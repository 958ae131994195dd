/*
 * Shows a text and a button whose caption the caller chooses; the button hides the popup with the
 * stored callback, which OpenPopup receives as well.
 */
namespace Tesmer;

/// <inheritdoc cref="IInfoPopup"/>
public sealed class InfoPopup : BasePopupHasButton, IInfoPopup
{
    private Callback? _callback;

    protected override string ButtonElement => "button";

    public void OnShow(string text, string buttonText, Callback? callback)
    {
        _callback = callback;
        View.SetText("text", text);
        View.SetText("button text", buttonText);
        OpenPopup(callback);
    }

    protected override void OnClickButton() => HideWith(_callback);
}
