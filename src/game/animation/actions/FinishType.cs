namespace Tesmer.Actions;

/// <summary>What becomes of a runner when its action has finished.</summary>
public enum FinishType
{
    /// <summary>It stays and can be replayed.</summary>
    None = 0,

    /// <summary>It goes at the end of the frame.</summary>
    DestroyAction = 1,

    /// <summary>Its object goes with all that is on it, at the end of the frame.</summary>
    DestroyStageObject = 2,
}
