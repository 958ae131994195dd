using Brenvik;

namespace Tesmer;

/// <summary>A message with one button.</summary>
public interface IPopupConfirm : IPopup
{
    /// <param name="icon">A picture on the button, or none.</param>
    /// <param name="onConfirm">Called when the button was pressed and the popup has gone.</param>
    /// <param name="onClose">Called when it was closed without the button.</param>
    void OnShowPopup(string title, string message, string buttonName, Sprite? icon, Callback? onConfirm = null, Callback? onClose = null);

    /// <summary>Greys the button out: there is nothing to confirm yet.</summary>
    void DisableButton();
}
