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
        CarType car = _getCar();
        EntityColor color = car == CarType.Joker ? new Forecast(cell, car).Color : car.GetEntityColor();
        _highlight.Show(cell.GetDeployer()!, _board.GetLastCell(cell, cell.GetDeployDirection()).Position, EffectFactory.Instance.GetDeployBackgroundColor(color));
        return true;
    }

    private void ShowPath()
    {
        _heldTime = -1;
        CarType car = _getCar();
        var forecast = new Forecast(_aimed!, car);
        // Paint on its way shows already.
        TripleSprite sprites = EntityFactory.Instance.GetCars(car.IsColorCar() ? forecast.Color.ToCarType() : car);
        _highlight.ShowPath(forecast.LaneEnd.Position, forecast.Leaves ? null : sprites, forecast.End.Position, forecast.Direction);
        ReleaseCars();
        forecast.GetMatchingCars(_readyCars);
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
