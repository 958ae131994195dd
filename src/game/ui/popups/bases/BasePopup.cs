namespace Tesmer;

/// <summary>The base of the game's popups: they come and go with the sounds of paper signs.</summary>
public abstract class BasePopup : Brenvik.BasePopup
{
    private PopupSkin? _skin;

    protected virtual string OpenPopupSound => "ShowPopupCommon";

    /// <summary>Dresses it for a hard level, or for all others again.</summary>
    protected void ChangeSkin(bool isHardLevel) => (_skin ??= new PopupSkin(View)).ChangeSkin(isHardLevel);

    /// <summary>Lets a sign come down from above with the popup's sound, stay, and go up again.</summary>
    protected void ShowNotification(StageObject sign, EnterPlayExitTime time, Callback? callback = null)
    {
        PlayOpenPopupSound();
        UIHelper.ShowNotification(sign, time, callback);
    }

    protected override void PlayOpenPopupSound() => Stage.Sound.Play(OpenPopupSound);

    protected override void PlayClosePopupSound() => Stage.Sound.Play("ShowPopup");
}
