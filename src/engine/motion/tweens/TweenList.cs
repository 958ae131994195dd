/*
 * Keeps motions from their start to their reuse. A new one comes from an idle stack or is made, is
 * reset by its Begin and joins _running, where Run advances it frame by frame. Killing only marks
 * a motion dead: it stays in _running until the Sweep at the end of Run puts it on the idle stack
 * of its kind.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>All motions behind tweens. They are used again and again, so that a steady frame makes nothing new.</summary>
internal sealed class TweenList
{
    private readonly List<Motion> _running = [];
    private readonly Stack<ValueMotion> _idleValues = new();
    private readonly Stack<SequenceMotion> _idleSequences = new();

    public ValueMotion NewValue(StageObject owner, object subject, TweenProperty property, Vector4 to, float seconds)
    {
        ValueMotion motion = _idleValues.TryPop(out ValueMotion? idle) ? idle : new ValueMotion();
        motion.Begin(owner, subject, property, to, seconds);
        _running.Add(motion);
        return motion;
    }

    public SequenceMotion NewSequence(StageObject owner)
    {
        SequenceMotion motion = _idleSequences.TryPop(out SequenceMotion? idle) ? idle : new SequenceMotion();
        motion.Begin(owner);
        _running.Add(motion);
        return motion;
    }

    public void Kill(StageObject owner)
    {
        for (int i = 0; i < _running.Count; i++)
            if (_running[i].Owner == owner)
                _running[i].Kill();
    }

    /// <summary>Where something rests that still swings: the next swing comes back there, too.</summary>
    public Vector4? FindRest(object subject, TweenProperty property)
    {
        // A swing started during another would otherwise take a mid-swing value as its start. Dead
        // motions don't match, as their subject is gone, nor does the asking one, which isn't
        // shown yet.
        foreach (Motion motion in _running)
            if ((motion as ValueMotion)?.GetRest(subject, property) is { } rest)
                return rest;
        return null;
    }

    public void Run(Clock time)
    {
        // Completions may start motions, which land behind this count and wait for the next frame.
        // An index loop lets the list grow meanwhile.
        int count = _running.Count;
        for (int i = 0; i < count; i++)
        {
            // Parts of a sequence are passed over, since their sequence seeks them.
            Motion motion = _running[i];
            if (!motion.Owner.Exists())
                motion.Kill();
            else if (!motion.Dead && !motion.Owner.Still && motion.Sequence == null && motion.Born != time.Frame)
                Advance(motion, motion.Unscaled ? time.UnscaledDelta : time.Delta);
        }
        Sweep();
    }

    /// <summary>One that fails is reported and over: it would fail in every frame.</summary>
    private static void Advance(Motion motion, float seconds)
    {
        try
        {
            motion.Advance(seconds);
        }
        catch (Exception error)
        {
            Stage.Log.Error(error, $"a motion of '{motion.Owner}'");
            motion.Complete();
        }
    }

    private void Sweep()
    {
        // Living motions close up in their order: with the second of three dead, kept ends at 2
        // and one entry is cut.
        int kept = 0;
        for (int i = 0; i < _running.Count; i++)
        {
            Motion motion = _running[i];
            if (!motion.Dead)
                _running[kept++] = motion;
            else if (motion is ValueMotion value)
                _idleValues.Push(value);
            else
                _idleSequences.Push((SequenceMotion)motion);
        }
        _running.RemoveRange(kept, _running.Count - kept);
    }
}
