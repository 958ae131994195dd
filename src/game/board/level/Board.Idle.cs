using Tesmer.Actions;

namespace Tesmer;

// A wave that runs once round the board over its launch pads, and the way in which they beckon.
public sealed partial class Board
{
    private const float WaveStep = 0.05f;
    private const float BeckonTime = 0.3f;
    private const int BeckonCount = 2;

    /// <summary>How far launch pads draw back.</summary>
    private static readonly FloatDiagram _deployerOffsets = new(0, 0, 0.5f, 0.25f, 1, 0);

    private readonly List<Deployer> _idleDeployers = [];
    private ActionBehaviour? _idleAction;
    private ActionBehaviour? _highlightDeployersAction;

    /// <summary>The wave runs, or its last pad still swells.</summary>
    public bool IsIdlePlaying => _idleAction is { Finished: false };

    public void PlayIdle()
    {
        if (_idleDeployers.Count == 0)
            return;
        if (_idleAction != null)
            _idleAction.Replay();
        else
            _idleAction = Object.PlayAction(Sequence.Create(
                DelayCallFuncLoop.Create(WaveStep, 1, WaveStep, _idleDeployers.Count, i => _idleDeployers[i].PlayIdle()),
                Delay.Create(Deployer.IdleDuration)))
                .SetFinishType(FinishType.None);
    }

    /// <summary>Here is where to press: all free launch pads draw back and come again, together. Who asks while they do is answered by that.</summary>
    public void PlayHighlightDeployers()
    {
        if (_highlightDeployersAction == null)
            _highlightDeployersAction = Object.PlayAction(Repeat.Create(
                CallFuncFloat.Create(DiagramFloatController.Create(_deployerOffsets, BeckonTime), DrawBackDeployers), BeckonCount))
                .SetFinishType(FinishType.None);
        else if (_highlightDeployersAction.Finished)
            _highlightDeployersAction.Replay();
    }

    public void StopIdle() => _idleAction?.Stop();

    private void StopHighlightDeployers() => _highlightDeployersAction?.Stop(forceEnd: true);

    private void DrawBackDeployers(float way)
    {
        foreach (Deployer deployer in _idleDeployers)
            deployer.DrawBack(way);
    }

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
