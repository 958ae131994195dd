namespace TootleTown.Engine;

/// <summary>What runs behind a <see cref="Tween"/>: rounds of some length after a delay.</summary>
internal abstract class Motion
{
    private float _elapsed;

    /// <summary>Tells one use of this object from the next: it is used again and again.</summary>
    public int Life { get; private set; } = 1;

    public StageObject Owner { get; private set; } = null!;

    /// <summary>How long one round takes.</summary>
    public float Span { get; protected set; }

    public float Delay { get; set; }

    /// <summary>How many rounds it plays, 0 for ever.</summary>
    public int Rounds { get; set; }

    /// <summary>Plays every second round backwards.</summary>
    public bool Yoyo { get; set; }

    public float TimeScale { get; set; }

    public bool Unscaled { get; set; }

    public Action? Completed { get; set; }

    /// <summary>The sequence that leads it, if one does.</summary>
    public SequenceMotion? Sequence { get; set; }

    /// <summary>Over, by itself or killed: waits to be used again.</summary>
    public bool Dead { get; private set; }

    /// <summary>The frame in which it was started.</summary>
    public int Born { get; private set; }

    /// <summary>From its start to the end of its last round; endless when it plays for ever.</summary>
    public float Total => Rounds == 0 ? float.PositiveInfinity : Delay + Span * Rounds;

    /// <summary>Whether waiting for its end would change nothing.</summary>
    protected virtual bool NothingToDo => false;

    public void Kill()
    {
        if (Dead)
            return;
        Dead = true;
        Life++;
        Completed = null;
        End();
    }

    /// <summary>It is over: whoever waits for its end goes on.</summary>
    public void Complete()
    {
        Action? completed = Completed;
        Kill();
        if (completed != null)
            Stage.Guard(completed);
    }

    /// <summary>Lets time pass. At the end it calls its completion.</summary>
    public void Advance(float seconds)
    {
        _elapsed += seconds * TimeScale;
        Seek(_elapsed);
        if (!Dead && (_elapsed >= Total || NothingToDo))
            Complete();
    }

    /// <summary>Shows the moment so many seconds after its start.</summary>
    public void Seek(float time)
    {
        time -= Delay;
        if (time < 0)
        {
            Rewind();
            return;
        }
        int round = Span > 0 ? (int)(time / Span) : Rounds;
        float moment = time - round * Span;
        if (Rounds > 0 && round >= Rounds)
            (round, moment) = (Rounds - 1, Span);
        Show(round, moment);
    }

    /// <summary>Goes back to its start, if it has left it.</summary>
    public abstract void Rewind();

    protected void Begin(StageObject owner, float span)
    {
        Owner = owner;
        Span = Math.Max(span, 0);
        Born = Stage.Time.Frame;
        Dead = false;
        _elapsed = 0;
        Delay = 0;
        Rounds = 1;
        Yoyo = false;
        TimeScale = 1;
        Unscaled = false;
        Completed = null;
        Sequence = null;
    }

    /// <summary>Shows a moment of a round; a round that runs backwards gets its time as if it ran forwards.</summary>
    protected abstract void Show(int round, float moment);

    /// <summary>Lets go of everything that it holds.</summary>
    protected abstract void End();
}
