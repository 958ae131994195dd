namespace Brenvik;

/// <summary>Hears of the finger over its object in the world. Places are pixels of the view.</summary>
public interface IPointerHandler2D
{
    void OnPointerDown(Vector2 position);

    void OnPointerUp(Vector2 position);

    void OnPointerEnter(Vector2 position);

    void OnPointerExit(Vector2 position);
}
