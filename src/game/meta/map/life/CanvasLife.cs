namespace Tesmer;

/// <summary>All that moves on a map that lies on a canvas. Put it on the map's picture, before anything stands on that.</summary>
public sealed class CanvasLife : Component
{
    /// <summary>From the middle of the map to where it is mirrored, in a wide window.</summary>
    private const float Edge = 960;

    private readonly List<(LivingThing Thing, Image Picture)> _shown = [];

    /// <param name="area">"rush", "adventure".</param>
    public void Show(string area)
    {
        LivingThing[] things = [.. LivingThing.In(area).OrderBy(static thing => thing.Order)];
        foreach (Transform land in MirroredLand.PartsOf(Transform, Edge))
            foreach (LivingThing thing in things)
                if (thing.Stays || land == Transform)
                    Add(thing, land);
        OnFrame();
    }

    protected override void OnFrame()
    {
        float time = Stage.Time.UnscaledNow;
        Vector2 size = Rect.Size;
        foreach ((LivingThing thing, Image picture) in _shown)
        {
            LifePose pose = thing.GetPose(time);
            Vector2 place = thing.Place + pose.Way;
            picture.Rect.AnchoredPosition = new Vector2(place.X - size.X / 2, size.Y / 2 - place.Y);
            LivingThing.Turn(picture.Transform, pose);
            picture.Color = Color.White.WithAlpha(pose.Alpha);
        }
    }

    private void Add(LivingThing thing, Transform land)
    {
        var picture = new StageObject(thing.Picture, land).Add<Image>();
        (picture.Sprite, picture.Rect.Size, picture.TakesPointer) = (Stage.Pictures.Get(thing.Picture), thing.Size, false);
        // What never leaves the narrow view needs no look beyond it.
        picture.CrossesWindow = land != Transform || MathF.Abs(thing.Place.X - Rect.Width / 2) + thing.Size.X / 2 > Rect.Width / 2;
        _shown.Add((thing, picture));
    }
}
