namespace Tesmer;

/// <summary>
/// Watches beginners for three kinds of misunderstanding: presses where nothing can be sent, cars that only drive through, and cars
/// that stop where they match nothing.
/// </summary>
/// <param name="touchCell">Told the cell of each wrong press. It may be none when the press began elsewhere.</param>
public sealed class WrongActionChecker(Board board, Action<Cell> touchCell)
{
    private readonly StartStepCounter _touchCellCounter = new(MainGameConfig.Instance.ShowTutorialForTouchCell);
    private readonly StartStepCounter _deployFreeCarCounter = new(MainGameConfig.Instance.ShowTutorialForDeployFreeCar);
    private readonly StartStepCounter _wrongMatchingCounter = new(MainGameConfig.Instance.ShowTutorialForWrongMatching);

    /// <summary>The cell without a launch pad on which the current press began.</summary>
    public Cell? PressedCell { get; private set; }

    /// <summary>Takes presses on cells from which nothing can be sent.</summary>
    public bool OnCellPressed(int row, int column)
    {
        PressedCell = board.GetCell(row, column) is { } cell && cell.GetDeployer() == null ? cell : null;
        return PressedCell != null;
    }

    public bool OnCellMoved() => PressedCell != null;

    /// <summary>Answers whether the press was one of its own.</summary>
    public bool OnCellReleased(int row, int column)
    {
        if (PressedCell == null)
            return false;
        OnTouchReleased(row, column);
        PressedCell = null;
        return true;
    }

    /// <summary>A press that sent nothing.</summary>
    public void OnTouchReleased(int row, int column)
    {
        if (board.GetCell(row, column) is not { } cell)
            return;
        _touchCellCounter.Increase();
        touchCell(cell);
    }

    public void OnDeployFreeCar() => _deployFreeCarCounter.Increase();

    public void OnWrongMatching() => _wrongMatchingCounter.Increase();

    /// <summary>The player has pressed wrongly so often that they need to be shown how it goes.</summary>
    public bool TouchedTooOften => _touchCellCounter.Over;

    /// <summary>Whether they have. Counts anew then.</summary>
    public bool CheckTouches() => Check(_touchCellCounter);

    /// <summary>The same of the cars that were sent.</summary>
    public bool Check() => Check(_deployFreeCarCounter) || Check(_wrongMatchingCounter);

    /// <summary>Something has matched: they know how.</summary>
    public void Reset()
    {
        PressedCell = null;
        _touchCellCounter.Reset();
        _deployFreeCarCounter.Reset();
        _wrongMatchingCounter.Reset();
    }

    private static bool Check(StartStepCounter counter)
    {
        bool isOver = counter.Over;
        if (isOver)
            counter.NextStep();
        return isOver;
    }
}
