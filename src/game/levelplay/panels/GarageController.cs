using Tesmer.Actions;

namespace Tesmer;

/// <summary>The garage: sparks from matched cars fill it, and when it is full a special car drives out for the next move.</summary>
public sealed class GarageController : Component
{
    private const float FillSpeed = 10;
    private const float PulseTime = 0.2f;
    private const float PulseHold = 0.1f;
    private const float BuildingScale = 1.2f;
    private const float MarkScale = 1.5f;
    private const float DoubleManaTime = 0.5f;
    private const int RainbowBus = (int)SpecialCarType.Joker;

    private Image _fill = null!;
    private StageObject _garage = null!;
    private StageObject _track = null!;
    private StageObject _mark = null!;
    private Canvas[] _canvases = [];
    private Image _specialCar = null!;
    private RatedDecisionHelper _deck = null!;
    private int _totalMana;
    private int _mana;
    private int _shownMana;

    /// <summary>Where sparks fly to, in the world.</summary>
    public Vector3 ManaPosition => _mark.Transform.Position;

    /// <summary>Whether a special car waits inside.</summary>
    public bool CanSpawn => _totalMana > 0 && _mana >= _totalMana;

    /// <summary>Shows a garage that isn't open yet.</summary>
    public static void ShowLocked(LayoutView view)
    {
        view.Image("garage").Material = Material.Grey;
        foreach (string element in (ReadOnlySpan<string>)["mana track", "mana fill", "mana mark", "garage car"])
            view[element].SetActive(false);
        Lock.Add(view["garage"], 90);
    }

    /// <param name="totalMana">The sparks that fill it; none for a level without a garage.</param>
    /// <param name="rates">How often each special car comes out, against the others.</param>
    /// <param name="isBusFirst">The first car is a rainbow bus.</param>
    public void Construct(LayoutView view, int totalMana, int[] rates, bool isBusFirst)
    {
        _fill = view.Image("mana fill");
        _garage = view["garage"];
        _track = view["mana track"];
        _mark = view["mana mark"];
        _canvases = Array.ConvertAll([_garage, _track, _mark], static part => part.Add<Canvas>(static canvas =>
            (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, SortingOrders.UIAboveTutorialOverlay)));
        _garage.Rect.GetAABB(out _, out _, out _, out float garageBottom);
        _track.Rect.GetAABB(out _, out _, out _, out float trackBottom);
        // What lights the garage lights the sparks that it has, too.
        _garage.Add<Padding>(padding => padding.Bottom = garageBottom - trackBottom);
        bool hasCars = Array.Exists(rates, static rate => rate > 0);
        if (!hasCars && totalMana > 0)
            Stage.Log.Warn("the level has a garage but no cars in it: it stays shut");
        (_totalMana, _fill.Fill) = (hasCars ? totalMana : 0, 0);
        _specialCar = view.Image("garage car");
        _specialCar.Object.SetActive(false);
        _deck = new RatedDecisionHelper(rates);
        Arrange(_deck.Choices, isBusFirst);
    }

    /// <summary>Counts sparks as soon as they begin to fly.</summary>
    public void AddMana(int mana) => _mana += _totalMana > 0 ? mana : 0;

    /// <summary>A spark has arrived.</summary>
    public void AddUIMana(int mana)
    {
        if (_totalMana < 1)
            return;
        _shownMana += mana;
        Pulse(_mark, MarkScale);
        Pulse(_track, BuildingScale);
    }

    /// <summary>The garage opens, and a special car flies to the player's hand.</summary>
    public void SpawnSpecialCar(Vector3 end, Callback<SpecialCarType> callback)
    {
        _mana -= _totalMana;
        _shownMana -= _totalMana;
        Stage.Sound.Play("GarageSpawn");
        Pulse(_garage, BuildingScale);
        var type = (SpecialCarType)_deck.Select();
        MainGameConfig config = MainGameConfig.Instance;
        Vector3 start = _garage.Transform.Position;
        Vector3 control = Helper.GetQuadBezierControlPos(start, end, config.GarageSpawnControlOffset, isFromStart: false);
        _specialCar.Sprite = EntityFactory.Instance.GetCars(type.ToCarType()).Right;
        _specialCar.Object.SetActive(true);
        _specialCar.Transform.Position = start;
        _specialCar.Object.PlayAction(Sequence.Create(
            QuadBezierMove.Create(_specialCar.Object, end, control, config.GarageSpawnDuration, config.GarageSpawnEaseType),
            () =>
            {
                _specialCar.Object.SetActive(false);
                callback(type);
            }));
    }

    /// <summary>Each car brings two sparks.</summary>
    public void SetDoubleMana()
    {
        _mark.Get<Image>()!.Sprite = Stage.Pictures.Get("ui/icon-double-mana");
        _mark.StopAllActions();
        _mark.PlayAction(Scale.Create(_mark, 0.5f, 1, DoubleManaTime, Easers.BackOut));
    }

    /// <summary>Lifts it over the shade of a lesson.</summary>
    public void SetSortingOrderAboveOverlay() => Array.ForEach(_canvases, static canvas => canvas.OverrideSorting = true);

    public void ResetSortingOrder() => Array.ForEach(_canvases, static canvas => canvas.OverrideSorting = false);

    protected override void OnFrame()
    {
        if (_totalMana < 1)
            return;
        // It may open while its last sparks still fly.
        float wanted = Math.Clamp((float)_shownMana / _totalMana, 0, 1);
        float missing = wanted - _fill.Fill;
        _fill.Fill = MathF.Abs(missing) < 0.01f ? wanted : _fill.Fill + missing * MathF.Min(Stage.Time.Delta * FillSpeed, 1);
    }

    /// <summary>While there are buses left, no two others come one after the other.</summary>
    private static void Arrange(int[] cards, bool isBusFirst)
    {
        if (isBusFirst && Array.IndexOf(cards, RainbowBus) is > 0 and int first)
            (cards[0], cards[first]) = (cards[first], cards[0]);
        for (int i = 0; i + 1 < cards.Length; i++)
            if (cards[i] != RainbowBus && cards[i + 1] != RainbowBus)
                MoveBusTo(i + 1);

        void MoveBusTo(int place)
        {
            int bus = Array.IndexOf(cards, RainbowBus, place);
            for (; bus > place; bus--)
                (cards[bus], cards[bus - 1]) = (cards[bus - 1], cards[bus]);
        }
    }

    private static void Pulse(StageObject subject, float scale)
    {
        subject.StopAllActions();
        subject.PlayAction(Sequence.Create(
            Scale.Create(subject, 1, scale, PulseTime, Easers.BackOut), Delay.Create(PulseHold), Scale.Create(subject, scale, 1, PulseTime)));
    }
}
