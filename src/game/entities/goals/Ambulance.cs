using Tesmer.Actions;

namespace Tesmer;

/// <summary>Waits for a free lane. Its lamps flash in bursts.</summary>
public sealed class Ambulance : GoalVehicle
{
    private const float FlashTime = 0.35f;
    private const int Flashes = 6;

    public override EntityType Type => EntityType.Ambulance;

    public override bool Target => true;

    public override int Score => Configs.AmbulanceScore;

    protected override string? MoveSound => "Ambulance";

    protected override TripleSprite Sprites => EntityFactory.Instance.Ambulances;

    public override void OnPlay(bool isTutorial)
    {
        base.OnPlay(isTutorial);
        PlayIdle();
    }

    protected override void OnFirstFrame()
    {
        StageObject[] lamps = [Body.GetChild("Lamp1", includeInactive: true)!, Body.GetChild("Lamp2", includeInactive: true)!];
        Object.PlayAction(Repeat.Create(Sequence.Create(
            Delay.Create(1, 2),
            Repeat.Create(Sequence.Create(Flash(0), Delay.Create(FlashTime), Flash(1), Delay.Create(FlashTime)), Flashes / 2),
            Flash(-1))));

        ActionX Flash(int lit) => CallFunc.Create(() =>
        {
            for (int i = 0; i < lamps.Length; i++)
                lamps[i].SetActive(i == lit);
        });
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        (Vector2 first, Vector2 second) = Direction switch
        {
            Direction.Down => (new Vector2(43, 45), new Vector2(67, 45)),
            Direction.Up => (new Vector2(43, 16), new Vector2(67, 16)),
            _ => (new Vector2(60, 20), new Vector2(60, 38)),
        };
        Place("Lamp1", first);
        Place("Lamp2", second);
    }

    /// <param name="point">In the picture, whose left upper corner is 0, 0.</param>
    private void Place(string name, Vector2 point)
    {
        Vector3 place = EntityFactory.InCell(point) - EntityFactory.Feet;
        Body.GetChild(name, includeInactive: true)!.Transform.LocalPosition = Direction.IsLeft() ? place with { X = -place.X } : place;
    }
}
