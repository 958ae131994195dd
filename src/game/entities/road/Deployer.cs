namespace Tesmer;

/// <summary>The launch pad from which players send cars.</summary>
public sealed class Deployer : Entity
{
    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.Deployer;

    public override Direction Direction => _direction;

    public void Construct(Direction direction)
    {
        _direction = direction;
        if (Object.GetChild("Arrow") is { } arrow)
            arrow.Transform.LocalRotation = direction.GetRotation();
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction);
}
