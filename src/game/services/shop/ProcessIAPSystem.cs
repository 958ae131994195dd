namespace Tesmer;

/// <summary>
/// The one road on which money is spent. Each purchase tells its caller once how it ended, and whatever was paid for brings its goods
/// once: also when the store answers late, or not before the next start.
/// </summary>
public static partial class ProcessIAPSystem
{
    /// <summary>What the store was asked for and hasn't answered yet, however long ago that was.</summary>
    private static readonly List<Purchase> _unanswered = [];

    private static Purchase? _current;

    static ProcessIAPSystem() => Stage.Closed += static () =>
    {
        _unanswered.Clear();
        (_current, BoughtLate) = (null, null);
    };

    /// <summary>The player has got something after they were told that nothing came of it: whoever still offers it has to go on.</summary>
    public static event Callback<TypeIAP>? BoughtLate;

    /// <summary>The player is with the store: that is no pause of the game.</summary>
    public static bool Buying => _current != null;

    /// <summary>
    /// Lets the player buy something. They are told when nothing came of it. What can be had only once is never paid for twice, also while the
    /// store is late with its answer.
    /// </summary>
    /// <param name="onResult">Called once: whether it was bought. Then the player has the goods.</param>
    /// <param name="goods">What the player was shown; none for what is in the product now.</param>
    public static void BuyItem(TypeIAP product, Callback<TypeIAP, bool> onResult, List<ItemData>? goods = null)
    {
        var purchase = new Purchase(product, goods ?? GetGoods(product), onResult);
        if (Buying)
            purchase.Tell(false);
        else if (!CanBuy(product))
            purchase.Refuse();
        else if (IsOwned(product))
            purchase.Tell(true);
        else if (FindOrder(product) is { } order)
            order.AskAgain(onResult);
        else if (Configs.IsSoldOnce(product) && Undelivered.Any(receipt => ToType(receipt) == product))
            DeliverUnconfirmed(() => purchase.Tell(true));
        else if (!Helper.IsOnline())
            purchase.Fail(TextID.Title_No_Internet, TextID.Message_No_Internet);
        else
            purchase.Begin();
    }

    /// <summary>Gives what was paid for before the program ended, or after nobody waited for the store any more.</summary>
    public static void DeliverUnconfirmed(Callback onComplete)
    {
        List<Receipt> receipts = [.. Stage.Services.Store.Unconfirmed];
        List<(TypeIAP, List<ItemData>)> purchases = [];
        // Of several purchases of a product the last one was noted last.
        foreach (Receipt receipt in Undelivered.Reverse())
        {
            TypeIAP product = ToType(receipt);
            _unanswered.Remove(_unanswered.Find(purchase => purchase.Product == product)!);
            ReportSale(product, receipt.Number);
            purchases.Insert(0, (product, GamePrefs.TakeNotedGoods(product) ?? GetGoods(product)));
        }
        if (purchases.Count > 0)
            GiveGoods(purchases, onComplete);
        else
            onComplete();
        Confirm(receipts.ConvertAll(static receipt => receipt.Number));
    }

    /// <summary>Whether it has a price.</summary>
    public static bool CanBuy(TypeIAP product) => Configs.GetPriceIAP(product) > 0;

    /// <summary>Whether one of these may be offered without a wish of the player.</summary>
    public static bool Suggests(params IEnumerable<TypeIAP> products) =>
        products.Any(static product => FindOrder(product) == null && Stage.Services.Store.Suggests(Configs.GetClassicTypeIAP(product)));

    /// <summary>The price as the player is to see it; empty for what nobody can buy.</summary>
    public static string GetPrice(TypeIAP product) => GetPrices(product).Price;

    /// <summary>The price, and the one that is struck out beside it. They are the store's own when it knows both, so that nobody compares two currencies.</summary>
    public static (string Price, string OldPrice) GetPrices(TypeIAP product)
    {
        TypeIAP oldProduct = Configs.GetTypeIAPOldPrice(product);
        (string? price, string? oldPrice) = (AskStore(product), AskStore(oldProduct));
        return price != null && oldPrice != null ? (price, oldPrice) : (ToPrice(product), ToPrice(oldProduct));

        static string ToPrice(TypeIAP product) => CanBuy(product) ? PanelHelper.ToPrice(Configs.GetPriceIAP(product)) : "";

        static string? AskStore(TypeIAP product) =>
            !CanBuy(product) ? "" : LocalPrefs.SkipLocalizedPrice ? null : Stage.Services.Store.PriceOf(Configs.GetClassicTypeIAP(product));
    }

    /// <summary>The purchase of something that can be had only once, as long as the store owes an answer.</summary>
    private static Purchase? FindOrder(TypeIAP product) => Configs.IsSoldOnce(product) ? _unanswered.Find(purchase => purchase.Product == product) : null;

    /// <summary>Whether the player has it, and nothing would come of another one.</summary>
    private static bool IsOwned(TypeIAP product) =>
        product == Configs.typeMembershipPack ? GamePrefs.HasMembershipReward : SeasonTrack.Find(product)?.IsBought() == true;

    /// <summary>What was paid for, and the player doesn't have yet.</summary>
    private static IEnumerable<Receipt> Undelivered => Stage.Services.Store.Unconfirmed.Where(static receipt => !GamePrefs.IsDelivered(receipt.Number));

    private static TypeIAP ToType(Receipt receipt) => Configs.TrimTypeIAP(receipt.Product).ToEnum<TypeIAP>();

