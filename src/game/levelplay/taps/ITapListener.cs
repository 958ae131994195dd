namespace Tesmer;

/// <summary>Has a show that the player may shorten.</summary>
public interface ITapListener
{
    /// <summary>The player touched the screen. Answers whether that was of use; else somebody else is asked.</summary>
    bool OnTapped();
}
