using Brenvik;

namespace Tesmer;

/// <summary>
/// A question with two answers. The negative one leaves what the player was doing, the positive one, which Enter gives
/// too, goes on with it.
/// </summary>
public abstract class BaseConfirmOption : BasePopupHasTitle
{
    private Callback? _onClickButtonNegative;
    private Callback? _onClickButtonPositive;
    private BaseButton _negative = null!;
    private BaseButton _positive = null!;
    private float _negativeSize;

    public void OnShowPopup(
        string title, string message, Callback? onClickButtonNegative, Callback? onClickButtonPositive,
        string buttonNegative, string buttonPositive, Callback? onClose = null)
    {
        (_onClickButtonNegative, _onClickButtonPositive) = (onClickButtonNegative, onClickButtonPositive);
        SetTitle(title);
        SetMessage(message);
        View.SetText("negative button text", buttonNegative);
        View.SetText("positive button text", buttonPositive);
        // Who leaves isn't invited with larger letters than who stays.
        View.Label("negative button text").Block.Size = MathF.Min(_negativeSize, View.Label("positive button text").Block.FittedSize);
        SetActiveButtonClose();
        OpenPopup(onClose);
    }

    public void SetButtonColors(ColorType negative, ColorType positive)
    {
        _negative.Object.Get<ButtonSkin>()!.Color = negative;
        _positive.Object.Get<ButtonSkin>()!.Color = positive;
    }

    protected override void OnCreate()
    {
        _negativeSize = View.Label("negative button text").Block.Size;
        _negative = View.Button("negative button", () => HideWith(_onClickButtonNegative));
        EnterButton = _positive = View.Button("positive button", () => HideWith(_onClickButtonPositive));
    }
}
