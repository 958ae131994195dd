using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// A train or a tram on its rails. When the board has settled, it rolls on as far as the cells ahead let it. Once its head
/// reaches the end of the rail it is free, and drives off.
/// </summary>
public sealed class Train : ITapListener
{
    private const float FreedPause = 0.5f;
    private const float SpeedStep = 1.2f;
    private const float MaxSpeedFactor = 4;
    private const float HighlightScale = 1.4f;
    private const float HighlightTime = 0.1f;

    private static readonly DelayLoopData _highlightSteps = new(0.1f, 0.9f, 0.02f);

    private readonly List<Carriage> _carriages = [];
    private readonly Board _board;
    private readonly Track _track;
    private int _index;
    private float _speedFactor = 1;
    private Speed? _drive;
    private bool _isFreed;
    private bool _isRolling;

    private Train(RailKind kind, Board board, Track track, int length)
    {
        Kind = kind;
        _board = board;
        _track = track;
        Length = length;
    }

    public RailKind Kind { get; }

    /// <summary>Its carriages, with the head, as the level counts them: one without a number has a head all the same.</summary>
    public int Length { get; }

    /// <summary>The rail before its head.</summary>
    public IEnumerable<Cell> Way => _track.Cells.Skip(_index + 1);

    private IGame Game => _board.Game;

    /// <summary>Lays the rails and puts a train on them.</summary>
    /// <returns>Its head.</returns>
    public static Entity Create(RailKind kind, Board board, Path path, int row, int column, int length)
    {
        var train = new Train(kind, board, new Track(board, path), length);
        kind.Rails.Draw(board, train._track);
        train._index = train._track.IndexOf(row, column);
        for (int i = 0; i < Math.Max(length, 1); i++)
            train._carriages.Add(EntityFactory.Instance.Carriage.Create(board.Transform).Get<Carriage>()!);
        for (int i = 0; i < train._carriages.Count; i++)
            train._carriages[i].Construct(board, train, i);
        train.PutOnCells();
        train.ClipWaiting();
        train.ShowAt(train._index);
        if (board.IsFirst(kind.Type))
            board.SetHighlightTargets(callback => HighlightAll(board, kind, callback)).SetCheckTargets(callback => TryMoveAll(board, kind, callback));
        board.All<Train>().Add(train);
        return train._carriages[0];
    }

    /// <summary>Lets its parts appear with the other things on the board.</summary>
    public void AddLayoutObjects()
    {
        foreach (Carriage carriage in _carriages)
            if (carriage.Cell != null)
                _board.AddLayoutObject(carriage);
    }

    /// <summary>Who can't wait sends a free train off faster.</summary>
    public bool OnTapped()
    {
        _speedFactor = MathF.Min(_speedFactor * SpeedStep, MaxSpeedFactor);
        _drive?.SetSpeed(_speedFactor);
        return true;
    }

    /// <summary>Those of a kind that are still on the board.</summary>
    public static Train[] GetAll(Board board, RailKind kind) => [.. board.All<Train>().Where(train => train.Kind == kind)];

    private static void HighlightAll(Board board, RailKind kind, Callback callback)
    {
        SoundManager.PlaySound("HighlightRailroad", loop: true);
        board.PlayPart(Parallel.Create([.. GetAll(board, kind).Select(static train => train.Highlight())]), () =>
        {
            SoundManager.StopSound("HighlightRailroad");
            callback();
        }, Board.LongestHighlight);
    }

    private static void TryMoveAll(Board board, RailKind kind, Callback<bool> callback)
    {
        Train[] trains = GetAll(board, kind);
        board.Tasks.TryDo(trains.Length, i => trains[i].TryMove(board.Tasks.OnTaskFinished), isAnyMoved =>
        {
            board.All<Train>().RemoveAll(static train => train._isFreed);
            callback(isAnyMoved);
        });
    }

