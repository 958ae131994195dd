using Tesmer;

namespace Brenvik;

/// <summary>A tip bubble: it pops up with a wobble, and the next touch anywhere lets it burst, like Escape and Enter.</summary>
public sealed class PunchScaleAnimation : Component, IKeyListener
{
    private const float PunchScaleRate = 0.1f;
    private const float DurationPunch = 0.8f;
    private const float DurationScale = 0.08f;
    private const int Vibrato = 5;
    private const float BurstScale = 1.2f;

    private Transform _target = null!;
    private Vector3 _currentScale;
    private bool _canHide;
    private Tween _movement;
    private object? _subject;

    /// <summary>What pops up. It begins hidden.</summary>
    public StageObject Target
    {
        set
        {
            (_target, _currentScale) = (value.Transform, value.Transform.LocalScale);
            value.SetActive(false);
        }
    }

    public bool Showing { get; private set; }

    /// <summary>Called once, when a touch has let it burst.</summary>
    public Callback? OnHideComplete { get; set; }

    /// <summary>
    /// Tells about something that was touched. The same touch lets what is shown about another thing burst first; when it was about this one,
    /// it stays away.
    /// </summary>
    /// <param name="fill">Writes it and puts it in its place.</param>
    public void Show(object subject, Action fill)
    {
        if (!Showing)
        {
            _subject = subject;
            fill();
            OnScaleUp();
        }
        else if (!subject.Equals(_subject))
        {
            OnHideComplete = () => Show(subject, fill);
        }
    }

    public void OnKeyPress(Key key) => Burst();

    /// <param name="force">Lets a touch end it even while it still grows.</param>
    public void OnScaleUp(Callback? onComplete = null, bool force = false)
    {
        if (Showing)
        {
            onComplete?.Invoke();
            return;
        }
        (Showing, _canHide) = (true, force);
        KeyManager.AddListener(this);
        _movement.Kill();
        _target.LocalScale = Vector3.Zero;
        _target.Object.SetActive(true);
        _movement = Tween.Scale(_target, _currentScale, DurationScale).OnComplete(() =>
        {
            _canHide = true;
            _movement = Tween.PunchScale(_target, _currentScale * PunchScaleRate, DurationPunch, Vibrato).OnComplete(() => onComplete?.Invoke());
        });
    }

    public void OnScaleDown(Callback? onComplete = null)
    {
        if (!Showing)
        {
            onComplete?.Invoke();
            return;
        }
        _canHide = false;
        KeyManager.RemoveListener(this);
        _movement.Kill();
        _movement = Tween.Sequence(this)
            .Append(Tween.Scale(_target, _currentScale * BurstScale, DurationScale))
            .Append(Tween.Scale(_target, Vector3.Zero, DurationScale))
            .OnComplete(() =>
            {
                Showing = false;
                _target.Object.SetActive(false);
                onComplete?.Invoke();
            });
    }

    /// <summary>Whoever comes back finds nothing open that he didn't ask for.</summary>
    protected override void OnDisable()
    {
        if (!Showing)
            return;
        _movement.Kill();
        KeyManager.RemoveListener(this);
        (Showing, OnHideComplete) = (false, null);
        _target.Object.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (Stage.Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            Burst();
    }

    private void Burst()
    {
        if (!Showing || !_canHide)
            return;
        OnScaleDown(() =>
        {
            Callback? callback = OnHideComplete;
            OnHideComplete = null;
            callback?.Invoke();
        });
    }
}
