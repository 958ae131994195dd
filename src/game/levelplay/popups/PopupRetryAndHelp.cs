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

    /// <summary>What is in the pack: some of what a level of this kind costs, and the rest from the shop's table.</summary>
    public static List<ItemData> GetGoods(LevelType levelType) =>
        [new ItemData(GetEntryItem(levelType), EntryItems), .. Configs.GetIAPDataByType(Product)?.ItemShopDatas ?? []];

    protected override void OnCreate()
    {
        base.OnCreate();
        // Enter never spends money.
        EnterButton = View.Button("retry button", ClickButtonRetry);
        _rewards = GetGoods(MainGame.LevelType);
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
        PlayCloseAnimationCallback(() => ProcessIAPSystem.BuyItem(Product, (_, isBought) =>
        {
            if (isBought)
                PanelHelper.ShowReward([.. _rewards], () => OnRetry?.Invoke(true));
            else
                PlayOpenAnimationCallback();
        }));
    }

    private static string GetItemElement(int index) => $"pack item {(index + 1).ToText()}";

    /// <summary>What it costs to begin a level.</summary>
    private static ItemType GetEntryItem(LevelType levelType) => levelType.GetEntryType() switch
    {
        EntryType.Ticket => ItemType.Ticket,
        EntryType.BrainOutTicket => ItemType.BrainOutTicket,
        _ => ItemType.Live,
    };
}
