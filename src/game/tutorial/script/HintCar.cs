namespace Tesmer.Tutorials;

/// <summary>A car comes, and a hint shows from where to send it; the player may send it from elsewhere.</summary>
public sealed record HintCar(CarType CarType, int Row, int Column, bool FlipHand) : TutorialAction(CarType)
{
    public override ActionType ActionType => ActionType.HintCar;

    protected override IEnumerable<int> GetNumbers() => [Row, Column, FlipHand ? 1 : 0];
}
