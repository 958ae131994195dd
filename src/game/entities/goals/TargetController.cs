using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Counts what the level asks for. A thing counts when it is done on the board, and is shown as counted when it has flown here.
/// </summary>
public sealed class TargetController : Component
{
    private const float TickZoomDuration = 0.5f;

    private static readonly FloatDiagram _tickZoomDiagram = new(0, 1, 0.4f, 2, 0.6f, 2, 1, 1);

    private TargetType _targetType = TargetType.None;
    private int _uiCount;
    private ActionBehaviour? _landing;

    /// <summary>Shows what is asked for; what was collected flies there.</summary>
    public Image? Icon { private get; set; }

    public IText? Number { private get; set; }

    /// <summary>Stands in the place of the number when nothing is missing.</summary>
    public StageObject? Tick { private get; set; }

    /// <summary>What is still missing.</summary>
    public int TargetCount { get; private set; }

    public bool Finished => TargetCount < 1;

    /// <summary>How many things are on their way here.</summary>
    public int CollectTargetCount { get; private set; }

    /// <summary>Called once when nothing is missing and the last thing has arrived.</summary>
    public Callback? CollectTargetFinished { get; set; }

    public Vector3 TargetPosition => Icon?.Transform.Position ?? Transform.Position;

    /// <summary>Lifts it over the popups and their shade: who decides whether to go on sees what is missing.</summary>
    public void SetAbovePopups(bool isAbove)
    {
        Canvas canvas = Object.Get<Canvas>() ?? Object.Add<Canvas>(added => added.SortingLayer = SortingLayer.UI);
        (canvas.OverrideSorting, canvas.SortingOrder) = (isAbove, SortingOrders.SortingOrderCanvas3 + 1);
    }

    public void Construct(MainGameEvent events, TargetType targetType, int count)
    {
        _targetType = targetType;
        TargetCount = count;
        Icon?.Sprite = UIFactory.GetTarget(targetType);
        Tick?.SetActive(false);
        _uiCount = count;
        Number?.Text = count.ToText();
        if (targetType != TargetType.None)
        {
            events.AddListener(targetType.GetEventID(), OnCollectTarget);
            return;
        }
        events.AddListener<Car>(MainGameEventID.CarAdded, _ => Recount(1));
        events.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, (_, _) => Recount(-1));
    }

    /// <summary>A thing that counted has arrived.</summary>
    public void OnTargetCollected()
    {
        SoundManager.ReplaySound("TargetCollected");
        if (Icon != null)
            PlayLanding(Icon.Object);
        SetUICount(_uiCount - 1);
        CollectTargetCount--;
        if (!Finished || CollectTargetCount > 0)
            return;
        Callback? finished = CollectTargetFinished;
        CollectTargetFinished = null;
        finished?.Invoke();
    }

    private void OnCollectTarget()
    {
        if (Finished)
            return;
        TargetCount--;
        CollectTargetCount++;
    }

    /// <summary>Without a goal, the cars on the board are counted.</summary>
    private void Recount(int cars)
    {
        TargetCount = Math.Max(TargetCount + cars, 0);
        SetUICount(TargetCount);
    }

    private void SetUICount(int count)
    {
        _uiCount = Math.Max(count, 0);
        Number?.Text = _uiCount.ToText();
        if (_uiCount > 0)
            Tick?.SetActive(false);
        if (_uiCount > 0 || Tick is not { ActiveSelf: false } tick)
            return;
        Stage.Sound.Play("FinishTarget");
        Number?.Text = "";
        tick.SetActive(true);
        tick.PlayAction(Scale.Create(tick, _tickZoomDiagram, TickZoomDuration));
    }

    private void PlayLanding(StageObject icon)
    {
        if (_landing != null)
            _landing.Replay();
        else
            _landing = icon.PlayAction(ActionX.Create(icon, MainGameConfig.Instance.AnimCollectTargetEnd)).SetFinishType(FinishType.None);
    }
}
