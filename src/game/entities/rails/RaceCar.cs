/*
 * Moves race cars leg by leg along their tracks when the board checks its targets. The first car
 * constructed registers TryMoveAll; TryDrive takes the farthest cell a car can reach in a straight
 * line and plays the drive there. OnArrived then leaves the board at the end of the track, starts
 * another leg at a corner, or comes to rest. The callback is handed from leg to leg until the
 * drive is over.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Drives along a road of its own when the board has settled, with a short stop at each corner, and is free at the end of it.</summary>
public sealed class RaceCar : GoalVehicle
{
    private const float SoundStep = 0.5f;

    private static readonly TrackPicture _road = new(
        "vehicles/race-road-straight", "vehicles/race-road-corner", "vehicles/race-road-start", "vehicles/race-road-end");

    private Track _track = null!;
    private int _index;
    private bool _isFreed;

    public override EntityType Type => EntityType.RaceCar;

    public override bool Target => true;

    public override int Score => Configs.RaceCarScore;

    public override bool TryMoveEnabled => false;

    /// <summary>The road before it.</summary>
    public IEnumerable<Cell> Way => _track.Cells.Skip(_index + 1);

    protected override TripleSprite Sprites => EntityFactory.Instance.RaceCars;

    public void Construct(Path path)
    {
        _track = new Track(Board, path);
        _index = _track.IndexOf(Row, Column);
        _road.Draw(Board, _track);
        SetDirection(_track.GetDirection(_index));
        if (Board.IsFirst(Type))
            Board.SetCheckTargets(TryMoveAll);
        Board.All<RaceCar>().Add(this);
    }

    public override string Serialize() => LevelData.Serialize(Type);

    public override void OnPlay(bool isTutorial)
    {
        base.OnPlay(isTutorial);
        PlayIdle();
    }

    protected override void OnStartMove()
    {
        base.OnStartMove();
        SoundTracker.PlaySound("RaceCar", SoundStep);
        // Runs again for each leg; the wake is kept across corners, as OnArrived drops it only
        // where the drive ends.
        Wake ??= EffectFactory.Instance.RaceCarMove.Create(Transform);
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        if (!Direction.IsLeft())
            return;
        // Its number must be read from both sides.
        (VehicleRenderer!.Sprite, VehicleRenderer.FlipX) = (Stage.Pictures.Get("vehicles/race-car-left"), false);
    }

    private void TryMoveAll(Callback<bool> callback)
    {
        List<RaceCar> cars = Board.All<RaceCar>();
        Board.Tasks.TryDo(cars.Count, i => cars[i].TryDrive(0, Board.Tasks.OnTaskFinished), isAnyMoved =>
        {
            // Freed cars are removed only after the tasks are done, since these find their car by
            // its index in this list.
            cars.RemoveAll(static car => car._isFreed);
            callback(isAnyMoved);
        });
    }

    /// <summary>Drives on to the next corner, or as far as the cells let it.</summary>
    private bool TryDrive(float delay, Callback callback)
    {
        Direction direction = _track.GetDirection(_index);
        int end = _index;
        // On a road that turns from right to down at cell 3, a car at 0 stops at 3, where the
        // direction differs. A closed cell stops it sooner, and the check against Last keeps end +
        // 1 in range.
        while (end < _track.Last && _track.GetDirection(end) == direction && _track.Cells[end + 1].EnableToEnter(Type, direction))
            end++;
        if (end == _index)
            return false;
        // Index and cell change before the delay, so that another car tried in the meantime finds
        // this one in its new cell.
        _index = end;
        SetCell(_track.Cells[end]);
        DelayCall(delay, () =>
        {
            SetDirection(direction);
            OnStartMove();
            Vector3 start = Transform.Position;
            Vector3 arrival = Position;
            MainGameConfig config = MainGameConfig.Instance;
            float time = config.RaceCarSpeed.GetTime(Vector3.Distance(start, arrival));
            Object.PlayAction(Move.Create(Object, start, arrival, time, Easers.GetEaser(config.RaceCarMoveEaseType)));
            DelayCall(time, () => OnArrived(direction, callback));
        });
        return true;
    }

    private void OnArrived(Direction direction, Callback callback)
    {
        if (_index == _track.Last)
        {
            _isFreed = true;
            LeaveWake();
            Leave(Cell!, callback);
            return;
        }
        bool isCorner = _track.GetDirection(_index) != direction;
        // A next leg that starts takes over the callback, so it must not be called here too. If
        // none starts, the car turns to the way on and waits in the corner.
        if (isCorner && TryDrive(MainGameConfig.Instance.RaceCarMoveDelayTime, callback))
            return;
        SetDirection(_track.GetDirection(_index));
        LeaveWake();
        OnMoveFinished(null, callback);
    }
}
