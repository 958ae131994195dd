namespace Brenvik;

/// <summary>Lets the parts of a screen grow out of nothing each time it is shown: one after another, or all together.</summary>
public sealed class ScaleAnimation : Component
{
    private readonly List<ScaleData> _scaleDatas = [];
    private Tween _delayCall;

    public bool IsSequence { get; set; } = true;

    /// <summary>Seconds before the first part grows.</summary>
    public float Delay { get; set; } = 1;

    /// <summary>Takes a part in. It begins as nothing.</summary>
    public void Add(ScaleData part)
    {
        _scaleDatas.Add(part);
        part.Reset();
    }

    protected override void OnEnable() => _delayCall = Tween.Sequence(this).AppendDelay(Delay).AppendCall(Begin).Unscaled();

    protected override void OnDisable()
    {
        _delayCall.Kill();
        foreach (ScaleData part in _scaleDatas)
            part.Reset();
    }

    private void Begin()
    {
        if (IsSequence)
            Grow(0);
        else
            foreach (ScaleData part in _scaleDatas)
                part.Grow(null);
    }

    private void Grow(int index)
    {
        if (index < _scaleDatas.Count && Running)
            _scaleDatas[index].Grow(() => Grow(index + 1));
    }
}
