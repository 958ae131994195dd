namespace Tesmer;

/// <summary>The coloured car that players send and that leaves in groups of three or more. One without a colour takes that of a group that leaves beside it.</summary>
public sealed class Car : Vehicle
{
    private const float MatchedMergeTime = 0.1f;
    private const float MaxChangeTime = 0.5f;
    private const float WrongTime = 0.667f;

    /// <summary>How far points of cars that leave stand above or below the middle of their cell.</summary>
    private const float ScoreStep = 0.125f;

    /// <summary>So many sounds of a bump differ a little.</summary>
    private const int Bumps = 3;

    private EntityColor _color = EntityColor.None;
    private int _matchDisabledCount;
    private Animator? _animator;
    private ParticleSystemPoolItem? _smoke;

    public override EntityType Type => EntityType.Car;

    public override EntityColor Color => _color;

    public override int Score => Configs.CarScore;

    public override bool Touchable => true;

    public override bool HasBonusScore => true;

    public override bool CanMatch => _color != EntityColor.None && _matchDisabledCount < 1;

    /// <summary>Its group leaves a special car behind, and it flies to where that appears.</summary>
    public bool Merged { get; set; }

    /// <summary>Called when it sets off, and when it has come to rest: for what rides on it.</summary>
    public Callback? OnStartMoveCallback { get; set; }

    /// <inheritdoc cref="OnStartMoveCallback"/>
    public Callback? OnMoveFinishedCallback { get; set; }

    public Callback? OnDirectionChangedCallback { get; set; }

    /// <summary>A container hides it: paint doesn't reach it.</summary>
    public bool CanBeChangedColor => !Cell!.HasEntityAbove(EntityType.Container);

    public bool CanBeAffectedByVirus => Cell!.EnableToAdd(EntityType.Virus) && !Freezed;

    public bool Freezed => Cell!.HasEntityAbove(EntityType.Ice);

    protected override TripleSprite Sprites => EntityFactory.Instance.GetCars(_color);

    public void Construct(EntityColor color, Direction direction)
    {
        _color = color;
        SetDirection(direction);
    }

    public override string Serialize() => LevelData.Serialize(Type, _color, Direction);

    public override bool EnableToEnter(EntityType type, Direction direction) =>
        type == EntityType.RoadRoller || base.EnableToEnter(type, direction);

    public override void IncreaseMatchDisabled() => _matchDisabledCount++;

    public override void DecreaseMatchDisabled() => _matchDisabledCount--;

    /// <summary>Takes another colour and answers how long that is to be seen.</summary>
    public float ChangeColor(EntityColor color)
    {
        TripleSprite old = Sprites;
        Board.OnCarChangeColor(this, color);
        _color = color;
        OnDirectionChanged();
        return PlayChangeColor(old, EffectFactory.Instance.MonoCarChange);
    }

    /// <summary>Its smoke stays behind.</summary>
    public override void TeleportTo(Cell cell, Direction direction)
    {
        ReturnSmoke();
        base.TeleportTo(cell, direction);
    }

