namespace Tesmer;

/// <summary>A button, on a canvas or in the world.</summary>
public interface IButton : IInteractable
{
    /// <summary>Told whenever the button can be used or no longer can. There is room for one: add to what is there.</summary>
    Callback<bool>? OnInteractableChanged { get; set; }
}
