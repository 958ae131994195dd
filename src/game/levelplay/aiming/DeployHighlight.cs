namespace Tesmer;

/// <summary>
/// Lights up the lane under the player's finger: a broad band over the whole of it, a framed one over the cells that the car
/// will drive, arrows that run along, and the car itself, see-through, where it will stop.
/// </summary>
public sealed class DeployHighlight : Component
{
    private const int GroundOrder = 90;
    private const int CarOrder = SortingOrders.MaxObjectAbove;
    private const float LaneWidth = 0.96f;
    private const float PathWidth = 1.1f;
    private const float FrameWidth = 0.08f;
    private const float CarAlpha = 0.72f;
    private const float ArrowScale = 0.55f;
    private const float ArrowSpeed = 2.2f;
    private const float HideTime = 0.2f;
    private const float StayTime = 0.2f;

    /// <summary>The frame comes from so far outside, and leaves to there, in the time that it takes to fade.</summary>
    private const float ShowExpand = 0.6f, HideExpand = 0.3f;

    private readonly List<SpriteRenderer> _arrows = [];
    private Color _arrowColor;
    private SpriteRenderer _lane = null!;
    private SpriteRenderer _frame = null!;
    private SpriteRenderer _path = null!;
    private SpriteRenderer _car = null!;
    private SpriteRenderer _halo = null!;
    private Deployer? _deployer;
    private float _alpha;
    private float _wanted;
    private float _laneAlpha;
    private float _stay;
    private float _expand;

    /// <summary>How much of the band over the driven cells is seen: it grows out of the pad.</summary>
    private float _reach;

    private Vector3 _start;
    private Vector3 _end;
    private Direction _direction = Direction.None;

    /// <summary>Lights a lane from its pad to its end.</summary>
    public void Show(Deployer deployer, Vector3 last, Color color)
    {
        _deployer?.OnReleased();
        _deployer = deployer;
        deployer.OnPressed();
        _direction = deployer.Direction;
        _start = _end = Local(deployer.Position);
        Stretch(_lane, _start, Local(last), LaneWidth);
        _lane.Color = color;
        _path.Color = Color.Lerp(color, Color.White, 0.2f);
        _arrowColor = Color.Lerp(color with { A = 1 }, UIFactory.Ink, 0.3f);
        _frame.Color = Color.White;
        (_reach, _wanted) = (0, 1);
        _car.Enabled = _halo.Enabled = _frame.Enabled = _path.Enabled = false;
        Object.SetActive(true);
    }

    /// <summary>Shows how far the car will drive.</summary>
    /// <param name="sprites">The car; none when it will leave the board.</param>
    /// <param name="end">Where it comes to rest.</param>
    /// <param name="way">Where it looks then.</param>
    public void ShowPath(Vector3 laneEnd, TripleSprite? sprites, Vector3 end, Direction way)
    {
        _end = Local(laneEnd);
        _expand = ShowExpand;
        _car.Enabled = _halo.Enabled = sprites != null;
        if (sprites == null)
            return;
        _car.Transform.LocalPosition = _halo.Transform.LocalPosition = Local(end);
        _car.SetSprite(sprites, way);
        _halo.SetSprite(EntityFactory.Instance.Halos, way);
    }

    /// <param name="isReleased">The car was sent: its lane stays lit a little longer.</param>
    public void Hide(bool isReleased)
    {
        _stay = isReleased ? StayTime : 0;
        _deployer?.OnReleased();
        _deployer = null;
        _wanted = 0;
    }

    protected override void OnCreate()
    {
        _lane = Add("Lane", Bar(48), GroundOrder);
        // It reaches over holes, where there is no road to light up.
        Object.GetInParents<Board>()!.Clip(_lane.Object);
        _frame = Add("Frame", Bar(48), GroundOrder + 1);
        _path = Add("Path", Bar(40), GroundOrder + 2);
        _halo = Add("Halo", null, CarOrder);
        _car = Add("Car", null, CarOrder + 1);
        Object.SetActive(false);
    }

