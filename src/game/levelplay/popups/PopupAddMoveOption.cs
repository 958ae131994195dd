/*
 * Offers more moves in two forms at one price and marks the chosen one. OnCreate first keeps what
 * the layout alone knows: the plain car pictures and the place of the tick. OnShow then sets the
 * number of cars, the prices and the first choice. Choose records the choice in _isOption1, which
 * BuySucced reads to decide whether the cars are shown before the base finishes the purchase.
 * While NeedConfirm is set the popup can't be closed; WarnOnce lifts that after one warning.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc cref="IAddMoveOption"/>
/// <remarks>Both choices cost the same: the moves alone, or with special cars, one more with each purchase in a level.</remarks>
public sealed class PopupAddMoveOption : BaseAddMove, IAddMoveOption
{
    private const float TickTime = 0.18f;

    /// <summary>The special cars that come with the moves, and the pictures that show them.</summary>
    private static readonly (BuyItemData Offer, string Picture, string Car)[] _bonuses =
    [
        (BuyItemData.Joker, "choice 2, front", "board/rainbow-bus-down"),
        (BuyItemData.Clown, "choice 2, left", "board/tow-truck-down"),
        (BuyItemData.PoliceCar, "choice 2, right", "board/police-car-down"),
    ];

    private readonly StageObject[] _boards = new StageObject[2];
    private Sprite[] _plainCars = [];
    private Vector3 _tickPlace;
    private StageObject _warning = null!;
    private bool _isHard;
    private bool _isOption1;
    private int _bonusCount;

    /// <summary>
    /// Setting it sets BlockClosePopup as well. OnShow clears it, so a caller who wants the warning
    /// sets it after OnShow.
    /// </summary>
    public bool NeedConfirm
    {
        get;
        set => BlockClosePopup = field = value;
    }

    protected override string ButtonElement => "keep playing button";

    public override void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel)
    {
        _isHard = hardLevel;
        base.OnShow(boughtCount, onKeepPlaying, onClose, hardLevel);
        NeedConfirm = false;
        // The first offer brings one car, the second two, and from the third on all three: a
        // boughtCount of 0, 1, 2 or 7 gives 1, 2, 3 or 3.
        _bonusCount = Math.Clamp(boughtCount, 0, _bonuses.Length - 1) + 1;
        int oldPrice = Price;
        for (int i = 0; i < _bonuses.Length; i++)
        {
            bool isIn = i < _bonusCount;
            // A car that isn't in gets its plain picture back, as an earlier showing may have had
            // more of them.
            View.Image(_bonuses[i].Picture).Sprite = isIn ? Stage.Pictures.Get(_bonuses[i].Car, shadow: false) : _plainCars[i];
            // Adds the price of a single car, in whole numbers: an offer of 3 for 1000 adds 333.
            oldPrice += isIn ? _bonuses[i].Offer.Price / _bonuses[i].Offer.ItemData.Number : 0;
        }
        View.Label("choice 2, price").Text = Price.ToText();
        View.Label("old price").Text = oldPrice.ToText();
        ShowWarning(false);
        Choose(isOption1: false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        for (int i = 0; i < _boards.Length; i++)
        {
            // Made anew in each turn, so each button keeps its own answer. A click that read i
            // itself would find its last value, 2.
            bool isOption1 = i == 0;
            string board = $"choice {(i + 1).ToText()}, board";
            _boards[i] = View[board];
            View.Button(board, () => Choose(isOption1)).Swell = 1.03f;
            View.SetText($"choice {(i + 1).ToText()}, moves", PanelHelper.FormatNumberReward(NumberMoves));
        }
        // Must be read before the first OnShow, which puts the car pictures in their place.
        _plainCars = [.. _bonuses.Select(bonus => View.Image(bonus.Picture).Sprite!)];
        // The tick is laid out on the second board; its distance from there is what Choose adds to
        // either board. With the tick at x 300 and the boards at -200 and 200, the distance is 100
        // and the first board's tick stands at -100.
        _tickPlace = View["tick"].Transform.LocalPosition - _boards[1].Transform.LocalPosition;
        _warning = View["warning"];
        Object.Add<RewardChangeSign>().Construct(View);
    }

    // Bound here, and not when it is made, to come after what every close button does.
    protected override void OnFirstFrame() => View.Button("close button", WarnOnce);

    protected override void BuySucced()
    {
        if (_isOption1)
        {
            base.BuySucced();
            return;
        }
        // Takes the same count that OnShow used for the pictures, one car of each kind. The base's
        // part is handed on as the callback, to follow the showing.
        List<ItemData> bonus = [.. _bonuses.Take(_bonusCount).Select(static bonus => new ItemData(bonus.Offer.ItemData.ItemType, 1))];
        PanelHelper.ShowBought(bonus, PlaceOf(_bonuses[0].Picture), base.BuySucced);
    }

    /// <summary>Who gives up something besides the level is told so, and can still give up with another press.</summary>
    private void WarnOnce()
    {
        if (!NeedConfirm)
            return;
        // What the close button does by itself has run before this and found the popup blocked.
        // Lifting the block here, and no sooner, makes the next press the one that closes.
        NeedConfirm = false;
        Stage.Sound.Play("SwapWarning");
        ShowWarning(true);
        _warning.PlayAction(Scale.Create(_warning, 0.6f, 1, TickTime, Easers.BackOut));
    }

    /// <summary>It takes the place of the question.</summary>
    private void ShowWarning(bool isShown)
    {
        _warning.SetActive(isShown);
        View["question"].SetActive(!isShown);
    }

    private void Choose(bool isOption1)
    {
        _isOption1 = isOption1;
        // True for the first board when the first choice is taken, and for the second when it
        // isn't, so one board is marked at a time.
        for (int i = 0; i < _boards.Length; i++)
            _boards[i].Get<Image>()!.Sprite = isOption1 == (i == 0) ? Stage.Pictures.Get("ui/add-moves-board-selected") : UIFactory.GetBoardAddMoves(_isHard);
        StageObject tick = View["tick"];
        tick.Transform.LocalPosition = _boards[isOption1 ? 0 : 1].Transform.LocalPosition + _tickPlace;
        tick.PlayAction(Scale.Create(tick, 0.3f, 1, TickTime, Easers.BackOut));
    }
}
