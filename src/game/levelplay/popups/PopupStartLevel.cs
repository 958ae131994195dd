/*
 * Shows a level's goal for a moment before play. OnShow puts the caller's finished text and
 * pictures in place and then opens; the DelayClosePopup added in OnCreate takes its time from the
 * configuration.
 */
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

    /// <summary>It comes and goes as all popups do.</summary>
    protected override void OnCreate() => Object.Add<DelayClosePopup>().DelayTime = MainGameConfig.Instance.StartLevelPopupTime.Play;
}
