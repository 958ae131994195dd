using Brenvik;

namespace Tesmer;

/// <summary>A question with two answers.</summary>
public interface IPopupConfirmOption : IPopup
{
    /// <param name="onClickButtonNegative">Called when the first button was pressed and the popup has gone: the way out.</param>
    /// <param name="onClickButtonPositive">The same for the second button: it stays as it is.</param>
    /// <param name="onClose">Called when it was closed without an answer.</param>
    void OnShowPopup(
        string title, string message, Callback? onClickButtonNegative, Callback? onClickButtonPositive,
        string buttonNegative, string buttonPositive, Callback? onClose = null);

    /// <summary>Gives the buttons other colours than the table. They stay so until somebody changes them again.</summary>
    void SetButtonColors(ColorType negative, ColorType positive);
}
