namespace Tesmer.MiniGames.UnblockCar;

/// <summary>A car on the board of a puzzle. It stands exactly where it is put; what is seen of it comes after with a little weight.</summary>
public class Car : Component
{
    private const float CellSize = Configs.BoardCellSize;
    private const float SettleTime = 0.14f;
    private const float BumpWay = 0.07f;
    private const float BumpTime = 0.06f;

    private static readonly Color _pressed = new(0.7f, 0.7f, 0.7f);

    private Transform _body = null!;
    private SpriteRenderer _picture = null!;
    private SortingGroup _group = null!;
    private float _place;
    private bool _isBumped;

    public LevelData Level { get; set; } = null!;

    /// <summary>Its number in the level.</summary>
    public int Index { get; set; }

    /// <summary>Its look.</summary>
    public Sprite Sprite { get; set; } = null!;

    public CarData Data => Level.CarDatas[Index];

    /// <summary>Where it is on its line, in cells; between two of them while a finger moves it.</summary>
    public float Place
    {
        get => _place;
        set
        {
            _place = value;
            CarData car = Data;
            (float row, float column) = car.IsHorizontal ? ((float)car.Row, value) : (value, car.Column);
            (float height, float width) = car.IsHorizontal ? (1, car.Length) : (car.Length, 1);
            Transform.LocalPosition = new Vector3(column + (width - Level.ColumnCount) / 2, (Level.RowCount - height) / 2 - row, 0) * CellSize;
            _group.SortingOrder = (int)MathF.Round(row + height);
        }
    }

    protected StageObject Body => _body.Object;

    public void Press() => _picture.Color = _pressed;

    /// <summary>The finger has gone.</summary>
    public void Unpress()
    {
        _picture.Color = Color.White;
        Stage.Sound.Play("DropCar");
    }

    /// <summary>Lets it click into the nearest cell; from the middle between two it goes on to the later one.</summary>
    public void Release()
    {
        Unpress();
        Vector3 seen = Transform.LocalPosition + _body.LocalPosition;
        int place = (int)MathF.Floor(Place + 0.5f);
        Level.CarDatas[Index] = Data.MoveTo(place);
        Place = place;
        Settle();
        _body.LocalPosition = seen - Transform.LocalPosition;
        Tween.Move(_body, Vector2.Zero, SettleTime).Ease(EaseType.BackOut);
    }

    /// <summary>Another car has driven against it: it gives way a little, and comes back.</summary>
    public void Bump(Vector2 way)
    {
        if (_isBumped)
            return;
        _isBumped = true;
        Tween.Move(_body, way * BumpWay, BumpTime).Ease(EaseType.SineOut).OnComplete(() =>
            Tween.Move(_body, Vector2.Zero, 2 * BumpTime).Ease(EaseType.SineInOut).OnComplete(() => _isBumped = false));
    }

    /// <summary>Puts it back to a cell at once.</summary>
    public void PutBack(CarData start)
    {
        Settle();
        _picture.Color = Color.White;
        Level.CarDatas[Index] = start;
        Place = start.Place;
    }

    protected override void OnCreate()
    {
        _body = new StageObject("Body", Transform).Transform;
        _picture = Body.Add<SpriteRenderer>(picture => picture.Sprite = Sprite);
        _group = Object.Add<SortingGroup>();
        Place = Data.Place;
    }

    private void Settle()
    {
        Tween.Kill(_body);
        (_isBumped, _body.LocalPosition) = (false, Vector3.Zero);
    }
}
