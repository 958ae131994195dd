using Brenvik;

namespace Tesmer;

// The player's name and profile.
public static partial class PanelHelper
{
    /// <summary>Lets players write their name. Who has none is offered one, and the first time it has to be confirmed.</summary>
    /// <param name="price">What it costs in coins; the caller takes them.</param>
    public static void ShowInputUserName(Callback? onChangeName, int price, Callback? onClose)
    {
        if (GamePrefs.UserName.Length == 0)
            GamePrefs.UserName = Helper.RandomUserName();
        IPopup? popup = ShowPopupInputUserName(GamePrefs.UserName, OnConfirm, TextID.Enter_your_name, Configs.MaxCharacterUserName, price, onClose);
        if (!GamePrefs.IsNameChanged)
            popup?.DisableButtonClose();

        void OnConfirm(string value)
        {
            GamePrefs.UserName = value;
            GamePrefs.IsNameChanged = true;
            onChangeName?.Invoke();
        }
    }

    public static IPopup? ShowPopupInputUserName(
        string currentValue, Callback<string>? onConfirm, TextID textTitle, int maxCharacter, int price, Callback? onClose) =>
        Show<IInputName>(popup => popup.OnShow(currentValue, onConfirm, textTitle, maxCharacter, onClose, price), onClose);

    public static void OpenUserProfile(Callback? onClose) => Show<IProfile>(popup => popup.OnShow(onClose), onClose);
}