    /// <summary>Light runs along the rails, and what stands there jumps.</summary>
    private ActionX Highlight() => Sequence.Create(
        DelayCallFuncLoop.Create(_highlightSteps, _track.Cells.Count, i =>
        {
            if (_board.IsSkipLayout)
                return;
            StageObject light = new("Light", _board.Transform);
            Kind.Highlights.Lay(light, _board, _track, i);
            Vector3 size = light.Transform.LocalScale;
            light.PlayAction(Sequence.Create(
                CallFuncFloat.Create(LerpFloatController.Create(1, HighlightScale, HighlightTime), scale => light.Transform.LocalScale = size * scale),
                CallFuncFloat.Create(LerpFloatController.Create(HighlightScale, 1, HighlightTime), scale => light.Transform.LocalScale = size * scale),
                CallFunc.Create(light.Destroy)));
            _track.Cells[i].HighlightJump();
        }),
        2 * HighlightTime);

    /// <summary>Rolls on, if it can, and calls back when it stands again or is gone.</summary>
    private bool TryMove(Callback callback)
    {
        int start = _index;
        while (_index < _track.Last && _track.Cells[_index + 1].EnableToEnter(Kind.Type, _track.GetDirection(_index)))
            _index++;
        if (_index == start)
            return false;
        _isFreed = _index == _track.Last;
        foreach (Carriage carriage in _carriages)
            carriage.RemoveFromCell();
        // The cells ahead are taken at once: another train may look at them in the same moment.
        if (!_isFreed)
            PutOnCells();
        _carriages[0].OnStartMove();
        _isRolling = true;
        SoundManager.PlaySound(Kind.Type.ToString(), loop: true);
        Game.PlayAction(Sequence.Create(Drive(start, _index), CallFunc.Create(() =>
        {
            if (_isFreed)
                DriveOff(callback);
            else
                Stop(callback);
        })));
        if (_isFreed)
        {
            foreach (Carriage carriage in _carriages)
                _board.Clip(carriage.Object);
            Game.AddTapListener(this, TapPriority.Train);
        }
        return true;
    }

    private void Stop(Callback callback)
    {
        StopRolling();
        Stage.Sound.Play("TrainStop");
        ClipWaiting();
        _carriages[0].PlayIdle();
        callback();
    }

    private void DriveOff(Callback callback)
    {
        StopRolling();
        Stage.Sound.Play("TrainMoveOut");
        _carriages[0].OnFreed();
        Game.PlayAction(Sequence.Create(Delay.Create(FreedPause), Drive(_index, _index + Length + 1), CallFunc.Create(() =>
        {
            Game.RemoveTapListener(this);
            foreach (Carriage carriage in _carriages)
                carriage.Object.Destroy();
            callback();
        })));
    }

    /// <summary>The wheels are heard as long as another one of its kind still rolls.</summary>
    private void StopRolling()
    {
        _isRolling = false;
        if (!Array.Exists(GetAll(_board, Kind), static train => train._isRolling))
            SoundManager.StopSound(Kind.Type.ToString());
    }

    private Speed Drive(int start, int end)
    {
        float time = (end - start) * _board.CellSize / Kind.MoveSpeed;
        return _drive = Speed.Create(CallFuncFloat.Create(LerpFloatController.Create(start, end, time), ShowAt), _speedFactor);
    }

    /// <param name="head">The place of its head on the track.</param>
    private void ShowAt(float head)
    {
        for (int i = 0; i < _carriages.Count; i++)
        {
            float place = head - i;
            Vector3 position = _track.GetPosition(_board, place);
            float row = (_board.RowCount - 1) / 2f - position.Y / _board.UnscaledCellSize;
            _carriages[i].Place(position, _track.GetDirection((int)MathF.Floor(place)), row);
        }
    }

    private void PutOnCells()
    {
        for (int i = 0; i <= _index && i < _carriages.Count; i++)
            _track.Cells[_index - i].Add(_carriages[i]);
    }

    /// <summary>What hasn't come onto the board yet is seen only where the board is, also on its way there.</summary>
    private void ClipWaiting()
    {
        for (int i = 0; i < _carriages.Count; i++)
        {
            if (i > _index)
                _board.Clip(_carriages[i].Object);
            else
                _carriages[i].Object.SetMaskEnabled(false);
        }
    }
}
