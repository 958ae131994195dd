namespace Tesmer.Tutorials;

/// <summary>A car comes, and the player does with it what they like.</summary>
public sealed record PushCar(CarType CarType) : TutorialAction(CarType)
{
    public override ActionType ActionType => ActionType.PushCar;
}
