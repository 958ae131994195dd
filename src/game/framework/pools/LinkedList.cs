namespace Tesmer;

/// <summary>A chain of nodes that can be taken apart and put together without making anything.</summary>
public class LinkedList<T> where T : new()
{
    private LinkedNode<T>? _head;
    private LinkedNode<T>? _tail;

    /// <summary>Counts the nodes, one by one.</summary>
    public int Count
    {
        get
        {
            int count = 0;
            for (LinkedNode<T>? node = _head; node != null; node = node.Next)
                count++;
            return count;
        }
    }

    public bool IsEmpty() => _head == null;

    public void Add(LinkedNode<T> node)
    {
        if (_tail == null)
            _head = node;
        else
            _tail.Next = node;
        _tail = node;
    }

    /// <summary>Moves all nodes of another list behind the own ones.</summary>
    public void Append(LinkedList<T> list)
    {
        if (list._head == null)
            return;
        if (_tail == null)
            _head = list._head;
        else
            _tail.Next = list._head;
        _tail = list._tail;
        (list._head, list._tail) = (null, null);
    }

    public LinkedNode<T>? RemoveFirst()
    {
        LinkedNode<T>? first = _head;
        if (first == null)
            return null;
        _head = first.Next;
        if (_head == null)
            _tail = null;
        first.Next = null;
        return first;
    }

    /// <summary>Asks about every node in turn; those for which the answer is true go to the pool.</summary>
    /// <remarks>The list must not be changed meanwhile. When a call fails, the list stays whole.</remarks>
    public void Traverse(Func<T, bool> func, LinkedPool<T> pool)
    {
        LinkedNode<T>? previous = null;
        for (LinkedNode<T>? node = _head; node != null;)
        {
            LinkedNode<T>? next = node.Next;
            if (func(node.Value))
            {
                if (previous == null)
                    _head = next;
                else
                    previous.Next = next;
                if (next == null)
                    _tail = previous;
                node.Next = null;
                pool.Return(node);
            }
            else
            {
                previous = node;
            }
            node = next;
        }
    }

    public void ReturnToPool(LinkedPool<T> pool)
    {
        while (RemoveFirst() is { } node)
            pool.Return(node);
    }
}
