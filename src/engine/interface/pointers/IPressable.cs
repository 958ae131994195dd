namespace TootleTown.Engine;

/// <summary>Hears when a pointer comes down on its object and when that press ends: the pointer is lifted, wherever it is, or begins to drag something else.</summary>
public interface IPressable
{
    void OnPointerDown(Pointer pointer);

    void OnPointerUp(Pointer pointer);
}
