namespace Tesmer;

/// <summary>
/// All that moves on an area of a map: mills, boats, balloons. "art/map/living.md" explains the table behind it. Put it
/// on an object in the middle of the area.
/// </summary>
public sealed class MapLife : Component
{
    /// <summary>So much of a round each line is ahead of the one before, so that nothing moves in step.</summary>
    private const float Ahead = 0.37f;

    /// <summary>How far things may reach beyond their area.</summary>
    private const float Reach = 2;

    private static readonly Lazy<ILookup<string, Line>> _lines = new(static () => Assets.Text("art/map/living.tsv")
        .Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Skip(1)
        .Select(static (line, index) => Line.Read(line.Split('\t'), index))
        .ToLookup(static line => line.Area));

    private readonly List<SpriteRenderer> _pictures = [];
    private Line[] _shown = [];

    /// <summary>Height of the area, in units of the world.</summary>
    public float Height { get; set; } = 19.2f;

    /// <summary>Shows what lives in an area; nothing for none.</summary>
    /// <param name="area">"meadow", "rush".</param>
    public void Show(string? area)
    {
        _shown = area == null ? [] : [.. _lines.Value[area]];
        while (_pictures.Count < _shown.Length)
            _pictures.Add(new StageObject("living", Transform).Add<SpriteRenderer>(static picture => picture.CrossesWindow = true));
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

    private static void Dress(SpriteRenderer picture, Line line)
    {
        (picture.Sprite, picture.Size, picture.SortingOrder) = (Stage.Pictures.Get(line.Picture), line.Size, MapOrders.Life + line.Order);
        picture.Transform.Object.Name = line.Picture;
    }

    private void MoveAll()
    {
        float time = Stage.Time.Now;
        var corner = new Vector2(-5.4f, Height / 2);
        for (int i = 0; i < _shown.Length; i++)
        {
            Line line = _shown[i];
            var pose = new LifePose();
            foreach (LifeMotion motion in line.Motions)
                motion.Apply(time, line.Index * Ahead, ref pose);
            Vector2 place = line.Place + pose.Way;
            Transform moved = _pictures[i].Transform;
            moved.LocalPosition = new Vector3(corner.X + place.X / 100, corner.Y - place.Y / 100, 0);
            moved.LocalRotation = pose.Turn;
            moved.LocalScale = new Vector3(pose.HeadsLeft ? -pose.Size : pose.Size, pose.Size, 1);
            _pictures[i].Color = Color.White.WithAlpha(pose.Alpha);
        }
    }

    /// <param name="Place">The middle of the picture, from the upper left corner of the narrow view, downwards.</param>
    private sealed record Line(int Index, string Area, string Picture, Vector2 Place, Vector2 Size, int Order, LifeMotion[] Motions)
    {
        public static Line Read(string[] cells, int index) => new(
            index, cells[0], $"map/{cells[1]}", new Vector2(MapPlaces.Number(cells[2]), MapPlaces.Number(cells[3])),
            new Vector2(MapPlaces.Number(cells[4]), MapPlaces.Number(cells[5])) / 100, (int)MapPlaces.Number(cells[6]), ReadMotions(cells[7]));

        /// <summary>Motions are parted by commas with a blank behind them; points hold commas without one.</summary>
        private static LifeMotion[] ReadMotions(string text) => text.Length == 0 ? [] : [.. text.Split(", ").Select(LifeMotion.Read)];
    }
}
