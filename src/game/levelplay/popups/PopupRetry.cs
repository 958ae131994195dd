namespace Tesmer;

/// <inheritdoc cref="IRetry"/>
public sealed class PopupRetry : BasePopupHasButton, IRetry
{
    private Callback<bool>? _onRetry;

    protected override string ButtonElement => "retry button";

    protected override string OpenPopupSound => "panelRetry";

    public void OnShow(int level, bool isHard, Sprite targetIcon, Callback<bool>? onRetry, Callback? onClose)
    {
        _onRetry = onRetry;
        ChangeSkin(isHard);
        SetTitle(TextID.Text_Level, level);
        View.Image("goal picture").Sprite = targetIcon;
        OpenPopup(onClose);
        // Who can't leave for the map yet has lost nothing and tries again.
        bool isMapOpen = GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSaga;
        SetActiveButtonClose(isMapOpen, isMapOpen);
        View["cost plate"].SetActive(isMapOpen);
        View["cost icon"].SetActive(isMapOpen);
    }

    protected override void OnClickButton() => HideWith(() => _onRetry?.Invoke(false));
}
