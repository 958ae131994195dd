/*
 * Offers more moves and asks about giving up in one popup, by swapping two elements of its view.
 * In a rally the base class turns the first press on the close button into ShowConfirm, which puts
 * the question in the offer's place.
 */
namespace Tesmer;

/// <inheritdoc cref="IRushAddMove"/>
public sealed class PopupRushAddMove : BaseRushAddMove, IRushAddMove
{
    public override void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel)
    {
        // An earlier showing may have ended on the question.
        Show(isAsking: false);
        base.OnShow(boughtCount, onKeepPlaying, onClose, hardLevel);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("description", TextID.No_More_Moves_Desc_Format, NumberMoves);
    }

    protected override void ShowConfirm()
    {
        View.SetText("give up text", TextID.Text_Content_Rush_No_More_Move, RushManager.StartLevel);
        Stage.Sound.Play("SwapWarning");
        Show(isAsking: true);
    }

    private void Show(bool isAsking)
    {
        View["offer"].SetActive(!isAsking);
        View["give up question"].SetActive(isAsking);
    }
}
