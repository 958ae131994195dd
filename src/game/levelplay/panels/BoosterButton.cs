using Tesmer.Actions;

namespace Tesmer;

/// <summary>The card of a special car that the player owns: locked, empty with a plus, or with its number.</summary>
public sealed class BoosterButton : Component
{
    private const float PulseTime = 0.2f;
    private const float PulseScale = 1.2f;
    private const float CancelSize = 72;
    private const float LockSize = 64;

    private static readonly Vector2 _cancelPlace = new(60, 77);

    private BoosterType _type;
    private StageObject _badge = null!;
    private Label _count = null!;
    private StageObject _picture = null!;
    private StageObject _cancel = null!;
    private StageObject _lock = null!;
    private Canvas _canvas = null!;
    private Callback<BoosterButton> _clicked = null!;
    private ActionBehaviour? _pulse;

    public SpecialCarType SpecialCarType => _type.ToCarType().ToSpecialCarType();

    public int Amount => _type switch
    {
        BoosterType.Joker => GamePrefs.Jokers,
        BoosterType.Clown => GamePrefs.Clowns,
        _ => GamePrefs.PoliceCars,
    };

    /// <summary>What a player who has none can buy.</summary>
    public BuyItemData Offer => _type switch
    {
        BoosterType.Joker => BuyItemData.Joker,
        BoosterType.Clown => BuyItemData.Clown,
        _ => BuyItemData.PoliceCar,
    };

    /// <summary>Binds one of the cards of the level's panel.</summary>
    /// <param name="clicked">The player wants one. It isn't called while the card is locked.</param>
    public void Construct(LayoutView view, BoosterType type, Callback<BoosterButton> clicked)
    {
        (_type, _clicked) = (type, clicked);
        string name = $"booster {((int)type + 1).ToText()}, ";
        (_badge, _count, _picture) = (view[name + "badge"], view.Label(name + "count"), view[name + "picture"]);
        view[name + "info mark"].SetActive(false);
        // They lie on the card, not in its way, and go where it goes.
        view.Image(name + "picture").TakesPointer = view.Image(name + "badge").TakesPointer = false;
        foreach (StageObject part in (ReadOnlySpan<StageObject>)[_picture, _badge, _count.Object])
            part.Transform.SetParent(Transform);
        _canvas = Object.Add<Canvas>(canvas => (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, BoosterOverlay.LiftedOrder));
        _cancel = CreateCancelMark();
        _cancel.SetActive(false);
        _lock = Lock.Add(_picture, LockSize);
        view.Button(name + "button", OnClick);
        UpdateAmount();
        Messenger.AddListener<int>(
            type switch
            {
                BoosterType.Joker => EventID.JokersChanged,
                BoosterType.Clown => EventID.ClownsChanged,
                _ => EventID.PoliceCarsChanged,
            },
            _ => UpdateAmount());
    }

    /// <summary>One was used.</summary>
    public void Use()
    {
        switch (_type)
        {
            case BoosterType.Joker:
                GamePrefs.AddJokers(-1, broadcast: true);
                break;
            case BoosterType.Clown:
                GamePrefs.AddClowns(-1, broadcast: true);
                break;
            default:
                GamePrefs.AddPoliceCars(-1, broadcast: true);
                break;
        }
    }

    public void OnSelected()
    {
        Stage.Sound.Play($"Select{SpecialCarType}");
        _canvas.OverrideSorting = true;
        _cancel.SetActive(true);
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
        _canvas.OverrideSorting = false;
        _cancel.SetActive(false);
    }

    private void OnClick()
    {
        if (GamePrefs.IsBoosterUnlocked(_type))
            _clicked(this);
        else
            PanelHelper.ShowUnlockAtLevel(_type switch
            {
                BoosterType.Joker => LevelUnlockFunctionTableAsset.Instance.UnlockJoker,
                BoosterType.Clown => LevelUnlockFunctionTableAsset.Instance.UnlockClown,
                _ => LevelUnlockFunctionTableAsset.Instance.UnlockPoliceCar,
            });
    }

    private void UpdateAmount()
    {
        int amount = Amount;
        bool isUnlocked = GamePrefs.IsBoosterUnlocked(_type);
        Object.Get<Image>()!.Material = _picture.Get<Image>()!.Material = isUnlocked ? Material.Default : Material.Grey;
        _lock.SetActive(!isUnlocked);
        _badge.SetActive(isUnlocked);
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
