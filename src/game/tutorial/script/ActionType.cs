namespace Tesmer.Tutorials;

/// <summary>The kinds of <see cref="TutorialAction"/>, by their numbers in level files.</summary>
public enum ActionType
{
    PushCar = 0,
    DeployCar = 1,
    HintCar = 2,
}
