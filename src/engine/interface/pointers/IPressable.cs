namespace TootleTown.Engine;

/// <summary>Hears when a pointer comes down on its object and when it is lifted again, wherever that is.</summary>
public interface IPressable
{
    void OnPointerDown(Pointer pointer);

    void OnPointerUp(Pointer pointer);
}
