namespace Tesmer;

/// <summary>The page of the main menu for the present challenge. The menu's own bar counts the tickets.</summary>
public sealed class PageRush : BasePopupChallenge, IRush, IShowPage
{
    /// <summary>Until the page stands.</summary>
    private const float PageTime = 0.4f;

    private const float FadeTime = 0.25f;

    private CanvasGroup _ground = null!;
    private Tween _fade;
    private bool _isAwaited;

    /// <summary>Whoever turns pages quickly is told before the page is there.</summary>
    public void OnShowPage()
    {
        _isAwaited = true;
        if (Running)
            Begin();
    }

    protected override void OnEnable()
    {
        if (_isAwaited)
            Begin();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The map fills the window: it would lie over the pages beside it.
        _ground = View["map place"].GetOrAdd<CanvasGroup>();
        _ground.Alpha = 0;
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
        foreach (string element in (ReadOnlySpan<string>)["ticket counter", "title board", "close button"])
            View[element].SetActive(false);
        // As on all pages, the back key leads to the map.
        BackButton = null;
    }

    protected override void OnGone()
    {
        base.OnGone();
        Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    private void OnOpenMainPanel(MainPanelID page)
    {
        _fade.Kill();
        if (!Running)
            _ground.Alpha = page == MainPanelID.Rush ? 1 : 0;
        else
            _fade = Tween.Value(this, _ground.Alpha, page == MainPanelID.Rush ? 1 : 0, FadeTime, alpha => _ground.Alpha = alpha).Unscaled();
    }

    private void Begin()
    {
        _isAwaited = false;
        ShowMap();
        StartRoutine(ShowNewsSoon());
    }

    private IEnumerator<Wait?> ShowNewsSoon()
    {
        yield return Wait.Seconds(PageTime);
        ShowNews();
    }
}
