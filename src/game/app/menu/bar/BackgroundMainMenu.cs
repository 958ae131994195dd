namespace Tesmer;

/// <summary>A shade that comes and goes with the pages: it darkens the map behind all others, or sets off the bar above the shop.</summary>
public sealed class BackgroundMainMenu : Component
{
    private const float Duration = 0.35f;

    private Image _image = null!;
    private float _full;
    private bool _isFadeIn;

    /// <summary>On which pages it is seen.</summary>
    public Func<MainPanelID, bool> IsSeen { get; set; } = static _ => false;

    protected override void OnCreate()
    {
        _image = Object.Get<Image>()!;
        _full = _image.Color.A;
        // The map below it stays usable, and so do the pages before it.
        _image.TakesPointer = false;
        _image.Color = _image.Color.WithAlpha(0);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    protected override void OnGone() => Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);

    private void OnOpenMainPanel(MainPanelID page)
    {
        if (IsSeen(page) == _isFadeIn)
            return;
        _isFadeIn = !_isFadeIn;
        Tween.Kill(this);
        Tween.Alpha(_image, _isFadeIn ? _full : 0, Duration).Unscaled();
    }
}
