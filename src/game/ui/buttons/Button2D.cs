using Tesmer;

namespace Brenvik;

/// <summary>
/// A button in the world: it grows under the finger, and is clicked by a finger that comes down on it and stays, unless the
/// world has moved meanwhile.
/// </summary>
public sealed class Button2D : Component, IButton, IPointerHandler2D
{
    private const float PressedScale = 1.1f;
    private const float GrowTime = 0.1f;

    private Vector3? _pressedAt;
    private Vector3 _startScale;

    public event Action? Clicked;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            OnInteractableChanged?.Invoke(value);
        }
    } = true;

    public Callback<bool>? OnInteractableChanged { get; set; }

    /// <summary>The name of the sound of a click.</summary>
    public string ClickSound { get; set; } = "ClickButton";

    /// <summary>A click by code.</summary>
    /// <returns>Whether it could be clicked.</returns>
    public bool OnClickButton()
    {
        if (!Interactable)
            return false;
        Clicked?.Invoke();
        Stage.Sound.Play(ClickSound);
        return true;
    }

    public void OnPointerDown(Vector2 position)
    {
        _pressedAt = Transform.Position;
        Grow(Interactable);
    }

    public void OnPointerEnter(Vector2 position) => Grow(Interactable && _pressedAt != null);

    public void OnPointerExit(Vector2 position)
    {
        _pressedAt = null;
        Grow(false);
    }

    public void OnPointerUp(Vector2 position)
    {
        bool stayed = _pressedAt is { } place && Vector3.Distance(place, Transform.Position) < 1e-5f;
        _pressedAt = null;
        Grow(false);
        if (stayed)
            OnClickButton();
    }

    protected override void OnCreate() => _startScale = Transform.LocalScale;

    private void Grow(bool isPressed)
    {
        Tween.Kill(Object);
        Tween.Scale(Transform, isPressed ? _startScale * PressedScale : _startScale, GrowTime);
    }
}
