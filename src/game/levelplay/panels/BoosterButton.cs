using Tesmer.Actions;

namespace Tesmer;

/// <summary>The card of a special car that the player owns: locked, empty with a plus, or with its number.</summary>
public sealed class BoosterButton : Component
{
    private const float PulseTime = 0.2f;
    private const float PulseScale = 1.2f;

    private BoosterType _type;
    private StageObject _badge = null!;
    private Label _count = null!;
    private StageObject _picture = null!;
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
        _type = type;
        string name = $"booster {((int)type + 1).ToText()}, ";
        (_badge, _count, _picture) = (view[name + "badge"], view.Label(name + "count"), view[name + "picture"]);
        view[name + "info mark"].SetActive(false);
        // They lie on the card, not in its way.
        view.Image(name + "picture").TakesPointer = view.Image(name + "badge").TakesPointer = false;
        if (GamePrefs.IsBoosterUnlocked(type))
        {
            view.Button(name + "button", () => clicked(this));
        }
        else
        {
            view.Image(name + "button").Material = view.Image(name + "picture").Material = Material.Grey;
            _badge.SetActive(false);
            Lock.Add(_picture, 64);
        }
        UpdateAmount();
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
        UpdateAmount();
    }

    public void OnSelected()
    {
        Stage.Sound.Play($"Select{SpecialCarType}");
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
    }

    public void UpdateAmount()
    {
        int amount = Amount;
        _badge.Get<Image>()!.Sprite = Stage.Pictures.Get(amount > 0 ? "screen/badge-count" : "screen/badge-plus");
        _count.Text = amount > 0 ? amount.ToText() : "";
    }
}
