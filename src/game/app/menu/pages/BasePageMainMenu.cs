namespace Tesmer;

/// <summary>The base of the menu's pages that have tabs: whoever comes to one finds its first tab.</summary>
public abstract class BasePageMainMenu : BasePopupHasTabs, IShowPage
{
    protected override string OpenPopupSound => "ShowPopup";

    public virtual void OnShowPage()
    {
        Stage.Sound.Play(OpenPopupSound);
        Tabs.ResetTabs();
    }
}
