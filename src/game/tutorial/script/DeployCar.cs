namespace Tesmer.Tutorials;

/// <summary>A car comes, and the player must send it from one launch pad.</summary>
/// <param name="EndDirection">Where the shown car faces when it arrives; none for as it drives.</param>
/// <param name="FlipHand">The hand comes from the other side.</param>
/// <param name="HighlightCells">Further cells that are lit.</param>
public sealed record DeployCar(CarType CarType, int Row, int Column, Direction EndDirection, bool FlipHand, IReadOnlyList<Point> HighlightCells)
    : TutorialAction(CarType)
{
    public override ActionType ActionType => ActionType.DeployCar;

    protected override IEnumerable<int> GetNumbers() =>
        [Row, Column, (int)EndDirection + 1, FlipHand ? 1 : 0, .. HighlightCells.SelectMany(static cell => new[] { cell.Row, cell.Column })];
}
