namespace Tesmer;

/// <summary>
/// The lucky cards: nine lie open, turn over and are mixed, and the player picks one. Which prize it hides is drawn by weights when it is
/// picked, whichever it is.
/// </summary>
public sealed class PopupLuckyCards : BaseLuckyPopup, ILuckyCard
{
    private const int PerRow = 3;
    private const int NothingPicked = -1;

    // Things that all cards do, one after the other, faster and faster
    private const float FirstStep = 0.15f, Hurry = 0.9f, LeastStep = 0.01f;

    private const float GatherTime = 0.15f, PartTime = 0.1f, MixRest = 0.45f;

    /// <summary>From the pick until the card lies open, until the others turn, and then as long as the player looks at them.</summary>
    private const float PickTime = 0.7f, BeforeOthers = 1, OthersTime = 2;

    private static readonly ItemData[] _jackpot = [new(ItemType.Joker, 1), new(ItemType.Clown, 1), new(ItemType.PoliceCar, 1)];

    private readonly List<ItemCard> _cards = [];
    private CardData[] _datas = [];

    /// <summary>Which of the cards lies at each place.</summary>
    private int[] _order = [];

    private int _picked = NothingPicked;

    protected override string PaidButton => "pick button";

    protected override int Price => Configs.LUCKY_CARD_COST;

    protected override bool HasFreeTry => GamePrefs.HasFreePickLuckyCard;

    protected override DateTime? NextFreeTime => GamePrefs.LuckyCardFreePickNextTime;

    protected override bool IsFirstTry => !GamePrefs.FirstDrawLuckyCard;

    protected override string FilmPlace => "LuckyCards";

    protected override Vector3 PrizePlace => _cards[_picked].Place;

    /// <summary>Shows the cards to who has never seen them, and how to begin.</summary>
    public static void Introduce(Callback onClose)
    {
        if (PanelHelper.GetInstance<ILuckyCard>() is not PopupLuckyCards popup)
        {
            onClose();
            return;
        }
        popup.OpenPopup(onClose);
        popup.PointAtButton();
    }

    /// <summary>Whoever paid and never got to pick, because the game ended, has their coins again.</summary>
    public static void GiveBackCoins()
    {
        if (!GamePrefs.PaidLuckyCard)
            return;
        GamePrefs.PaidLuckyCard = false;
        GamePrefs.Coins += Configs.LUCKY_CARD_COST;
    }

