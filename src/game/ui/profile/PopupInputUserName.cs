/*
 * Asks for a player name and hands it, trimmed, to the caller's callback once the player can pay.
 * OnShow stores the request and fills the field; OnValueChanged then decides at each change
 * whether the main button may be pressed. Coins are only compared with the price here, so taking
 * them is left to the callback.
 */
namespace Tesmer;

/// <inheritdoc cref="IInputName"/>
public sealed class PopupInputUserName : BasePopupInput, IInputName
{
    private string _currentValue = "";
    private Callback<string>? _onConfirm;
    private int _price;

    /// <summary>The first name has to be confirmed, changed or not.</summary>
    private bool _isForced;

    protected override string ButtonElement => "change button";

    protected override string FieldElement => "name field";

    public void OnShow(string currentValue, Callback<string>? onConfirm, TextID textTitle, int maxCharacter, Callback? onClose, int price)
    {
        (_currentValue, _onConfirm, _price) = (currentValue, onConfirm, price);
        SetTitle(textTitle);
        SetTextPlaceHolder(textTitle);
        View.Image("portrait").Sprite = UIFactory.MyAvatar;
        View.Image("portrait border").Sprite = UIFactory.MyAvatarBorder;
        OpenPopup(onClose);
        (Input.Limit, Input.Text) = (maxCharacter, currentValue);
        // Clears a forced state left from an earlier showing, so a caller that wants the name
        // forced must call this with false after OnShow.
        SetActiveButtonClose();
    }

    public override void SetActiveButtonClose(bool isActive = true, bool canClose = true)
    {
        base.SetActiveButtonClose(isActive, canClose);
        _isForced = !isActive;
        View.SetText("change button text", _isForced ? TextID.Text_Button_Ok : TextID.Text_Button_Change);
        OnValueChanged(Input.Text);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Input.Changed += OnValueChanged;
    }

    protected override void OnClickButton()
    {
        if (GamePrefs.EnoughtCoint(_price))
            HideWith(() => _onConfirm?.Invoke(Input.Text.Trim()));
        else
            PlayCloseAnimationCallback(OfferShop);
    }

    private void OnValueChanged(string value)
    {
        string name = value.Trim();
        // With "Ann" as the current name, " Ann " is trimmed to the same name and keeps the button
        // off unless forced; blanks alone keep it off even then.
        MainButton.Interactable = name.Length > 0 && (_isForced || name != _currentValue);
    }

    private void OfferShop() => PanelHelper.ShowPopupConfirm(
        TextID.Title_Buy_Fail, TextID.Message_Not_Enough_Coins, Stage.Pictures.Get("ui/icon-menu-shop"), TextID.Text_Button_Gotoshop,
        static () => PanelHelper.OpenMainPanel(MainPanelID.ShopIAP), () => PlayOpenAnimationCallback());
}
