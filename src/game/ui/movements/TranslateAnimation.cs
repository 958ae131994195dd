using Tesmer;

namespace Brenvik;

/// <summary>Slides the parts of a screen in together, and out again. What is out is hidden.</summary>
public sealed class TranslateAnimation : Component, IPlayAnimation
{
    private readonly List<TranslateData> _translaters = [];
    private Tween _sequence;
    private Tween _delayCall;
    private bool _forceClose;

    /// <summary>Seconds before the parts go.</summary>
    public float Delay { get; set; }

    /// <summary>How fast they go, now too.</summary>
    public float TimeScale
    {
        get;
        set
        {
            field = value;
            _sequence.TimeScale(value);
        }
    } = 1;

    /// <summary>Takes a part in. It begins hidden.</summary>
    public void Add(TranslateData part)
    {
        _translaters.Add(part);
        part.Target.AnchoredPosition = part.StartPosition;
        part.Target.Transform.Object.SetActive(false);
    }

    public void OnOpen(Callback? onComplete = null)
    {
        Begin(onComplete);
        foreach (TranslateData part in _translaters)
        {
            part.Target.Transform.Object.SetActive(true);
            _sequence.Join(Tween.Anchored(part.Target, part.EndPosition, part.ToEndDuration).Ease(part.ToEndEase));
        }
    }

    public void OnClose(Callback? onComplete = null)
    {
        _delayCall.Kill();
        if (_forceClose || Delay <= 0)
            Close(onComplete);
        else
            // Until then the parts may still come in.
            _delayCall = Tween.Sequence(this).AppendDelay(Delay).AppendCall(() => Close(onComplete)).Unscaled();
    }

    /// <summary>Hurries what moves now, and lets the parts go without a delay next time.</summary>
    public void ForceClose(float timeScale = 1)
    {
        _forceClose = true;
        TimeScale = timeScale;
    }

    private void Close(Callback? onComplete)
    {
        _forceClose = false;
        Begin(onComplete);
        foreach (TranslateData part in _translaters)
            _sequence.Join(Tween.Anchored(part.Target, part.StartPosition, part.ToStartDuration).Ease(part.ToStartEase)
                .OnComplete(() => part.Target.Transform.Object.SetActive(false)));
    }

    /// <summary>The newest movement counts: the one before never tells that it has ended.</summary>
    private void Begin(Callback? onComplete)
    {
        _delayCall.Kill();
        _sequence.Kill();
        _sequence = Tween.Sequence(this).TimeScale(TimeScale).Unscaled().OnComplete(() => onComplete?.Invoke());
    }
}
