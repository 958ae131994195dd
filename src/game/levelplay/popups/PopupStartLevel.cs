using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IStartLevel"/>
public sealed class PopupStartLevel : BasePopup, IStartLevel
{
    protected override string OpenPopupSound => "panelTarget";

    public void OnShow(string targetDescription, Sprite iconTarget, Sprite character, Callback? onClose)
    {
        View.SetText("goal text", targetDescription);
        View.Image("goal picture").Sprite = iconTarget;
        View.Image("character").Sprite = character;
        OpenPopup(onClose);
    }

    protected override void OnCreate()
    {
        EnterPlayExitTime time = MainGameConfig.Instance.StartLevelPopupTime;
        Object.Add<DelayClosePopup>().DelayTime = time.Enter + time.Play;
    }
}
