namespace Tesmer;

/// <summary>
/// Offers more moves in a challenge. Giving up a rally level costs the stage: there the first press on the close button only asks, each time
/// that the moves run out, for a slip would cost as much as the first time.
/// </summary>
public abstract class BaseRushAddMove : BaseAddMove
{
    private bool _asksFirst;

    protected override string ButtonElement => "play on button";

    public override void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel)
    {
        base.OnShow(boughtCount, onKeepPlaying, onClose, hardLevel);
        BlockClosePopup = _asksFirst = MainGame.LevelType == LevelType.Rush;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("moves", PanelHelper.FormatNumberReward(NumberMoves));
    }

    // Bound here, and not when it is made, to come after what every close button does.
    protected override void OnFirstFrame() => View.Button("close button", () =>
    {
        if (!_asksFirst)
            return;
        BlockClosePopup = _asksFirst = false;
        ShowConfirm();
    });

    /// <summary>Tells the player what giving up costs.</summary>
    protected abstract void ShowConfirm();
}
