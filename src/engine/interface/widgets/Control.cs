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

    private bool _hovered;
    private bool _pressed;
    private Vector3 _restScale;
    private Tween _spring;

    /// <summary>Its own switch; groups around it can lock it too.</summary>
    public bool Interactable { get; set { field = value; ShowState(); } } = true;

    /// <summary>Whether it can be used: by its own switch and those of all groups around it.</summary>
    public bool Usable => Running && Interactable && CanvasGroup.Allows(Transform);

    /// <summary>How large it becomes while it is pressed; 1 keeps it still.</summary>
    public float Swell { get; set; } = 1.06f;

    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (!Usable)
            return;
        _pressed = true;
        ShowState();
        if (Swell == 1)
            return;
        if (!_spring.Playing)
            _restScale = Transform.LocalScale;
        _spring.Kill();
        _spring = Tween.Scale(Transform, _restScale * new Vector3(Swell, Swell, 1), PressSeconds).Ease(EaseType.SineOut).Unscaled();
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        if (!_pressed)
            return;
        _pressed = false;
        ShowState();
        if (Swell == 1)
            return;
        _spring.Kill();
        _spring = Tween.Scale(Transform, _restScale, ReleaseSeconds).Ease(EaseType.BackOut).Unscaled();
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
        if (_spring.Playing || _pressed && Swell != 1)
            Transform.LocalScale = _restScale;
        _spring.Kill();
        (_hovered, _pressed) = (false, false);
    }

    private void ShowState()
    {
        ControlState state = !Interactable ? ControlState.Disabled
            : _pressed ? ControlState.Pressed
            : _hovered ? ControlState.Hovered
            : ControlState.Normal;
        if (state == State)
            return;
        State = state;
        StateChanged?.Invoke(state);
    }
}
