namespace Tesmer;

/// <summary>
/// Lets the player send cars: a finger on a launch pad aims, sliding to another pad aims anew, sliding away cancels, lifting it
/// sends the car.
/// </summary>
public sealed class DeployController : Component
{
    /// <summary>A quick tap sends at once and shows no path.</summary>
    private const float HoldTime = 0.1f;

    private readonly List<Car> _readyCars = [];
    private Board _board = null!;
    private Func<CarType> _getCar = null!;
    private Action<int, int> _deploy = null!;
    private DeployHighlight _highlight = null!;
    private Cell? _aimed;
    private bool _isPressed;
    private float _heldTime = -1;

    /// <summary>The colour that a rainbow bus takes where it comes to rest; none when it leaves the board.</summary>
    public static EntityColor GetJokerColor(Cell endCell, Direction direction)
    {
        if (endCell.GetComponent<IMoveBlocker>() is not { } blocker)
            return endCell.IsExit(direction) ? EntityColor.None : Joker.GetChangeColor(endCell, direction);
        if (((Entity)blocker).Color is not EntityColor.None and var color)
            return color;
        if (blocker.IsForceStop)
            return Joker.GetChangeColor(endCell, direction);
        // Who is sent another way stays only where that way is shut.
        return blocker is Redirecter arrow && endCell.Board.GetEndCell(endCell, arrow.Direction, SpecialCarType.Joker) == endCell
            ? Joker.GetChangeColor(endCell, arrow.Direction)
            : EntityColor.None;
    }

    /// <param name="getCar">The car to send.</param>
    /// <param name="deploy">Sends it from a launch pad.</param>
    public void Construct(Board board, Func<CarType> getCar, Action<int, int> deploy) => (_board, _getCar, _deploy) = (board, getCar, deploy);

    public bool OnTouchPressed(int row, int column)
    {
        if (!Aim(row, column))
            return false;
        (_isPressed, _heldTime) = (true, 0);
        return true;
    }

    /// <summary>The finger came to another cell.</summary>
    public bool OnTouchMoved(int row, int column)
    {
        if (!_isPressed)
            return false;
        if (Aim(row, column))
            ShowPath();
        else
            Stop(isReleased: false);
        return true;
    }

    /// <summary>Answers whether a car was sent.</summary>
    public bool OnTouchReleased(int row, int column)
    {
        if (!_isPressed)
            return false;
        _isPressed = false;
        Stop(isReleased: true);
        if (_board.GetCell(row, column)?.GetDeployDirection() is null or Direction.None)
            return false;
        _deploy(row, column);
        return true;
    }

    protected override void OnCreate() => _highlight = TutorialFactory.Instance.DeployHighlightBlueprint.Create(_board.Transform).Get<DeployHighlight>()!;

    protected override void OnFrame()
    {
        if (_heldTime < 0)
            return;
        _heldTime += Stage.Time.Delta;
        if (_heldTime >= HoldTime)
            ShowPath();
    }

    private bool Aim(int row, int column)
    {
        if (_board.GetCell(row, column) is not { } cell || cell.GetDeployDirection() == Direction.None)
            return false;
        _aimed = cell;
        Direction way = cell.GetDeployDirection();
        _highlight.Show(cell.GetDeployer()!, _board.GetLastCell(cell, way).Position, EffectFactory.Instance.GetDeployBackgroundColor(FindColor(out _, out _, out _)));
        return true;
    }

    /// <summary>The colour of the car to send, and where its way leads.</summary>
    private EntityColor FindColor(out Cell laneEnd, out Cell end, out Direction way)
    {
        CarType car = _getCar();
        laneEnd = _board.GetEndCell(_aimed!, _aimed!.GetDeployDirection(), car.ToSpecialCarType(), out end, out way);
        return car == CarType.Joker ? GetJokerColor(end, way) : car.GetEntityColor();
    }

    private void ShowPath()
    {
        _heldTime = -1;
        EntityColor color = FindColor(out Cell laneEnd, out Cell end, out Direction way);
        CarType car = _getCar();
        bool leaves = end.IsExit(way) && end.GetComponent<IMoveBlocker>() == null;
        _highlight.ShowPath(laneEnd.Position, leaves ? null : EntityFactory.Instance.GetCars(car), end.Position, way);
        ReleaseCars();
        if (car is CarType.Clown or CarType.PoliceCar)
            return;
        if (end.GetComponent<IMoveBlocker>() is { } blocker)
        {
            if (blocker.IsDisableMatching)
                return;
            if (blocker is ColorChanger changer)
                color = changer.Color;
        }
        _board.GetMatchingCars(color, way, end.Row, end.Column, _readyCars);
        foreach (Car ready in _readyCars)
            ready.Play("Ready");
    }

    private void Stop(bool isReleased)
    {
        _heldTime = -1;
        _highlight.Hide(isReleased);
        ReleaseCars();
    }

    private void ReleaseCars()
    {
        foreach (Car car in _readyCars)
            car.OrNone()?.Play("Normal");
        _readyCars.Clear();
    }
}
