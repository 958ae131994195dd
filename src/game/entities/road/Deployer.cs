namespace Tesmer;

/// <summary>The launch pad from which players send cars.</summary>
public sealed class Deployer : Entity
{
    private static readonly Vector3 PressedPosition = new(0, -0.05f, 0);

    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.Deployer;

    public override Direction Direction => _direction;

    public void Construct(Direction direction)
    {
        _direction = direction;
        if (Object.GetChild("Arrow") is { } arrow)
            arrow.Transform.LocalRotation = direction.GetRotation();
    }

    /// <summary>The player's finger is on it.</summary>
    public void OnPressed() => Press(isPressed: true);

    public void OnReleased() => Press(isPressed: false);

    private void Press(bool isPressed)
    {
        string suffix = isPressed ? "-pressed" : "";
        Object.GetChild("Pad")!.Get<SpriteRenderer>()!.Sprite = Stage.Pictures.Get("board/deployer-pad" + suffix);
        SpriteRenderer arrow = Object.GetChild("Arrow")!.Get<SpriteRenderer>()!;
        arrow.Sprite = Stage.Pictures.Get("board/deployer-arrow" + suffix);
        arrow.Transform.LocalPosition = isPressed ? PressedPosition : default;
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction);
}
