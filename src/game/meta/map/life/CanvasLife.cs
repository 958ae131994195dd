namespace Tesmer;

/// <summary>All that moves on a map that lies on a canvas. Put it on the map's picture, before anything stands on that.</summary>
public sealed class CanvasLife : Component
{
    /// <summary>From the middle of the map to where it is mirrored, in a wide window.</summary>
    private const float Edge = 960;

    private readonly List<(LivingThing Thing, Image Picture, float Mirror)> _shown = [];

    /// <param name="area">"rush", "adventure".</param>
    public void Show(string area)
    {
        foreach (LivingThing thing in LivingThing.In(area).OrderBy(static thing => thing.Order))
        {
            Add(thing, 0);
            // A mill has sails in the mirrored parts of the map, too.
            if (thing.Stays)
            {
                Add(thing, -Edge);
                Add(thing, Edge);
            }
        }
        OnFrame();
    }

    /// <param name="mirror">Where it is mirrored, seen from the middle of the map; 0 for the thing itself.</param>
    private void Add(LivingThing thing, float mirror)
    {
        var picture = new StageObject(thing.Picture, Transform).Add<Image>();
        (picture.Sprite, picture.Rect.Size, picture.TakesPointer) = (Stage.Pictures.Get(thing.Picture), thing.Size, false);
        // What never leaves the narrow view needs no look beyond it.
        picture.CrossesWindow = mirror != 0 || MathF.Abs(thing.Place.X - Rect.Width / 2) + thing.Size.X / 2 > Rect.Width / 2;
        _shown.Add((thing, picture, mirror));
    }

    protected override void OnFrame()
    {
        float time = Stage.Time.UnscaledNow;
        Vector2 size = Rect.Size;
        foreach ((LivingThing thing, Image picture, float mirror) in _shown)
        {
            LifePose pose = thing.GetPose(time);
            Vector2 place = thing.Place + pose.Way;
            float x = place.X - size.X / 2;
            if (mirror != 0)
                (x, pose) = (2 * mirror - x, pose.Mirrored);
            picture.Rect.AnchoredPosition = new Vector2(x, size.Y / 2 - place.Y);
            LivingThing.Turn(picture.Transform, pose);
            picture.Color = Color.White.WithAlpha(pose.Alpha);
        }
    }
}
