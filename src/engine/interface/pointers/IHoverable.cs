namespace TootleTown.Engine;

/// <summary>Hears when the mouse, or a finger that is down, comes over its object or something below it, and when it goes.</summary>
public interface IHoverable
{
    void OnPointerEnter();

    void OnPointerExit();
}
