namespace Tesmer;

/// <summary>Drives like a car, but it matches nothing: it takes up room until it finds a way off the board.</summary>
public sealed class ContainerTruck : Vehicle
{
    public override EntityType Type => EntityType.ContainerTruck;

    protected override TripleSprite Sprites => EntityFactory.Instance.ContainerTrucks;

    protected override void OnExit(Cell cell) => SpawnScore(0);
}
