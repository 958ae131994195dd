namespace Tesmer;

/// <inheritdoc cref="IRewardRush"/>
public sealed class PopupWinStageRush : BasePopupHasButton, IRewardRush
{
    private Callback? _onClaim;

    protected override string OpenPopupSound => "NextLevel";

    public void OnShow(Callback? onClaim, Callback? onClose)
    {
        _onClaim = onClaim;
        View.Image("chest").Sprite = Stage.Pictures.Get(RushManager.GetChest(RushManager.CurrentZone - 1));
        OpenPopup(onClose, canClose: false);
    }

    protected override void OnClickButton() => HideWith(_onClaim);
}
