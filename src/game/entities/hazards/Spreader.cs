namespace Tesmer;

/// <summary>
/// Lets things of a kind spread over the board, one before each move; but not before the first one, and not when the player has
/// got rid of one since the last.
/// </summary>
/// <param name="trySpawn">Lets one of them grow into a place beside it, if it finds one, and calls back when that is done.</param>
public sealed class Spreader<T>(Func<T, Callback, bool> trySpawn) where T : Entity
{
    private readonly List<T> _things = [];
    private bool _isDamaged = true;

    public IReadOnlyList<T> Things => _things;

    public void Add(T thing) => _things.Add(thing);

    public void Remove(T thing) => _things.Remove(thing);

    /// <summary>The player has got rid of one.</summary>
    public void OnDestroyed(T thing)
    {
        Remove(thing);
        _isDamaged = true;
    }

    public void TrySpawn(Callback callback)
    {
        bool isPaused = _isDamaged;
        _isDamaged = false;
        if (!isPaused)
        {
            T[] shuffled = [.. _things];
            shuffled.Swap();
            if (Array.Exists(shuffled, thing => trySpawn(thing, callback)))
                return;
        }
        callback();
    }
}
