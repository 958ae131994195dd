/*
 * Lays a strip of one or two cells' width, draws it, and brings a plane down along a curve to its
 * far end. Construct must come first, because the base class creates the Pad from which End,
 * ScorePosition and the approach are worked out. When the strip is clear, the base class calls
 * Land, and only the square at End is blocked afterwards. A list of runways on the board, kept
 * apart from the waiting pads, serves to mark crossings once the board is loaded.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>A strip on which a plane lands, on a wide one an aircraft. It stops at the far end and blocks only that.</summary>
/// <param name="direction">Where it rolls.</param>
public sealed class RunwayController(Direction direction, int length, bool isWide) : PadController
{
    private const float SoundStep = 0.5f;
    private const float RollBackTime = 0.2f;
    private const float ZoomDuration = 0.2f;
    private const float ZoomEndScale = 1.2f;

    public override EntityType PadType => isWide ? EntityType.Runway2 : EntityType.Runway;

    protected override float ClearDelayTime => 0.5f;

    protected override bool HighlightEnabled => false;

    protected override int Score => isWide ? Configs.AircraftScore : Configs.PlaneScore;

    /// <summary>The middle of the end of the strip.</summary>
    protected override Vector3 ScorePosition
    {
        get
        {
            (int row, int column) = End;
            // End is the upper left cell, so a wide plane's middle lies half a cell further down
            // and right; for a narrow one this is 0.
            float half = (PlaneSize - 1) / 2f;
            return Board.Transform.Position + Board.GetLocalPosition(row + half, column + half) * Board.Transform.Scale.X;
        }
    }

    /// <summary>
    /// In cells: both the width of the strip and the side of the square that the plane blocks.
    /// </summary>
    private int PlaneSize => isWide ? 2 : 1;

    private RunwayParams Params => isWide ? MainGameConfig.Instance.Runway2Params : MainGameConfig.Instance.RunwayParams;

    /// <summary>The upper left cell of those on which the plane stops.</summary>
    private (int Row, int Column) End => direction switch
    {
        Direction.Right => (Pad.Row, Pad.Column + length - PlaneSize),
        Direction.Down => (Pad.Row + length - PlaneSize, Pad.Column),
        _ => (Pad.Row, Pad.Column),
    };

    private bool IsHorizontal => direction.IsHorizontal();

    /// <summary>
    /// A constructor parameter can't be read through another instance, so DrawCrosses needs this
    /// property.
    /// </summary>
    private int Length => length;

    public override string Serialize() => LevelData.Serialize(PadType, direction.ToId(), length);

    /// <summary>Lays the strip.</summary>
    public Entity Construct(Board board, int row, int column)
    {
        // A level strip has PlaneSize rows and length columns; an upright one has them the other
        // way round.
        bool isHorizontal = direction.IsHorizontal();
        Construct(board, EntityFactory.Instance.Parts, row, column, isHorizontal ? PlaneSize : length, isHorizontal ? length : PlaneSize);
        Draw();
        // One key serves both widths, so a single listener draws the crosses for both. It reads
        // the list when the event fires, by which time later runways have joined.
        if (board.IsFirst(EntityType._Plane))
            board.Events.AddListener(MainGameEventID.BoardLoaded, () => DrawCrosses(board.All<RunwayController>()));
        board.All<RunwayController>().Add(this);
        return Pad;
    }

    /// <summary>
    /// A wide strip rolling right from column 2 with length 5 ends at column 2 + 5 - 2 = 5, so
    /// columns 5 and 6 are blocked.
    /// </summary>
    protected override bool Occupies(Cell cell)
    {
        (int row, int column) = End;
        return cell.Row >= row && cell.Row < row + PlaneSize && cell.Column >= column && cell.Column < column + PlaneSize;
    }

    protected override void Land(Callback callback)
    {
        StageObject plane = EntityFactory.Instance.CreatePlane(isWide, direction, Board.Transform);
        (Vector3 start, Vector3 control, Vector3 arrival) = GetApproach();
        Vector3 end = ScorePosition;
        plane.Transform.Position = start;
        // Measured over the two legs by way of the control point, which are at least as long as
        // the curve itself.
        float time = Params.PlaneSpeed.GetTime(Vector3.Distance(start, control) + Vector3.Distance(control, arrival));
        plane.PlayAction(Sequence.Create(
            CallFunc.Create(static () => SoundTracker.PlaySound("Plane", SoundStep)),
            QuadBezierMove.Create(plane, arrival, control, time, EaseType.SineOut),
            CallFunc.Create(static () => SoundTracker.PlaySound("PlaneLand", SoundStep)),
            Move.Create(plane, arrival, end, RollBackTime),
            Scale.Create(plane, 1, ZoomEndScale, ZoomDuration),
            Scale.Create(plane, ZoomEndScale, 1, ZoomDuration),
            CallFunc.Create(() =>
            {
                SortingGroup group = plane.Get<SortingGroup>()!;
                (group.SortingLayer, group.SortingOrder) = (SortingLayer.Default, ObjectSortingOrder);
                // Blocks the cells before the callback counts the landing.
                Occupy(plane);
                callback();
            })));
    }

    /// <summary>It comes down at an angle, out of the side of the screen, and touches down before the strip.</summary>
    private (Vector3 Start, Vector3 Control, Vector3 Arrival) GetApproach()
    {
        RunwayParams values = Params;
        Vector3 end = ScorePosition;
        Vector3 ahead = direction.GetDeltaPosition(1);
        // Past the end of the strip by PlaneEndExtra; Land then rolls the plane back to the end.
        Vector3 arrival = end + ahead * values.PlaneEndExtra;
        Bounds seen = Context.MainCamera!.WindowBounds;
        float strip = Board.CellSize * (length - 1);
        float slope = MathF.Tan(values.PlaneAngle * MathF.PI / 180);
        if (direction.IsHorizontal())
        {
            float side = direction == Direction.Right ? seen.Left - values.PlaneScreenOffsetX : seen.Right + values.PlaneScreenOffsetX;
            // The height makes the straight line from start to arrival drop at PlaneAngle: at 45
            // degrees, 10 units of way give 10 of height.
            var start = new Vector3(side, end.Y + MathF.Abs(side - arrival.X) * slope, 0);
            // The control point lies behind the arrival on the strip's axis, so the curve ends
            // along the strip. The limit keeps it from falling behind the start.
            float reach = MathF.Min(strip + values.PlaneControlOffsetX, MathF.Abs(side - arrival.X));
            return (start, arrival - ahead * reach, arrival);
        }
        float from = IsLeft ? seen.Right + values.PlaneScreenOffsetX : seen.Left - values.PlaneScreenOffsetX;
        // Here the angle is taken from the strip's axis, so the sideways way is divided by the
        // slope: 6 units at 45 degrees and a strip of 4 give 10. An angle of 0 would divide by
        // zero.
        float height = strip + MathF.Abs(end.X - from) / slope;
        return (arrival - ahead * height + new Vector3(from - end.X, 0, 0), arrival - ahead * MathF.Min(strip + values.PlaneControlOffsetY, height), arrival);
    }

    /// <summary>A picture for each step of the way, turned to where the plane rolls.</summary>
    private void Draw()
    {
        string art = isWide ? "fixtures/runway-wide-" : "fixtures/runway-";
        Vector3 ahead = direction.GetDeltaPosition(Configs.BoardCellSize);
        // Pieces are centred on the pad: length 5 gives steps -2 to 2. For length 1 the start
        // piece wins over the end.
        for (int i = 0; i < length; i++)
            Add(art + (i == 0 ? "start" : i == length - 1 ? "end" : "middle"), ahead * (i - (length - 1) / 2f), 0);
        // Centred on the last two steps: with length 5 at 1.5, between 1 and 2.
        if (isWide)
            Add(art + "plane", ahead * ((length - PlaneSize) / 2f), 1);

        void Add(string picture, Vector3 place, int order)
        {
            Transform piece = EntityFactory.AddPart(Pad.Object, picture, order).Transform;
            (piece.LocalPosition, piece.LocalRotation) = (place, direction.GetRotation());
        }
    }

    /// <summary>Marks where an upright strip crosses a level one of the same kind.</summary>
    private static void DrawCrosses(List<RunwayController> runways)
    {
        // An upright strip at row 0, column 3, length 6 and a level one at row 2, column 1, length
        // 5 meet at row 2, column 3.
        foreach (RunwayController upright in runways.Where(static runway => !runway.IsHorizontal))
            foreach (RunwayController level in runways.Where(other => other.IsHorizontal && other.PadType == upright.PadType))
                if (level.Pad.Row >= upright.Pad.Row && level.Pad.Row < upright.Pad.Row + upright.Length
                    && upright.Pad.Column >= level.Pad.Column && upright.Pad.Column < level.Pad.Column + level.Length)
                    upright.AddCross(level.Pad.Row, upright.Pad.Column);
    }

    private void AddCross(int row, int column)
    {
        float half = (PlaneSize - 1) / 2f;
        string picture = isWide ? "fixtures/runway-wide-cross" : "fixtures/runway-cross";
        // Hangs on the board, not on a pad, so its place is in board coordinates.
        StageObject cross = EntityFactory.AddPart(Board.Object, picture, SortingOrders.GetGround(Board.RowCount) + 1);
        cross.Transform.LocalPosition = Board.GetLocalPosition(row + half, column + half) + new Vector3(0, Params.CrossOffsetY, 0);
    }
}
