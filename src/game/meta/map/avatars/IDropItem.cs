namespace Tesmer;

/// <summary>Something that can fall onto a map.</summary>
public interface IDropItem
{
    void DropItem();
}
