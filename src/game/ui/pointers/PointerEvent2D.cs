/*
 * Takes the static pointer events of UserInput and passes them on in two ways: as events of its
 * own in view pixels, and as calls to the IPointerHandler2D components of the object that
 * PointerArea2D finds under the finger. A press has to be taken first; drag and release count only
 * after that, and only while _enable is on. PopupHelper's open and close events switch _enable.
 */
using Tesmer;

namespace Brenvik;

/// <summary>
/// Brings the finger to the things of the main menu's world: the buttons of the map. It rests while a popup is open, and
/// tells the map itself how the finger moves.
/// </summary>
public sealed class PointerEvent2D : Component
{
    /// <summary>What opens over the map and leaves it usable.</summary>
    private static readonly Type[] _harmless = [typeof(IMainMenu), typeof(IPopupChallenge), typeof(IMainSaga)];

    /// <summary>
    /// Set by a press that was taken. Where a press is turned away it stays false, so the drag and
    /// release of that finger are ignored too.
    /// </summary>
    private bool _isPointerDown;
    private bool _enable = true;
    private StageObject? _target;

    /// <summary>
    /// The events are static and would outlive the stage with their listeners, so they are emptied
    /// when it closes.
    /// </summary>
    static PointerEvent2D() => Stage.Closed += () =>
    {
        OnPointerDown2D = null;
        OnPointerUp2D = null;
        OnPointerDrag2D = null;
        OnStationary2D = null;
    };

    public static event Callback<Vector2>? OnPointerDown2D;

    public static event Callback<Vector2>? OnPointerUp2D;

    public static event Callback<Vector2>? OnPointerDrag2D;

    public static event Callback<Vector2>? OnStationary2D;

    /// <summary>Whether a finger reaches the world: no popup lies over it.</summary>
    internal bool IsFree => _enable;

    /// <summary>
    /// Whatever is added here has to be taken off in OnGone, or the static events would go on
    /// calling a component that is gone.
    /// </summary>
    protected override void OnCreate()
    {
        UserInput.OnPointerDown += OnPointerDown;
        UserInput.OnPointerDrag += OnPointerDrag;
        UserInput.OnStationary += OnStationary;
        UserInput.OnPointerUp += OnPointerUp;
        PopupHelper.OnAnyPopupOpen += OnAnyPopupOpen;
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;
    }

    protected override void OnGone()
    {
        UserInput.OnPointerDown -= OnPointerDown;
        UserInput.OnPointerDrag -= OnPointerDrag;
        UserInput.OnStationary -= OnStationary;
        UserInput.OnPointerUp -= OnPointerUp;
        PopupHelper.OnAnyPopupOpen -= OnAnyPopupOpen;
        PopupHelper.OnAnyPopupClose -= OnAnyPopupClose;
    }

    private static StageObject? Find(Vector2 position) =>
        Context.MainCamera is { } camera ? PointerArea2D.Find(camera.ScreenToWorld(position)) : null;

    /// <summary>
    /// The place is handed over as an argument so that the lambdas can be static: they capture
    /// nothing, and a drag creates no new delegate at each step.
    /// </summary>
    private static void Tell(StageObject? subject, Vector2 position, Action<IPointerHandler2D, Vector2> call)
    {
        if (subject.Exists())
            for (int i = 0; i < subject.Components.Count; i++)
                if (subject.Components[i] is IPointerHandler2D handler)
                    call(handler, position);
    }

    private void OnPointerDown(Vector2 position)
    {
        if (!_enable || UserInput.IsPointerOverStageObject())
            return;
        _isPointerDown = true;
        // Listeners hear of the press before the object does, and also when nothing lies under the
        // finger.
        OnPointerDown2D?.Invoke(position);
        if (Find(position) is not { } found)
            return;
        _target = found;
        Tell(found, position, static (handler, place) => handler.OnPointerDown(place));
        Tell(found, position, static (handler, place) => handler.OnPointerEnter(place));
    }

    private void OnPointerDrag(Vector2 position)
    {
        if (!_isPointerDown || !_enable)
            return;
        OnPointerDrag2D?.Invoke(position);
        StageObject? found = Find(position);
        // From A straight to B, A hears the exit first and then B the enter.
        if (found != _target)
            Tell(_target ?? found, position, static (handler, place) => handler.OnPointerExit(place));
        // A finger that comes back from nowhere doesn't enter again: it can't click any more.
        if (_target != null)
            Tell(found, position, static (handler, place) => handler.OnPointerEnter(place));
        _target = found;
    }

    private void OnStationary(Vector2 position) => OnStationary2D?.Invoke(position);

    private void OnPointerUp(Vector2 position)
    {
        if (!_isPointerDown || !_enable)
            return;
        _isPointerDown = false;
        OnPointerUp2D?.Invoke(position);
        // Goes to what lies under the finger now, which may be another object than the one
        // pressed.
        Tell(Find(position), position, static (handler, place) => handler.OnPointerUp(place));
    }

    /// <summary>
    /// The &amp;= can only switch off: a harmless popup that opens over a blocking one leaves false
    /// as it is.
    /// </summary>
    private void OnAnyPopupOpen(Type popupType) => _enable &= Array.IndexOf(_harmless, popupType) >= 0;

    private void OnAnyPopupClose(Type popupType) => _enable = true;
}
