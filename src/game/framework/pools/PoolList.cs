namespace Tesmer;

/// <summary>
/// A list for what comes and goes all the time: nodes are used again, and what is added during a walk waits for the next.
/// </summary>
public sealed class PoolList<T> where T : new()
{
    private readonly LinkedPool<T> _pool = new();
    private readonly LinkedList<T> _list = new();
    private readonly LinkedList<T> _addList = new();

    public Callback<T>? ReturnCallback
    {
        get => _pool.ReturnCallback;
        set => _pool.ReturnCallback = value;
    }

    public int Count => _list.Count + _addList.Count;

    public bool IsEmpty() => _list.IsEmpty() && _addList.IsEmpty();

    /// <summary>A free node to fill and add. Its value may still hold what it held last.</summary>
    public LinkedNode<T> Get() => _pool.RemoveFirst() ?? new LinkedNode<T>();

    public void Add(LinkedNode<T> node) => _addList.Add(node);

    /// <summary>Asks about every entry in turn and takes out those for which the answer is true.</summary>
    public void Traverse(Func<T, bool> func)
    {
        _list.Append(_addList);
        _list.Traverse(func, _pool);
    }

    public void Clear()
    {
        _list.ReturnToPool(_pool);
        _addList.ReturnToPool(_pool);
    }
}
