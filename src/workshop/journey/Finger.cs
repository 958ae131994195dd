namespace TootleTown.Workshop.Journeys;

/// <summary>Presses things as a player does: a frame passes before it lets go.</summary>
internal static class Finger
{
    /// <param name="place">In pixels of the view.</param>
    /// <param name="step">Lets a frame pass.</param>
    public static void Press(Vector2 place, Action step)
    {
        Stage.Input.ReportPointer(place);
        Stage.Input.ReportTouch(0, place, TouchPhase.Began);
        step();
        step();
        Stage.Input.ReportTouch(0, place, TouchPhase.Ended);
        step();
    }

    /// <inheritdoc cref="Press(Vector2, Action)"/>
    public static void Press(Key key, Action step)
    {
        Stage.Input.ReportKey(key, true);
        step();
        Stage.Input.ReportKey(key, false);
        step();
    }
}
