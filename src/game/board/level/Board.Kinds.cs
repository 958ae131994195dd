namespace Tesmer;

// What the things of a kind have in common on this board. The first of a kind sets it up, and it goes with the board.
public sealed partial class Board
{
    private readonly HashSet<EntityType> _kinds = [];
    private readonly Dictionary<Type, object> _shared = [];

    /// <summary>Tells all that stand on the board, and all that watch it, what happens there.</summary>
    public MainGameEvent Events { get; } = new();

    /// <summary>Counts what the game asks for.</summary>
    public TargetController TargetController { get; set; } = null!;

    /// <summary>The number of the wave of hits. Who covers several cells is hit once by each wave.</summary>
    public int DamageId { get; set; }

    /// <summary>How many cars have driven off the board since the last one was sent: each further one is worth more.</summary>
    public int ExitCount { get; set; }

    /// <summary>How many cars have set off in this pass: each sounds higher than the one before.</summary>
    public int StartCount { get; set; }

    /// <summary>When the last thing that the player has collected takes off.</summary>
    public float CollectTime { get; set; }

    /// <summary>Lets all things of a kind do something at once. It serves one kind at a time.</summary>
    public TaskController Tasks { get; } = new();

    /// <summary>Whether this is the first of its kind: then it tells the board what its kind does at certain moments of a turn.</summary>
    public bool IsFirst(EntityType type) => _kinds.Add(type);

    /// <summary>One of a kind is collected, free or there. Where no goal counts that kind, nothing more comes of it.</summary>
    public void CountForGoal(EntityType kind)
    {
        if (kind.GetTargetType() is var goal and not TargetType.None)
            Events.Broadcast(goal.GetEventID());
    }

    /// <summary>The list that all things of a kind keep together.</summary>
    public List<T> All<T>() => Share(static () => new List<T>());

    /// <summary>Something that all things of a kind use together.</summary>
    /// <param name="create">Makes it for the first of them.</param>
    public T Share<T>(Func<T> create) where T : class
    {
        if (!_shared.TryGetValue(typeof(T), out object? shared))
            _shared.Add(typeof(T), shared = create());
        return (T)shared;
    }
}
