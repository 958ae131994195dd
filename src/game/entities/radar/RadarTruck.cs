/*
 * Drives radar trucks in pairs and keeps their dishes turning while they stand. LinkAll pairs them
 * once the board is loaded; CheckForMove counts the free cells before a truck, and CanMoveToCell
 * holds it to the smaller count of the two. A move or a departure stops both dishes first, and a
 * finished move starts them again. Only the truck marked as first runs the repeating action, which
 * turns both dishes.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Goes in pairs: two that head the same way in different lanes drive only as far as both can. They don't drive with the cars,
/// but when the board has settled.
/// </summary>
public sealed class RadarTruck : GoalVehicle
{
    private const float MinRadarRest = 3;
    private const float MaxRadarRest = 7;
    private const int RadarTurns = 2;
    private const float SecondRadarDelay = 0.2f;
    private const float RadarSoundStep = 0.5f;

    private RadarTruck? _other;
    private RadarDish _dish = null!;
    private ActionBehaviour? _radarAction;
    private int _moveCellCount;
    private bool _isFirst;

    public override EntityType Type => EntityType.RadarTruck;

    public override bool Target => true;

    public override int Score => Configs.RadarTruckScore;

    public override bool TryMoveEnabled => false;

    public override bool CanBeRedirected => false;

    protected override TripleSprite Sprites => EntityFactory.Instance.RadarTrucks;

    private RadarTruck? Other => _other.OrNone();

    public void Construct(Direction direction)
    {
        _dish = Object.GetInChildren<RadarDish>()!;
        SetDirection(direction);
        // One truck registers for all: its listener links the whole board, and its mover, built at
        // the first check and kept by the closure, picks out the radar trucks.
        if (!Board.IsFirst(Type))
            return;
        Board.Events.AddListener(MainGameEventID.BoardLoaded, LinkAll);
        SequenceMoveController? mover = null;
        Board.SetCheckTargets(callback =>
            (mover ??= new SequenceMoveController(Board.Cells, static vehicle => vehicle is RadarTruck, isChecking: true)).TryMove(callback));
    }

    public override void OnPlay(bool isTutorial)
    {
        base.OnPlay(isTutorial);
        if (isTutorial)
            return;
        OnActive();
        PlayRadar(1);
    }

    public override void OnTutorialFinished() => OnActive();

    public override void CheckForMove()
    {
        // Reset before the test, so a truck that may not move counts 0 and holds its partner back
        // too.
        _moveCellCount = 0;
        if (!MoveEnabled)
            return;
        for (Cell? next = Board.GetNeighbourCell(Cell!, Direction); next != null && !IsBlockedByCell(next); next = Board.GetNeighbourCell(next, Direction))
            _moveCellCount++;
    }

    /// <summary>
    /// Needs fresh counts from both trucks. With 3 free cells here and 1 before the partner, the
    /// first cell passes (1 &lt;= 1) and the second fails (2 &lt;= 1). Without a partner there is
    /// no limit here.
    /// </summary>
    protected override bool CanMoveToCell(Cell cell) =>
        Other is not { } other || cell.GetDistance(Cell!) <= Math.Min(_moveCellCount, other._moveCellCount);

    protected override void OnStartMove()
    {
        base.OnStartMove();
        StopRadar();
        _dish.Stop();
        Other?._dish.Stop();
    }

    protected override void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback) => base.OnMoveFinished(moveBlocker, () =>
    {
        PlayRadarNowAndThen();
        PlayRadar(1);
        callback();
    });

    /// <summary>The one that is left behind drives on alone.</summary>
    protected override void Leave(Cell cell, Callback callback)
    {
        StopRadar();
        _dish.Stop();
        Other?._dish.Stop();
        // Cut on both sides, or the partner would stay bound by this truck's last count.
        Other?._other = null;
        _other = null;
        base.Leave(cell, callback);
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        // A hidden head is inactive, so only includeInactive finds it again when the truck turns
        // down.
        Body.GetChild("Head", includeInactive: true)!.SetActive(Direction == Direction.Down);
        Body.GetChild("Radar")!.Transform.LocalPosition = Direction switch
        {
            Direction.Left => new Vector3(0.25f, 0.45f, 0),
            Direction.Right => new Vector3(-0.25f, 0.45f, 0),
            Direction.Up => new Vector3(0, 0.2f, 0),
            _ => new Vector3(0, 0.5f, 0),
        } - EntityFactory.Feet;
    }

    /// <summary>Finds a partner for each truck: the next one below it, or for those that drive up and down the next one to the right.</summary>
    private void LinkAll()
    {
        var trucks = Board.GetEntities(EntityType.RadarTruck).ConvertAll(static truck => (RadarTruck)truck);
        foreach (RadarTruck truck in trucks)
        {
            if (truck._other != null)
                continue;
            bool isHorizontal = truck.Direction.IsHorizontal();
            // The strict comparison rules out the truck itself. Find takes the first match in list
            // order and passes over linked trucks, so one of three in line stays alone.
            RadarTruck? other = trucks.Find(other => other._other == null && other.Direction == truck.Direction
                && (isHorizontal ? other.Column == truck.Column && other.Row > truck.Row : other.Row == truck.Row && other.Column > truck.Column));
            if (other != null)
                truck.Link(other);
        }
    }

    private void Link(RadarTruck other)
    {
        (_other, other._other, _isFirst) = (other, this, true);
        _dish.Construct(Game.Effects.Parent, Direction, isFirst: true, null);
        // Only the second dish gets a partner, and with it the beam. It starts 0.2 s later, so it
        // also finishes last, when both have turned.
        other._dish.Construct(Game.Effects.Parent, Direction, isFirst: false, _dish);
    }

    private void OnActive()
    {
        PlayIdle();
        PlayRadarNowAndThen();
    }

    /// <summary>The first of a pair turns the dishes of both.</summary>
    private void PlayRadarNowAndThen()
    {
        // Ends the old action, or two loops would run side by side.
        StopRadar();
        if (_isFirst)
            _radarAction = Object.PlayAction(Repeat.Create(Sequence.Create(
                Delay.Create(MinRadarRest, MaxRadarRest),
                CallFunc.Create(() =>
                {
                    // Two turns take about 2 s (2 times 10 frames of 0.1 s); the closing delay of
                    // 2 spans them before the next rest begins.
                    PlayRadar(RadarTurns);
                    Other?.PlayRadar(RadarTurns);
                }),
                Delay.Create(2))));
    }

    private void StopRadar()
    {
        _radarAction.OrNone()?.Stop();
        _radarAction = null;
    }

    private void PlayRadar(int turns)
    {
        _dish.Play(_isFirst ? 0 : SecondRadarDelay, turns);
        if (_isFirst)
            SoundTracker.PlaySound("RadarRotate", RadarSoundStep);
    }
}