    /// <summary>It is squashed a little, too.</summary>
    public override void OnBumped(Direction direction) => Play("Stop2");

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        switch (damageType)
        {
            case DamageType.Matching:
                return OnMatched();
            case DamageType.MatchingAdjacent when _color == EntityColor.None:
                return MathF.Min(ChangeColor(damageInfo.Color), MaxChangeTime);
            case DamageType.TowTruck or DamageType.PoliceCar or DamageType.RoadRoller:
                return OnDestroyed(damageType);
            default:
                return -1;
        }
    }

    /// <summary>A picture of the car where it stands, which can fly while the car does something else.</summary>
    public StageObject CreateFake()
    {
        var fake = new StageObject("Fake", Game.Effects.Parent);
        fake.Transform.Position = Transform.Position;
        fake.Add<SpriteRenderer>();
        fake.SetSprite(Sprites, Direction);
        return fake;
    }

    public void Play(string trigger) => (_animator ??= Object.GetInChildren<Animator>())?.Trigger(trigger);

    protected override float PlayTouchedAnimation()
    {
        Play("Wrong");
        return WrongTime;
    }

    protected override void OnStartMove()
    {
        Stage.Sound.Play("CarMoveOuts", Board.StartCount++);
        _smoke ??= Game.Effects.CreateCarSmoke(Transform, Transform.Position);
        Wake = _smoke.StageObject;
        OnStartMoveCallback?.Invoke();
    }

    /// <summary>Brakes hard behind something, softly on a free road.</summary>
    protected override void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback)
    {
        ReturnSmoke();
        if (Cell is { } cell)
            Brake(Board.GetNeighbourCell(cell, Direction)?.Object);
        OnMoveFinishedCallback?.Invoke();
        callback();
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        Object.GetChildBFS("Halo", includeInactive: true)?.Get<SpriteRenderer>().SetSprite(EntityFactory.Instance.Halos, Direction);
        // The animator counts against the clock, from the right.
        (_animator ??= Object.GetInChildren<Animator>())?.Direction = Direction switch { Direction.Up => 1, Direction.Left => 2, Direction.Down => 3, _ => 0 };
        OnDirectionChangedCallback?.Invoke();
    }

    protected override void OnExit(Cell cell)
    {
        Stage.Sound.Play("CarExit");
        ReturnSmoke();
        MainGameConfig config = MainGameConfig.Instance;
        Board.Events.Broadcast(MainGameEventID.CarRemoved, this, CarRemovedType.Exited);
        // Each further car before the next one is sent is worth more.
        int score = Score + Board.ExitCount++ * config.NextCarExtraScore;
        float now = Stage.Time.Now;
        bool overlaps = now - cell.LastCarScoreTime < config.NextCarScoreMinTime;
        cell.LastCarScoreTime = overlaps ? cell.LastCarScoreTime + config.NextCarScoreMinTime : now;
        cell.CarScoreOverlapCount = overlaps ? cell.CarScoreOverlapCount + 1 : 0;
        int lift = cell.CarScoreOverlapCount;
        // By turns a little higher, lower and in the middle: not by chance, since looks must not change what else chance brings on a board.
        Vector3 place = cell.Position + new Vector3(0, (Board.ExitCount % 3 - 1) * ScoreStep, 0);
        DelayCall(cell.LastCarScoreTime - now, () => Game.AddScore(score, place, ScoreColor, lift: lift));
    }

    /// <summary>Whoever stands ahead feels it.</summary>
    private void Brake(Entity? ahead)
    {
        Play(ahead == null ? "Stop" : "Stop2");
        if (ahead == null)
            return;
        Stage.Sound.Play("CarBump", Cell!.Id % Bumps);
        ahead.OnBumped(Direction);
    }

    private void ReturnSmoke()
    {
        Wake = null;
        Game.Effects.ReturnCarSmoke(ref _smoke);
    }

    private float OnMatched()
    {
        MainGameConfig config = MainGameConfig.Instance;
        Board.Events.Broadcast(MainGameEventID.CarRemoved, this, CarRemovedType.Matched);
        Cell cell = Cell!;
        cell.OnDamagedByMatching(_color);
        RemoveFromCell();
        if (Merged)
            return MatchedMergeTime;
        Play("Matching");
        Vector3 place = Transform.Position;
        DelayCall(config.MatchingEffectDelayTime, () => Game.Effects.CreateMatching(place, _color));
        SelfDelayCall(_animator?.LengthOf("Matching") ?? 0, Object.Destroy);
        return config.MatchingDuration;
    }

    private float OnDestroyed(DamageType damageType)
    {
        BreakOff();
        ReturnSmoke();
        Game.Effects.CreateMatching(Transform.Position, _color);
        Board.Events.Broadcast(MainGameEventID.CarRemoved, this,
            damageType == DamageType.RoadRoller ? CarRemovedType.DestroyedByRoadRoller : CarRemovedType.DestroyedBySpecialCar);
        SpawnScore(0, isSmall: false);
        RemoveFromCell();
        return PlayDestroyed();
    }
}
