using Brenvik;
using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// What the shop has on its shelves, in the menu and in a level: the super offer, the offer that is made once, free coins, and packs of
/// coins: a few of them, or all, with a mix of coins and helper cars and the membership, when the player asks for more.
/// </summary>
public sealed class ShopIAP : Component
{
    private const float ShelfGap = 44, TopMargin = 300, BottomMargin = 210;
    private const float ExpandDelay = 0.15f, GlideTime = 0.35f;

    /// <summary>Larger packs have a darker card.</summary>
    private const int LargePack = 240;

    private static readonly Vector2 _cell = new(320, 412), _cellGap = new(20, 40);

    /// <summary>What stands beside the small packs while no super offer draws the eye.</summary>
    private static readonly TypeIAP[] _largerPacks = [TypeIAP.coin_1499, TypeIAP.coin_1999, TypeIAP.coin_2999, TypeIAP.coin_3999];

    private readonly Dictionary<LayoutView, ItemShop> _coinItems = [];
    private ItemShop _superOffer = null!;
    private ItemShop _oneTimeOffer = null!;
    private ItemFreeVideoCoin _freeCoins = null!;
    private ItemShop _coinBundle = null!;
    private MonthlyPack _membership = null!;
    private ItemsCreator _coinPacks = null!;
    private TimeCountdown2 _timeLeft = null!;
    private bool _isExpanded;

    public LayoutView View { get; set; } = null!;

    /// <summary>Sends the player to the store, and back.</summary>
    public Callback<TypeIAP> Buy { get; set; } = null!;

    /// <summary>Hears when the player has taken the free coins.</summary>
    public Callback? OnFreeCoinsTaken { get; set; }

    public ScrollView ScrollRect { get; private set; } = null!;

    private static bool HasOffers => GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer;

    /// <summary>Whether there are advertisements that end with any purchase.</summary>
    private static bool HasAds =>
        GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockShowAdsWinGame && !GamePrefs.AdsRemoved && AdsManager.InterstitialLoaded;

    private static TypeIAP SmallestPack => GamePrefs.IsBuyCoinLimitedTime ? Configs.typeIAPCoinBundleInsteadOneTimePurchase : Configs.typeIAPCoinBundleOneTimePurchase;

    /// <summary>Brings everything in line with what the player can get now. What has no line in the shop's table isn't there.</summary>
    public void Refresh()
    {
        // It may have ended while nobody was in the shop, or was begun by a wrong clock.
        if (MainMenu.HasSupperOffer && !(GamePrefs.SpecialBundleEndTime >= TimeHelper.CurrentDateTime))
            MainMenu.CheckSpecialBundle();
        TypeIAP superOffer = HasOffers ? GetSuperOffer() : TypeIAP.NonOffer;
        if (!ProcessIAPSystem.CanBuy(superOffer))
            superOffer = TypeIAP.NonOffer;
        View["super offer"].SetActive(superOffer != TypeIAP.NonOffer);
        if (superOffer != TypeIAP.NonOffer)
        {
            _superOffer.SetData(superOffer);
            _timeLeft.Follow(static () => GamePrefs.SpecialBundleEndTime);
        }
        if (HasOffers)
        {
            ChangeLastOffer();
            _oneTimeOffer.SetData(GamePrefs.TypeIAP);
        }
        View["one-time offer"].SetActive(HasOffers && ProcessIAPSystem.CanBuy(GamePrefs.TypeIAP));
        _freeCoins.Refresh();
        View["no ads"].SetActive(HasAds);
        bool showsAll = _isExpanded || !HasOffers;
        View["more button"].SetActive(!showsAll);
        View["coin bundle"].SetActive(_isExpanded && ProcessIAPSystem.CanBuy(GamePrefs.CoinBundleIAP));
        if (_isExpanded)
            _coinBundle.SetData(GamePrefs.CoinBundleIAP);
        View["membership"].SetActive(_isExpanded && Configs.CanShowMemberShip && ProcessIAPSystem.CanBuy(Configs.typeMembershipPack));
        _membership.LoadPrice();
        ShowPacks((showsAll ? GetAllPackCoins() : GetCompactPacks(superOffer)).FindAll(ProcessIAPSystem.CanBuy));
    }

    /// <summary>Shows only a few packs of coins again.</summary>
    public void SetCollapseItems()
    {
        Configs.ExpandShop = _isExpanded = false;
        Refresh();
    }

    public void GlideToTop(float delay) => Object.DelayCallFunc(delay, () => ScrollRect.GlideTo(Vector2.One, GlideTime));

