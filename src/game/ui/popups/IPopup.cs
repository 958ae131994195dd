using Tesmer;

namespace Brenvik;

/// <summary>
/// A popup as its callers see it. Each has an interface of its own, by which it is found: <c>PanelHelper.OpenPopup&lt;IWaiting&gt;()</c>.
/// </summary>
public interface IPopup
{
    StageObject Object { get; }

    /// <param name="onClose">Called when it has gone, however it was closed.</param>
    /// <param name="canClose">Whether the player may close it.</param>
    void OpenPopup(Callback? onClose = null, bool canClose = true);

    /// <summary>Ends it, and calls who waits for that.</summary>
    /// <param name="playAnimation">Without it the popup stays in view: for those that have hidden already. Whoever wants to see it go says true.</param>
    void ClosePopup(bool playAnimation = false);

    /// <summary>Hides the close button. Call it after the opening, which allows closing anew.</summary>
    void DisableButtonClose(bool canClose = false);
}
