namespace Tesmer;

/// <summary>Lies under the road behind a brick for each of its cells. Free of all of them, it is collected.</summary>
public sealed class Sculpture : EntityGroup
{
    private const int BrickCount = 6;
    private const float ClearDelayTime = 0.5f;

    private static readonly List<Sculpture> _sculptures = [];

    private bool _isVertical;
    private int _brokenBricks;

    public override EntityType Type => EntityType.Sculpture;

    public override int Score => Configs.SculptureScore;

    public override int Hits => _brokenBricks;

    protected override Vector3 ScorePosition => Transform.Position;

    /// <summary>Takes its cells and walls itself in.</summary>
    public void Construct(bool isVertical)
    {
        _isVertical = isVertical;
        (int rows, int columns) = isVertical ? (3, 2) : (2, 3);
        Cover(rows, columns);
        for (int i = 0; i < BrickCount; i++)
            Board.CreateEntity<SculptureBrick>(
                EntityFactory.Instance.SculptureBrick, Row + i / columns, Column + i % columns, brick => brick.Construct(this));
        _sculptures.Add(this);
        if (EntityStatics.AddStatic(Type, _sculptures.Clear))
            Board.SetHighlightTargets(HighlightAll).SetCheckTargets(CheckAll);
    }

    public override string Serialize() => LevelData.Serialize(Type, _isVertical.ToInt());

    public void OnBrickDestroyed() => _brokenBricks++;

    private static void HighlightAll(Callback callback) =>
        Board.HighlightTargets(_sculptures.Count, static i => _sculptures[i].OnHighlight(i, Board.IsSkipLayout), callback);

    private static void CheckAll(Callback<bool> callback)
    {
        Sculpture[] clear = [.. _sculptures.Where(static sculpture => sculpture._brokenBricks == BrickCount)];
        _sculptures.RemoveAll(clear.Contains);
        if (clear.Length == 0)
            callback(false);
        for (int i = 0; i < clear.Length; i++)
        {
            Callback? onArrived = i == clear.Length - 1 ? () => callback(false) : null;
            clear[i].Collect(MainGameEventID.SculptureCollected, i * ClearDelayTime, clear[i].RemoveFromCells, callback: onArrived);
        }
    }
}
