namespace Tesmer;

/// <summary>The button of a level, as the picture of a player sees it that stands on it.</summary>
public interface ILevel
{
    Transform Transform { get; }

    /// <summary>What the player's picture stands on, and squashes when it lands.</summary>
    Transform ItemTransform { get; }
}
