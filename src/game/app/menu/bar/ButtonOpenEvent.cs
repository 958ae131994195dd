using Brenvik;

namespace Tesmer;

/// <summary>Calls the player to the challenge's tab: a stage's gifts wait there, or the run is over and the next one is due.</summary>
public sealed class ButtonOpenEvent : Component, IButtonMainMenu
{
    private bool _isSelect;

    public LayoutView View { get; set; } = null!;

    public void ChangeToSelect()
    {
        _isSelect = true;
        ShowIndicate();
    }

    public void ChangeToNormal()
    {
        _isSelect = false;
        ShowIndicate();
    }

    protected override void OnCreate()
    {
        ShowIndicate();
        Messenger.AddListener(EventID.NewRewardRushAppear, ShowIndicate);
        Messenger.AddListener(EventID.RewardRushEnd, ShowIndicate);
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;
    }

    protected override void OnGone()
    {
        Messenger.RemoveListener(EventID.NewRewardRushAppear, ShowIndicate);
        Messenger.RemoveListener(EventID.RewardRushEnd, ShowIndicate);
        PopupHelper.OnAnyPopupClose -= OnAnyPopupClose;
    }

    /// <summary>The gifts may have been taken there.</summary>
    private void OnAnyPopupClose(Type popupType) => ShowIndicate();

    private void ShowIndicate()
    {
        bool hasReward = RushManager.HasReward;
        View["tab challenge badge"].SetActive(RushManager.IsRushUnlocked && !_isSelect && (hasReward || RushManager.IsRushEnded));
        View.SetText("tab challenge badge text", hasReward ? TextID.Text_Button_Claim : TextID.Text_New);
    }
}
