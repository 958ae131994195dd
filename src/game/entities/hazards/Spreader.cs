namespace Tesmer;

/// <summary>
/// Lets things of a kind spread over the board, one before each move; but not before the first one, and not when the player has
/// got rid of one since the last.
/// </summary>
public sealed class Spreader<T> where T : Entity
{
    private readonly Board _board;
    private readonly List<T> _things = [];
    private readonly Func<T, Callback, bool> _trySpawn;
    private bool _isDamaged = true;

    /// <param name="priority">Of its step before each move.</param>
    /// <param name="trySpawn">Lets one of them grow into a place beside it, if it finds one, and calls back when that is done.</param>
    /// <param name="play">Lets one of them live, once the board has been shown.</param>
    public Spreader(Board board, int priority, Func<T, Callback, bool> trySpawn, Action<T> play)
    {
        (_board, _trySpawn) = (board, trySpawn);
        board.Events.AddListener(MainGameEventID.BoardHighlighted, () => _things.ForEach(play));
        board.AddTaskOnStartMove(TrySpawn, priority);
    }

    public void Add(T thing) => _things.Add(thing);

    public void Remove(T thing) => _things.Remove(thing);

    /// <summary>The player has got rid of one.</summary>
    public void OnDestroyed(T thing)
    {
        Remove(thing);
        _isDamaged = true;
    }

    private void TrySpawn(Callback callback)
    {
        bool isPaused = _isDamaged;
        _isDamaged = false;
        if (!isPaused)
        {
            T[] shuffled = [.. _things];
            _board.Random.Shuffle<T>(shuffled);
            if (Array.Exists(shuffled, thing => _trySpawn(thing, callback)))
                return;
        }
        callback();
    }
}
