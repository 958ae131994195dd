/*
 * Adds two flashing roof lamps to a goal vehicle that starts its idle hum as soon as play begins.
 * OnFirstFrame sets the lamps flashing, and OnDirectionChanged moves them to fit the view.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Waits for a free lane. Its lamps flash in bursts.</summary>
public sealed class Ambulance : GoalVehicle
{
    private const float FrameTime = 0.07f;

    /// <summary>Of both lamps, in a burst.</summary>
    private const int Flashes = 3;

    public override EntityType Type => EntityType.Ambulance;

    public override bool Target => true;

    public override int Score => Configs.AmbulanceScore;

    protected override string? MoveSound => "Ambulance";

    /// <summary>
    /// Made on first use, as it needs Body; the same lamps then serve the flashing and the turning.
    /// </summary>
    private RoofLamps Lamps => field ??= new RoofLamps(Body, "blue", "blue");

    protected override TripleSprite Sprites => EntityFactory.Instance.Ambulances;

    public override void OnPlay(bool isTutorial)
    {
        base.OnPlay(isTutorial);
        PlayIdle();
    }

    /// <summary>
    /// Repeats without end: a rest of 1 to 2 seconds, then three flashes.
    /// </summary>
    protected override void OnFirstFrame() =>
        Object.PlayAction(Repeat.Create(Sequence.Create(Delay.Create(1, 2), Repeat.Create(Lamps.Flash(FrameTime), Flashes))));

    protected override void OnDirectionChanged()
    {
        // Left and right share the last pair.
        base.OnDirectionChanged();
        (Vector2 first, Vector2 second) = Direction switch
        {
            Direction.Down => (new Vector2(43, 45), new Vector2(67, 45)),
            Direction.Up => (new Vector2(43, 16), new Vector2(67, 16)),
            _ => (new Vector2(60, 20), new Vector2(60, 38)),
        };
        Lamps.Place(Direction, first, second);
    }
}