    /// <summary>Whoever gives the goods reports the sale, so that each is told once.</summary>
    private static void ReportSale(TypeIAP product, string number)
    {
        AnalyticsManager.LogBuyIAP(product, PathTypeIDWrap.FullPathIDType, number, failed: false);
        if (!HasOwnSeller(product))
            PurchaseAnalyticsEvent.LogEventIAP(product);
        // One product has a name of its own there.
        string name = product == TypeIAP.blackfriday_299 ? Configs.GetClassicTypeIAP(product) : product.ToString();
        AnalyticsServiceEvents.LogEvent(string.Format(Configs.FORMAT_LOG_EVENT_IAP_ANALYTICS, name));
    }

    /// <summary>Tells the store that the player has the goods, once they are safe. Until then it may say again that they were paid for.</summary>
    private static void Confirm(List<string> purchases)
    {
        if (purchases.Count == 0)
            return;
        purchases.FindAll(static purchase => !GamePrefs.IsDelivered(purchase)).ForEach(GamePrefs.SetDelivered);
        if (SavedGame.GameDataManager.SaveLocal())
            purchases.ForEach(Stage.Services.Store.Confirm);
        // The player's other machines get them, too.
        SavedGame.GameDataManager.ForceSyncCloud(checkDirty: false, onlySameUserID: true, null);
    }

    /// <summary>From the button to the answer, which may come when nobody expects it any more.</summary>
    private sealed class Purchase(TypeIAP product, List<ItemData> goods, Callback<TypeIAP, bool> onResult)
    {
        private readonly ServiceWait _wait = new(static () => Stage.Services.Store.IsOnScreen, RemoteConfig.PurchaseTimeOut, useIcon: false);
        private Callback<TypeIAP, bool>? _onResult = onResult;

        /// <summary>The player reads that nothing was bought.</summary>
        private bool _isMessageOpen;

        public TypeIAP Product => product;

        public void Begin()
        {
            _current = this;
            _unanswered.Add(this);
            SeasonTrack.Find(product)?.SetWanted(true);
            GamePrefs.NoteGoods(product, goods);
            SavedGame.GameDataManager.SaveLocal();
            AnalyticsManager.LogStartIAP(product, PathTypeIDWrap.FullPathIDType);
            Stage.Services.Store.Buy(Configs.GetClassicTypeIAP(product), OnAnswer);
            _wait.Begin(OnSilence);
        }

        /// <summary>The player wants it once more while the store is late: they hear so, and nothing is paid twice.</summary>
        public void AskAgain(Callback<TypeIAP, bool> onResult)
        {
            Tell(false);
            _onResult = onResult;
            Fail(TextID.Text_Wait_A_Moment, TextID.Message_Ordered);
        }

        /// <summary>Nobody sells it.</summary>
        public void Refuse()
        {
            AnalyticsManager.LogBuyIAP(product, PathTypeIDWrap.FullPathIDType, "", failed: true);
            AnalyticsServiceEvents.LogEvent(Configs.FORMAT_LOG_EVENT_IAP_BUY_FAIL);
            // It may come so late that the player buys something else, or reads another message: who opened that must get their answer.
            if (_onResult != null || !Buying && PanelHelper.GetPopup<IPopupConfirm>(autoSpawn: false) is not { IsOpened: true })
                Fail(TextID.Title_Buy_Fail);
        }

        /// <summary>Says that nothing was bought.</summary>
        public void Fail(TextID title, TextID message = TextID.Message_Buy_Fail)
        {
            _isMessageOpen = true;
            PanelHelper.ShowPopupConfirm(title, message, TellFailure, TellFailure);
        }

        /// <summary>Tells the caller how it ended, the first time.</summary>
        public void Tell(bool isBought)
        {
            Callback<TypeIAP, bool>? onResult = _onResult;
            _onResult = null;
            onResult?.Invoke(product, isBought);
        }

        private void TellFailure()
        {
            if (_isMessageOpen)
                Tell(false);
            _isMessageOpen = false;
        }

        /// <summary>The store has sold it after all.</summary>
        private void TakeBackFailure()
        {
            if (!_isMessageOpen)
                return;
            _isMessageOpen = false;
            PanelHelper.GetInstance<IPopupConfirm>(autoSpawn: false)?.TakeBack(TellFailure);
        }

        private void OnAnswer(string? number)
        {
            End();
            _unanswered.Remove(this);
            InternetChecker.ForceCheck();
            if (number == null)
            {
                GamePrefs.ForgetGoods(product, goods);
                SeasonTrack.Find(product)?.SetWanted(false);
                Refuse();
                return;
            }
            TakeBackFailure();
            // The menu may have given the goods meanwhile.
            if (GamePrefs.IsDelivered(number))
                Tell(true);
            else
                Give(number);
            Confirm([number]);
        }

        /// <summary>The store may still sell it: then the player gets it all the same.</summary>
        private void OnSilence()
        {
            End();
            EventAnalyticConfigs.LogEventPurchasedTimeOut(product);
            Fail(TextID.Title_Time_Out);
        }

        private void End()
        {
            _wait.End();
            if (_current == this)
                _current = null;
        }

        private void Give(string number)
        {
            ReportSale(product, number);
            GamePrefs.ForgetGoods(product, goods);
            GiveGoods([(product, goods)], OnCloseReward);
        }

        private void OnCloseReward()
        {
            if (_onResult != null)
                Tell(true);
            else
                BoughtLate?.Invoke(product);
        }
    }
}
