using Brenvik;

namespace Tesmer;

/// <summary>
/// The pages of the main menu, side by side. Each is built when it is first seen; at rest only the current one is switched
/// on. Everybody hears of each change once, whether it came from a finger or from <see cref="PanelHelper.OpenMainPanel"/>.
/// </summary>
public sealed class MainMenuPageHandler : Component, IOpenMainPanel
{
    private readonly List<Page> _pages = [];
    private bool _isViaButton;

    /// <summary>Where the player begins.</summary>
    public MainPanelID FirstPage { get; set; } = MainPanelID.SelectLevel;

    public MainPanelID CurrentPage => (MainPanelID)View.Page;

    private PageView View => field ??= Object.Add<PageView>(view => view.Content = new StageObject("pages", Transform).Rect);

    /// <summary>Adds the next page, in the order of <see cref="MainPanelID"/>.</summary>
    /// <param name="create">Builds what is on it.</param>
    public void Add(Func<Transform, StageObject> create) =>
        _pages.Add(new Page(new StageObject("page", View.Content.Transform).Transform, create));

    public void OnOpenMainPanel(MainPanelID mainPanelID)
    {
        if (mainPanelID == CurrentPage)
        {
            Messenger.Broadcast(EventID.OpenMainPanel, mainPanelID);
            return;
        }
        // The pages in between would only flash by.
        ShowOnly(View.Page, (int)mainPanelID);
        _isViaButton = true;
        View.GoTo((int)mainPanelID);
    }

    /// <inheritdoc cref="PageView.OnScroll"/>
    public bool OnScroll(Vector2 notches) => View.OnScroll(notches);

    protected override void OnCreate() => PoolManager.Instance.AddInScene(Object);

    protected override void OnFirstFrame()
    {
        View.MoveStarted += OnMoveStarted;
        View.MoveEnded += OnMoveEnded;
        _isViaButton = true;
        View.Arrange();
        View.GoTo((int)FirstPage, glide: false);
        View.PageChanged += OnPageChanged;
    }

    /// <summary>A finger may go either way.</summary>
    private void OnMoveStarted()
    {
        if (!_isViaButton)
            ShowOnly(View.Page, View.Page - 1, View.Page + 1);
        _isViaButton = false;
    }

    private void OnPageChanged(int page)
    {
        _pages[page].Content?.Get<IShowPage>()?.OnShowPage();
        Messenger.Broadcast(EventID.OpenMainPanel, (MainPanelID)page);
    }

    private void OnMoveEnded() => ShowOnly(View.Page);

    private void ShowOnly(params ReadOnlySpan<int> pages)
    {
        for (int i = 0; i < _pages.Count; i++)
            if (pages.Contains(i))
                Show(i);
            else
                _pages[i].Content?.SetActive(false);
    }

    private void Show(int page) => (_pages[page].Content ??= _pages[page].Create(_pages[page].Slot)).SetActive(true);

    private sealed record Page(Transform Slot, Func<Transform, StageObject> Create)
    {
        public StageObject? Content { get; set; }
    }
}
