/*
 * Drives boards from the frame callback. With no scene, OnFrame builds one and loads the next
 * random level; once the layout has reported back and the board is settled, each frame may send
 * one car. When no cell can deploy any more, the scene is destroyed and the following frame starts
 * the next level.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Boards;

/// <summary>Plays one level after another, each full of everything that can stand on a board, without a pause.</summary>
internal sealed class BusyBoard : Component
{
    private StageObject? _scene;
    private Board _board = null!;
    private bool _isShown;
    private int _turns;

    /// <summary>The number of the next level.</summary>
    public int Level { get; set; }

    protected override void OnFrame()
    {
        if (_scene == null)
            Begin();
        else if (_isShown && _board.IsSettled)
            Play();
    }

    private void Begin()
    {
        _scene = new StageObject("Scene", Transform);
        MainGame game = new StageObject("Level", _scene.Transform).Add<MainGame>();
        _board = new StageObject("Board", _scene.Transform).Add<Board>();
        game.SetBoard(_board, new StageObject("Goal", _scene.Transform).Add<TargetController>());
        // Reset before Load, whose callback sets it; otherwise Play could run on a board that is
        // not laid out yet.
        _isShown = false;
        _board.Load(LevelData.Deserialize(new RandomScript(Level++).Create(moves: 1)[0]), 0, () => _isShown = true);
        _board.SkipLayout();
    }

    private void Play() => _board.OnStartMove(() =>
    {
        _board.Events.Broadcast(MainGameEventID.MoveStarted);
        Cell? pad = null;
        // The lambda yields true only while no pad is found, so browsing stops at the first one.
        _board.BrowseCells(cell => (pad = cell.GetDeployDirection() == Direction.None ? null : cell) == null);
        if (pad == null)
        {
            _scene!.Destroy();
            _scene = null;
            return;
        }
        Direction direction = pad.GetDeployDirection();
        _board.OnDeployCar(direction);
        _board.CreateCar(pad.Row, pad.Column, (CarType)(_turns++ % 8), direction);
    });
}
