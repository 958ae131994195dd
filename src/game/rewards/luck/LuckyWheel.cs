namespace Tesmer;

/// <summary>
/// The wheel itself: eight faces, a peg between each two, a pointer that the pegs push aside, and lights along the rim. It turns as the
/// curves in "assets/motion/wheel.curves" say, and stops with the prize under the pointer.
/// </summary>
public sealed class LuckyWheel : Component
{
    private const float SpinTime = 4;
    private const float FaceAngle = 45;

    /// <summary>How often it goes round: three, four or five times so often.</summary>
    private const int Turns = 3;

    /// <summary>The prize stops so far behind the pointer's place in the axle, in degrees.</summary>
    private const float LeastRest = 11.25f, MostRest = 15;

    /// <summary>A peg touches the pointer so many degrees before it slips past, and leans it so far.</summary>
    private const float Touch = 8, Lean = 14;

    /// <summary>How far behind the pointer's middle a peg lets go of it.</summary>
    private const float LetGo = 4;

    /// <summary>Degrees in a second by which the pointer falls back.</summary>
    private const float FallSpeed = 160;

    /// <summary>Ticks can't be told apart any faster.</summary>
    private const float LeastTickTime = 0.045f;

    private const float BeforeFaces = 0.5f;
    private const float FirstFace = 0.08f, FaceHurry = 0.8f;

    /// <summary>The faces, each where it comes under the pointer when the wheel has turned by so many times 45 degrees.</summary>
    private static readonly ItemData[] _prizes =
    [
        new(ItemType.Jackpot, 1), new(ItemType.Coin, 1), new(ItemType.Clown, 1), new(ItemType.Live, 5),
        new(ItemType.PoliceCar, 1), new(ItemType.Live, -60), new(ItemType.Joker, 1), new(ItemType.Coin, 10),
    ];

    private readonly List<LayoutView> _faces = [];
    private LuckyWheelLights _lights = null!;
    private Transform _pointer = null!;

    /// <summary>Lies on the heart that can't be lost. It stays upright: on its side it would read as an 8.</summary>
    private Transform _infinity = null!;

    private float _lean;
    private int _peg;
    private float _lastTick;
    private int _winner;

    public LayoutView View { get; set; } = null!;

    /// <summary>Where the last prize stands, in the world.</summary>
    public Vector3 PrizePlace => _faces[_winner]["icon"].Transform.Position;

    /// <summary>How far it has turned, as players see it.</summary>
    private float Angle => Transform.LocalRotation + Transform.Parent!.LocalRotation;

    /// <summary>What stands on it, once each.</summary>
    public static IReadOnlyList<ItemData> Prizes => _prizes;

    /// <summary>Where a prize stands. Several things at once are the jackpot; what isn't on the wheel counts as a coin.</summary>
    public static int FindFace(IReadOnlyList<ItemData> prize) => prize.Count > 1
        ? 0
        : Math.Max(Array.FindIndex(_prizes, face => face.ItemType == prize[0].ItemType && face.Number == prize[0].Number), 1);

    /// <summary>The next turn that wins something: a row of the table without gifts is passed over. There must be one with gifts.</summary>
    /// <param name="turn">Counts all turns of its kind.</param>
    public static int FindTurn(IReadOnlyList<ItemData>[] prizes, int turn)
    {
        while (prizes[turn % prizes.Length].Count == 0)
            turn++;
        return turn;
    }

    /// <summary>Shows all prizes in full light.</summary>
    public void Reset()
    {
        foreach (LayoutView face in _faces)
        {
            face["shade"].SetActive(false);
            face["glow"].SetActive(false);
        }
        _lights.IsHasty = false;
    }

    /// <summary>Lets the pictures pop up, one after the other.</summary>
    public void ShowFaces()
    {
        float wait = BeforeFaces, step = FirstFace;
        foreach (LayoutView face in _faces)
        {
            Transform icon = face["icon"].Transform, amount = face["amount"].Transform;
            wait += step;
            step *= FaceHurry;
            Pop(icon, wait);
            Pop(amount, wait);
        }
    }

