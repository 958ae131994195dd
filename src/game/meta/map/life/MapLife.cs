namespace Tesmer;

/// <summary>All that moves on an area of the map in the world: mills, boats, balloons. Put it on an object in the middle of the area.</summary>
public sealed class MapLife : Component
{
    /// <summary>How far things may reach beyond their area.</summary>
    private const float Reach = 2;

    /// <summary>From the middle of an area to where wide windows show its land mirrored.</summary>
    public const float Edge = 9.6f;

    private readonly List<SpriteRenderer> _pictures = [];

    /// <summary>What belongs to the land is seen again in its mirrored parts: a mill there has sails, too. Two for each picture.</summary>
    private readonly List<SpriteRenderer> _mirrored = [];

    /// <summary>Holds them, apart from what lives here.</summary>
    private StageObject? _beside;

    private LivingThing[] _shown = [];

    /// <summary>Height of the area, in units of the world.</summary>
    public float Height { get; set; } = 19.2f;

    /// <summary>Lets the pictures of what lives in an area be read.</summary>
    public static void Preload(string area) => Stage.Pictures.Preload(LivingThing.In(area).Select(static thing => thing.Picture));

    /// <summary>Shows what lives in an area; nothing for none.</summary>
    /// <param name="area">"meadow", "rush".</param>
    public void Show(string? area)
    {
        _shown = area == null ? [] : LivingThing.In(area);
        _beside ??= new StageObject("mirrored", Transform);
        while (_pictures.Count < _shown.Length)
        {
            _pictures.Add(AddPicture(Transform));
            _mirrored.AddRange([AddPicture(_beside.Transform), AddPicture(_beside.Transform)]);
        }
        for (int i = 0; i < _pictures.Count; i++)
        {
            Dress(_pictures[i], i < _shown.Length ? _shown[i] : null);
            for (int side = 0; side < 2; side++)
                Dress(_mirrored[2 * i + side], i < _shown.Length && _shown[i].Stays ? _shown[i] : null);
        }
        MoveAll();
    }

    protected override void OnFrame()
    {
        if (Camera.Main is { } camera && MathF.Abs(Transform.Position.Y - camera.Transform.Position.Y) < camera.Size + Height / 2 + Reach)
            MoveAll();
    }

    private static SpriteRenderer AddPicture(Transform parent) =>
        new StageObject("living", parent).Add<SpriteRenderer>(static picture => picture.CrossesWindow = true);

    /// <param name="thing">None hides the picture.</param>
    private static void Dress(SpriteRenderer picture, LivingThing? thing)
    {
        picture.Object.SetActive(thing != null);
        if (thing == null)
            return;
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
            if (!_shown[i].Stays)
                continue;
            Vector3 at = moved.LocalPosition;
            for (int side = 0; side < 2; side++)
            {
                SpriteRenderer mirrored = _mirrored[2 * i + side];
                mirrored.Transform.LocalPosition = new Vector3((side == 0 ? -2 : 2) * Edge - at.X, at.Y, 0);
                LivingThing.Turn(mirrored.Transform, pose.Mirrored);
                mirrored.Color = _pictures[i].Color;
            }
        }
    }
}
