using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Pipes, a concrete wall or a road block over several cells. A group takes one hit off it, however many of its cells it
/// touches; special cars take one for each cell.
/// </summary>
public sealed class ObstacleNxM : EntityGroup
{
    private const float DamagedTime = 0.5f;

    private static readonly Kind[] _kinds =
    [
        new(EntityType.Obstacle1x2, 1, 2, MaxLevel: 2, Configs.Obstacle1x2Score, "fixtures/pipes",
            static isHorizontal => EffectFactory.Instance.GetObstacle1x2Damaged(isHorizontal)),
        new(EntityType.ConcreteBarrier, 1, 3, MaxLevel: 3, Configs.ConcreteBarrierScore, "fixtures/concrete-barrier",
            static isHorizontal => EffectFactory.Instance.GetConcreteBarrierDamaged(isHorizontal)),
        new(EntityType.RoadBlock, 2, 2, MaxLevel: 4, Configs.RoadBlockScore, "fixtures/road-block",
            static _ => EffectFactory.Instance.RoadBlockDamaged),
    ];

    private Kind _kind = _kinds[0];
    private bool _isHorizontal;
    private int _damageId = -1;
    private ActionBehaviour? _damagedAction;

    /// <summary>The hits that are left.</summary>
    public int Level { get; private set; } = 1;

    public override EntityType Type => _kind.Type;

    public override int Score => _kind.Score;

    public override int Hits => _kind.MaxLevel - Level;

    public override bool CanHighlightJump => false;

    public override bool HasBonusScore => true;

    private bool IsSquare => _kind.Width == _kind.Length;

    /// <param name="isHorizontal">Along a row; else along a column.</param>
    public void Construct(EntityType type, bool isHorizontal)
    {
        (_kind, _isHorizontal) = (Array.Find(_kinds, kind => kind.Type == type)!, isHorizontal);
        Level = _kind.MaxLevel;
        UpdateSprite();
    }

    /// <summary>Takes its cells. Its own is the upper left one.</summary>
    public void Cover() => Cover(_isHorizontal ? _kind.Width : _kind.Length, _isHorizontal ? _kind.Length : _kind.Width);

    public override string Serialize() => IsSquare ? base.Serialize() : LevelData.Serialize(Type, _isHorizontal.ToInt());

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (Level <= 0 || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        if (damageType == DamageType.MatchingAdjacent)
        {
            if (_damageId == Board.DamageId)
                return -1;
            _damageId = Board.DamageId;
        }
        Game.Effects.Create(_kind.GetEffect(_isHorizontal), Transform.Position);
        return --Level < 1 ? OnDestroyed() : OnDamaged();
    }

    private float OnDamaged()
    {
        Stage.Sound.Play("ObstacleDamaged");
        UpdateSprite();
        Replay(ref _damagedAction, Object, AnimationConfig.Instance.TrafficConeDamaged);
        return DamagedTime;
    }

    private float OnDestroyed()
    {
        Stage.Sound.Play("ObstacleDestroyed");
        SpawnScore(0);
        RemoveFromCells();
        Object.Destroy();
        return DestroyedTime;
    }

    private void UpdateSprite()
    {
        string way = IsSquare ? "" : _isHorizontal ? "-horizontal" : "-vertical";
        Object.GetInChildren<SpriteRenderer>()!.Sprite = Stage.Pictures.Get($"{_kind.Picture}{way}-{Level.ToText()}");
    }

    /// <param name="Width">Cells across it, when it lies along a row: rows.</param>
    /// <param name="Picture">Its pictures count what is left.</param>
    private sealed record Kind(EntityType Type, int Width, int Length, int MaxLevel, int Score, string Picture, Func<bool, Template> GetEffect);
}
