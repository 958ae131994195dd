using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IRewardRush"/>
public sealed class PopupWinStageRush : BasePopupHasButton, IRewardRush
{
    private Callback? _onClaim;

    protected override string OpenPopupSound => "NextLevel";

    public void OnShow(Callback? onClaim, Callback? onClose)
    {
        _onClaim = onClaim;
        string kind = RushManager.ChallengeType == ChallengeType.Adventure ? "adventure" : "rush";
        View.Image("chest").Sprite = Stage.Pictures.Get($"meta/chest-{kind}-{RushManager.CurrentZone.ToText()}");
        OpenPopup(onClose, canClose: false);
    }

    protected override void OnClickButton() => HideWith(_onClaim);
}
