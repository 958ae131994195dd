namespace Tesmer;

/// <summary>What the menu's lessons point at.</summary>
public enum TutorialStepID
{
    Non = -1,
    ButtonDailySpin = 0,
    ButtonSpin = 1,
    ButtonStarChest = 2,
    ButtonOpenChest = 3,
}
