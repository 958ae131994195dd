namespace Brenvik;

/// <summary>The close button of a popup, and the shade around the popup if a tap there closes it too.</summary>
public sealed class SetActiveButtonClose : Component
{
    public BaseButton? ButtonClose { get; set; }

    /// <summary>Everything around the popup, for popups that a tap beside them closes.</summary>
    public BaseButton? OutSideButton { get; set; }

    public bool ButtonActiveSelf => ButtonClose is { Object.ActiveSelf: true };

    public void OnSetActiveButtonClose(bool isActive)
    {
        ButtonClose?.Object.SetActive(isActive);
        if (OutSideButton != null)
            OutSideButton.Interactable = isActive;
    }
}
