namespace Tesmer;

/// <summary>Keeps objects for their next use, the longest free one first.</summary>
public sealed class Pool<T>(int capacity) where T : new()
{
    private readonly Queue<T> _items = new(capacity);

    public T Get() => _items.TryDequeue(out T? item) ? item : new T();

    public void Return(T item) => _items.Enqueue(item);

    public void Clear() => _items.Clear();
}