    protected override void OnCreate()
    {
        StageObject goods = View["goods"];
        View.HangFromTop("goods");
        View.Body.GetOrAdd<Image>().Color = Color.Clear;
        ScrollRect = View.Body.Add<ScrollView>(scroll => scroll.Content = goods.Rect);
        goods.Add<LineLayout>(static line =>
        {
            (line.Upright, line.Spacing, line.Alignment) = (true, ShelfGap, TextAnchor.UpperCenter);
            (line.Padding, line.FitsContent) = (new Margins(0, BottomMargin, 0, TopMargin), (false, true));
        });
        View["coin packs"].Add<GridLayout>(static grid =>
        {
            grid.CellSize = _cell;
            grid.Spacing = _cellGap;
            grid.FitsContent = (false, true);
            grid.Alignment = TextAnchor.UpperCenter;
        });

        _superOffer = new ItemShop(View, "super offer", new Vector2(133, 0), 4, OnBuy);
        _oneTimeOffer = new ItemShop(View, "one-time offer", new Vector2(104, 0), 4, OnBuy);
        _freeCoins = new ItemFreeVideoCoin(View, OnFreeCoinsTaken);
        _coinBundle = new ItemShop(View, "coin bundle", new Vector2(104, 0), 4, OnBuy);
        _membership = new MonthlyPack(View, "membership", 92, OnBuy);
        _coinPacks = View.Items("coin pack", default);
        _timeLeft = View["time left"].Add<TimeCountdown2>(countdown => (countdown.TextCooldown, countdown.OnFinish) = (View["time left"].GetOrAdd<SetupText>(), OnOfferEnded));
        View.Button("more button", ClickButtonExpand);
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;
    }

    protected override void OnGone() => PopupHelper.OnAnyPopupClose -= OnAnyPopupClose;

    /// <summary>The packs of coins that stand beside the offers.</summary>
    private static List<TypeIAP> GetCompactPacks(TypeIAP superOffer) =>
        [SmallestPack, TypeIAP.coin_799, .. superOffer == TypeIAP.NonOffer ? _largerPacks : [Configs.GetBundleCoinCompare(superOffer)]];

    private static List<TypeIAP> GetAllPackCoins() =>
    [
        .. Configs.GetSpecialBundle(BundlePack.Coin)
            .Select(static pack => pack.BundleID)
            .Where(static product => product != Configs.typeVideoCoin
                && (product is not (Configs.typeIAPCoinBundleOneTimePurchase or Configs.typeIAPCoinBundleInsteadOneTimePurchase) || product == SmallestPack)),
    ];

    private static TypeIAP GetSuperOffer()
    {
        if (MainMenu.HasSupperOffer && GamePrefs.SuperOffer == TypeIAP.NonOffer)
        {
            GamePrefs.SuperOffer = Configs.GetSpecialBunde(TypeIAP.NonOffer);
            EventAnalyticConfigs.LogEventShowSuperOffer(GamePrefs.SuperOffer);
        }
        return Configs.CurrentSuperOffer;
    }

    /// <summary>Who has bought all offers that are made once gets the last two in turn, each for a day.</summary>
    private static void ChangeLastOffer()
    {
        if (!RemoteConfig.ShowBundle19InShop || GamePrefs.Show2PacksTime == null || !TimeHelper.IsNowOver(GamePrefs.StartTimeShowLastOneTimeOfferInshop))
            return;
        GamePrefs.TypeIAP = Configs.twoPackTypeIAPs[GamePrefs.TypeIAP == Configs.twoPackTypeIAPs[0] ? 1 : 0];
        GamePrefs.StartTimeShowLastOneTimeOfferInshop = TimeHelper.GetNextDateTime(Configs.TimeNextOneTimeOffer);
    }

    private static TextID GetLabel(TypeIAP product) => product switch
    {
        Configs.typeIAPCoinBundleOneTimePurchase => TextID.Text_Coin_OneTime,
        Configs.typeIAPCoinBundleMostPopular => TextID.Text_MostPopular,
        Configs.typeIAPCoinBundleBestValue => TextID.Text_BestValue,
        _ => TextID.Blank_Text,
    };

    private void ShowPacks(List<TypeIAP> products)
    {
        _coinPacks.InitItems(products.Count, (view, index) => ShowPack(view, products[index]));
        // The copies have put themselves side by side.
        View["coin packs"].Get<GridLayout>()!.Arrange();
    }

    private void ShowPack(LayoutView view, TypeIAP product)
    {
        if (!_coinItems.TryGetValue(view, out ItemShop? item))
            _coinItems[view] = item = new ItemShop(view, "", default, 0, OnBuy);
        item.SetData(product);
        view.Root.Name = product.ToString();
        bool isLarge = Configs.GetIAPDataByType(product)!.ItemShopDatas[0].Number >= LargePack;
        view.Root.Get<Image>()!.Sprite = Stage.Pictures.Get($"ui/coin-pack-card-{(isLarge ? "orange" : "yellow")}");
        TextID label = GetLabel(product);
        view["label"].SetActive(label != TextID.Blank_Text);
        view.Image("label").Sprite = Stage.Pictures.Get(label == TextID.Text_BestValue ? "ui/label-purple" : "ui/label-red");
        view.SetText("label text", label);
        bool hasExtra = IAPExtraHelper.CheckExtraBundle(product);
        view["bonus"].SetActive(hasExtra);
        view.SetText("bonus text", $"{TextManager.GetText(TextID.text_Bonus)} +{Configs.GetExtraData(product).Number.ToText()}");
    }

    /// <summary>Something was bought, perhaps long after the player asked for it.</summary>
    private void OnAnyPopupClose(Type popup)
    {
        if (popup == typeof(IReward) && Running)
            Refresh();
    }

    private void OnBuy(TypeIAP product) => Buy(product);

    private void OnOfferEnded()
    {
        MainMenu.CheckSpecialBundle();
        Refresh();
    }

    private void ClickButtonExpand()
    {
        Configs.ExpandShop = _isExpanded = true;
        Refresh();
        GlideToTop(ExpandDelay);
    }
}
