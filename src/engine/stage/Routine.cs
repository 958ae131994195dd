namespace TootleTown.Engine;

/// <summary>Steps that rest between frames, run on a component.</summary>
public sealed class Routine
{
    private readonly Component _host;
    private readonly IEnumerator<Wait?> _steps;
    private bool _stopped;

    internal Routine(Component host, IEnumerator<Wait?> steps)
    {
        _host = host;
        _steps = steps;
    }

    public bool Finished => _stopped || !_host.Exists() || !_host.Object.ActiveInTree;

    /// <summary>Whether time stands still for its object.</summary>
    internal bool Still => _host.Object.Still;

    /// <summary>What it waits for now; none for the next frame.</summary>
    internal Wait? Waiting { get; private set; }

    public void Stop() => _stopped = true;

    /// <summary>Runs the steps up to their next wait.</summary>
    internal void Resume()
    {
        // Stays stopped when a step throws: half a routine must not go on.
        bool more = false;
        Stage.Guard(_host, _ => more = _steps.MoveNext());
        if (more)
            Waiting = _steps.Current;
        else
            _stopped = true;
    }
}
