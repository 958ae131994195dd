namespace TootleTown.Engine;

/// <summary>Hears when the mouse comes over its object, or over what lies in it, and when it goes.</summary>
public interface IHoverable
{
    void OnPointerEnter();

    void OnPointerExit();
}
