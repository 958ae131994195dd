/*
 * Builds the templates of both lights from one plan: an unlit picture, a hidden lit one above it,
 * and an Animator with the clips named after the light.
 */
namespace Tesmer;

public sealed partial class EntityFactory
{
    public Template StreetLight { get; } = CreateLight("street-light");

    public Template TrafficLight { get; } = CreateLight("traffic-light");

    private static Template CreateLight(string name) => new("Light", root =>
    {
        root.Add<SortingGroup>();
        var lamp = new StageObject("Lamp", root.Transform);
        // The lamp moves to the feet and its pictures back by as much, so they stay in place but
        // turn and scale about the feet.
        lamp.Transform.LocalPosition = Feet;
        AddPicture(lamp, "Picture", -Feet, 0, $"fixtures/{name}-off");
        AddPicture(lamp, "On", -Feet, 1, $"fixtures/{name}-on").SetActive(false);
        root.Add<Animator>(animator => animator.Clips = MotionFile.Load($"motion/clips/{name}.curves").Clips);
    });
}
