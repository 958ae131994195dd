namespace Tesmer;

/// <summary>Switches and levels that are the same for every player.</summary>
public static class Settings
{
    /// <summary>Earlier levels that are lost go on without a popup.</summary>
    public const int SagaMinLevelShowMissionFailed = 4;

    /// <summary>From here on a level may show its colours in exchange for each other.</summary>
    public const int SagaMinLevelSwapColor = 5;

    /// <summary>Tutorials show their texts at once.</summary>
    public static bool TutorialWriteTextEnabled => false;

    public static bool SpecialCarCutsceneEnabled => true;
}
