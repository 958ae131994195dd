namespace Brenvik;

/// <summary>Hears when the popup on its object begins to close.</summary>
public interface IClosePopup
{
    /// <param name="viaButton">Whether the player closed it, by its close button or with the back key.</param>
    void OnClosePopup(bool viaButton);
}
