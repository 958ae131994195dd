namespace Tesmer;

// Finds the cell under the player's finger. What a press on a cell means, the level decides.
public sealed partial class Board
{
    /// <summary>Where a finger is lifted that the system took away: nothing is sent from there.</summary>
    private static readonly Point _beside = new(-1, -1);

    private bool _isTouchPressed;
    private bool _isCellPressed;
    private Point _touched;

    /// <summary>Whether the player may do something now. Whoever aims when it ends lets go.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (!value)
                CancelTouch();
        }
    } = true;

    /// <summary>Whether buttons over the board take the touches. Off while a booster waits for its cell.</summary>
    public bool CheckPointerOverStageObject { private get; set; } = true;

    /// <summary>Whether no car can be sent any more.</summary>
    public bool IsOutOfSpace()
    {
        bool isFree = false;
        BrowseCells(cell => !(isFree = cell.GetDeployDirection() != Direction.None));
        return !isFree;
    }

    /// <summary>The place under a point of the world; it may lie beside the grid.</summary>
    public Point GetPoint(Vector2 position) =>
        new((int)MathF.Floor((Top - position.Y) / CellSize), (int)MathF.Floor((position.X - Left) / CellSize));

    /// <summary>The finger on the board counts no more, until it comes down again.</summary>
    public void CancelTouch()
    {
        if (_isCellPressed)
            Game.OnCellReleased(_beside.Row, _beside.Column);
        _isTouchPressed = _isCellPressed = false;
    }

    private void UpdateInput()
    {
        if (Stage.Input.Touches.Count == 0)
            return;
        Touch touch = Stage.Input.Touches[0];
        if (touch.Phase == TouchPhase.Began)
            _isTouchPressed = !(CheckPointerOverStageObject && Stage.Pointers.IsOver(touch.Id)) && OnTouchPressed(Find(touch));
        else if (!_isTouchPressed)
            return;
        else if (touch.Phase == TouchPhase.Moved)
            _isTouchPressed = OnTouchMoved(Find(touch));
        else if (touch.Phase == TouchPhase.Ended)
            OnTouchReleased(Find(touch));
        else if (touch.Phase == TouchPhase.Cancelled)
            CancelTouch();
    }

    private Point Find(Touch touch) => GetPoint(Context.MainCamera!.ScreenToWorld(touch.Position));

    private bool OnTouchPressed(Point point)
    {
        _isCellPressed = Interactable && GetCell(point) != null && Game.OnCellPressed(point.Row, point.Column);
        _touched = point;
        return _isCellPressed;
    }

    private bool OnTouchMoved(Point point)
    {
        if (!Interactable)
            return false;
        if (point != _touched)
            _isCellPressed = Game.OnCellMoved(point.Row, point.Column);
        _touched = point;
        return _isCellPressed;
    }

    private void OnTouchReleased(Point point)
    {
        if (Interactable && _isCellPressed)
            Game.OnCellReleased(point.Row, point.Column);
        _isTouchPressed = _isCellPressed = false;
    }
}
