namespace Tesmer;

/// <inheritdoc cref="IRetry"/>
public sealed class PopupRetry : BaseRetry, IRetry
{
    protected override string ButtonElement => "retry button";

    public override void OnShow(int level, bool isHard, Sprite targetIcon, Callback<bool>? onRetry, Callback? onClose)
    {
        base.OnShow(level, isHard, targetIcon, onRetry, onClose);
        View["reason"].SetActive(MainGame.Instance is { RemainingMoves: 0 });
        // Who can't leave for the map yet has lost nothing and tries again.
        bool isMapOpen = GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSaga;
        SetActiveButtonClose(isMapOpen, isMapOpen);
        Object.Get<CostSign>()!.SetShown(isMapOpen);
    }

    protected override void OnClickButton() => ClickButtonRetry();
}
