namespace Tesmer.MiniGames.UnblockCar;

/// <summary>
/// Lets one finger push the cars of a puzzle. A car stays between those that stood beside it when it was taken, however fast the
/// finger is.
/// </summary>
public sealed class UnblockCarBoardController : TouchBehaviour
{
    /// <summary>A finger that moves less lies still. In units of the world.</summary>
    private const float MoveThreshold = 0.01f;

    /// <summary>A car that comes slower against another only touches it. In cells a frame.</summary>
    private const float BumpSpeed = 0.05f;

    private CarData[] _start = [];
    private Car? _car;
    private (int First, int Last) _reach;
    private float _touch;

    public UnblockCarBoard Board { get; set; } = null!;

    /// <summary>The ambulance can leave.</summary>
    public Callback? OnUnblocked { get; set; }

    private LevelData Level => Board.Level;

    public override bool OnTouchPressed(Vector3 pos)
    {
        Vector2 place = Board.ToCells(pos);
        int index = Level.Find((int)MathF.Floor(place.Y), (int)MathF.Floor(place.X));
        if (index < 0)
            return false;
        _car = Board.Cars[index];
        _reach = Level.GetReach(index);
        _touch = GetTouch(pos);
        _car.Press();
        return true;
    }

    public override bool OnTouchMoved(Vector3 pos)
    {
        Drag(pos, MoveThreshold);
        return true;
    }

    public override void OnTouchReleased(Vector3 pos)
    {
        Drag(pos, 0);
        Drop();
    }

    /// <summary>Takes the car out of the player's hand: it stays in the nearest cell, as if the finger had gone.</summary>
    public void Drop()
    {
        if (_car == null)
            return;
        _car.Release();
        _car = null;
        if (Level.IsSolved)
            OnUnblocked?.Invoke();
    }

    /// <summary>Puts all cars back to where they stood at first.</summary>
    public void Restart()
    {
        _car = null;
        for (int i = 0; i < _start.Length; i++)
            Board.Cars[i].PutBack(_start[i]);
    }

    protected override void OnCreate() => _start = [.. Level.CarDatas];

    private void Drag(Vector3 pos, float threshold)
    {
        if (_car == null)
            return;
        float touch = GetTouch(pos);
        float way = touch - _touch;
        if (MathF.Abs(way) * Board.Transform.GetScale() * Configs.BoardCellSize <= threshold)
            return;
        _touch = touch;
        float before = _car.Place;
        _car.Place = Math.Clamp(before + way, _reach.First, _reach.Last);
        if (MathF.Abs(_car.Place - before) > BumpSpeed && _car.Place != before + way)
            Bump(_car, MathF.Sign(way));
    }

    /// <summary>It can't go on: whoever stands there feels it.</summary>
    private void Bump(Car car, int way)
    {
        CarData data = car.Data;
        int beside = way < 0 ? _reach.First - 1 : _reach.Last + data.Length;
        int index = data.IsHorizontal ? Level.Find(data.Row, beside) : Level.Find(beside, data.Column);
        Stage.Sound.Play("CarBump");
        if (index >= 0)
            Board.Cars[index].Bump(data.IsHorizontal ? new Vector2(way, 0) : new Vector2(0, -way));
    }

    /// <summary>Where the finger is on the line of the car, in cells.</summary>
    private float GetTouch(Vector3 pos) => _car!.Data.IsHorizontal ? Board.ToCells(pos).X : Board.ToCells(pos).Y;
}
