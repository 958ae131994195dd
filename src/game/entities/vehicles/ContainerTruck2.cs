namespace Tesmer;

/// <summary>A long truck: its trailer stands on the cell behind it.</summary>
public sealed class ContainerTruck2 : Vehicle
{
    private Trailer? _trailer;

    public override EntityType Type => EntityType.ContainerTruck2;

    protected override TripleSprite Sprites => EntityFactory.Instance.ContainerTruck2s;

    public void Construct(Direction direction)
    {
        _trailer = Object.Add<Trailer>(trailer => trailer.Construct(this));
        SetDirection(direction);
    }

    public override string Serialize() => Serialize(isTrailer: false);

    /// <summary>Levels name the left or upper one of its cells; the other one is just covered.</summary>
    public string Serialize(bool isTrailer) => isTrailer == _trailer!.Cell?.Id < Cell!.Id ? base.Serialize() : "\"";

    public override void OnEntered() => Board.GetNeighbourCell(Cell!, Direction.Reverse())?.AddPart(_trailer!);

    public override void OnLeft() => _trailer!.RemoveFromCell();

    /// <summary>The picture lies over both cells.</summary>
    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        Object.GetChild("Body")!.Transform.LocalPosition = EntityFactory.Feet + Direction.Reverse().GetDeltaPosition(Configs.BoardCellSize / 2);
    }

    protected override void OnExit(Cell cell) => SpawnScore(0);
}
