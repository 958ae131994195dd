/*
 * Runs a hazard that charges over counted turns and then puts ice on the cars at its two sides.
 * The shooter that finds itself first registers TryShootAll, and that one task serves the whole
 * list in Board.All. It works in two passes: FindTargets shares the cars out, then TryShoot moves
 * a shooter on one step or fires. OnDamaged sets the charge back and raises _isDamaged, which the
 * next counted pass uses up. State changes go through SetState, so that the state and its clip
 * stay together.
 */
namespace Tesmer;

/// <summary>
/// Fills up at the end of each turn that cost a move. Full, it freezes the cars on both its sides. A hit lets it lose a step and
/// stops it for the turn.
/// </summary>
public sealed class IceShooter : Entity
{
    private const float FullAnimTime = 0.3f;
    private const float DamagedTime = 0.2f;
    private const float ShootTime = 0.5f;
    private const int ShootPriority = 40;

    private static readonly Vector3 _effectOffset = new(0, 0.1f, 0);

    /// <summary>
    /// Filled by FindTargets and used by Shoot in the same pass. Old cars may remain after a pass
    /// that skipped the search, but TryShoot doesn't read them then.
    /// </summary>
    private readonly List<Car> _targets = [];
    private Animator _animator = null!;
    private ShooterState _state = ShooterState.Empty;
    private bool _isHorizontal;
    private bool _isDamaged;

    private enum ShooterState
    {
        Empty,
        Half,
        Full,
    }

    public override EntityType Type => EntityType.IceShooter;

    public void Construct(bool isHorizontal)
    {
        _isHorizontal = isHorizontal;
        _animator = Object.Get<Animator>()!;
        // Direction and animator must be set by now: SetState builds the clip's name from the one
        // and plays it on the other.
        SetState(ShooterState.Empty, null);
        if (Board.IsFirst(Type))
            Board.AddTaskOnFinished(TryShootAll, ShootPriority);
        Board.All<IceShooter>().Add(this);
    }

    public override string Serialize() => LevelData.Serialize(Type, _isHorizontal.ToInt());

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_state == ShooterState.Empty || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        _isDamaged = true;
        // A match beside a full shooter takes it to Half: one counted turn is then skipped, the
        // next fills it and the third fires. From Half it falls to Empty, and a special car
        // empties it from either state.
        SetState(damageType == DamageType.MatchingAdjacent && _state == ShooterState.Full ? ShooterState.Half : ShooterState.Empty, null);
        Game.Effects.Create(EffectFactory.Instance.Ice, Position + _effectOffset);
        return DamagedTime;
    }

    private void TryShootAll(Callback callback)
    {
        // A turn without a counted move leaves both the charge and _isDamaged as they are, so a
        // hit still costs the next counted turn.
        if (!Game.DeployedFromMoves)
        {
            callback();
            return;
        }
        // A car belongs to the first that looks at it, also when that one won't shoot yet.
        List<IceShooter> shooters = Board.All<IceShooter>();
        var taken = new List<Car>();
        foreach (IceShooter shooter in shooters)
            shooter.FindTargets(taken);
        Board.Tasks.Do(shooters.Count, i => shooters[i].TryShoot(Board.Tasks.OnTaskFinished), callback);
    }

    private void FindTargets(List<Car> taken)
    {
        if (_state == ShooterState.Empty || _isDamaged)
            return;
        _targets.Clear();
        foreach (Direction side in (ReadOnlySpan<Direction>)(_isHorizontal ? [Direction.Left, Direction.Right] : [Direction.Up, Direction.Down]))
        {
            // Skips a missing cell, a cell without a car, a frozen car and one already taken. With
            // a car between a half shooter and a full one, the half one earlier in the list takes
            // it, and the full one stays full without firing.
            if (Board.GetNeighbourCell(Cell!, side)?.GetCar() is not { Freezed: false } car || taken.Contains(car))
                continue;
            _targets.Add(car);
            taken.Add(car);
        }
    }

    /// <summary>
    /// Each branch passes done on exactly once, either at once or after its animation, because the
    /// board's task step waits for it.
    /// </summary>
    private void TryShoot(Callback done)
    {
        if (_isDamaged)
        {
            _isDamaged = false;
            done();
        }
        else if (_state == ShooterState.Empty)
        {
            SetState(ShooterState.Half, done);
        }
        else if (_state == ShooterState.Half)
        {
            SetState(ShooterState.Full, null);
            DelayCall(FullAnimTime, done);
        }
        else if (_targets.Count == 0)
        {
            done();
        }
        else
        {
            Shoot();
            // The ice gets no callback of its own; these 0.5 s outlast the 0.3 s in which a marker
            // grows.
            DelayCall(ShootTime, done);
        }
    }

    private void Shoot()
    {
        SoundManager.PlaySingleSound("IceShooterShoot");
        foreach (Car car in _targets)
            if (car.OrNone()?.Cell is { } cell)
                Board.CreateMarker<Ice>(cell.Row, cell.Column).OnSpawned(null);
        _targets.Clear();
        SetState(ShooterState.Empty, null);
    }

    /// <summary>
    /// Only Half calls doneCallback, after both its clips. A caller that goes to Full or Empty must
    /// time its own end, as TryShoot does with DelayCall.
    /// </summary>
    private void SetState(ShooterState state, Callback? doneCallback)
    {
        _state = state;
        string clip = $"IceMake_{(_isHorizontal ? "Horizontal" : "Vertical")}_";
        switch (state)
        {
            case ShooterState.Full:
                _animator.Play(clip + "2");
                break;
            case ShooterState.Half:
                _animator.Play(clip + "4", 1);
                // By the level's time: the machine may be hit before it has filled up.
                DelayCall(_animator.LengthOf(clip + "4"), () =>
                {
                    // A hit during the first clip may have emptied it, and the second clip would
                    // then play over the emptying one.
                    if (_state == ShooterState.Half)
                        _animator.Play(clip + "1", 1);
                });
                DelayCall(_animator.LengthOf(clip + "4") + _animator.LengthOf(clip + "1"), () => doneCallback?.Invoke());
                break;
            default:
                _animator.Play(clip + "3", 1);
                break;
        }
    }
}
