namespace Tesmer;

/// <summary>A link of a chain.</summary>
public sealed class LinkedNode<T>(T value) where T : new()
{
    public LinkedNode() : this(new T())
    {
    }

    public T Value { get; set; } = value;

    public LinkedNode<T>? Next { get; set; }
}
