using Brenvik;

namespace Tesmer;

/// <summary>Keeps the player from doing anything until something has come.</summary>
public interface IWaiting : IPopup
{
    /// <param name="useIconLoading">Shows a turning wheel instead of words.</param>
    void OnShow(bool useIconLoading = false, Callback? onClose = null);
}
