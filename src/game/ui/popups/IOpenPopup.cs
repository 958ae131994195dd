namespace Brenvik;

/// <summary>Hears when the popup on its object begins to open.</summary>
public interface IOpenPopup
{
    void OnOpenPopup();
}
