using Brenvik;

namespace Tesmer;

// Messages and questions for everybody.
public static partial class PanelHelper
{
    /// <summary>A message with the button "OK".</summary>
    public static IPopup? ShowPopupConfirm(TextID title, TextID message, Callback? onConfirm = null, Callback? onClose = null) =>
        ShowPopupConfirm(title, message, TextID.Text_Button_Ok, onConfirm, onClose);

    public static IPopup? ShowPopupConfirm(TextID title, TextID message, TextID buttonName, Callback? onConfirm = null, Callback? onClose = null) =>
        ShowPopupConfirm(title, message, null, buttonName, onConfirm, onClose);

    /// <param name="spriteIconButton">A picture on the button.</param>
    public static IPopup? ShowPopupConfirm(
        TextID title, TextID message, Sprite? spriteIconButton, TextID buttonName, Callback? onConfirm = null, Callback? onClose = null) =>
        ShowPopupConfirm(
            TextManager.GetText(title), TextManager.GetText(message), TextManager.GetText(buttonName), spriteIconButton, onConfirm, onClose);

    public static IPopup? ShowPopupConfirm(string title, string message, string buttonName, Callback? onConfirm = null, Callback? onClose = null) =>
        ShowPopupConfirm(title, message, buttonName, null, onConfirm, onClose);

    public static IPopup? ShowPopupConfirm(
        string title, string message, string buttonName, Sprite? spriteIconButton, Callback? onConfirm = null, Callback? onClose = null) =>
        Show<IPopupConfirm>(popup => popup.OnShowPopup(title, message, buttonName, spriteIconButton, onConfirm, onClose), onClose);

    /// <summary>News that names a place on this machine, or an address.</summary>
    /// <param name="message">Has {0} for it.</param>
    public static IPopup? ShowPopupPath(TextID message, string path, Callback? onConfirm = null, Callback? onClose = null) => ShowPopupConfirm(
        TextManager.GetText(TextID.Title_End_Rush), TextManager.GetTextWithFormat(message, TextHelper.BreakPath(path)),
        TextManager.GetText(TextID.Text_Button_Ok), onConfirm, onClose);

    /// <summary>Sends a player who can't pay to the shop.</summary>
    public static void ShowPopupNotEnoughtCoin(TextID title, Callback? onOpenShop, Callback? onClose = null) =>
        ShowPopupConfirm(title, TextID.Message_Not_Enough_Coins, Stage.Pictures.Get("ui/icon-menu-shop"), TextID.Text_Button_Gotoshop, onOpenShop, onClose);

    public static IPopup? ShowPopupConfirmOption(
        TextID title, TextID message, Callback? onClickButtonNegative, Callback? onClickButtonPositive,
        TextID buttonNegative, TextID buttonPositive, Callback? onClose = null) =>
        ShowPopupConfirmOption(
            TextManager.GetText(title), TextManager.GetText(message), onClickButtonNegative, onClickButtonPositive,
            TextManager.GetText(buttonNegative), TextManager.GetText(buttonPositive), onClose);

    public static IPopup? ShowPopupConfirmOption(
        string title, string message, Callback? onClickButtonNegative, Callback? onClickButtonPositive,
        string buttonNegative, string buttonPositive, Callback? onClose = null) =>
        Show<IPopupConfirmOption>(
            popup => popup.OnShowPopup(title, message, onClickButtonNegative, onClickButtonPositive, buttonNegative, buttonPositive, onClose), onClose);

    /// <summary>What our server has to say has to be confirmed. Without words there is nothing to confirm.</summary>
    public static void ShowServerMessage(string title, string message, string okText, Callback callback)
    {
        if (message.Length == 0)
            callback();
        else
            ShowPopupConfirm(title.WithoutTags(), message.WithoutTags(), okText, callback)?.DisableButtonClose();
    }

    /// <summary>Asks whether to begin a side game anew.</summary>
    public static void ShowMiniGameRestart(Callback? yesCallback, Callback? noCallback) =>
        ShowPopupConfirmOption(
            TextID.Title_Restart, TextID.Text_Confirm_Restart_Level, yesCallback, noCallback, TextID.Text_Button_Restart, TextID.Text_Button_Play_On);

    /// <summary>Asks whether to leave a side game; who closes the question stays.</summary>
    public static void ShowMiniGameQuit(Callback? yesCallback, Callback? noCallback) =>
        ShowPopupConfirmOption(
            TextID.Title_Quit_Level, TextID.Text_Confirm_Quit_Level, yesCallback, noCallback,
            TextID.Text_Button_Quit, TextID.Text_Button_Play_On, noCallback);

    /// <summary>Keeps the player waiting until <see cref="StopWaiting"/>.</summary>
    /// <param name="useIcon">Shows a turning wheel instead of words.</param>
    public static void StartWaiting(bool useIcon = false) => GetInstance<IWaiting>()?.OnShow(useIcon);

    public static void StopWaiting() => ClosePopup<IWaiting>();
}
