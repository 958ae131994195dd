/*
 * Covers a block of 3 by 2 or 2 by 3 cells and puts a SculptureBrick on each, handing it a
 * reference back to the sculpture. A brick reports through OnBrickDestroyed the moment it is hit,
 * which only raises a count. The count is acted on in CheckAll, which goes through the list of
 * sculptures that the board keeps and collects those with all bricks broken.
 */
namespace Tesmer;

/// <summary>Lies under the road behind a brick for each of its cells. Free of all of them, it is collected.</summary>
public sealed class Sculpture : EntityGroup
{
    private const int BrickCount = 6;
    private const float ClearDelayTime = 0.5f;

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
        // Goes row by row. Upright, with 2 columns, brick 5 lands at row offset 2, column offset
        // 1; lying, with 3 columns, at 1 and 2. BrickCount must stay equal to rows times columns.
        for (int i = 0; i < BrickCount; i++)
            Board.CreateEntity<SculptureBrick>(
                EntityFactory.Instance.SculptureBrick, Row + i / columns, Column + i % columns, brick => brick.Construct(this));
        Board.All<Sculpture>().Add(this);
        // One registration is enough, as both handlers go through the whole list.
        if (Board.IsFirst(Type))
            Board.SetHighlightTargets(HighlightAll).SetCheckTargets(CheckAll);
    }

    public override string Serialize() => LevelData.Serialize(Type, _isVertical.ToInt());

    public void OnBrickDestroyed() => _brokenBricks++;

    private void HighlightAll(Callback callback)
    {
        List<Sculpture> sculptures = Board.All<Sculpture>();
        Board.HighlightTargets(sculptures.Count, i => sculptures[i].OnHighlight(i, Board.IsSkipLayout), callback);
    }

    private void CheckAll(Callback<bool> callback)
    {
        List<Sculpture> sculptures = Board.All<Sculpture>();
        Sculpture[] clear = [.. sculptures.Where(static sculpture => sculpture._brokenBricks == BrickCount)];
        // Off the list before the flight starts, so that a later check can't collect it a second
        // time.
        sculptures.RemoveAll(clear.Contains);
        if (clear.Length == 0)
            callback(false);
        for (int i = 0; i < clear.Length; i++)
        {
            // Only the last one reports back, so the callback is passed on once; starts are 0,
            // 0.5, 1 seconds and so on.
            Callback? onArrived = i == clear.Length - 1 ? () => callback(false) : null;
            clear[i].Collect(i * ClearDelayTime, clear[i].RemoveFromCells, callback: onArrived);
        }
    }
}
