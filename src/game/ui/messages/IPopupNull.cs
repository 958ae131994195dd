using Brenvik;

namespace Tesmer;

/// <summary>Stands for a page of the main menu that the player can't use yet, and says why.</summary>
public interface IPopupNull : IPopup
{
    void SetMessage(TextID textID, params object?[] values);
}
