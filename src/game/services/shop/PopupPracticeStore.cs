/*
 * Asks the player whether to buy a product with play money, and passes on a yes or no. OnAsk fills
 * the popup from the price and PracticePurse, then opens it. The buy button answers true, the
 * callback given to OpenPopup answers false, and both go through Answer, where the first one
 * counts.
 */
namespace Tesmer;

/// <inheritdoc cref="IPracticeStore"/>
public sealed class PopupPracticeStore : BasePopupHasButton, IPracticeStore
{
    private Callback<bool>? _answer;
    private Color _moneyColor;

    protected override string ButtonElement => "buy button";

    public void OnAsk(TypeIAP product, Callback<bool> answer)
    {
        _answer = answer;
        float price = Configs.GetPriceIAP(product);
        bool hasEnough = PracticePurse.HasFor(price);
        ItemShop.ShowName(View, "pack name", product);
        View.Image("pack picture").Sprite = ItemShop.GetPicture(product);
        View.SetText("price", PanelHelper.ToPrice(price));
        View.SetText("purse money", PanelHelper.ToPrice(PracticePurse.Money));
        View.Label("purse money").Color = hasEnough ? _moneyColor : UIFactory.GetTextColor(ColorType.Red);
        if (hasEnough)
            View.SetText("explanation", TextID.Message_Practice_Store);
        else
            View.SetText(
                "explanation", TextID.Text_Play_Money_Missing, PanelHelper.ToPrice(PracticePurse.GetMissing(price)), GetTimeTo(PracticePurse.GetTimeFor(price)));
        MainButton.Interactable = hasEnough;
        OpenPopup(() => Answer(false));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        MainButton.NeedsCalm = true;
        // Enter never spends money.
        EnterButton = View.Button("cancel button", () => Behaviour.CheckClosePopup());
        View.Image("pack picture").KeepAspect = true;
        // Kept before OnAsk can paint the label red, so that it can be put back for a later
        // product that the purse can pay.
        _moneyColor = View.Label("purse money").Color;
    }

    protected override void OnClickButton() => HideWith(() => Answer(true));

    private static string GetTimeTo(DateTime time) => ((float)(time - TimeHelper.Now).TotalSeconds).ToHMSString();

    private void Answer(bool agrees)
    {
        Callback<bool>? answer = _answer;
        // Cleared before the call: a second answer finds null and does nothing, and a new OnAsk
        // from within the callback keeps its own.
        _answer = null;
        answer?.Invoke(agrees);
    }
}
