namespace Tesmer;

/// <summary>The page of the main menu for the present challenge. The menu's own bar counts the tickets.</summary>
public sealed class PageRush : BasePopupChallenge, IRush, IShowPage
{
    /// <summary>Until the page stands.</summary>
    private const float PageTime = 0.4f;

    private const float FadeTime = 0.25f;

    /// <summary>How long a slow disk may keep the map from appearing.</summary>
    private const float LongestWait = 1;

    private CanvasGroup[] _fading = [];
    private Tween _fade;
    private bool _isAwaited;

    /// <summary>The map appears as soon as all its pictures are there: without its ground the levels would hang in the air.</summary>
    private bool _isAppearing;
    private float _latestAppearance;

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
        // The map fills the window: it would lie over the pages beside it. The time would hang in the air without its plate.
        _fading = [View["map place"].GetOrAdd<CanvasGroup>(), View["countdown plate"].GetOrAdd<CanvasGroup>()];
        Show(0);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
        foreach (string element in (ReadOnlySpan<string>)["ticket counter", "title board", "close button"])
            View[element].SetActive(false);
        // As on all pages, the back key leads to the map.
        BackButton = null;
    }

    protected override void OnFrame()
    {
        if (!_isAppearing || !(Stage.Pictures.ReadyNow || Stage.Time.Passed > _latestAppearance))
            return;
        _isAppearing = false;
        Fade(1);
    }

    protected override void OnGone()
    {
        base.OnGone();
        Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    private void OnOpenMainPanel(MainPanelID page)
    {
        _fade.Kill();
        (_isAppearing, _latestAppearance) = (page == MainPanelID.Rush, Stage.Time.Passed + LongestWait);
        if (!Running)
            Show(0);
        else if (!_isAppearing)
            Fade(0);
    }

    private void Fade(float goal) => _fade = Tween.Value(this, _fading[0].Alpha, goal, FadeTime, Show).Unscaled();

    private void Show(float alpha) => Array.ForEach(_fading, part => part.Alpha = alpha);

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
