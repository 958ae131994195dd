using Tesmer.Actions;

namespace Tesmer;

// A wave that runs once round the board over its launch pads.
public sealed partial class Board
{
    private const float WaveStep = 0.05f;

    private readonly List<Deployer> _idleDeployers = [];
    private ActionBehaviour? _idleAction;

    public void PlayIdle()
    {
        if (_idleDeployers.Count == 0)
            return;
        if (_idleAction != null)
            _idleAction.Replay();
        else
            _idleAction = Object.PlayAction(DelayCallFuncLoop.Create(WaveStep, 1, WaveStep, _idleDeployers.Count, i => _idleDeployers[i].PlayIdle()))
                .SetFinishType(FinishType.None);
    }

    /// <summary>Here is where to press: all launch pads beckon together.</summary>
    public void PlayHighlightDeployers()
    {
        foreach (Deployer deployer in _idleDeployers)
            deployer.PlayNudge();
    }

    public void StopIdle() => _idleAction?.Stop();

    /// <summary>Along the upper edge, down the right one, back along the lower one, up the left one.</summary>
    private void FindIdleDeployers()
    {
        BrowseCells(cell =>
        {
            if (cell.GetDeployer() is { } deployer)
                _idleDeployers.Insert(deployer, static (a, b) => a.IdleId.CompareTo(b.IdleId));
            return true;
        });
    }
}
