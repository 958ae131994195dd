namespace Tesmer;

/// <summary>The base of the game's popups: they come and go with the sounds of paper signs.</summary>
public abstract class BasePopup : Brenvik.BasePopup
{
    private PopupSkin? _skin;

    protected virtual string OpenPopupSound => "ShowPopupCommon";

    /// <summary>Dresses it for a hard level, or for all others again.</summary>
    protected void ChangeSkin(bool isHardLevel) => (_skin ??= new PopupSkin(View)).ChangeSkin(isHardLevel);

    protected override void PlayOpenPopupSound() => Stage.Sound.Play(OpenPopupSound);

    protected override void PlayClosePopupSound() => Stage.Sound.Play("ShowPopup");
}
