namespace Tesmer;

/// <summary>Lists all that a membership brings in its thirty days.</summary>
public sealed class PopupMemberShipInfo : BasePopupHasButton, IMembershipInfo
{
    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("days", TextID.Text_reward_days, Membership.Days);
        View.Items("item", new Vector2(196, 0)).SetDatas(Membership.Total);
    }

    protected override void OnClickButton() => ClosePopup(playAnimation: true);
}
