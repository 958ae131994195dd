using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Something to press. It answers at once: it swells while it is pressed and springs back. How its states look is up to
/// whoever listens to <see cref="StateChanged"/>.
/// </summary>
public abstract class Control : Component, IPressable, IHoverable
{
    private const float PressSeconds = 0.1f;
    private const float ReleaseSeconds = 0.15f;

    /// <summary>How far it goes beyond its rest when it springs back, in parts of how far it swelled.</summary>
    private const float Rebound = 1f / 3;

    private bool _hovered;
    private bool _pressed;
    private bool _isSwollen;
    private Vector3 _restScale;
    private Tween _spring;

    /// <summary>Its own switch; groups around it can lock it too.</summary>
    public bool Interactable { get; set { field = value; ShowState(); } } = true;

    /// <summary>Whether it can be used: by its own switch and those of all groups around it.</summary>
    public bool Usable => Running && Interactable && CanvasGroup.Allows(Transform);

    /// <summary>How large it becomes while it is pressed; 1 keeps it still.</summary>
    public float Swell { get; set; } = 1.1f;

    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (!Usable)
            return;
        _pressed = true;
        ShowState();
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        _pressed = false;
        ShowState();
    }

    public void OnPointerEnter()
    {
        _hovered = true;
        ShowState();
    }

    public void OnPointerExit()
    {
        _hovered = false;
        ShowState();
    }

    protected override void OnEnable() => ShowState();

    protected override void OnDisable()
    {
        if (_isSwollen || _spring.Playing)
            Transform.LocalScale = _restScale;
        _spring.Kill();
        (_hovered, _pressed, _isSwollen) = (false, false, false);
    }

    private void ShowState()
    {
        // Who moves off it while pressing changes his mind, and can change it again.
        ControlState state = !Interactable ? ControlState.Disabled
            : _pressed && _hovered ? ControlState.Pressed
            : _hovered ? ControlState.Hovered
            : ControlState.Normal;
        if (state == State)
            return;
        State = state;
        if (_isSwollen != (state == ControlState.Pressed) && Swell != 1)
            Spring();
        StateChanged?.Invoke(state);
    }

    private void Spring()
    {
        bool isMoving = _spring.Playing;
        _spring.Kill();
        _isSwollen = !_isSwollen;
        if (_isSwollen)
        {
            if (!isMoving)
                _restScale = Transform.LocalScale;
            _spring = SizeTo(Swell, PressSeconds).Ease(EaseType.SineOut).Unscaled();
            return;
        }
        _spring = Tween.Sequence(this).Unscaled();
        // However short the tap, its answer is seen.
        if (isMoving)
            _spring.Append(SizeTo(Swell, PressSeconds / 2));
        _spring.Append(SizeTo(1 - (Swell - 1) * Rebound, ReleaseSeconds * 0.6f).Ease(EaseType.SineInOut))
            .Append(SizeTo(1, ReleaseSeconds * 0.4f).Ease(EaseType.SineInOut));
    }

    private Tween SizeTo(float size, float seconds) => Tween.Scale(Transform, _restScale * new Vector3(size, size, 1), seconds);
}
