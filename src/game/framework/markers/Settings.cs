namespace Tesmer;

/// <summary>Switches and levels that are the same for every player.</summary>
public static class Settings
{
    /// <summary>Earlier levels that are lost go on without a popup.</summary>
    public const int SagaMinLevelShowMissionFailed = 4;

    /// <summary>From here on a level may show its colours in exchange for each other.</summary>
    public const int SagaMinLevelSwapColor = 5;

    static Settings() => Stage.Closed += static () => TutorialWriteTextEnabled = false;

    /// <summary>Whether the bubbles of tutorials type their texts out. They show them at once.</summary>
    public static bool TutorialWriteTextEnabled { get; set; }

    public static bool SpecialCarCutsceneEnabled => true;
}
