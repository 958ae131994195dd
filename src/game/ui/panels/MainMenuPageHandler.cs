using Brenvik;

namespace Tesmer;

/// <summary>
/// The pages of the main menu, side by side. Each is built when it is first seen; at rest only the current one is switched
/// on. Everybody hears of each change once, whether it came from a finger or from <see cref="PanelHelper.OpenMainPanel"/>.
/// </summary>
public sealed class MainMenuPageHandler : Component, IOpenMainPanel
{
    private readonly List<Page> _pages = [];
    private PageView _view = null!;
    private bool _isViaButton;

    public MainPanelID CurrentPage => (MainPanelID)_view.Page;

    /// <summary>Adds the next page, in the order of <see cref="MainPanelID"/>.</summary>
    /// <param name="create">Builds what is on it.</param>
    public void Add(Func<Transform, StageObject> create)
    {
        _pages.Add(new Page(new StageObject("page", _view.Content.Transform).Transform, create));
        _view.Arrange();
    }

    /// <summary>Shows a page without a journey: the first one.</summary>
    public void Begin(MainPanelID mainPanelID)
    {
        _isViaButton = true;
        _view.GoTo((int)mainPanelID, glide: false);
    }

    public void OnOpenMainPanel(MainPanelID mainPanelID)
    {
        if (mainPanelID == CurrentPage)
        {
            OnPageChanged(_view.Page);
            return;
        }
        // The pages in between would only flash by.
        ShowOnly(_view.Page, (int)mainPanelID);
        _isViaButton = true;
        _view.GoTo((int)mainPanelID);
    }

    protected override void OnCreate()
    {
        _view = Object.Add<PageView>(view => view.Content = new StageObject("pages", Transform).Rect);
        _view.MoveStarted += OnMoveStarted;
        _view.PageChanged += OnPageChanged;
        _view.MoveEnded += OnMoveEnded;
        PoolManager.Instance.AddInScene(Object);
    }

    /// <summary>A finger may go either way.</summary>
    private void OnMoveStarted()
    {
        if (!_isViaButton)
            ShowOnly(_view.Page, _view.Page - 1, _view.Page + 1);
        _isViaButton = false;
    }

    private void OnPageChanged(int page) => Messenger.Broadcast(EventID.OpenMainPanel, (MainPanelID)page);

    private void OnMoveEnded() => ShowOnly(_view.Page);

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
