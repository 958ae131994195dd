namespace Tesmer;

/// <summary>All that moves on an area of the map in the world: mills, boats, balloons. Put it on an object in the middle of the area.</summary>
public sealed class MapLife : Component
{
    /// <summary>How far things may reach beyond their area.</summary>
    private const float Reach = 2;

    private readonly List<SpriteRenderer> _pictures = [];
    private LivingThing[] _shown = [];

    /// <summary>Height of the area, in units of the world.</summary>
    public float Height { get; set; } = 19.2f;

    /// <summary>For the mirrored parts of the land: a mill has sails there, too, but nobody sees the same boat twice.</summary>
    public bool OnlyWhatStays { get; set; }

    /// <summary>Lets the pictures of what lives in an area be read.</summary>
    public static void Preload(string area) => Stage.Pictures.Preload(LivingThing.In(area).Select(static thing => thing.Picture));

    /// <summary>Shows what lives in an area; nothing for none.</summary>
    /// <param name="area">"meadow", "rush".</param>
    public void Show(string? area)
    {
        _shown = area == null ? [] : Array.FindAll(LivingThing.In(area), thing => thing.Stays || !OnlyWhatStays);
        while (_pictures.Count < _shown.Length)
            _pictures.Add(new StageObject("living", Transform).Add<SpriteRenderer>());
        for (int i = 0; i < _pictures.Count; i++)
        {
            _pictures[i].Object.SetActive(i < _shown.Length);
            if (i < _shown.Length)
                Dress(_pictures[i], _shown[i]);
        }
        MoveAll();
    }

    protected override void OnFrame()
    {
        if (Camera.Main is { } camera && MathF.Abs(Transform.Position.Y - camera.Transform.Position.Y) < camera.Size + Height / 2 + Reach)
            MoveAll();
    }

    private static void Dress(SpriteRenderer picture, LivingThing thing)
    {
        (picture.Sprite, picture.Size, picture.SortingOrder) = (Stage.Pictures.Get(thing.Picture), thing.Size / 100, MapOrders.Life + thing.Order);
        picture.Transform.Object.Name = thing.Picture;
    }

    private void MoveAll()
    {
        float time = Stage.Time.Now;
        var corner = new Vector2(-5.4f, Height / 2);
        for (int i = 0; i < _shown.Length; i++)
        {
            LifePose pose = _shown[i].GetPose(time);
            Vector2 place = _shown[i].Place + pose.Way;
            Transform moved = _pictures[i].Transform;
            moved.LocalPosition = new Vector3(corner.X + place.X / 100, corner.Y - place.Y / 100, 0);
            LivingThing.Turn(moved, pose);
            _pictures[i].Color = Color.White.WithAlpha(pose.Alpha);
        }
    }
}
