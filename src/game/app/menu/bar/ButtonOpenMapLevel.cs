using Brenvik;

namespace Tesmer;

/// <summary>Lets the map's tab lead back to the highest level when the map is on show already.</summary>
public sealed class ButtonOpenMapLevel : Component, IButtonMainMenu, IClickButton
{
    public bool IsSelect { get; private set; }

    public void ChangeToSelect() => IsSelect = true;

    public void ChangeToNormal() => IsSelect = false;

    public void OnClickButton()
    {
        if (IsSelect)
            PanelHelper.MainSaga?.GoToMaxLevel();
    }
}
