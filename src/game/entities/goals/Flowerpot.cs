/*
 * Runs a pot through three states: seedling, flower and collected. _color is None for a seedling,
 * and _isCollected shuts out hits once the flower is on its way. A hit by a match brings its own
 * colour, while for a special car ChooseColor picks one from the cars nearby.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>A hit lets a flower of its colour grow here, and a second one of that colour collects it.</summary>
public sealed class Flowerpot : Entity
{
    private const float GrowTime = 0.5f;
    private const float MinRest = 3;
    private const float MaxRest = 7;

    /// <summary>
    /// Pairs of time and angle: 10 degrees one way, 10 the other, and upright again after 0.4
    /// seconds.
    /// </summary>
    private static readonly FloatDiagram _rotateDiagram = new(0, 0, 0.1f, 10, 0.3f, -10, 0.4f, 0);

    private EntityColor _color = EntityColor.None;
    private bool _isCollected;

    public override EntityType Type => EntityType.Flowerpot;

    public override EntityColor Color => _color;

    public override int Score => Configs.FlowerpotScore;

    public override int Hits => _color == EntityColor.None ? 0 : 1;

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_isCollected || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        if (_color == EntityColor.None)
            return Grow(damageType == DamageType.MatchingAdjacent ? damageInfo.Color : ChooseColor(damageInfo.Owner!));
        // Just a match has to fit the flower; a special car collects any colour.
        if (damageType == DamageType.MatchingAdjacent && damageInfo.Color != _color)
            return -1;
        _isCollected = true;
        return Collect(onLeave: () => Board.RemoveColor(_color));
    }

    /// <summary>The colour of most cars beside the pot, as a special car sees them that drives by.</summary>
    private EntityColor ChooseColor(Entity specialCar)
    {
        Direction way = specialCar.Direction;
        Span<int> counts = stackalloc int[ColorCount];
        // The side behind the car is left out.
        foreach (Direction side in (ReadOnlySpan<Direction>)[way.GetLeft(), way, way.GetRight()])
        {
            if (side == way && specialCar.Type == EntityType.PoliceCar)
                continue;
            EntityColor color = Board.GetNeighbourCarColor(Cell!, side, out int count);
            // Added up, as one colour may stand on several sides.
            if (color != EntityColor.None)
                counts[(int)color] += count;
        }
        EntityColor best = EntityColor.None;
        int most = 0;
        int equals = 0;
        for (int i = 0; i < counts.Length; i++)
        {
            // Without the test for 0, colours that aren't there would tie with the initial most.
            if (counts[i] == 0 || counts[i] < most)
                continue;
            // With counts 2, 3, 3 the second colour replaces the first for certain, as equals is 1
            // again; the third makes it 2 and wins half the time.
            equals = counts[i] > most ? 1 : equals + 1;
            // Each of several equal colours has the same chance.
            if (Board.Random.Range(0, equals) == 0)
                best = (EntityColor)i;
            most = counts[i];
        }
        // No coloured car nearby, so any colour may grow.
        return best == EntityColor.None ? Game.GetRandomColor() : best;
    }

    private float Grow(EntityColor color)
    {
        _color = color;
        // Taken back by RemoveColor when the collected flower leaves.
        Board.AddColor(color);
        StageObject holder = Object.GetChild("Holder")!;
        holder.GetChild("Flower", includeInactive: true)!.Get<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetFlower(color);
        Object.Get<Animator>()!.Play("Hit1");
        // Swaying waits until the flower has grown, then repeats after rests of 3 to 7 seconds.
        SelfDelayCall(GrowTime, () =>
        {
            Stage.Sound.Play("FlowerGrowUp");
            holder.PlayAction(Repeat.Create(Sequence.Create(
                Delay.Create(MinRest, MaxRest),
                Rotate.Create(holder, DiagramFloatController.Create(_rotateDiagram, _rotateDiagram.EndTime)))));
        });
        return GrowTime;
    }
}
