using Brenvik;
using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// The gift shop of a season: three gifts at a time against the season's points, each of which can be spent once. It greets everybody with a
/// present, and what is left to spend when the season is over becomes presents, too.
/// </summary>
public abstract class BaseEventGift : BasePopupHasButton
{
    private const int RowCount = 3;
    private const float RowStep = 188, FreeStep = 268;

    /// <summary>What was left is worth so much time without losing lives when nothing, or only one thing, can be had for it.</summary>
    private static readonly ItemData _consolation = new(ItemType.UnlimitedLive, 30);

    private ItemsCreator _rows = null!;
    private ItemsCreator _free = null!;
    private TimeCountdown2 _eventCountdown = null!;
    private TimeCountdown2 _refreshCountdown = null!;
    private RollingNumber _currency = null!;
    private List<ItemData> _offer = [];

    /// <summary>The season was over when it opened: only thanks are left. Who is shopping at that moment may finish.</summary>
    private bool _isOver, _isShopping;

    /// <summary>Whether somebody who has been there has something left to spend, or at least our thanks to come.</summary>
    public static bool HasLastGifts(SeasonSaveData season) =>
        season.IsOn(SeasonFlags.ShopOpened) && (!season.IsOn(SeasonFlags.ShopClosed) || season.Currency >= Configs.GetPumpkinPrice(ItemType.Joker, 1));

    protected abstract EventItemType EventItemType { get; }

    protected abstract TextID Title { get; }

    protected abstract TextID Wish { get; }

    /// <summary>What the player collects.</summary>
    protected abstract TextID ItemName { get; }

    protected abstract UserAvatarType AvatarReward { get; }

    protected override string ButtonElement => "main button";

    private bool IsGreeting => !_isOver && !GamePrefs.SeasonShopOpened;

    private static bool IsRefreshFree => SpecialEventManager.EventEnded || GamePrefs.NextVideoTradeItemTime == null;

    private static string ChallengeName =>
        TextManager.GetText(GamePrefs.CurrentChallengeType == ChallengeType.Adventure ? TextID.MainGame_Text_Adventure : TextID.Title_Reward_Rush);

    /// <summary>Where no points can be won, there are none to begin with.</summary>
    private List<ItemData> Greeting =>
    [
        new(ItemType.Avatar, (int)AvatarReward), new(ItemType.UnlimitedLive, 60),
        .. SpecialEventManager.DuringSeasonPass ? [new(ItemType.EventItem, 10)] : Array.Empty<ItemData>(),
    ];

    /// <summary>What the rest of the currency becomes when the season is over: the dearest cars first.</summary>
    public static List<ItemData> GetLastGifts(int currency)
    {
        List<ItemData> gifts = [];
        foreach (ItemType type in (ReadOnlySpan<ItemType>)[ItemType.PoliceCar, ItemType.Clown, ItemType.Joker])
            if (Redeem(ref currency, type) is var count and > 0)
                gifts.Add(new ItemData(type, count));
        if (gifts.Count == 0)
            gifts.Add(new ItemData(ItemType.Joker, 1));
        if (gifts.Count == 1)
            gifts.Insert(0, _consolation);
        return gifts;
    }

    /// <summary>Closes the shop of a season: who calls this gives what is left there.</summary>
    public static List<ItemData> TakeLastGifts(SeasonSaveData season)
    {
        if (!HasLastGifts(season))
            return [];
        List<ItemData> gifts = GetLastGifts(season.Currency);
        season.Currency = 0;
        season.SetOn(SeasonFlags.ShopClosed, true);
        return gifts;
    }

    /// <summary>Changes as much as possible into things of one kind.</summary>
    /// <param name="current">Keeps the rest.</param>
    public static int Redeem(ref int current, ItemType itemType)
    {
        int price = Configs.GetPumpkinPrice(itemType, 1);
        int count = Math.Max(current, 0) / price;
        current -= count * price;
        return count;
    }

    public override void OnOpenPopup() => Fill();

