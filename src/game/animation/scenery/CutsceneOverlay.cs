namespace Tesmer;

/// <summary>Darkens the screen while a special car has its entrance, and keeps the keys from everybody else.</summary>
public sealed class CutsceneOverlay : Component, IKeyListener
{
    private const float Speed = 10;
    private const float Epsilon = 0.001f;

    private Image _image = null!;
    private Color _color;
    private float? _endAlpha;
    private float _nextAlpha;
    private bool _isShow;
    private bool _isFinished = true;
    private Callback? _hideCallback;

    /// <summary>In canvas units. Entrances are made for 1024 of them.</summary>
    public float Width => Rect.Width;

    /// <summary>Fades in, up to the opacity that its image had at the first time.</summary>
    public void Show()
    {
        KeyManager.AddListener(this);
        if (_endAlpha == null)
        {
            _image = Object.Get<Image>()!;
            (_color, _endAlpha) = (_image.Color, _image.Color.A);
        }
        SetAlpha(0);
        Fade(_endAlpha.Value, isShow: true);
        Object.SetActive(true);
    }

    /// <summary>Fades out from wherever it is, then calls back.</summary>
    public void Hide(Callback? callback)
    {
        _hideCallback = callback;
        Fade(0, isShow: false);
        KeyManager.RemoveListener(this);
    }

    /// <summary>Swallows the keys.</summary>
    public void OnUpdateKey()
    {
    }

    protected override void OnFrame()
    {
        if (_isFinished)
            return;
        float alpha = float.Lerp(_color.A, _nextAlpha, MathF.Min(Stage.Time.Delta * Speed, 1));
        _isFinished = MathF.Abs(alpha - _nextAlpha) < Epsilon;
        SetAlpha(_isFinished ? _nextAlpha : alpha);
        if (!_isFinished || _isShow)
            return;
        Object.SetActive(false);
        _hideCallback?.Invoke();
    }

    protected override void OnGone() => KeyManager.RemoveListener(this);

    private void Fade(float alpha, bool isShow) => (_nextAlpha, _isShow, _isFinished) = (alpha, isShow, false);

    private void SetAlpha(float alpha) => _image.Color = _color = _color.WithAlpha(alpha);
}
