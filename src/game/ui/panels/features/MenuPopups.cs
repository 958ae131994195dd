using Brenvik;

namespace Tesmer;

// The popups of the main menu, by their interfaces. One that has no row in PoolFactory yet counts as closed at once.

public interface IProfile : IPopup
{
    void OnShow(Callback? onClose);
}

public interface IInputName : IPopup
{
    /// <param name="onConfirm">Told the name that was written, when the popup has gone.</param>
    /// <param name="price">In coins. It only asks whether the player has them.</param>
    void OnShow(string currentValue, Callback<string>? onConfirm, TextID textTitle, int maxCharacter, Callback? onClose, int price);
}

/// <summary>Both challenges, to choose one.</summary>
public interface IPopupChallenge : IPopup;

public interface IRating : IPopup;

public interface ICredit : IPopup;

public interface ILanguage : IPopup;

public interface IBugReport : IPopup;

public interface IGiftCode : IPopup;

public interface IFreeGiftCode : IPopup
{
    void OnShow(bool hasGiftCode, Callback? onAccept, Callback? onClose);
}
