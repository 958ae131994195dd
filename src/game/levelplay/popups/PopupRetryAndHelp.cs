namespace Tesmer;

/// <inheritdoc cref="IRetryAndHelp"/>
public sealed class PopupRetryAndHelp : BaseRetry, IRetryAndHelp
{
    private const TypeIAP Product = Configs.typeIAPBundleRetry;

    /// <summary>How much higher the button stands without the note that the pack opens special cars.</summary>
    private const float NoteHeight = 40;

    private List<ItemData> _rewards = [];

    protected override string ButtonElement => "buy button";

    protected override void OnCreate()
    {
        base.OnCreate();
        // Enter never spends money.
        EnterButton = View.Button("retry button", ClickButtonRetry);
        _rewards = ProcessIAPSystem.GetGoods(Product);
        for (int i = 0; View.Has(GetItemElement(i)); i++)
        {
            View[GetItemElement(i)].SetActive(i < _rewards.Count);
            if (i < _rewards.Count)
                View.SetData(_rewards[i], GetItemElement(i));
        }
        new ItemShop(View, "", default, 0, null).SetData(Product);
        if (GamePrefs.AllBoostersUnlocked)
        {
            View["boosters note"].SetActive(false);
            View["buy button"].Rect.AnchoredPosition += new Vector2(0, NoteHeight);
        }
    }

    /// <summary>Hidden while the store is open, and back when nothing was bought.</summary>
    protected override void OnClickButton()
    {
        PathTypeIDWrap.RetryAndHelp();
        PlayCloseAnimationCallback(() => ProcessIAPSystem.BuyItem(
            Product,
            (_, isBought) =>
            {
                if (isBought)
                    OnRetry?.Invoke(true);
                else
                    PlayOpenAnimationCallback();
            },
            goods: _rewards));
    }

    private static string GetItemElement(int index) => $"pack item {(index + 1).ToText()}";
}
