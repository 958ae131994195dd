namespace Brenvik;

/// <summary>Hears when the popup on its object stands.</summary>
public interface IOpenComplete
{
    void OnOpenComplete();
}
