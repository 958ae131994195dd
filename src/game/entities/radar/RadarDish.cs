namespace Tesmer;

/// <summary>The turning dish of a radar truck. When that of the second of a pair has turned, a beam joins both.</summary>
public sealed class RadarDish : Component
{
    private const float FrameDuration = 0.1f;

    /// <summary>How far the truck's own dishes stand apart in a full turn.</summary>
    private const int FrameCount = 10;

    private const float SoundStep = 0.5f;

    /// <summary>The pictures of a turn, with where a beam begins at each. The second half is the first one mirrored.</summary>
    private static readonly (int Picture, Vector2 BeamPoint)[] _frames =
        [(1, new(0, -0.03f)), (2, new(0.13f, -0.02f)), (3, new(0.21f, 0.03f)), (4, new(0.21f, 0.08f)), (5, new(0.13f, 0.12f)), (6, new(0, 0.24f))];

    private int _frame;
    private int _framesLeft;
    private float _time;
    private RadarBeam? _beam;

    /// <summary>Where its beam begins.</summary>
    public Vector2 BeamPoint
    {
        get
        {
            (_, Vector2 point, bool isMirrored) = Frame;
            return Transform.ToWorld(isMirrored ? point with { X = -point.X } : point);
        }
    }

    private (int Picture, Vector2 BeamPoint, bool IsMirrored) Frame
    {
        get
        {
            bool isMirrored = _frame >= _frames.Length;
            (int picture, Vector2 point) = _frames[isMirrored ? FrameCount - _frame : _frame];
            return (picture, point, isMirrored);
        }
    }

    /// <summary>Turns it to its partner.</summary>
    /// <param name="isFirst">It stands above or to the left of the other.</param>
    /// <param name="other">The dish to which a beam leads.</param>
    public void Construct(Transform effects, Direction direction, bool isFirst, RadarDish? other)
    {
        _frame = direction.IsHorizontal() ? isFirst ? 0 : 5 : isFirst ? 2 : 8;
        UpdateSprite();
        if (other != null)
            _beam = new StageObject("Beam", effects).Add<RadarBeam>(beam => beam.Construct(this, other));
    }

    public void Play(float delay, int turns)
    {
        _framesLeft += turns * FrameCount;
        _time = -delay;
    }

    /// <summary>It looks where it looked before.</summary>
    public void Stop()
    {
        _frame = (_frame + _framesLeft) % FrameCount;
        _framesLeft = 0;
        UpdateSprite();
        _beam?.Hide();
    }

    protected override void OnFrame()
    {
        if (_framesLeft == 0 || (_time += Stage.Time.Delta) < FrameDuration)
            return;
        _time = 0;
        _frame = (_frame + 1) % FrameCount;
        UpdateSprite();
        if (--_framesLeft > 0 || _beam == null)
            return;
        SoundTracker.PlaySound("RadarDischarge", SoundStep);
        _beam.Show();
    }

    /// <summary>Its mast stands before a dish that looks at the viewer, and behind one that looks away.</summary>
    private void UpdateSprite()
    {
        (int picture, _, bool isMirrored) = Frame;
        SpriteRenderer dish = Object.Get<SpriteRenderer>()!;
        dish.Sprite = Stage.Pictures.Get($"vehicles/radar-truck-dish-{picture.ToText()}");
        dish.FlipX = isMirrored;
        dish.SortingOrder = picture < 4 ? 3 : 1;
    }
}
