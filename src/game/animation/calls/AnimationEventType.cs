namespace Tesmer;

/// <summary>Moments of animations for which the game waits. Clips name them.</summary>
public enum AnimationEventType
{
    CutsceneBoosterFinished = 0,
    SpaceshipLanded = 1,
}
