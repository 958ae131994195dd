namespace Tesmer;

/// <summary>What a bubble says, where, and who hears of it.</summary>
/// <param name="Position">A point of the world. The bubble hangs below it, stands above it, or has it in its middle.</param>
/// <param name="Alignment">Top to hang, bottom to stand, anything else for the middle.</param>
/// <param name="RaycastTarget">Waits for a click; else it stays until it is hidden.</param>
/// <param name="ShowDone">Called when it can be read.</param>
/// <param name="Hide">Called when the player has clicked.</param>
/// <param name="HideDone">Called when it has gone after that.</param>
public readonly record struct TutorialPopupParams(
    string Text, Vector2 Position, Pivot Alignment, bool RaycastTarget, Callback? ShowDone = null, Callback? Hide = null, Callback? HideDone = null)
{
    /// <summary>Seconds before it comes.</summary>
    public float Delay { get; init; } = MainGameConfig.Instance.TutorialPopupShowDelayTime;
}
