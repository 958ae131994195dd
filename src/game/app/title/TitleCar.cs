namespace Tesmer;

/// <summary>A car on the title picture. It drives up, hums and hops about now and then, and toots when it is touched.</summary>
/// <remarks>All cars move as the largest one does, and are shown smaller: lengths are those of the largest.</remarks>
internal sealed class TitleCar : Component
{
    /// <summary>How small a car is where the road begins.</summary>
    private const float HorizonSize = 0.05f;
    private const float Gravity = 22;
    private const float HighHop = 5.8f;
    private const float SmallHop = 1.7f;
    private const float Rebound = 0.5f;

    /// <summary>Who lands slower than this stays down.</summary>
    private const float SoftLanding = 1.2f;

    private const float WindUp = 0.07f;
    private const float HumTime = 0.8f;
    private const float HumHeight = 0.03f;

    private Spring _squash = new(stiffness: 520, damping: 17);
    private Spring _tilt = new(stiffness: 260, damping: 13);
    private Transform _body = null!;
    private Transform _shadow = null!;
    private SpriteRenderer _picture = null!;
    private TitleFace _face = null!;
    private ParticleSystem _call = null!;
    private Vector3 _stand;
    private float _arriving;
    private float _untilHop;
    private float _hopSpeed;
    private float _height;
    private float _speed;
    private float _hum;
    private float _idle;

    public string Colour { get; set; } = "";

    /// <summary>The colour of its outlines.</summary>
    public Color Dark { get; set; }

    /// <summary>Its size beside the largest one.</summary>
    public float Size { get; set; }

    public string Picture { get; set; } = "";

    /// <summary>The size in which the picture shows the car, beside the largest one.</summary>
    public float DrawnSize { get; set; }

    public int Order { get; set; }

    /// <summary>Which horn it has: 0 is the deepest.</summary>
    public int Voice { get; set; }

    /// <summary>Seconds from the horizon to its place.</summary>
    public float DriveTime { get; set; } = 0.9f;

    public EffectTable Effects { get; set; } = null!;

    /// <summary>Lets the car drive up from the horizon.</summary>
    public void ArriveAfter(float seconds) => _arriving = -seconds;

    /// <summary>Whether the car is to be seen at a place of the world.</summary>
    public bool Covers(Vector2 place) => _picture.Bounds.Contains(place);

    public void Toot()
    {
        _face.Toot();
        _call.Play();
        Stage.Sound.Play("Toot", Voice);
        Hop(HighHop);
    }

    protected override void OnFirstFrame()
    {
        _stand = Transform.Position;
        Object.Add<SortingGroup>().SortingOrder = Order;
        _shadow = TitleScene.Show("shadow", "title-car-shadow", new Vector2(8.6f, 8.6f), 0, Transform).Transform;
        _body = new StageObject("body", Transform).Transform;
        _picture = TitleScene.Show("picture", Picture, Vector2.Zero, 1, _body);
        _picture.Transform.LocalScale = new Vector3(1 / DrawnSize, 1 / DrawnSize, 1);
        _face = new StageObject("face", _body).Add<TitleFace>(face => face.Dark = Dark);
        _call = new StageObject("call", _body).Add<ParticleSystem>(call =>
        {
            call.Effect = Effects.Get("Toot");
            call.Dress = Effects.Dress(Colour);
            call.PlayOnEnable = false;
            call.SortingOrder = 9;
        });
        _call.Transform.LocalPosition = new Vector3(0, 3.9f, 0);
        Rest();
        Drive(0);
    }

    protected override void OnFrame()
    {
        float time = Stage.Time.Delta;
        if (_arriving < DriveTime)
            Drive(time);
        else if ((_idle -= time) <= 0)
            Idle();
        Fly(time);
        _squash.Step(time);
        _tilt.Step(time);
        _hum = MathF.Max(0, _hum - time / HumTime);

        float height = 1 + _squash.Value + MathF.Abs(MathF.Sin(_hum * 3 * MathF.PI)) * HumHeight;
        _body.LocalScale = new Vector3(1 / height, height, 1);
        _body.LocalRotation = _tilt.Value;
        _body.LocalPosition = new Vector3(0, _height, 0);
        float shadow = 1 / (1 + _height * 0.5f);
        _shadow.LocalScale = new Vector3(shadow, shadow, 1);
    }

    private void Drive(float time)
    {
        _arriving += time;
        float way = Math.Clamp(_arriving / DriveTime, 0, 1);
        way = way * way * (3 - 2 * way);
        float size = Size * (HorizonSize + (1 - HorizonSize) * way);
        Transform.LocalScale = new Vector3(size, size, 1);
        Vector3 road = TitleRoad.PointAt(way);
        Transform.Position = Vector3.Lerp(TitleScene.InWorld(new Vector2(road.X, road.Y)), _stand, way);
        _body.Object.SetActive(_arriving > 0);
        _shadow.Object.SetActive(_arriving > 0);
        if (_arriving >= DriveTime)
            _squash.Push(-2.4f);
    }

    /// <summary>One of the little things that a waiting car does.</summary>
    private void Idle()
    {
        Rest();
        if (Stage.Random.Value < 0.7f)
            _hum = 1;
        else
            Hop(SmallHop);
    }

    private void Rest() => _idle = Stage.Random.Range(1.5f, 5f);

    private void Hop(float speed)
    {
        (_untilHop, _hopSpeed) = (WindUp, speed);
        _squash.Push(-speed * 0.55f);
    }

    private void Fly(float time)
    {
        if (_untilHop > 0 && (_untilHop -= time) <= 0)
        {
            _speed = _hopSpeed;
            _squash.Push(_hopSpeed * 0.75f);
            _tilt.Push(Stage.Random.Range(-22f, 22f) * _hopSpeed);
        }
        _speed -= Gravity * time;
        _height += _speed * time;
        if (_height > 0)
            return;
        _height = 0;
        if (_speed < -SoftLanding)
            _squash.Push(_speed * 0.45f);
        _speed = _speed < -SoftLanding ? -_speed * Rebound : 0;
    }
}
