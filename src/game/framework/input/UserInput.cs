namespace Tesmer;

/// <summary>Switches the interface off while something moves that must not be disturbed.</summary>
public static class UserInput
{
    // The owners of the two locks, by which others can tell who holds the input.
    private const string Disabled = "UserInput.Enabled";
    private const string Forced = "UserInput.ForceBlockRayCast";

    private static bool _enabled = true;
    private static bool _forceBlock;

    static UserInput() => Stage.Closed += () =>
    {
        (_enabled, _forceBlock) = (true, false);
        OnPointerDown = null;
        OnPointerUp = null;
        OnPointerDrag = null;
        OnStationary = null;
    };

    /// <summary>Hear of a single finger on the main menu, with its place on the screen.</summary>
    public static Callback<Vector2>? OnPointerDown { get; set; }

    /// <inheritdoc cref="OnPointerDown"/>
    public static Callback<Vector2>? OnPointerUp { get; set; }

    /// <inheritdoc cref="OnPointerDown"/>
    public static Callback<Vector2>? OnPointerDrag { get; set; }

    /// <inheritdoc cref="OnPointerDown"/>
    public static Callback<Vector2>? OnStationary { get; set; }

    /// <summary>
    /// Whether the player may press anything. A finished change of the scene switches it on. What belongs to one object is safer with
    /// a lock of its own, which goes with it: see <see cref="Pointers.Lock"/>. It is off, whatever was set, while <see cref="ForceBlockRayCast"/> is on.</summary>
    public static bool Enabled
    {
        get => _enabled && !_forceBlock;
        set
        {
            _enabled = value;
            SetLock(Disabled, !value);
        }
    }

    /// <summary>Switches the interface off for something longer, during which others switch <see cref="Enabled"/> off and on.</summary>
    public static bool ForceBlockRayCast
    {
        get => _forceBlock;
        set
        {
            _forceBlock = value;
            SetLock(Forced, value);
        }
    }

    /// <summary>Whether the player has just clicked anywhere, or pressed a key that goes on: who waits for nothing but a movement may end it.</summary>
    public static bool WantsOn =>
        Stage.Input.Touches is [{ Phase: TouchPhase.Began }, ..] || Stage.Input.WentDown(Key.Return) || Stage.Input.WentDown(Key.Escape);

    /// <summary>Whether a finger, or the mouse where there are no fingers, is over the interface.</summary>
    public static bool IsPointerOverStageObject()
    {
        if (!Stage.Input.TouchSupported)
            return Stage.Pointers.IsOver();
        foreach (Touch touch in Stage.Input.Touches)
            if (Stage.Pointers.IsOver(touch.Id))
                return true;
        return false;
    }

    internal static void Update()
    {
        if (!Enabled || Stage.Scenes.Active.Name != Scenes.MainMenu || Stage.Input.Touches is not [var touch])
            return;
        Callback<Vector2>? callback = touch.Phase switch
        {
            TouchPhase.Began => OnPointerDown,
            // A mouse that is held drags, also while it rests.
            TouchPhase.Moved => OnPointerDrag,
            TouchPhase.Stationary => Stage.Input.TouchSupported ? OnStationary : OnPointerDrag,
            TouchPhase.Ended => OnPointerUp,
            _ => null,
        };
        callback?.Invoke(touch.Position);
    }

    private static void SetLock(object owner, bool locked)
    {
        if (locked)
            Stage.Pointers.Lock(owner);
        else
            Stage.Pointers.Release(owner);
    }
}
