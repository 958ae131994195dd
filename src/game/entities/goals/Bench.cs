/*
 * Shows a three-cell bench whose picture depends on its direction and the hits it has taken.
 * Construct sets the direction first, since both the picture and the covered cells follow from it.
 */
namespace Tesmer;

/// <summary>Is built over three cells. One that faces left or right stands upright.</summary>
public sealed class Bench : TargetNxM
{
    private Direction _direction = Direction.Down;

    public override EntityType Type => EntityType.Bench;

    public override Direction Direction => _direction;

    public override int Score => Configs.BenchScore;

    protected override int MaxHits => 3;

    protected override Template DamagedEffect => EffectFactory.Instance.GetBench(_direction);

    /// <summary>Takes its cells.</summary>
    public void Construct(Direction direction)
    {
        _direction = direction;
        UpdateSprite();
        if (direction.IsHorizontal())
            Cover(3, 1);
        else
            Cover(1, 3);
    }

    /// <summary>
    /// Hits are not written, just what Construct takes.
    /// </summary>
    public override string Serialize() => LevelData.Serialize(Type, _direction);

    protected override void UpdateSprite()
    {
        bool isUpright = _direction.IsHorizontal();
        string view = Hits switch
        {
            0 => isUpright ? "side" : "down",
            1 => _direction.ToString().ToLowerInvariant(),
            _ => isUpright ? "side" : _direction == Direction.Up ? "up" : "down",
        };
        // Pictures count from 1: after one hit, a bench facing left shows bench-2-left.
        Picture.Sprite = Stage.Pictures.Get($"goals/bench-{(Hits + 1).ToText()}-{view}");
        // The third side picture serves both directions, so left mirrors it.
        Picture.FlipX = Hits == 2 && _direction.IsLeft();
    }
}
