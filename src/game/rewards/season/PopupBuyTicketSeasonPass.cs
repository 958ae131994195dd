/*
 * Offers a silver or golden season pass and passes the purchase to ProcessIAPSystem. OnShow stores
 * the request, Fill draws it from the fields that OnCreate has set up, and the button closes the
 * popup before the store is asked. OnBuyResult then either opens it again or closes it towards
 * _onBought; a late purchase ends there too. When the countdown finishes, Fill runs again and
 * ShowLastGifts switches to the gifts already reached.
 */
using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IBuyTicketSeason"/>
public sealed class PopupBuyTicketSeasonPass : BasePopupHasButton, IBuyTicketSeason
{
    private const float GiftStep = 190, GiftRowStep = 200;
    private const int GiftsPerRow = 4;

    /// <summary>What a pass brings only while the season runs.</summary>
    private static readonly string[] _bonus = ["gift box", "all gifts text", "line between", "heart", "lives text", "bonus ground"];

    private ItemsCreator _lastGifts = null!;
    /// <summary>
    /// The pass's x as laid out, read once in OnCreate because ShowLastGifts moves the pass to 0
    /// and back.
    /// </summary>
    private float _passPlace;
    private TimeCountdown2 _seasonEnd = null!;
    private List<ItemData> _rewards = [];
    private TypeIAP _typeIAP;
    private Callback? _onBought;

    protected override string ButtonElement => "buy button";

    public void OnShow(List<ItemData> rewards, TypeIAP typeIAP, Callback? onBought, Callback? onClose)
    {
        (_rewards, _typeIAP, _onBought) = (rewards, typeIAP, onBought);
        // Reads the fields set above, so it has to come after them.
        Fill();
        OpenPopup(onClose);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _lastGifts = View.Items("item", new Vector2(GiftStep, GiftRowStep), GiftsPerRow);
        _passPlace = View["pass"].Rect.AnchoredPosition.X;
        _seasonEnd = Object.Add<TimeCountdown2>(countdown => (countdown.OnFinish, countdown.Clock) = (Fill, static () => TimeHelper.Now));
    }

    /// <summary>
    /// Held only while enabled: the event belongs to the type, and would go on calling a popup that
    /// stayed subscribed.
    /// </summary>
    protected override void OnEnable() => ProcessIAPSystem.BoughtLate += OnBoughtLate;

    protected override void OnDisable() => ProcessIAPSystem.BoughtLate -= OnBoughtLate;

    protected override void OnClickButton()
    {
        PathTypeIDWrap.MenuBuySuperPass();
        PlayCloseAnimationCallback(() => ProcessIAPSystem.BuyItem(_typeIAP, OnBuyResult));
    }

    /// <summary>Shows what the pass brings now. The season may end before the player's eyes.</summary>
    private void Fill()
    {
        // Any product other than the silver pass is drawn as golden.
        bool isSilver = _typeIAP == Configs.typeSilverPass;
        TextID name = isSilver ? TextID.text_season_silverPass : TextID.text_season_goldenPass;
        // The new limit, not the gain: a limit of 5 and a reward of 3 show 8.
        int lives = GamePrefs.MaxLives + _rewards.Find(static item => item.ItemType == ItemType.MaxLive).Number;
        SetTitle(name);
        View.SetText("heading", TextID.text_buy_pass_to_get, TextManager.GetText(name));
        View.Image("pass picture").Sprite = Stage.Pictures.Get(isSilver ? "meta/season-pass-silver" : "meta/season-pass-golden");
        View.SetText("lives", lives);
        View.SetText("lives text", TextID.text_season_maximum_lives, lives, GamePrefs.MaxLives);
        View.Image("portrait frame").Sprite = UIFactory.GetAvatarBorder((int)(isSilver ? UserAvatarBorderType.Silver : UserAvatarBorderType.Golden));
        View["name"].GetOrAdd<UserNameStyle>().SetText(TextManager.GetText(TextID.Text_You), isSilver ? UserNameType.Silver : UserNameType.Golden);
        View.SetText("frame text", isSilver ? TextID.Text_Silver_Border_Description : TextID.Text_Golden_Border_Description);
        View["double points"].SetActive(!isSilver && !SpecialEventManager.DoubleSeasonPoints);
        View.SetText("buy button text", ProcessIAPSystem.GetPrice(_typeIAP));
        // Comes after the double points line, since it hides that element again once the season is
        // over. First throws when no track has this product.
        ShowLastGifts(SeasonTrack.All.First(track => track.Product == _typeIAP));
        _seasonEnd.Follow(static () => SeasonPass.OverTime);
    }

    /// <summary>When the season is over nothing is left of a pass but the gifts that the player has reached: these are shown one by one.</summary>
    private void ShowLastGifts(SeasonTrack track)
    {
        bool isOver = !SpecialEventManager.DuringSeasonPass;
        foreach (string element in _bonus)
            View[element].SetActive(!isOver);
        View["last gifts"].SetActive(isOver);
        View.SetText("bonus heading", isOver ? TextID.Text_Season_Reached_Gifts : TextID.text_season_unique_bonus);
        foreach (UIRect rect in (ReadOnlySpan<UIRect>)[View["pass"].Rect, View["rays"].Rect])
            rect.AnchoredPosition = new Vector2(isOver ? 0 : _passPlace, rect.AnchoredPosition.Y);
        if (!isOver)
            return;
        View["double points"].SetActive(false);
        // Gifts of all open milestones, collected or not; room for more lives drops out because
        // the season is over.
        List<ItemData> gifts = track.Reached;
        _lastGifts.SetDatas(gifts);
        // Whole division counts the rows after the first, and each shifts the block by half a row
        // step: 4 gifts give 0, 5 give 100, 9 give 200.
        View["gift rows"].Rect.AnchoredPosition = new Vector2(0, (gifts.Count - 1) / GiftsPerRow * GiftRowStep / 2);
    }

    /// <summary>The player looks at what they have got by now.</summary>
    private void OnBoughtLate(TypeIAP product)
    {
        // While the popup is not open, or for another product, nothing happens here.
        if (Behaviour.IsOpened && product == _typeIAP)
            PlayCloseAnimationCallback(() => OnBuyResult(product, true));
    }

    private void OnBuyResult(TypeIAP typeIAP, bool isBought)
    {
        if (!isBought)
        {
            PlayOpenAnimationCallback();
            return;
        }
        // Set before ClosePopup, so that closing after a purchase leads to _onBought, which may be
        // null.
        Behaviour.OnClose = _onBought;
        ClosePopup();
    }
}
