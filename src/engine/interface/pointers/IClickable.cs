namespace TootleTown.Engine;

/// <summary>Hears when a pointer comes down and goes up on its object without dragging anything.</summary>
public interface IClickable
{
    void OnPointerClick(Pointer pointer);
}
