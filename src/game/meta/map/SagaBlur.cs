namespace Tesmer;

/// <summary>Puts the map out of focus while another page of the menu is open.</summary>
public sealed class SagaBlur : Component
{
    private const float Duration = 0.25f;

    private Blur _blur = null!;
    private Tween _change;

    /// <param name="endValue">0 for a sharp map, 1 for the softest one.</param>
    public void ChangeShadowFactor(float endValue, Callback? callback = null)
    {
        _change.Kill();
        _change = Tween.Value(this, _blur.Factor, endValue, Duration, factor => _blur.Factor = factor).Ease(EaseType.SineOut).OnComplete(() => callback?.Invoke());
    }

    protected override void OnCreate()
    {
        _blur = Object.Add<Blur>(static blur => blur.SortingOrder = MapOrders.Blur);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    private void OnOpenMainPanel(MainPanelID page) => ChangeShadowFactor(page == MainPanelID.SelectLevel ? 0 : 1);
}
