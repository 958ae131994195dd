using Brenvik;

namespace Tesmer;

/// <summary>
/// A product of the store wherever it is for sale: its name and picture, what is in it, its price, the price beside it that is struck out,
/// and the button that buys it. A table has whichever of these parts it wants, and their names may begin alike: "super offer price".
/// </summary>
public sealed class ItemShop
{
    /// <summary>Packs with so many coins have this picture, from heaps to handfuls.</summary>
    private static readonly (int Coins, int Picture)[] _heaps = [(900, 7), (250, 6), (140, 5), (60, 4), (40, 3), (20, 2), (1, 1)];

    private readonly LayoutView _view;
    private readonly string _beginning;
    private readonly ItemsCreator? _items;
    private readonly CommonButton? _button;
    private readonly Callback<TypeIAP>? _onBuy;

    /// <param name="beginning">How the names of its parts begin; none when nothing else is for sale there.</param>
    /// <param name="step">From one thing in it to the next.</param>
    /// <param name="perRow">How many of them stand side by side.</param>
    /// <param name="onBuy">Called by its button.</param>
    public ItemShop(LayoutView view, string beginning, Vector2 step, int perRow, Callback<TypeIAP>? onBuy)
    {
        (_view, _beginning, _onBuy) = (view, beginning, onBuy);
        if (Has("item"))
            _items = view.Items(Part("item"), step, perRow);
        if (Has("buy button"))
            _button = view.Button(Part("buy button"), OnClickButton);
    }

    /// <summary>What it sells.</summary>
    public TypeIAP TypeIAP { get; private set; } = TypeIAP.NonOffer;

    /// <summary>The picture of a product, where all kinds of them can stand.</summary>
    public static Sprite GetPicture(TypeIAP product)
    {
        int coins = Configs.GetIAPDataByType(product)?.ItemShopDatas.Where(static item => item.ItemType == ItemType.Coin).Sum(static item => item.Number) ?? 0;
        return Stage.Pictures.Get(product switch
        {
            Configs.typeMembershipPack => "meta/membership-card",
            Configs.typeIAPPiggyPack => "meta/piggy-bank-3",
            Configs.typeSilverPass => "ui/icon-season-pass-silver",
            Configs.typeGoldenPass => "ui/icon-season-pass-golden",
            Configs.typeIAPLimitedBooster => "ui/icon-limited-offer",
            _ => $"ui/icon-coins-{Array.Find(_heaps, heap => coins >= heap.Coins).Picture.ToText()}",
        });
    }

    /// <summary>Writes what a product is called. One that has no text of its name yet is called as in its table.</summary>
    public static void ShowName(LayoutView view, string element, TypeIAP product)
    {
        view.SetText(element, Configs.GetIAPDataByType(product)?.BundleName);
        view.SetText(element, Configs.GetPackTitle(product));
    }

    /// <summary>The whole name of one of its parts in the table.</summary>
    public string Part(string part) => $"{_beginning} {part}".TrimStart();

    public void SetData(TypeIAP product)
    {
        TypeIAP = product;
        ShopIAPData? pack = Configs.GetIAPDataByType(product);
        if (Has("name"))
            ShowName(_view, Part("name"), product);
        if (Has("picture"))
            _view.Image(Part("picture")).Sprite = GetPicture(product);
        SetContents(pack?.ItemShopDatas ?? []);
        SetDiscount(pack?.SaleOff ?? 0);
        if (Has("once label"))
            _view[Part("once label")].SetActive(Configs.IsSoldOnce(product));
        LoadPrice();
    }

    /// <summary>Shows what the store asks for it now.</summary>
    public void LoadPrice()
    {
        (string price, string oldPrice) = ProcessIAPSystem.GetPrices(TypeIAP);
        _view.SetText(Part("price"), price);
        if (Has("old price"))
        {
            _view[Part("old price")].SetActive(oldPrice.Length > 0);
            _view.SetText(Part("old price"), oldPrice);
        }
        if (_button != null)
            _button.Interactable = ProcessIAPSystem.CanBuy(TypeIAP);
    }

    /// <summary>The coins have a place of their own, where the table has one for them.</summary>
    private void SetContents(IReadOnlyList<ItemData> items)
    {
        if (Has("coins"))
        {
            int coins = items.Where(static item => item.ItemType == ItemType.Coin).Sum(static item => item.Number);
            _view[Part("coins")].SetActive(coins > 0);
            _view.SetText(Part("coins"), PanelHelper.FormatNumberCoin(coins));
            items = [.. items.Where(static item => item.ItemType != ItemType.Coin)];
        }
        _items?.SetDatas(items);
    }

    private void SetDiscount(int discount)
    {
        if (!Has("discount"))
            return;
        _view[Part("discount")].SetActive(discount > 0);
        _view.SetText(Part("discount text"), $"-{discount.ToText()}%");
    }

    private void OnClickButton() => _onBuy?.Invoke(TypeIAP);

    private bool Has(string part) => _view.Has(Part(part));
}
