using Brenvik;

namespace Tesmer;

/// <summary>A message with one button. One that comes while another is to be read waits for it: everybody who has something to say gets their answer.</summary>
public interface IPopupConfirm : IPopup
{
    /// <param name="icon">A picture on the button, or none.</param>
    /// <param name="onConfirm">Called when the button was pressed and the popup has gone.</param>
    /// <param name="onClose">Called when it was closed without the button.</param>
    void OnShowPopup(string title, string message, string buttonName, Sprite? icon, Callback? onConfirm = null, Callback? onClose = null);

    /// <summary>Greys the button out: there is nothing to confirm yet.</summary>
    void DisableButton();

    /// <summary>Closes a message that isn't true any more, also one that waits.</summary>
    /// <param name="onClose">What was to be called when it is closed: it tells whose it is.</param>
    void TakeBack(Callback onClose);
}
