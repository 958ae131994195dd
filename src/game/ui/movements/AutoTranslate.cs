using Tesmer;

namespace Brenvik;

/// <summary>Lets its object slide in a while after it was shown. Each time it begins outside.</summary>
public sealed class AutoTranslate : Component
{
    private ITranslateMotion _translateMotion = null!;
    private int _delayID;

    /// <summary>Seconds before it comes.</summary>
    public float Delay { get; set; }

    protected override void OnCreate() => _translateMotion = Object.Get<ITranslateMotion>()!;

    protected override void OnEnable() => _delayID = Service.AddDelayTime(this, Delay, () => _translateMotion.MoveIn(), isOneTime: true);

    protected override void OnDisable()
    {
        Service.StopDelayTime(this, _delayID);
        _translateMotion.ResetPosition();
    }
}
