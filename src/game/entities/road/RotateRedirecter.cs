/*
 * Turns all rotating arrows of a board together before a move. Only the first one registers
 * RotateAll, which goes through the board's list, so its own _isFirstMove counts for all of them.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>An arrow that turns by a quarter before each move but the first, unless something stands on it.</summary>
public sealed class RotateRedirecter : Redirecter
{
    private const float RotateDuration = 0.6f;
    private const int RotatePriority = 10;

    private bool _isFirstMove = true;

    public override EntityType Type => EntityType.RotateRedirecter;

    public override void Construct(Direction direction)
    {
        base.Construct(direction);
        if (Board.IsFirst(Type))
            Board.AddTaskOnStartMove(RotateAll, RotatePriority);
        Board.All<RotateRedirecter>().Add(this);
    }

    private void RotateAll(Callback callback)
    {
        bool isAnyTurned = false;
        // The |= still calls Rotate once one arrow has turned, where || would skip the rest.
        if (!_isFirstMove)
            foreach (RotateRedirecter redirecter in Board.All<RotateRedirecter>())
                isAnyTurned |= redirecter.Rotate();
        _isFirstMove = false;
        // With no arrow turned, the move waits for nothing.
        DelayCall(isAnyTurned ? RotateDuration : 0, callback);
    }

    private bool Rotate()
    {
        if (Cell!.HasObject())
            return false;
        // Read before Turn, which sets the new angle at once; the action then plays from the old
        // one, such as 0 to -90.
        float angle = Arrow.Transform.LocalRotation;
        Turn(Direction.GetRight());
        Arrow.PlayAction(Rotate(angle));
        return true;
    }

    private Rotate Rotate(float from) =>
        Actions.Rotate.Create(Arrow, LerpFloatController.Create(from, from - 90, RotateDuration, Easers.BackOut));
}
