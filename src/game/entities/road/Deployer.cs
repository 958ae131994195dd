using Tesmer.Actions;

namespace Tesmer;

/// <summary>The launch pad from which players send cars.</summary>
public sealed class Deployer : Entity
{
    /// <summary>How long it takes to swell once.</summary>
    public const float IdleDuration = 0.25f;

    private const int PressedOrder = 99;
    private const float HoveredScale = 1.12f;
    private const float HoverTime = 0.1f;

    private static readonly FloatDiagram _idleDiagram = new(0, 1, 0.5f, 1.5f, 1, 1);
    private static readonly Vector3 _pressedPosition = new(0, -0.05f, 0);

    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.Deployer;

    public override Direction Direction => _direction;

    /// <summary>Rises on the way round the board.</summary>
    public int IdleId => _direction switch
    {
        Direction.Down => Column,
        Direction.Left => 100 + Row,
        Direction.Up => 200 - Column,
        Direction.Right => 300 - Row,
        _ => Cell?.Id ?? 0,
    };

    public void Construct(Direction direction)
    {
        _direction = direction;
        if (Object.GetChild("Pad") is { } pad)
            pad.Get<SpriteRenderer>()!.Sprite = Street.Current.Picture("deployer-pad");
        if (Object.GetChild("Arrow") is { } arrow)
            arrow.Transform.LocalRotation = direction.GetRotation();
    }

    /// <summary>Swells once, unless something stands on it.</summary>
    public void PlayIdle()
    {
        if (Cell is not { } cell || cell.HasObject())
            return;
        StageObject arrow = Object.GetChild("Arrow")!;
        arrow.PlayAction(Scale.Create(arrow, _idleDiagram, IdleDuration));
    }

    /// <summary>Stands so far behind its place, seen from where it sends cars; below a car it stays there.</summary>
    public void DrawBack(float way) =>
        Transform.LocalPosition = Board.GetLocalPosition(Row, Column) - _direction.GetDeltaPosition(Cell is { } cell && cell.HasObject() ? 0 : way);

    /// <summary>The mouse came over it, or left it.</summary>
    public void OnHovered(bool isHovered)
    {
        StageObject pad = Object.GetChild("Pad")!;
        pad.PlayAction(Scale.Create(pad, isHovered ? HoveredScale : 1, HoverTime));
    }

    /// <summary>The player's finger is on it.</summary>
    public void OnPressed() => Press(isPressed: true);

    public void OnReleased() => Press(isPressed: false);

    public override string Serialize() => LevelData.Serialize(Type, _direction);

    private void Press(bool isPressed)
    {
        string suffix = isPressed ? "-pressed" : "";
        Object.GetChild("Pad")!.Get<SpriteRenderer>()!.Sprite =
            isPressed ? Stage.Pictures.Get("board/deployer-pad-pressed") : Street.Current.Picture("deployer-pad");
        SpriteRenderer arrow = Object.GetChild("Arrow")!.Get<SpriteRenderer>()!;
        arrow.Sprite = Stage.Pictures.Get("board/deployer-arrow" + suffix);
        arrow.Transform.LocalPosition = isPressed ? _pressedPosition : default;
        // The lane lights up below the finger, not over it.
        SetSortingOrder(isPressed ? PressedOrder : SortingOrders.GetObjectBelow(Row));
    }
}
