namespace Tesmer;

// What is offered and given on the way to the map.
public sealed partial class PanelHome
{
    public void OnShowSaga() => PanelHelper.MainSaga?.OnShow();

    public void OnViewReward(Vector2 position)
    {
    }

    public void OnClaimReward(Callback? callback) => callback?.Invoke();
}
