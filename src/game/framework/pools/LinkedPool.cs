namespace Tesmer;

/// <summary>Free nodes, each with its last value. The one that has been free longest is used first.</summary>
public sealed class LinkedPool<T> : LinkedList<T> where T : new()
{
    /// <summary>Hears of every value that comes back.</summary>
    public Callback<T>? ReturnCallback { get; set; }

    public void Return(LinkedNode<T> node)
    {
        ReturnCallback?.Invoke(node.Value);
        Add(node);
    }
}
