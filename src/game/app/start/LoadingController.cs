namespace Tesmer;

/// <summary>
/// The bar and the status of the loading scene. The bar goes by the time that earlier starts took, not by what is loaded: so it moves
/// evenly. Whoever is ready first, the bar or the tables behind it, waits for the other.
/// </summary>
public sealed class LoadingController
{
    private const string KeyLoadCount = "loadCount";
    private const string KeyLoadTime = "loadTime";

    private const float FirstLoadTime = 2;
    private const float AverageLoadTime = 1.5f;
    private const float MaxLoadTime = 5;

    /// <summary>From one dot behind the status to the next.</summary>
    private const float DotTime = 0.5f;
    private const int MaxDots = 3;

    /// <summary>How far the bar goes at once, and how quickly it follows.</summary>
    private const float FirstWidth = 70;
    private const float Speed = 5;

    /// <summary>When so little is missing to the whole bar, it takes the rest in one step: nobody sees it, and the map comes sooner.</summary>
    private const float LastStep = 36;

    private readonly LayoutView _view;
    private readonly Image _fill;
    private readonly float _barWidth;
    private readonly float _carAhead;
    private float _barCurrentWidth;
    private float _barNextWidth = FirstWidth;
    private bool _isBarFinished;

    private readonly float _startTime = TimeHelper.CurrentTime;
    private readonly int _loadCount;
    private readonly float _loadTime;
    private float _elapsedTime;

    private string _status = "";
    private int _dotCount;
    private float _dotTime;

    private bool _isLoading;
    private int _started;
    private int _loaded;
    private Callback? _loadCallback;

    /// <param name="skips">The game was loaded already: the bar waits for nothing.</param>
    public LoadingController(LayoutView view, bool skips)
    {
        (_view, _fill) = (view, view.Image("fill"));
        _barWidth = _fill.Rect.Width;
        _carAhead = view["car"].Rect.AnchoredPosition.X - _fill.Rect.AnchoredPosition.X - _barWidth / 2;
        _barCurrentWidth = skips ? _barWidth : 0;
        Draw();
        if (skips)
            return;
        _loadCount = LocalPrefs.GetInt(KeyLoadCount) + 1;
        LocalPrefs.SetInt(KeyLoadCount, _loadCount);
        _loadTime = _loadCount == 1 ? FirstLoadTime : LocalPrefs.GetFloat(KeyLoadTime, AverageLoadTime);
    }

    /// <summary>Reads what levels and popups are built from, a table each.</summary>
    public static IReadOnlyList<Action<Callback>> Resources { get; } =
    [
        EffectFactory.Preload, EntityFactory.Preload, LevelConfig.Preload, Configs.Preload, MainGameConfig.Preload, AnimationConfig.Preload,
        LevelUnlockFunctionTableAsset.Preload,
    ];

    /// <summary>While a popup has something to say, nothing moves.</summary>
    public bool IsPaused { get; set; }

    public void SetText(TextID status)
    {
        _status = TextManager.GetText(status).Trim().TrimEnd('.', '…');
        ShowStatus();
    }

    public void SetShowText(bool show) => _view["status"].SetActive(show);

    public void SetShow(bool show)
    {
        _view["bar"].SetActive(show);
        SetShowText(show);
    }

    /// <summary>Reads the tables, one a frame, while the bar fills.</summary>
    public void Load(Callback callback) => (_loadCallback, _isLoading) = (callback, true);

    /// <summary>Moves everything on by a frame.</summary>
    public void Update()
    {
        if (IsPaused)
            return;
        if (_isLoading && _started < Resources.Count)
            Resources[_started++](OnResourceLoaded);
        if (_isLoading && !_isBarFinished)
            MoveBar();
        _dotTime += Stage.Time.Delta;
        if (_dotTime < DotTime)
            return;
        (_dotCount, _dotTime) = (_dotCount % MaxDots + 1, 0);
        ShowStatus();
    }

    private void MoveBar()
    {
        float time = Stage.Time.Delta;
        if (_barNextWidth < _barWidth)
        {
            _elapsedTime += time;
            _barNextWidth = _barWidth * MathF.Min(_elapsedTime / _loadTime, 1);
        }
        if (_barCurrentWidth < _barNextWidth)
        {
            float behind = _barNextWidth - _barCurrentWidth;
            _barCurrentWidth += behind > (_barNextWidth < _barWidth ? 1 : LastStep) ? behind * MathF.Min(time * Speed, 1) : behind;
            Draw();
        }
        if (_barCurrentWidth < _barWidth)
            return;
        _isBarFinished = true;
        FinishWhenReady();
    }

    private void OnResourceLoaded()
    {
        if (++_loaded < Resources.Count)
            return;
        LearnTime();
        _barNextWidth = _barWidth;
        FinishWhenReady();
    }

    private void FinishWhenReady()
    {
        if (!_isBarFinished || _loaded < Resources.Count)
            return;
        Callback? finished = _loadCallback;
        _loadCallback = null;
        finished?.Invoke();
    }

    /// <summary>The mean of all starts but the first, which has more to do than the others.</summary>
    private void LearnTime()
    {
        if (_loadCount < 2)
            return;
        float time = MathF.Min(TimeHelper.CurrentTime - _startTime, MaxLoadTime);
        if (_loadCount > 2)
            time = (time + _loadTime * (_loadCount - 2)) / (_loadCount - 1);
        LocalPrefs.SetFloat(KeyLoadTime, time);
    }

    private void ShowStatus() => _view.SetText("status", _status + new string('.', Math.Max(_dotCount, 1)));

    private void Draw()
    {
        float part = _barCurrentWidth / _barWidth;
        _fill.Fill = part;
        _view["car"].Rect.SetAnchoredPositionX(_fill.Rect.AnchoredPosition.X - _barWidth / 2 + _barWidth * part + _carAhead);
    }
}
