namespace Tesmer;

/// <summary>
/// A question with two answers. The negative one leaves what the player was doing, the positive one, which Enter gives
/// too, goes on with it.
/// </summary>
public abstract class BaseConfirmOption : BasePopupHasTitle
{
    private Callback? _onClickButtonNegative;
    private Callback? _onClickButtonPositive;

    public void OnShowPopup(
        string title, string message, Callback? onClickButtonNegative, Callback? onClickButtonPositive,
        string buttonNegative, string buttonPositive, Callback? onClose = null)
    {
        (_onClickButtonNegative, _onClickButtonPositive) = (onClickButtonNegative, onClickButtonPositive);
        SetTitle(title);
        View.SetText("message", message);
        View.SetText("negative button text", buttonNegative);
        View.SetText("positive button text", buttonPositive);
        SetActiveButtonClose();
        OpenPopup(onClose);
    }

    protected override void OnCreate()
    {
        View.Button("negative button", () => HideWith(_onClickButtonNegative));
        EnterButton = View.Button("positive button", () => HideWith(_onClickButtonPositive));
    }
}
