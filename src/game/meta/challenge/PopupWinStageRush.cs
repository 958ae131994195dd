namespace Tesmer;

/// <inheritdoc cref="IRewardRush"/>
public class PopupWinStageRush : BasePopupHasButton, IRewardRush
{
    /// <summary>How far below the middle of its place the chest stands, and how large.</summary>
    private const float ChestFoot = 150, ChestSize = 0.72f;

    private Callback? _onClaim;
    private AnimationDB? _chest;

    /// <summary>Whether the player may go without the gifts.</summary>
    protected virtual bool CanLeave => false;

    protected override string OpenPopupSound => "NextLevel";

    public void OnShow(Callback? onClaim, Callback? onClose)
    {
        _onClaim = onClaim;
        SetActiveButtonClose(CanLeave, CanLeave);
        OpenPopup(onClose, CanLeave);
    }

    public override void OnOpenPopup()
    {
        _chest?.Object.Destroy();
        _chest = AnimationDB.Create(View["chest"].Transform, RushManager.GetChest(RushManager.CurrentZone - 1));
        _chest.Transform.LocalPosition = new Vector3(0, -ChestFoot, 0);
        _chest.Transform.SetScale(ChestSize);
    }

    /// <summary>It is the player's: the chest hops with joy.</summary>
    public override void OnOpenComplete() => _chest!.OnPlay(AnimationState.unlock);

    protected override void OnCreate()
    {
        base.OnCreate();
        View.Button("chest", OnClickButton);
    }

    protected override void OnClickButton() => HideWith(_onClaim);
}
