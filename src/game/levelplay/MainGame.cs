using Tesmer.Actions;

namespace Tesmer;

/// <summary>The level that is played.</summary>
public sealed class MainGame : SceneBehaviour<MainGame>
{
    private readonly DelayCallManager _delayCallManager = new();
    private StageObject? _effects;

    /// <summary>Below it stand the effects of the level.</summary>
    public Transform EffectParent => (_effects ??= new StageObject("Effects", Transform)).Transform;

    /// <summary>The rules of the level's mode.</summary>
    public GameController GameController { get; set; } = new();

    /// <summary>The room that the panels leave for the board, in the world.</summary>
    public float BoardBottom { get; set; } = -4.1f;

    /// <inheritdoc cref="BoardBottom"/>
    public float BoardTop { get; set; } = 6.1f;

    /// <summary>Where the next car waits for the player.</summary>
    public Vector3 CarPosition { get; set; }

    public int Score { get; private set; }

    /// <summary>Whether scores or effects are still to come.</summary>
    public bool HasDelayCalls => !_delayCallManager.IsEmpty;

    /// <summary>Calls back by the level's time; at once without a delay.</summary>
    public DelayCallController? DelayCall(float delay, Callback? callback, int repeat = 1) => _delayCallManager.DelayCall(delay, callback, repeat);

    /// <summary>Plays an action that belongs to no single thing.</summary>
    public ActionBehaviour PlayAction(ActionX action) => Object.PlayAction(action);

    /// <summary>The colour of a car to come.</summary>
    public EntityColor GetRandomColor() => Board.Instance!.GetRandomColor();

    public void AddScore(int score, Vector3 position, EntityColor color) => Score += score;

    /// <summary>Counts a group of cars that leave.</summary>
    public void AddMatchingScore(int count, Vector3 position, EntityColor color) =>
        DelayCall(MainGameConfig.Instance.MatchingScoreDelayTime, () => AddScore(Configs.GetMatchingScore(count), position, color));

    /// <summary>A special car that a group left behind has arrived in the player's hand.</summary>
    public void OnSpecialCarMerged(SpecialCarType specialCarType) => MergedCar = specialCarType;

    /// <summary>The special car that a group left behind and that comes next; none when there is no such one.</summary>
    public SpecialCarType MergedCar { get; set; } = SpecialCarType.None;

    /// <summary>The player presses a cell. Answers whether the level follows that finger.</summary>
    public bool OnCellPressed(int row, int column) => false;

    public bool OnCellMoved(int row, int column) => false;

    public void OnCellReleased(int row, int column) { }

    protected override void OnAwake() => EffectHelper.Init();

    protected override void OnFrame()
    {
        _delayCallManager.OnUpdate();
        EffectHelper.Update();
    }

    protected override void OnGone()
    {
        EntityStatics.DoClear();
        EffectHelper.Destroy();
        MainGameEvent.Clear();
        base.OnGone();
    }
}