    /// <summary>Turns until a prize is under the pointer, and puts all others into the shade.</summary>
    public IEnumerator<Wait?> Spin(IReadOnlyList<ItemData> prize)
    {
        _winner = FindFace(prize);
        float start = Transform.LocalRotation;
        float way = Stage.Random.Range(3, 6) * Turns * 360 + _winner * FaceAngle - Stage.Random.Range(LeastRest, MostRest) - start;
        Curve curve = MotionFile.Load("motion/wheel.curves").Curves.Values.ToArray().GetRandom() ?? Curve.Identity;
        SoundSource? sound = Stage.Sound.Find("Spin_Rotate") is { } clip ? Stage.Sound.SourceOf(clip) : null;
        sound?.Play(loop: true);
        _lights.IsSpinning = true;
        yield return For(done => Tween.Value(this, 0, 1, SpinTime, part =>
        {
            Turn(start + way * curve.Evaluate(part));
            // It grows quiet from the first quarter on.
            sound?.Volume = Math.Clamp((1 - part) / 0.75f, 0, 1);
        }).Ease(EaseType.Linear).Unscaled().OnComplete(done.Invoke));
        sound?.Stop();
        (_lights.IsSpinning, _lights.IsHasty) = (false, true);
        for (int i = 0; i < _faces.Count; i++)
        {
            _faces[i]["shade"].SetActive(i != _winner);
            _faces[i]["glow"].SetActive(i == _winner);
        }
        Tween.PunchScale(_faces[_winner]["icon"].Transform, new Vector3(0.3f, 0.3f, 0), 0.6f, 4);
    }

    protected override void OnCreate()
    {
        _pointer = View["pointer"].Transform;
        _lights = Object.Add<LuckyWheelLights>(lights => lights.View = View);
        View.Items("face", default).InitItems(_prizes.Length, (face, index) =>
        {
            face.Root.Transform.LocalRotation = -index * FaceAngle;
            face.SetData(_prizes[index]);
            face["amount"].SetActive(_prizes[index].Number > 1);
            face.SetText("amount", _prizes[index].Number);
            bool isEndless = _prizes[index].Number < 0;
            face["infinity"].SetActive(isEndless);
            if (isEndless)
                (_infinity, face.Image("icon").Sprite) = (face["infinity"].Transform, UIFactory.GetSpriteItemRewards(ItemType.Live));
            _faces.Add(face);
        });
    }

    protected override void OnFrame()
    {
        _lean = MathF.Max(_lean - FallSpeed * Stage.Time.UnscaledDelta, 0);
        float way = (Angle + FaceAngle / 2 - LetGo) / FaceAngle;
        float left = (1 - (way - MathF.Floor(way))) * FaceAngle;
        _pointer.LocalRotation = -MathF.Max(_lean, Lean * (1 - MathF.Min(left / Touch, 1)));
        _infinity.LocalRotation = -Angle - _infinity.Parent!.Parent!.LocalRotation;
    }

    private static void Pop(Transform picture, float delay)
    {
        Tween.Kill(picture);
        picture.SetScale(0);
        Tween.Sequence(picture.Object.Get<Graphic>()!).AppendDelay(delay)
            .Append(Tween.Scale(picture, 1.2f, 0.2f).Ease(EaseType.SineOut))
            .Append(Tween.Scale(picture, 0.85f, 0.15f).Ease(EaseType.SineInOut))
            .Append(Tween.Scale(picture, 1, 0.05f).Ease(EaseType.SineOut))
            .Unscaled();
    }

    private void Turn(float angle)
    {
        Transform.LocalRotation = angle;
        int peg = (int)MathF.Floor((angle + Transform.Parent!.LocalRotation + FaceAngle / 2 - LetGo) / FaceAngle);
        if (peg == _peg)
            return;
        _peg = peg;
        _lean = Lean;
        if (Stage.Time.UnscaledNow - _lastTick < LeastTickTime)
            return;
        _lastTick = Stage.Time.UnscaledNow;
        Stage.Sound.Play("Spin_Collision");
    }
}
