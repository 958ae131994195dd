namespace Tesmer;

/// <summary>Leads the first finger to a listener, unless it came down on the interface. Its owner updates it in each frame.</summary>
public sealed class TouchController
{
    private bool _isControlTouch;

    public ITouchListener? Listener { get; set; }

    public bool Interactable { get; set; } = true;

    /// <summary>Leaves fingers alone that come down on the interface.</summary>
    public bool IsCheckPointerOverStageObject { get; set; } = true;

    /// <summary>The place in the world under a place on the screen.</summary>
    public static Vector3 ScreenToWorldPoint(Vector2 screenPosition) =>
        new(Context.MainCamera?.ScreenToWorld(screenPosition) ?? Vector2.Zero, 0);

    public static bool IsPointerOverStageObject(int pointerId) => Stage.Pointers.IsOver(pointerId);

    public void Update()
    {
        if (!Interactable || Listener == null || Stage.Input.Touches is not [var touch, ..])
            return;
        Vector3 place = ScreenToWorldPoint(touch.Position);
        if (touch.Phase == TouchPhase.Began)
        {
            if (!IsCheckPointerOverStageObject || !IsPointerOverStageObject(touch.Id))
                _isControlTouch = Listener.OnTouchPressed(place);
        }
        else if (_isControlTouch && touch.Phase == TouchPhase.Moved)
        {
            _isControlTouch = Listener.OnTouchMoved(place);
        }
        else if (_isControlTouch && touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            _isControlTouch = false;
            Listener.OnTouchReleased(place);
        }
    }
}
