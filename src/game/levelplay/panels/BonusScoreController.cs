using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// The first reward for moves that are left: police cars fly to launch pads and clear their lanes. The board stands still
/// meanwhile, and settles when the last one has left.
/// </summary>
internal sealed class BonusScoreController
{
    private const float PauseTime = 0.5f;
    private const float MaxSpeed = 3;
    private const float PulseScale = 1.1f;
    private const float PulseSpeed = 0.4f;

    private readonly Board _board = Board.Instance!;
    private readonly MoveController _moves;
    private readonly List<Deployer> _pads;
    private readonly PoliceCar[] _cars;
    private readonly HashSet<Cell> _hit = [];
    private ActionBehaviour? _loop;
    private Callback? _callback;
    private int _flying;
    private int _driving;
    private float _speed = 1;

    private BonusScoreController(MoveController moves, List<Deployer> pads, Callback callback)
    {
        (_moves, _pads, _callback) = (moves, pads, callback);
        _cars = new PoliceCar[Math.Min(moves.Moves, pads.Count)];
        _flying = _driving = _cars.Length;
    }

    private static MainGame Game => MainGame.Instance!;

    private float Pause => _speed > 1 ? 0 : PauseTime;

    /// <summary>Sends as many police cars as there are moves and pads that lead to something.</summary>
    /// <param name="callback">Called when the board has settled; at once when no car can be sent.</param>
    public static BonusScoreController? SpawnPoliceCars(MoveController moves, Callback callback)
    {
        List<Deployer> pads = moves.Moves > 0 ? BonusLanes.GetRandomDeployers(Board.Instance!) : [];
        if (pads.Count == 0)
        {
            callback();
            return null;
        }
        var bonus = new BonusScoreController(moves, pads, callback);
        moves.ShowPoliceCar();
        bonus._loop = Game.PlayAction(DelayCallFuncLoop.Create(MainGameConfig.Instance.BonusScoreSpawnDelayTime, bonus._cars.Length, bonus.Spawn));
        return bonus;
    }

    /// <summary>Hurries all that is still to come. Answers whether there is anything.</summary>
    public bool Skip()
    {
        if (_callback == null)
            return false;
        _loop.OrNone()?.IncreaseSpeed(2, MaxSpeed);
        if (_flying == 0)
            _speed = MathF.Min(2 * _speed, MaxSpeed);
        return true;
    }

    private void Spawn(int index)
    {
        SoundManager.ReplaySound("Deploy");
        _moves.SetMoves(_moves.Moves - 1);
        CarFlight.Start(Game.Effects, CarType.PoliceCar, _moves.CarPosition, _pads[index].Position, _pads[index].Direction, () =>
        {
            _cars[index] = Park(_pads[index]);
            // The last one to leave may be the first to arrive.
            if (--_flying > 0)
                return;
            _moves.Empty();
            _loop = Game.PlayAction(DelayCallFuncLoop.Create(MainGameConfig.Instance.BonusScoreMoveDelayTime, _cars.Length, Drive));
        });
    }

    /// <summary>The car takes no part in the game: it stands on no cell.</summary>
    private PoliceCar Park(Deployer pad)
    {
        var car = (PoliceCar)_board.CreateCar(pad.Cell!.Row, pad.Cell.Column, CarType.PoliceCar, pad.Direction);
        car.RemoveFromCell();
        float scale = car.Transform.LocalScale.X;
        car.Object.PlayAction(Scale.Create(car.Object, PingPongFloatController.CreateLoop(scale, scale * PulseScale, PulseSpeed)));
        return car;
    }

    private void Drive(int index)
    {
        (PoliceCar car, Deployer pad) = (_cars[index], _pads[index]);
        List<Cell> lane = BonusLanes.GetLane(_board, pad.Cell!, pad.Direction);
        Vector3 end = lane[^1].Position + pad.Direction.GetDeltaPosition(1) * _board.CellSize;
        float time = MainGameConfig.Instance.BonusScoreMoveSpeed.GetTime(Vector3.Distance(pad.Position, end)) / _speed;
        Stage.Sound.Play("SelectPoliceCar");
        // A thing over several cells takes one hit from each car.
        _board.DamageId++;
        car.PlayMoveEffect();
        LaneSweep sweep = car.Object.Add<LaneSweep>(sweep => sweep.Construct(car, lane, _hit));
        car.Object.PlayAction(Sequence.Create(Move.Create(car.Object, pad.Position, end, time, Easers.SineIn), () =>
        {
            sweep.Sweep();
            car.StopMoveEffect();
            car.Object.Destroy();
            if (--_driving == 0)
                Game.DelayCall(Pause, Settle);
        }));
    }

    private void Settle()
    {
        _board.Events.AddListener(MainGameEventID.BoardUpdateFinished, OnSettled);
        _board.SetDirty();
        _board.Paused = false;
    }

    private void OnSettled()
    {
        if (_callback is not { } callback)
            return;
        _callback = null;
        Game.DelayCall(Pause, callback);
    }
}
