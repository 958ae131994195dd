namespace Tesmer;

/// <summary>
/// What flies, counts up or celebrates before the player's eyes. Until it has ended nothing can be pressed; who clicks all the same has seen
/// enough, and the rest passes in the blink of an eye. Everything still happens, in its order and with its sounds.
/// </summary>
public static class Spectacle
{
    /// <summary>How fast time runs for who has seen enough.</summary>
    private const int Haste = 20;

    /// <summary>A click so shortly before it begins was meant for it: what led to it couldn't be pressed either.</summary>
    private const float Memory = 0.4f;

    private static readonly List<(Component Owner, bool TakesKeys)> _shown = [];
    private static float _sinceClick = Memory;

    static Spectacle() => Stage.Closed += static () =>
    {
        _shown.Clear();
        _sinceClick = Memory;
    };

    /// <summary>Something begins to show itself. It ends with its owner, or before.</summary>
    /// <param name="takesKeys">Enter and Escape count as clicks: nothing is going away for which they could have been meant.</param>
    public static void Begin(Component owner, bool takesKeys = false)
    {
        Stage.Pointers.Lock(owner);
        if (!_shown.Exists(shown => shown.Owner == owner))
            _shown.Add((owner, takesKeys));
    }

    public static void End(Component owner)
    {
        Stage.Pointers.Release(owner);
        _shown.RemoveAll(shown => shown.Owner == owner);
        Hurry();
    }

    /// <summary>Once a frame.</summary>
    internal static void Update()
    {
        // One that failed has let go of the input.
        _shown.RemoveAll(static shown => !Stage.Pointers.Holds(shown.Owner));
        bool isMissed = Stage.Pointers.Missed || UserInput.WantsOn && _shown.Exists(static shown => shown.TakesKeys);
        _sinceClick = isMissed ? 0 : _sinceClick + Stage.Time.UnscaledDelta;
        Hurry();
    }

    /// <summary>A click is for all that is shown together, not for what comes after it.</summary>
    private static void Hurry()
    {
        if (_shown.Count == 0)
            Stage.Time.Haste = 1;
        else if (_sinceClick < Memory)
            (Stage.Time.Haste, _sinceClick) = (Haste, Memory);
    }
}