    public override void OnCloseComplete()
    {
        if (!Behaviour.IsOpened)
            _isShopping = false;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _rows = View.Items("gift", new Vector2(0, RowStep), perRow: 1);
        _rows.InitItems(RowCount, (row, index) => row.Button("buy button", () => Begin(Buy(index))));
        _free = View.Items("free gift", new Vector2(FreeStep, 0));
        _currency = View["event items number"].GetOrAdd<RollingNumber>();
        _eventCountdown = View["countdown plate"].Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish, countdown.Clock) = (View["countdown"].GetOrAdd<SetupText>(), OnSeasonOver, static () => TimeHelper.Now));
        _refreshCountdown = View["refresh plate"].Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish) = (View["refresh countdown"].GetOrAdd<SetupText>(), FillOffer));
    }

    protected override void OnClickButton() => Begin(_isOver ? Thank() : IsGreeting ? Greet() : IsRefreshFree ? RefreshForFree() : RefreshForFilm());

    /// <summary>Nothing of a season comes any more, though it was shown.</summary>
    private void OnSeasonOver()
    {
        if (IsGreeting)
            _free.SetDatas(Greeting);
        ShowRefresh();
    }

    private static void Begin(IEnumerator<Wait?> road) => PoolManager.Instance.StartRoutine(road);

    private void Fill()
    {
        _isOver = SpecialEventManager.EventEnded && !_isShopping;
        bool hasGifts = _isOver || IsGreeting;
        _isShopping = !hasGifts;
        _currency.Show(GamePrefs.SeasonCurrency);
        SetTitle(hasGifts ? Title : TextID.Text_title_Event_Gift);
        SetActiveButtonClose(!hasGifts, !hasGifts);
        View["gifts"].SetActive(!hasGifts);
        View["free gifts"].SetActive(hasGifts);
        View.SetText("main button text", hasGifts ? TextID.Text_Button_Claim : TextID.Text_button_refresh);
        _eventCountdown.Follow(static () => GamePrefs.EventEndTime);
        if (!hasGifts)
        {
            View.SetText("message", TextID.Text_redeem_event_reward_description, TextManager.GetText(ItemName), ChallengeName);
            FillOffer();
            return;
        }
        View.SetText("greeting", _isOver ? TextID.Text_thank_play_event : Wish);
        _free.SetDatas(_isOver ? GetLastGifts(GamePrefs.SeasonCurrency) : Greeting);
        ShowRefresh();
    }

    /// <summary>Shows the three gifts of today. In an adventure nobody needs lives.</summary>
    private void FillOffer()
    {
        // To ask may bring others.
        int offer = GamePrefs.IndexEventReward;
        bool isAdventure = GamePrefs.CurrentChallengeType == ChallengeType.Adventure;
        _offer = [.. Configs.GetEventRewardDatas(offer).Take(RowCount).Select(item =>
            isAdventure && item is { ItemType: ItemType.Live, Number: >= 1 } ? new ItemData(ItemType.Ticket, item.Number) : item)];
        _rows.InitItems(_offer.Count, (row, index) =>
        {
            bool isTaken = GamePrefs.IsEventRewardRedeemed(index);
            row.SetData(_offer[index], "item");
            row.SetText("price", PriceOf(index));
            row["price"].SetActive(!isTaken);
            row["price icon"].SetActive(!isTaken);
            row["taken text"].SetActive(isTaken);
            row.Button("buy button").Interactable = !isTaken;
        });
        ShowRefresh();
    }

    /// <summary>New gifts are free the first time and when the season is over; else a film brings them, once in a few hours.</summary>
    private void ShowRefresh()
    {
        bool hasGifts = _isOver || IsGreeting, needsFilm = !hasGifts && !IsRefreshFree;
        View["countdown plate"].SetActive(!SpecialEventManager.EventEnded);
        View["video mark"].SetActive(needsFilm);
        View["refresh plate"].SetActive(needsFilm);
        MainButton.Interactable = !needsFilm || !GamePrefs.IsRefreshedRedeem;
        if (needsFilm)
            _refreshCountdown.Follow(static () => GamePrefs.NextVideoTradeItemTime);
    }

    private int PriceOf(int index) => Configs.GetPumpkinPrice(_offer[index].ItemType, _offer[index].Number);

    private IEnumerator<Wait?> Greet()
    {
        yield return For(PlayCloseAnimationCallback);
        GamePrefs.SeasonShopOpened = true;
        yield return For(done => PanelHelper.OpenChest(Greeting, SeasonPass.GiftBox, done));
        PlayOpenAnimationCallback();
    }

    private IEnumerator<Wait?> Thank()
    {
        yield return For(PlayCloseAnimationCallback);
        List<ItemData> gifts = [];
        GamePrefs.ChangeSeason(season => gifts = TakeLastGifts(season));
        yield return For(done => PanelHelper.OpenChest(gifts, SeasonPass.Chest, done));
        ClosePopup();
    }

    private IEnumerator<Wait?> RefreshForFree()
    {
        GamePrefs.NextVideoTradeItemTime = TimeHelper.GetNextDateTime(Configs.TimeRefreshVideo);
        Refresh();
        yield break;
    }

    private IEnumerator<Wait?> RefreshForFilm()
    {
        bool isEarned = false;
        yield return For(PlayCloseAnimationCallback);
        yield return For<RewardedVideoResult>(
            done => AdsManager.ShowRewardedVideo(done, "RedeemGift"), result => isEarned = result == RewardedVideoResult.Rewarded);
        if (isEarned)
        {
            GamePrefs.IsRefreshedRedeem = true;
            Refresh();
        }
        PlayOpenAnimationCallback();
    }

    private void Refresh()
    {
        IEnumerable<string> items = _offer.Select(static (item, index) => item.ToCSV(GamePrefs.IsEventRewardRedeemed(index) ? 0 : item.Number));
        AnalyticsManager.LogRefreshGift(EventItemType, GamePrefs.SeasonCurrency, string.Join(',', items));
        GamePrefs.RefreshEventRewards();
        FillOffer();
    }

    private IEnumerator<Wait?> Buy(int index)
    {
        ItemData item = _offer[index];
        int price = PriceOf(index);
        if (GamePrefs.SeasonCurrency >= price && price > 0)
        {
            AnalyticsManager.LogRedeemGift(EventItemType, GamePrefs.SeasonCurrency, item.ItemType, item.Number);
            GamePrefs.SetEventRewardRedeemed(index, true);
            GamePrefs.SeasonCurrency -= price;
            PanelHelper.ShowReward([item], _rows.Items[index]["item icon"].Transform.Position, null);
            Fill();
            yield break;
        }
        yield return For(PlayCloseAnimationCallback);
        if (!SpecialEventManager.EventEnded)
        {
            bool goes = false;
            yield return For(done => AskForMore(
                () =>
                {
                    goes = true;
                    done();
                },
                done));
            if (goes)
            {
                ClosePopup();
                PanelHelper.ShowChallengePopup();
                yield break;
            }
        }
        PlayOpenAnimationCallback();
    }

    /// <summary>Tells where there is more to collect, and leads there as long as somebody can play.</summary>
    private void AskForMore(Callback onGo, Callback onStay)
    {
        string message = TextManager.GetText(TextID.Text_message_not_enough_pumpkin);
        PanelHelper.ShowPopupConfirm(
            TextManager.GetText(TextID.Text_redeem_failed),
            TextHelper.Fill(message, TextManager.GetText(ItemName), ChallengeName),
            TextManager.GetText(TextID.Text_button_Enter), UIFactory.GetChallengeBigIcon(GamePrefs.CurrentChallengeType), onGo, onStay);
        if (RushManager.IsRushEnded)
            PanelHelper.GetInstance<IPopupConfirm>()?.DisableButton();
    }
}
