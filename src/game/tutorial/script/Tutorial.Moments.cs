/*
 * Lights things on the board for a lesson, points at them with an arrow and a pulse, and explains
 * them in a popup. The work is a chain of callbacks: overlay, popup, then showDone creates the
 * moving parts, hide removes them, and hideDone drops the overlay and runs the caller's callback.
 * The lambdas of one call share the arrow and the pulse through captured locals, so nothing is
 * kept in fields. The level waits for that callback, so a broken link in the chain would hold up
 * the turn.
 */
using Tesmer.Actions;

namespace Tesmer;

// Single moments of lessons: something is lit, pulses, has an arrow beside it, and the player reads what it is.
public partial class Tutorial
{
    /// <summary>
    /// An arrow swings from its place by this much towards what it points at: below the counter
    /// from 2.5 to 2.0 away, beside the card from 3.5 to 3.0.
    /// </summary>
    private const float ArrowWay = 0.5f;
    private const float ArrowSpeed = 1.2f;

    /// <summary>From the middle of what they point at, in the world.</summary>
    private const float TargetArrowDistance = 2.5f, MoveArrowDistance = 3.5f;

    /// <summary>
    /// Serves both as ShowOverlay's last argument and as the delay before the callback, so keep the
    /// two equal.
    /// </summary>
    private const float HighlightMovesTime = 0.4f;

    /// <summary>Lights the goal's counter and everything on the board that counts for it.</summary>
    public static void HighlightTargetAndObjects(string text, PopupPosition? position, EntityType entityType, Callback callback)
    {
        List<Entity> objects = Board.GetEntities(entityType);
        // Every entity gets an order of its own above the overlay: the first +1, the third +3.
        for (int i = 0; i < objects.Count; i++)
            Game.Highlights.Add(objects[i], SortingOrders.TutorialOverlay + 1 + i);
        // Both stay empty until the popup is open. The hide step therefore copes with a missing
        // arrow and loops over the pulses, not over the objects.
        StageObject? arrow = null;
        List<ActionBehaviour> pulses = [];
        UIRect counter = Board.TargetController.Object.Rect;
        TutorialHelper.ShowOverlay(counter, () => TutorialHelper.ShowPopup(
            text, position, raycastTarget: true,
            showDone: () =>
            {
                arrow = CreateTargetArrow();
                // ConvertAll keeps the order, so pulses[i] belongs to objects[i]; the loop that
                // stops them relies on that.
                pulses = objects.ConvertAll(static thing => thing.PlayAction(CreateHighlightAction(thing.Object)));
            },
            hide: () =>
            {
                arrow.OrNone()?.Destroy();
                for (int i = 0; i < pulses.Count; i++)
                    StopHighlight(pulses[i], objects[i].Object);
                Game.Highlights.UnhighlightAll();
            },
            hideDone: () => TutorialHelper.HideOverlay(callback)));
    }

    /// <summary>Lights the goal's counter.</summary>
    public static void HighlightTarget(string text, PopupPosition position, Callback callback) =>
        HighlightTargetAndObjects(text, position, EntityType.None, callback);

    /// <summary>Lights the card with the moves, and leaves it lit for what follows.</summary>
    public static void HighlightMoves(Callback callback) =>
        TutorialHelper.ShowOverlay(Game.MoveController.Object.Rect, () => Game.DelayCall(HighlightMovesTime, callback), HighlightMovesTime);

    /// <summary>Tells what the car on the card is good for.</summary>
    public static void ShowCarArrived(string text, Callback callback)
    {
        // Filled in showDone and read in hide, where null means that there is nothing to take away
        // yet.
        StageObject? arrow = null;
        ActionBehaviour? pulse = null;
        // Taken once, so that the object that pulses is also the one whose scale is reset,
        // whatever the controller holds by then.
        StageObject car = Game.MoveController.Car;
        TutorialHelper.ShowPopup(
            text, new PopupPosition(0, Pivot.Top), raycastTarget: true,
            showDone: () =>
            {
                arrow = CreateMoveArrow();
                pulse = car.PlayAction(CreateHighlightAction(car));
            },
            hide: () =>
            {
                arrow.OrNone()?.Destroy();
                StopHighlight(pulse, car);
            },
            hideDone: () => TutorialHelper.HideOverlay(callback));
    }

    /// <param name="highlightMoves">Lights the card first.</param>
    public static void ShowCarArrived(string text, bool highlightMoves, Callback callback)
    {
        // Pass false when an earlier handler has already lit the card, as the box lesson does with
        // HighlightMoves. Either way the popup's end hides the overlay.
        if (highlightMoves)
            HighlightMoves(() => ShowCarArrived(text, callback));
        else
            ShowCarArrived(text, callback);
    }

    public static void ShowRedCarArrived(Callback callback) => ShowCarArrived(GetColoured(TextID.Tutorial_RedCarArrived), highlightMoves: true, callback);

    public static void ShowYellowCarArrived(bool highlightMoves, Callback callback) =>
        ShowCarArrived(GetColoured(TextID.Tutorial_YellowCarArrived), highlightMoves, callback);

    public static void ShowGreenCarArrived(bool highlightMoves, Callback callback) =>
        ShowCarArrived(GetColoured(TextID.Tutorial_GreenCarArrived), highlightMoves, callback);

    /// <summary>Swells and shrinks for ever.</summary>
    public static ActionX CreateHighlightAction(StageObject subject) => Scale.Create(subject, PingPongFloatController.CreateLoop(1, PulseScale, PulseSpeed));

    /// <summary>Swings below the goal's counter.</summary>
    public static StageObject CreateTargetArrow() => CreateArrow(Board.TargetController.Transform.Position - new Vector3(0, TargetArrowDistance, 0), 0);

    /// <summary>Swings beside the card with the moves.</summary>
    public static StageObject CreateMoveArrow() => CreateArrow(Game.CarPosition - new Vector3(MoveArrowDistance, 0, 0), -90);

    /// <summary>
    /// The loop may be stopped at any size between 1 and PulseScale, so the scale must be reset
    /// after the stop. A null pulse is allowed, the subject must exist.
    /// </summary>
    protected static void StopHighlight(ActionBehaviour? pulse, StageObject subject)
    {
        pulse.OrNone()?.Stop();
        subject.Transform.ResetScale();
    }

    private static StageObject CreateArrow(Vector3 place, float turn)
    {
        // The turn also picks the axis: 0 swings along Y, anything else along X. A new direction
        // needs its own case here.
        StageObject arrow = Game.Effects.Create(TutorialFactory.Instance.ArrowBlueprint, place)!;
        arrow.Transform.LocalRotation = turn;
        arrow.PlayAction(turn == 0
            ? Move1D.CreateMoveY(arrow, PingPongFloatController.CreateLoop(place.Y, place.Y + ArrowWay, ArrowSpeed))
            : Move1D.CreateMoveX(arrow, PingPongFloatController.CreateLoop(place.X, place.X + ArrowWay, ArrowSpeed)));
        return arrow;
    }
}
