using Tesmer.Actions;

namespace Tesmer;

/// <summary>A part of a train or tram. The first one pulls it.</summary>
public sealed class Carriage : Entity
{
    private const float MinRest = 5;
    private const float MaxRest = 10;

    /// <summary>Where the chimney ends, in the pictures of a cell.</summary>
    private static readonly Vector2[] _chimneys = [new(26, 0), new(55, -12), new(84, 0), new(55, 8)];

    private Train _train = null!;
    private int _index;
    private Direction _direction = Direction.None;
    private StageObject? _funnel;
    private ActionBehaviour? _idleAction;

    public override EntityType Type => _train.Kind.Type;

    public override bool Target => true;

    public override Direction Direction => _direction;

    public override int Score => _train.Kind.Score;

    /// <summary>The train hands its parts to the board itself.</summary>
    public override bool LayoutEnabled => false;

    private bool IsHead => _index == 0;

    private StageObject Body => Object.GetChild("Body")!;

    public void Construct(Board board, Train train, int index)
    {
        (_train, _index) = (train, index);
        Set(board, 0, 0);
        if (IsHead && train.Kind.HasFunnel)
            _funnel = new StageObject("Funnel", Body.Transform);
    }

    public override string Serialize() => IsHead ? LevelData.Serialize(Type, _train.Length) : "\"";

    public override void OnPlay(bool isTutorial)
    {
        if (IsHead)
            PlayIdle();
    }

    /// <summary>Puts it somewhere on the board.</summary>
    /// <param name="row">May lie between two rows.</param>
    public void Place(Vector3 position, Direction direction, float row)
    {
        Transform.LocalPosition = position;
        SetSortingOrder(SortingOrders.GetObject(0) + (int)(MathF.Max(row, 0) * SortingOrders.ObjectStep));
        if (direction == _direction)
            return;
        _direction = direction;
        Body.GetChild("Picture")!.Get<SpriteRenderer>().SetSprite(IsHead ? _train.Kind.Heads : _train.Kind.Carriages, direction);
        _funnel?.Transform.LocalPosition = EntityFactory.InCell(_chimneys[(int)direction]) - EntityFactory.Feet;
    }

    /// <summary>Stands and puffs.</summary>
    public void PlayIdle()
    {
        Smoke(EffectFactory.Instance.TrainIdleSmoke);
        _idleAction = Body.PlayAction(Repeat.Create(Sequence.Create(
            Delay.Create(MinRest, MaxRest), ActionX.Create(Body, AnimationConfig.Instance.TrainIdle))));
    }

    public void OnStartMove()
    {
        _idleAction.OrNone()?.Stop(forceEnd: true);
        Body.Transform.ResetScale();
        Smoke(EffectFactory.Instance.TrainMoveSmoke);
    }

    /// <summary>Its rail is free to the end: it counts, and a picture of it flies to the counter.</summary>
    public void OnFreed()
    {
        Game.AddScore(Score, Transform.Position, ScoreColor);
        var picture = new StageObject("Picture", Game.Effects.Parent);
        picture.Transform.Position = Transform.Position;
        picture.Add<SpriteRenderer>().SetSprite(_train.Kind.Heads, _direction);
        PlayCollect(picture, 0, () => Board.CountForGoal(Type));
    }

    private void Smoke(Template smoke)
    {
        if (_funnel == null)
            return;
        foreach (Transform old in _funnel.Transform.Children)
            old.Object.Destroy();
        smoke.Create(_funnel.Transform);
    }
}
