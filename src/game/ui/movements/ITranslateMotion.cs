using Tesmer;

namespace Brenvik;

/// <summary>Slides to its place, and back to where it came from.</summary>
public interface ITranslateMotion
{
    /// <param name="onComplete">Not called when another movement begins before this one has ended.</param>
    void MoveIn(Callback? onComplete = null);

    /// <inheritdoc cref="MoveIn"/>
    void MoveOut(Callback? onComplete = null);

    /// <summary>Puts it where it comes from, at once.</summary>
    void ResetPosition();
}
