namespace Brenvik;

/// <summary>Lets a popup stay for a while and then close by itself. Nothing can be pressed meanwhile.</summary>
public sealed class DelayClosePopup : Component, IOpenComplete
{
    private float _left;
    private bool _stands;

    /// <summary>Seconds from the moment in which the popup stands.</summary>
    public float DelayTime { get; set; }

    public void OnOpenComplete()
    {
        Stage.Pointers.Lock(this);
        _stands = true;
    }

    /// <summary>Closes it now, or as soon as it stands.</summary>
    public void StopDelay() => _left = 0;

    protected override void OnEnable() => (_left, _stands) = (DelayTime, false);

    protected override void OnFrame()
    {
        if (!_stands)
            return;
        _left -= Stage.Time.Delta;
        if (_left > 0)
            return;
        _stands = false;
        Stage.Pointers.Release(this);
        Object.Get<PopupBehaviour>()!.ClosePopup();
    }

    protected override void OnDisable() => Stage.Pointers.Release(this);
}
