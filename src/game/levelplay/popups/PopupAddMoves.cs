namespace Tesmer;

/// <inheritdoc cref="IAddMove"/>
public sealed class PopupAddMoves : BaseUseCoin, IAddMove
{
    private const int NumberMoves = Configs.NoMoreMovesAddMoves;

    private Callback<int>? _onKeepPlaying;

    protected override string ButtonElement => "play on button";

    public void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel)
    {
        _onKeepPlaying = onKeepPlaying;
        ChangeSkin(hardLevel);
        Price = Configs.GetNoMoreMovesCoins(boughtCount);
        OpenPopup(onClose);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("description", TextID.No_More_Moves_Desc_Format, NumberMoves);
        View.SetText("moves", $"+{NumberMoves.ToText()}");
        View.SetText("moves number", "0");
    }

    protected override void BuySucced()
    {
        Stage.Sound.Play("addMovesBuyed");
        _onKeepPlaying?.Invoke(NumberMoves);
    }
}
