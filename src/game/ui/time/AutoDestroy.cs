namespace Tesmer;

/// <summary>Takes its object away a while after it was shown.</summary>
public sealed class AutoDestroy : Component
{
    private float _left;

    /// <summary>Seconds until then.</summary>
    public float Delay { get; set; }

    /// <summary>Off for objects that come again: they are only hidden.</summary>
    public bool IsDestroy { get; set; } = true;

    /// <summary>Goes on while the game stands still.</summary>
    public bool IsUnscaledTime { get; set; }

    protected override void OnEnable() => _left = Delay;

    protected override void OnFrame()
    {
        _left -= IsUnscaledTime ? Stage.Time.UnscaledDelta : Stage.Time.Delta;
        if (_left > 0)
            return;
        if (IsDestroy)
            Object.Destroy();
        else
            Object.SetActive(false);
    }
}
