namespace Tesmer;

/// <inheritdoc cref="IRetryAndHelp"/>
public sealed class PopupRetryAndHelp : BaseRetry, IRetryAndHelp
{
    private const TypeIAP Product = Configs.typeIAPBundleRetry;
    private const int EntryItems = 5;

    /// <summary>How much higher the button stands without the note that the pack opens special cars.</summary>
    private const float NoteHeight = 30;

    private List<ItemData> _rewards = [];

    protected override string ButtonElement => "buy button";

    protected override void OnCreate()
    {
        base.OnCreate();
        // Enter never spends money.
        EnterButton = View.Button("retry button", ClickButtonRetry);
        _rewards = [new ItemData(GetEntryItem(MainGame.LevelType), EntryItems), .. Configs.GetIAPDataByType(Product)?.ItemShopDatas ?? []];
        for (int i = 0; View.Has($"pack item {(i + 1).ToText()}"); i++)
            ShowItem($"pack item {(i + 1).ToText()}", i < _rewards.Count ? _rewards[i] : default);
        View.SetText("price", ProcessIAPSystem.GetPrice(Product));
        if (GamePrefs.AllBoostersUnlocked)
        {
            View["boosters note"].SetActive(false);
            View["buy button"].Rect.AnchoredPosition += new Vector2(0, NoteHeight);
        }
        int saleOff = Configs.GetIAPDataByType(Product)?.SaleOff ?? 0;
        View["discount"].SetActive(saleOff > 0);
        View.SetText("discount text", $"-{saleOff.ToText()}%");
    }

    /// <summary>Hidden while the store is open, and back when nothing was bought.</summary>
    protected override void OnClickButton() => PlayCloseAnimationCallback(() => ProcessIAPSystem.BuyItem(Product, (_, isBought) =>
    {
        if (isBought)
            PanelHelper.ShowReward(_rewards, () => OnRetry?.Invoke(true));
        else
            PlayOpenAnimationCallback();
    }));

    private void ShowItem(string element, ItemData item)
    {
        View[element].SetActive(item.Number > 0);
        if (item.Number < 1)
            return;
        View.Image(element + " picture").Sprite = UIFactory.GetSpriteItemRewards(item.ItemType);
        View.SetText(element + " amount", Rewards.GetAmount(item));
    }

    /// <summary>What it costs to begin a level.</summary>
    private static ItemType GetEntryItem(LevelType levelType) => levelType.GetEntryType() switch
    {
        EntryType.Ticket => ItemType.Ticket,
        EntryType.BrainOutTicket => ItemType.BrainOutTicket,
        _ => ItemType.Live,
    };
}
