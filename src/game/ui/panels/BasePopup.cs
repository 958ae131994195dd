namespace Tesmer;

/// <summary>The base of the game's popups: they come and go with the sounds of paper signs.</summary>
public abstract class BasePopup : Brenvik.BasePopup
{
    protected virtual string OpenPopupSound => "ShowPopupCommon";

    protected override void PlayOpenPopupSound() => Stage.Sound.Play(OpenPopupSound);

    protected override void PlayClosePopupSound() => Stage.Sound.Play("ShowPopup");
}
