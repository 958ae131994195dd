namespace Tesmer;

/// <summary>Something that the player can use, or can't at the moment.</summary>
public interface IInteractable
{
    bool Interactable { get; }
}
