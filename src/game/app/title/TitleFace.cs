namespace Tesmer;

/// <summary>The face of a car on the title picture: it follows the pointer with its eyes, and blinks.</summary>
internal sealed class TitleFace : Component
{
    private const float BlinkTime = 0.16f;
    private const float TootTime = 0.45f;

    /// <summary>Seconds after which a pointer that stands still is no longer interesting.</summary>
    private const float Boredom = 3;

    private static readonly Vector2 _eye = new(114, 56);
    private static readonly Vector2 _mouthPlace = new(0, 59);

    /// <summary>How far the pupils can go, and how far they squint when they look straight ahead.</summary>
    private static readonly Vector2 _reach = new(0.13f, 0.09f);
    private const float Squint = 0.045f;

    private readonly Transform[] _eyes = new Transform[2];
    private readonly Transform[] _pupils = new Transform[2];
    private Transform _mouth = null!;
    private Vector2 _pointer;
    private Vector2 _goal;
    private Vector2 _look;
    private float _still = Boredom;
    private float _blink;
    private float _untilBlink;
    private float _toot;

    public Color Dark { get; set; }

    /// <summary>Opens the mouth wide and shuts the eyes for a moment.</summary>
    public void Toot()
    {
        _toot = TootTime;
        _blink = BlinkTime;
    }

    protected override void OnFirstFrame()
    {
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            SpriteRenderer rim = TitleScene.Show("eye", "title-eye-rim", _eye * new Vector2(side, 1), 2, Transform);
            rim.Color = Dark;
            TitleScene.Show("white", "title-eye", new Vector2(0, 1.7f), 3, rim.Transform);
            _pupils[i] = TitleScene.Show("pupil", "title-pupil", Vector2.Zero, 4, rim.Transform).Transform;
            _eyes[i] = rim.Transform;
        }
        SpriteRenderer mouth = TitleScene.Show("mouth", "title-mouth", _mouthPlace, 2, Transform);
        mouth.Color = Dark;
        TitleScene.Show("tongue", "title-tongue", Vector2.Zero, 3, mouth.Transform);
        _mouth = mouth.Transform;
    }

    protected override void OnFrame()
    {
        float time = Stage.Time.Delta;
        Watch(time);
        _look += (_goal - _look) * MathF.Min(1, time * 12);

        if ((_untilBlink -= time) <= 0)
            (_untilBlink, _blink) = (Stage.Random.Range(1.5f, 5f), BlinkTime);
        _blink = MathF.Max(0, _blink - time);
        float open = 1 - 0.92f * MathF.Sin(_blink / BlinkTime * MathF.PI);
        for (int i = 0; i < 2; i++)
        {
            _eyes[i].LocalScale = new Vector3(1, open, 1);
            _pupils[i].LocalPosition = new Vector3(_look * _reach + new Vector2(Squint * (1 - 2 * i), 0), 0);
        }

        _toot = MathF.Max(0, _toot - time);
        float wide = MathF.Sin(_toot / TootTime * MathF.PI);
        _mouth.LocalScale = new Vector3(1 - 0.1f * wide, 1 + 0.4f * wide, 1);
        _mouth.LocalPosition = new Vector3(_mouthPlace / 100 + new Vector2(0, 0.16f * wide), 0);
    }

    /// <summary>Chooses where to look: at the pointer while it moves, else here and there.</summary>
    private void Watch(float time)
    {
        bool moved = Stage.Input.Pointer != _pointer;
        _pointer = Stage.Input.Pointer;
        _still = moved ? 0 : _still + time;
        if (_still < Boredom)
        {
            Vector3 place = Transform.Position;
            Vector2 away = (Camera.Main!.ScreenToWorld(_pointer) - new Vector2(place.X, place.Y)) / 2;
            _goal = away.Length() > 1 ? Vector2.Normalize(away) : away;
        }
        else if (Stage.Random.Value < time * 0.4f)
        {
            _goal = new Vector2(Stage.Random.Range(-1f, 1f), Stage.Random.Range(-0.6f, 0.6f));
        }
    }
}
