using Brenvik;

namespace Tesmer;

/// <summary>
/// Makes a counter, or a button with a number on it, the place to which claimed items of its kinds fly. It swells while they
/// arrive, and comes to the front when a popup lies over it. When two show the same, the one that appeared last takes them.
/// </summary>
public sealed class CollectItemRewards : Component
{
    private const float SwellSize = 1.1f;
    private const float SwellTime = 0.15f;

    /// <summary>Popups that go with what they gave have gone by then.</summary>
    private const float BeforeLift = 0.32f;

    private const float LiftTime = 0.2f;

    /// <summary>Lifted, it stays until the player has read the number.</summary>
    private const float ReadTime = 0.6f;

    private static readonly List<CollectItemRewards> _shown = [];

    private int _flying;

    /// <summary>Holds it over the popups.</summary>
    private Canvas? _front;

    static CollectItemRewards() => Stage.Closed += _shown.Clear;

    /// <summary>Whether popups lie over everything, or will again.</summary>
    private static bool IsShaded => PoolManager.Instance.IsAnyOpen || PoolManager.Instance.Shade.AwaitsPopup;

    /// <summary>What it takes; nothing for whatever has no place of its own.</summary>
    public ItemType[] ItemTypes { get; set; } = [];

    /// <summary>Where they land, and what swells.</summary>
    public Transform Target { get => field ?? Transform; set; }

    /// <summary>The place for an item, or none.</summary>
    public static CollectItemRewards? Find(ItemType type) =>
        _shown.FindLast(place => place.ItemTypes.Contains(type)) ?? _shown.FindLast(static place => place.ItemTypes.Length == 0);

    /// <summary>So many icons are on their way.</summary>
    public void Expect(int icons)
    {
        if (_flying == 0 && icons > 0)
        {
            Swell(SwellSize);
            Tween.Sequence(this).AppendDelay(BeforeLift).AppendCall(Lift).Unscaled();
        }
        _flying += icons;
    }

    public void OnArrived()
    {
        if (--_flying > 0)
            return;
        Swell(1);
        if (_front != null)
            Tween.Sequence(this).AppendDelay(ReadTime).AppendCall(Lower).Unscaled();
    }

    protected override void OnCreate() => RewardFlights.Listen();

    protected override void OnEnable() => _shown.Add(this);

    protected override void OnDisable()
    {
        _shown.Remove(this);
        PutBack();
    }

    /// <summary>What has a canvas of its own knows itself when to come to the front.</summary>
    private void Lift()
    {
        if (_front == null)
        {
            if (!IsShaded || Object.GetInParents<PoolManager>() != null || Object.Get<Canvas>() != null)
                return;
            Object.OverrideUISortingOrder(SortingOrders.SortingOrderButtonTutorial);
            _front = Object.Get<Canvas>()!;
            _front.TakesPointer = false;
            Transform.SetScale(0);
        }
        else
        {
            // It may just be on its way back.
            Tween.Kill(Transform);
        }
        Tween.Scale(Transform, Target == Transform ? SwellSize : 1, LiftTime).Ease(EaseType.BackOut).Unscaled();
    }

    private void Lower()
    {
        if (_flying > 0)
            return;
        if (IsShaded)
            Tween.Scale(Transform, 0, LiftTime).Ease(EaseType.BackIn).Unscaled().OnComplete(PutBack);
        else
            PutBack();
    }

    private void PutBack()
    {
        if (_front == null)
            return;
        _front.Destroy();
        _front = null;
        Transform.SetScale(1);
    }

    private void Swell(float size) => Tween.Scale(Target, size, SwellTime).Ease(EaseType.SineOut).Unscaled();
}
