using Brenvik;

namespace Tesmer;

/// <summary>Says something in passing: the words rise, fade and are gone. Nothing else waits for them.</summary>
public interface IPopupNotice : IPopup
{
    void OnShowNotice(string message);
}
