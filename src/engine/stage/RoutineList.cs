namespace TootleTown.Engine;

/// <summary>All running routines. Each is resumed at most once in every pass.</summary>
internal sealed class RoutineList
{
    private readonly List<Routine> _routines = [];

    public Routine Start(Component host, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(host, steps);
        routine.Resume();
        if (!routine.Finished)
            _routines.Add(routine);
        return routine;
    }

    /// <summary>Resumes what waits for a frame, a time or a condition.</summary>
    public void RunFrame(float seconds)
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
        {
            Routine routine = _routines[i];
            if (!routine.Finished && !routine.Still && routine.Waiting != Wait.FixedStep && routine.Waiting != Wait.FrameEnd && (routine.Waiting?.Over(seconds) ?? true))
                routine.Resume();
        }
        Sweep();
    }

    /// <summary>Resumes what waits for this very moment.</summary>
    public void RunMoment(Wait moment)
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
            if (_routines[i] is { Finished: false, Still: false } routine && routine.Waiting == moment)
                routine.Resume();
        Sweep();
    }

    private void Sweep()
    {
        int kept = 0;
        for (int i = 0; i < _routines.Count; i++)
            if (!_routines[i].Finished)
                _routines[kept++] = _routines[i];
        _routines.RemoveRange(kept, _routines.Count - kept);
    }
}
