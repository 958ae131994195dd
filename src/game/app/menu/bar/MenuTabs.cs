namespace Tesmer;

/// <summary>
/// The bar with a tab for each page of the main menu. They stand side by side and fill it, whichever of them is the wide one. The
/// back key leads to the map, and from there out of the game.
/// </summary>
public sealed class MenuTabs : Component, Brenvik.IKeyListener
{
    /// <summary>In the order of <see cref="MainPanelID"/>.</summary>
    private static readonly string[] _elements = ["tab settings", "tab shop", "tab map", "tab challenge", "tab ranking"];

    private readonly List<ButtonMainMenu> _tabs = [];
    private MenuTabLook _selected;
    private MenuTabLook _normal;
    private float _left;

    public LayoutView View { get; set; } = null!;

    public MainMenuPageHandler Pages { get; set; } = null!;

    public void OnKeyPress(Key key)
    {
        if (key != Key.Escape)
            return;
        if (Pages.CurrentPage == MainPanelID.SelectLevel)
            MainMenu.CheckQuitGame();
        else
            PanelHelper.OpenMainPanel(MainPanelID.SelectLevel);
    }

    protected override void OnCreate()
    {
        (_selected, _normal) = (MenuTabLook.Of(View, "tab map", "ui/tab-bar-selected"), MenuTabLook.Of(View, "tab settings", "ui/tab-bar-deselected"));
        UIRect first = View[_elements[0]].Rect;
        _left = first.AnchoredPosition.X - first.Width / 2;
        for (int i = 0; i < _elements.Length; i++)
        {
            string element = _elements[i];
            var page = (MainPanelID)i;
            _tabs.Add(View[element].Add<ButtonMainMenu>(tab =>
            {
                tab.View = View;
                tab.Element = element;
                tab.MainPanelID = page;
                tab.OnWidth = Arrange;
            }));
        }
        View["tab challenge"].Add<ButtonOpenEvent>(button => button.View = View);
        View["tab shop"].Add<ButtonOpenShop>(button => button.View = View);
        View["tab map"].Add<ButtonOpenMapLevel>();
        Select(MainPanelID.SelectLevel, animate: false);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    protected override void OnEnable() => KeyManager.AddListener(this);

    protected override void OnDisable() => KeyManager.RemoveListener(this);

    protected override void OnGone() => Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);

    private void OnOpenMainPanel(MainPanelID page) => Select(page, animate: true);

    private void Select(MainPanelID page, bool animate)
    {
        foreach (ButtonMainMenu tab in _tabs)
            tab.OnValueChange(tab.MainPanelID == page, tab.MainPanelID == page ? _selected : _normal, animate);
        // The wide one stands before its neighbours.
        _tabs[(int)page].Transform.MoveToLast();
    }

    private void Arrange()
    {
        float x = _left;
        foreach (ButtonMainMenu tab in _tabs)
        {
            tab.Rect.AnchoredPosition = tab.Rect.AnchoredPosition with { X = x + tab.Rect.Width / 2 };
            x += tab.Rect.Width;
        }
    }
}
