namespace Tesmer;

/// <summary>
/// Shows on a popup that a wish costs season points: what a win would bring now, and what it brings afterwards. The elements are
/// "points now", "points left" and what else begins with "points". They take the place of what else it costs.
/// </summary>
internal sealed class RewardChangeSign : Component
{
    private LayoutView _view = null!;

    public void Construct(LayoutView view)
    {
        _view = view;
        SetShown(false);
    }

    public void Show(int higher, int lower)
    {
        _view.SetText("points now", PanelHelper.FormatNumberReward(higher));
        _view.SetText("points left", PanelHelper.FormatNumberReward(lower));
        Object.Get<CostSign>()?.SetShown(false);
        SetShown(true);
    }

    public void SetShown(bool isShown)
    {
        foreach (StageObject element in _view.Elements("points"))
            element.SetActive(isShown);
    }
}
