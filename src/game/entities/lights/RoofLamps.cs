using Tesmer.Actions;

namespace Tesmer;

/// <summary>Two lamps on the roof of a vehicle that flash in turns.</summary>
internal sealed class RoofLamps
{
    private const int Frames = 5;
    private const float Size = 0.75f;

    private readonly SpriteRenderer[] _lamps;
    private readonly Sprite[][] _pictures;

    /// <param name="body">Stands at the vehicle's feet.</param>
    /// <param name="colors">Of the first lamp and the second.</param>
    public RoofLamps(StageObject body, params ReadOnlySpan<string> colors)
    {
        _lamps = new SpriteRenderer[colors.Length];
        _pictures = new Sprite[colors.Length][];
        for (int i = 0; i < colors.Length; i++)
        {
            var lamp = new StageObject("Lamp", body.Transform);
            lamp.Transform.SetScale(Size);
            lamp.SetActive(false);
            _lamps[i] = lamp.Add<SpriteRenderer>(static lamp => lamp.SortingOrder = 1);
            string color = colors[i];
            _pictures[i] = [.. Enumerable.Range(1, Frames).Select(frame => Stage.Pictures.Get($"effects/lamp-flash-{color}-{frame.ToText()}"))];
        }
    }

    /// <param name="places">In the picture of the vehicle, whose left upper corner is 0, 0.</param>
    public void Place(Direction direction, params ReadOnlySpan<Vector2> places)
    {
        for (int i = 0; i < _lamps.Length; i++)
        {
            Vector3 place = EntityFactory.InCell(places[i]) - EntityFactory.Feet;
            _lamps[i].Transform.LocalPosition = direction.IsLeft() ? place with { X = -place.X } : place;
        }
    }

    /// <summary>Each flashes once.</summary>
    /// <param name="frameTime">Seconds that each picture of a flash is shown.</param>
    public ActionX Flash(float frameTime) => Sequence.Create(_lamps.Select((lamp, i) => Sequence.Create(
        CallFunc.Create(() => lamp.Object.SetActive(true)),
        ActionHelper.CreateSpriteAnimation(lamp, _pictures[i], frameTime),
        CallFunc.Create(() => lamp.Object.SetActive(false)))).ToArray());
}
