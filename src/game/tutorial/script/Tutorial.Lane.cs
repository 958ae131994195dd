namespace Tesmer;

// The player's turn in a lesson: the lane that they shall use is lit, and a hand shows how.
public partial class Tutorial
{
    private const float HintDelay = 0.2f;

    /// <summary>The player is to send the car.</summary>
    public virtual void OnStartMove(Callback callback)
    {
        if (Playing)
            Game.StartRoutine(ShowMove(CurrentStep!, callback));
        else
            callback();
    }

    /// <summary>Where a lit lane ends: behind the cars in front of the stopping place, when only those complete a match.</summary>
    protected static Cell GetEndCell(Direction direction, Cell endCell, EntityColor color)
    {
        const int Needed = Configs.MinMatching - 1;
        Cell ahead = Walk(direction);
        if (ahead == endCell || Walk(direction.GetLeft()).GetDistance(endCell) >= Needed || Walk(direction.GetRight()).GetDistance(endCell) >= Needed)
            return endCell;
        return ahead.GetDistance(endCell) <= 1 ? endCell : ahead;

        // The last of the cars of the colour that stand in a row from the stopping place on. A rainbow bus takes that of the first one ahead.
        Cell Walk(Direction way)
        {
            Cell last = endCell;
            for (int i = 0; i < Needed; i++)
            {
                if (Board.GetNeighbourCell(last, way) is not { } next || next.GetCar() is not { CanMatch: true } car)
                    break;
                if (color == EntityColor.None)
                    color = car.Color;
                if (car.Color != color)
                    break;
                last = next;
            }
            return last;
        }
    }

    private IEnumerator<Wait?> ShowMove(Step step, Callback callback)
    {
        Game.MoveController.SetSortingOrderAboveOverlay(isAboveCanvas: false);
        yield return For(done => Run(step.StartMoveHandler, done));
        if (Pad is not { } pad)
        {
            Run(step.StartTutorialHandler, callback);
            yield break;
        }
        Direction way = pad.GetDeployDirection();
        Cell end = Board.GetEndCell(pad, way, SpecialCarType.None);
        Game.Highlights.HighlightCells(step.HighlightCells);
        yield return For(done => TutorialHelper.ShowOverlay(pad, GetEndCell(way, end, step.CarType.GetEntityColor()), way, done));
        yield return For(done => Run(step.StartTutorialHandler, done));
        yield return For(done => Game.DelayCall(HintDelay, done));
        Game.TutorialHint(pad, end, step.EndDirection, step.FlipHand, step.SkipDeployCar);
        callback();
    }
}
