using Tesmer.Actions;

namespace Tesmer;

/// <summary>The card of a special car that the player owns: locked, empty with a plus, or with its number.</summary>
public sealed class BoosterButton : Component
{
    private const float PulseTime = 0.2f;
    private const float PulseScale = 1.2f;
    private const float HintTime = 0.3f;
    private const float CancelSize = 72;
    private const float LockSize = 64;

    /// <summary>Within the window, also on the last card.</summary>
    private static readonly Vector2 _cancelPlace = new(34, 80);

    private BoosterType _type;
    private Brenvik.BaseButton _button = null!;
    private StageObject _badge = null!;
    private StageObject _info = null!;
    private Label _count = null!;
    private StageObject _picture = null!;
    private StageObject _cancel = null!;
    private StageObject _lock = null!;
    private Canvas _canvas = null!;
    private PingPongHip? _hint;
    private StageObject? _sparkle;
    private ActionBehaviour? _pulse;
    private int _shown;
    private bool _isUnlocked;

    public SpecialCarType SpecialCarType => _type.ToCarType().ToSpecialCarType();

    /// <summary>How many the player owns.</summary>
    public int Amount => GamePrefs.GetBoosterCount(_type);

    /// <summary>Who owns one may use it, whatever the level.</summary>
    public bool Unlocked => _isUnlocked || _shown > 0;

    public bool Interactable { set => _button.Interactable = value; }

    /// <summary>What a player who has none can buy.</summary>
    public BuyItemData Offer => BuyItemData.Of(_type);

    /// <summary>The card in the level's panel: they are numbered like the special cars.</summary>
    public static string ElementOf(SpecialCarType car, string part = "button") => $"booster {((int)car + 1).ToText()}, {part}";

    /// <summary>Binds one of the cards of the level's panel.</summary>
    /// <param name="clicked">The player wants one. It isn't called while the card is locked.</param>
    /// <param name="asked">They want to know what it does.</param>
    public void Construct(LayoutView view, SpecialCarType car, Callback<BoosterButton> clicked, Callback<BoosterButton> asked)
    {
        BoosterKind kind = BoosterKind.Find(car.ToCarType())!;
        _type = kind.Type;
        _badge = view[ElementOf(car, "badge")];
        _count = view.Label(ElementOf(car, "count"));
        _picture = view[ElementOf(car, "picture")];
        _info = view[ElementOf(car, "info mark")];
        // They lie on the card, not in its way, and go where it goes.
        view.Image(ElementOf(car, "picture")).TakesPointer = view.Image(ElementOf(car, "badge")).TakesPointer = false;
        foreach (StageObject part in (ReadOnlySpan<StageObject>)[_picture, _badge, _count.Object, _info])
            part.Transform.SetParent(Transform);
        _canvas = Object.Add<Canvas>(canvas => (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, BoosterOverlay.LiftedOrder));
        _cancel = CreateCancelMark();
        _cancel.SetActive(false);
        _lock = Lock.Add(_picture, LockSize);
        _button = view.Button(ElementOf(car), () => Click(clicked));
        view.Button(ElementOf(car, "info mark"), () => asked(this));
        _isUnlocked = GamePrefs.IsBoosterUnlocked(_type);
        Show(Amount);
        Object.Add<CollectItemRewards>(place => (place.ItemTypes, place.Target) = ([Offer.ItemData.ItemType], _picture.Transform));
        Messenger.AddListener<int>(kind.Changed, OnAmountChanged);
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (item, added) =>
        {
            if (item == Offer.ItemData.ItemType)
                OnAmountChanged(_shown + added);
        });
    }

    /// <summary>One was used.</summary>
    public void Use() => GamePrefs.AddBoosters(_type, -1, broadcast: true);

    /// <param name="isTutorial">A lesson has chosen it, and the player can't put it back.</param>
    public void OnSelected(bool isTutorial = false)
    {
        Stage.Sound.Play($"Select{SpecialCarType}");
        Cutscenes.Preload(SpecialCarType);
        SetSortingOrderAboveOverlay();
        _info.SetActive(false);
        _cancel.SetActive(!isTutorial);
        _cancel.PlayAction(Scale.Create(_cancel, 0.3f, 1, PulseTime, Easers.BackOut));
        _pulse = _picture.PlayAction(Repeat.Create(Sequence.Create(
            Scale.Create(_picture, 1, PulseScale, PulseTime), Scale.Create(_picture, PulseScale, 1, PulseTime))));
    }

    /// <param name="isDeploy">It drives now; else the player has changed their mind.</param>
    public void OnUnselected(bool isDeploy)
    {
        if (!isDeploy)
            Stage.Sound.Play($"Unselect{SpecialCarType}");
        _pulse.OrNone()?.Destroy();
        _picture.Transform.ResetScale();
        ResetSortingOrder();
        _cancel.SetActive(false);
        _info.SetActive(Unlocked);
    }

    /// <summary>Lifts the card over the shade that lies over the level.</summary>
    public void SetSortingOrderAboveOverlay() => _canvas.OverrideSorting = true;

    public void ResetSortingOrder() => _canvas.OverrideSorting = false;

    /// <summary>Shows or hides what stands on the card about the player's stock.</summary>
    public void SetShowContainer(bool isShown)
    {
        _badge.SetActive(isShown && Unlocked);
        _count.Object.SetActive(isShown);
        _info.SetActive(isShown && Unlocked);
    }

    /// <summary>Reminds the player of this card.</summary>
    public void PlayHint()
    {
        _hint ??= _picture.Add<PingPongHip>(pulse => pulse.Construct(1, 0.9f, 1.1f, 0.9f, HintTime));
        _hint.Enabled = true;
        _sparkle ??= EffectFactory.Instance.EffectStarUIAround.Create(_picture.Transform);
        _sparkle.SetActive(true);
    }

    public void StopHint()
    {
        if (_hint is not { Enabled: true })
            return;
        _hint.Enabled = false;
        _picture.Transform.ResetScale();
        _sparkle!.SetActive(false);
    }

    private void Click(Callback<BoosterButton> clicked)
    {
        if (Unlocked)
            clicked(this);
        else
            PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.GetLevelUnlockBooster(_type));
    }

    private void OnAmountChanged(int amount)
    {
        bool isLoaded = _shown < 1 && amount > 0;
        Show(amount);
        if (isLoaded)
            MainGame.Instance?.OnBoosterLoaded();
    }

    private void Show(int amount)
    {
        _shown = amount;
        Object.Get<Image>()!.Material = _picture.Get<Image>()!.Material = Unlocked ? Material.Default : Material.Grey;
        _lock.SetActive(!Unlocked);
        _info.SetActive(Unlocked);
        _badge.SetActive(Unlocked);
        _badge.Get<Image>()!.Sprite = Stage.Pictures.Get(amount > 0 ? "screen/badge-count" : "screen/badge-plus");
        _count.Text = amount > 0 ? amount.ToText() : "";
    }

    private StageObject CreateCancelMark()
    {
        var mark = new StageObject("cancel mark", Transform);
        mark.Add<Image>(image => (image.Sprite, image.TakesPointer) = (Stage.Pictures.Get("ui/close-button"), false));
        (mark.Rect.Size, mark.Rect.AnchoredPosition) = (new Vector2(CancelSize, CancelSize), _cancelPlace);
        return mark;
    }
}
