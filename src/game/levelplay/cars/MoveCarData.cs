namespace Tesmer;

/// <summary>A car that the player has in hand, or will have.</summary>
public readonly record struct MoveCarData(CarType CarType, MoveCarSourceType SourceType = MoveCarSourceType.None)
{
    public static readonly MoveCarData None = new(CarType.None);

    public EntityColor CarColor => CarType.GetEntityColor();

    public SpecialCarType SpecialCarType => CarType.ToSpecialCarType();

    public bool IsNone => CarType == CarType.None;

    public bool IsSpecialCar => CarType.IsSpecialCar();
}
