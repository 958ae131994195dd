namespace TootleTown.Engine;

/// <summary>Leads other motions along one line of time.</summary>
internal sealed class SequenceMotion : Motion
{
    private const float BeforeStart = -1;

    private readonly List<(Tween Part, float Start, float End)> _parts = [];
    private int _round;

    /// <summary>The moment that is shown now.</summary>
    private float _now;

    /// <summary>When the part that was appended last begins.</summary>
    public float LastStart { get; private set; }

    private bool Backwards => Yoyo && _round % 2 == 1;

    public void Begin(StageObject owner)
    {
        Begin(owner, 0);
        (_round, _now, LastStart) = (0, BeforeStart, 0);
    }

    /// <exception cref="InvalidOperationException">The motion has no end, or another sequence leads it.</exception>
    public Motion Add(Motion part, float start)
    {
        if (float.IsInfinity(part.Total) || part.Sequence != null || part == this)
            throw new InvalidOperationException("a part of a sequence must have an end and belong to no other one");
        part.Sequence = this;
        _parts.Add((new Tween(part), start, start + part.Total));
        (LastStart, Span) = (start, Math.Max(Span, start + part.Total));
        return part;
    }

    public void Rest(float seconds) => Span += seconds;

    public override void Rewind()
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
            if (_parts[i].Start <= _now)
                Living(i)?.Rewind();
        _now = BeforeStart;
    }

    protected override void Show(int round, float moment)
    {
        while (_round < round && !Dead)
        {
            MoveTo(Backwards ? 0 : Span);
            _round++;
            if (!Yoyo)
                Rewind();
        }
        MoveTo(Backwards ? Span - moment : moment);
    }

    protected override void End()
    {
        foreach ((Tween part, _, _) in _parts)
            part.Kill();
        _parts.Clear();
    }

    private Motion? Living(int index) => _parts[index].Part.Alive is { } part && part.Owner.Exists() ? part : null;

    /// <summary>Shows a moment, and everything on the way to it: what is passed in one long frame still ends where it should.</summary>
    private void MoveTo(float moment)
    {
        float before = _now;
        _now = moment;
        // A completion may kill this sequence: then there are no parts left.
        for (int i = 0; moment >= before && i < _parts.Count; i++)
        {
            (_, float start, float end) = _parts[i];
            if (moment < start || before >= end || Living(i) is not { } part)
                continue;
            part.Seek(moment - start);
            if (moment >= end && part.Completed != null)
                Stage.Guard(part.Completed);
        }
        for (int i = _parts.Count - 1; moment < before && i >= 0; i--)
            if (moment < _parts[i].End && before > _parts[i].Start)
                Living(i)?.Seek(Math.Max(moment - _parts[i].Start, 0));
    }
}
