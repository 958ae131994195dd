/*
 * Asks before a restart or a quit and names the cost by one of two signs. Each opening returns to
 * CostSign, because RewardChangeSign.Show may have taken its place the last time.
 */
namespace Tesmer;

/// <inheritdoc cref="IConfirmRestart"/>
public sealed class PopupConfirmRestartOrQuit : BaseConfirmOption, IConfirmRestart
{
    public override void OnOpenPopup()
    {
        Object.Get<CostSign>()!.SetShown(true);
        Object.Get<RewardChangeSign>()!.SetShown(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.Add<CostSign>().Construct(View);
        Object.Add<RewardChangeSign>().Construct(View);
    }
}