    /// <summary>Draws a place: each card counts as much as its weight says.</summary>
    /// <param name="weights">Of the cards, in the order of their table.</param>
    /// <param name="order">Which card lies where.</param>
    /// <param name="chance">From 0 to 1.</param>
    public static int Draw(ReadOnlySpan<int> weights, ReadOnlySpan<int> order, float chance)
    {
        int last = Math.Min(weights.Length, order.Length) - 1;
        float total = 0;
        for (int place = 0; place <= last; place++)
            total += Math.Max(weights[order[place]], 0);
        float left = chance * total;
        for (int place = 0; place <= last; place++)
            if (weights[order[place]] is var weight and > 0 && (left -= weight) <= 0)
                return place;
        return last;
    }

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        PathTypeIDWrap.LuckyWheel();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _datas = Configs.GetLuckyCardsDatas();
        _order = [.. Enumerable.Range(0, _datas.Length)];
        View.Items("card", new Vector2(290, 308), PerRow).InitItems(_datas.Length, (view, index) =>
            _cards.Add(new ItemCard(view, index, place => _picked = place)));
        ShowDatas();
    }

    protected override void ReportFilm() => AnalyticsManager.LogShowRewardedVideo(RewardedVideoFromType.LuckyCards);

    protected override IEnumerator<Wait?> Try(bool isFree, List<ItemData> prize)
    {
        GamePrefs.PaidLuckyCard = !isFree;
        SetActiveButtonClose(false, canClose: false);
        Transform hint = View["pick text"].Transform;
        hint.SetScale(0);
        hint.Object.SetActive(true);
        // It takes the place of the buttons.
        Tween.Scale(hint, 1, GatherTime).Ease(EaseType.BackOut).Delay(ButtonTime).Unscaled();
        yield return ForAll(static card => card.Turn(isOpen: false));
        yield return ForAll(card => card.MoveTo(_cards[_cards.Count / 2], GatherTime));
        yield return Wait.Seconds(MixRest);
        yield return ForAll(static card => card.MoveTo(null, PartTime));
        yield return Wait.Seconds(MixRest);

        _picked = NothingPicked;
        _cards.ForEach(static card => card.CanPick = true);
        Stage.Pointers.Release(this);
        yield return Wait.Until(() => _picked != NothingPicked);
        Stage.Pointers.Lock(this);
        _cards.ForEach(static card => card.CanPick = false);
        hint.Object.SetActive(false);
        prize.AddRange(Give(isFree));
        ShowDatas();
        _cards[_picked].Pick();
        yield return Wait.Seconds(PickTime);
    }

    protected override IEnumerator<Wait?> Celebrate()
    {
        ItemCard picked = _cards[_picked];
        yield return Wait.Seconds(BeforeOthers - PickTime);
        yield return ForAll(card =>
        {
            if (card == picked)
                return;
            card.Turn(isOpen: true);
            card.Shade(isDark: true);
        });
        yield return Wait.Seconds(OthersTime);
    }

    protected override void Reset()
    {
        View["pick text"].SetActive(false);
        _cards.ForEach(static card => card.Reset());
    }

    /// <summary>Lays the drawn card under the picked place, and gives what it shows.</summary>
    private List<ItemData> Give(bool isFree)
    {
        // Nobody finds a card where it lay before.
        for (int i = _order.Length - 1; i > 0; i--)
            Swap(i, Stage.Random.Range(0, i));
        Swap(DrawPlace(isFree), _picked);
        CardData card = _datas[_order[_picked]];
        ItemData first = card.ListItem[0];
        List<ItemData> prize = [.. first.ItemType == ItemType.Jackpot ? _jackpot : card.ListItem];
        if (isFree)
        {
            AnalyticsManager.LogGetItems(prize, GetFromType.LuckyCards);
            if (IsFirstTry && RemoteConfig.ActiveULiveLuckyCard)
                EventAnalyticConfigs.LogEventClaimUliveLuckyCard(prize[0].Number);
            GamePrefs.LuckyCardFreePickCount++;
            GamePrefs.FreePickLuckyCard();
            GamePrefs.ClaimedULiveLuckyCard |= IsFirstTry && RemoteConfig.ActiveULiveLuckyCard;
            GamePrefs.FirstDrawLuckyCard = true;
        }
        else
        {
            GamePrefs.LuckyCardPaidPickCount++;
            GamePrefs.PaidLuckyCard = false;
        }
        AnalyticsManager.LogPickLuckyCard(first.ItemType, first.Number == 0 ? 1 : first.Number, isFree);
        BaseGiftBox.Take(prize);
        return prize;
    }

    /// <summary>The very first card brings some time without losing lives, the others come by weights: always those of the first set.</summary>
    private int DrawPlace(bool isFree)
    {
        int welcome = IsFirstTry && RemoteConfig.ActiveULiveLuckyCard
            ? Array.FindIndex(_order, card => _datas[card].ListItem[0] is { ItemType: ItemType.UnlimitedLive, Number: 15 })
            : -1;
        return welcome >= 0 ? welcome : Draw([.. Configs.LuckyCardsDatas.Select(card => card.GetRatio(isFree))], _order, Stage.Random.Value);
    }

    private void Swap(int place, int other) => (_order[place], _order[other]) = (_order[other], _order[place]);

    private void ShowDatas()
    {
        for (int i = 0; i < _cards.Count; i++)
            _cards[i].SetData(_datas[_order[i]].ListItem[0]);
    }

    /// <summary>Lets every card do something, one after the other.</summary>
    private Wait ForAll(Action<ItemCard> act) => Wait.For(StartRoutine(InTurn(act)));

    private IEnumerator<Wait?> InTurn(Action<ItemCard> act)
    {
        float step = FirstStep;
        foreach (ItemCard card in _cards)
        {
            act(card);
            yield return Wait.Seconds(step);
            step = MathF.Max(step * Hurry, LeastStep);
        }
    }
}