    protected override void OnFrame()
    {
        float seconds = Stage.Time.Delta;
        _alpha = _wanted > _alpha ? MathF.Min(_alpha + seconds / 0.06f, 1) : MathF.Max(_alpha - seconds / HideTime, 0);
        _stay -= seconds;
        _laneAlpha = _wanted > 0 ? MathF.Max(_alpha, _laneAlpha) : _stay > 0 ? _laneAlpha : MathF.Max(_laneAlpha - seconds / HideTime, 0);
        if (_alpha == 0 && _laneAlpha == 0)
        {
            Object.SetActive(false);
            return;
        }
        _expand = _wanted > 0 ? MathF.Max(_expand - seconds / HideTime * ShowExpand, 0) : _expand + seconds / HideTime * HideExpand;
        _reach += (1 - _reach) * MathF.Min(seconds * 18, 1);
        Vector3 reached = Vector3.Lerp(_start, _end, _reach);
        bool drives = _start != _end;
        _frame.Enabled = _path.Enabled = drives;
        Stretch(_frame, _start, reached, PathWidth + _expand);
        Stretch(_path, _start, reached, PathWidth - 2 * FrameWidth);
        _lane.Color = _lane.Color.WithAlpha(0.55f * _laneAlpha);
        _path.Color = _path.Color.WithAlpha(0.92f * _alpha);
        _frame.Color = _frame.Color.WithAlpha(_alpha);
        _car.Color = Color.White.WithAlpha(CarAlpha * _alpha);
        _halo.Color = Color.White.WithAlpha(0.9f * _alpha);
        MoveArrows(drives ? Vector3.Distance(_start, reached) : 0);
    }

    /// <summary>The arrows run along the way without an end, and fade in and out at its ends.</summary>
    private void MoveArrows(float length)
    {
        float cell = Configs.BoardCellSize;
        int count = Math.Max((int)MathF.Round(length / cell * 2) - 1, 0);
        while (_arrows.Count < count)
        {
            SpriteRenderer arrow = Add("Arrow", Stage.Pictures.Get("board/deployer-arrow"), GroundOrder + 3);
            arrow.Transform.SetScale(ArrowScale);
            _arrows.Add(arrow);
        }
        Vector3 way = _direction.GetDeltaPosition(1);
        float phase = Stage.Time.Now * ArrowSpeed % 1;
        for (int i = 0; i < _arrows.Count; i++)
        {
            SpriteRenderer arrow = _arrows[i];
            arrow.Enabled = i < count;
            if (i >= count)
                continue;
            float part = (i + phase) / count;
            arrow.Transform.LocalPosition = _start + way * (cell * 0.6f + part * (length - cell * 0.4f));
            arrow.Transform.LocalRotation = _direction.GetRotation();
            arrow.Color = _arrowColor.WithAlpha(0.85f * _alpha * MathF.Sin(MathF.PI * Math.Clamp(part, 0, 1)));
        }
    }

    private Vector3 Local(Vector3 world) => (world - Transform.Position) / Transform.Scale.X;

    private SpriteRenderer Add(string name, Sprite? sprite, int order) =>
        new StageObject(name, Transform).Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.SortingOrder) = (sprite, order));

    /// <summary>Lays a band from the middle of one cell to the middle of another, and half a cell beyond both.</summary>
    private static void Stretch(SpriteRenderer band, Vector3 from, Vector3 to, float width)
    {
        Vector3 way = to - from;
        band.Transform.LocalPosition = (from + to) / 2;
        band.Size = new Vector2(MathF.Abs(way.X) + width, MathF.Abs(way.Y) + width);
    }

    /// <summary>A white square with round corners that keeps them when it is stretched.</summary>
    private static Sprite Bar(int radius)
    {
        int side = 2 * radius + 4;
        using var sketch = new Sketch(side, side, 1);
        using Shape square = Shape.Rectangle(0, 0, side, side, radius * 0.65f);
        sketch.Fill(square, Color.White);
        Sprite whole = sketch.ToSprite("bar");
        var border = new Vector4(radius, radius, radius, radius);
        return new Sprite { Name = whole.Name, Texture = whole.Texture, Area = whole.Area, Pivot = whole.Pivot, Border = border };
    }
}
