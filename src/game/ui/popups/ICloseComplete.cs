namespace Brenvik;

/// <summary>Hears when the popup on its object has gone.</summary>
public interface ICloseComplete
{
    void OnCloseComplete();
}
