using Tesmer;

namespace Brenvik;

/// <summary>Brings something in and takes it away again.</summary>
public interface IPlayAnimation
{
    /// <param name="onComplete">Not called when a newer movement begins before this one has ended.</param>
    void OnOpen(Callback? onComplete = null);

    /// <inheritdoc cref="OnOpen"/>
    void OnClose(Callback? onComplete = null);
}
