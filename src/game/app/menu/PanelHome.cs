using Brenvik;

namespace Tesmer;

/// <summary>
/// All that stands before the map: the pages, the bar of the counters above them and that of the tabs below. It comes and goes as
/// popups do. PanelHome.Gifts.cs says what it offers and gives when the player comes home.
/// </summary>
public sealed partial class PanelHome : BasePopup, IMainMenu
{
    /// <summary>What the sign for buying takes from a counter.</summary>
    private const float PlusRoom = 50;

    protected override bool CanPlaySound => false;

    public static void Build(Transform canvas)
    {
        var home = new StageObject("home", canvas);
        LayoutView view = Layout.Get("main-menu").Build(home.Transform);
        home.Rect.Stretch();
        home.Add<PanelHome>(panel => panel.View = view);
        home.Add<PopupBehaviour>(behaviour => (behaviour.PopupType, behaviour.PostEvent) = (typeof(IMainMenu), false));
        home.Add<MenuBars>(bars => bars.View = view);
        home.Add<PopupAnimation>();
        PoolManager.Instance.AddInScene(home);
    }

    public override void OnOpenPopup()
    {
        PanelHelper.MainSaga?.Object.SetActive(true);
        PanelHelper.ShowSagaIcons();
    }

    /// <summary>Without its bars nobody gets anywhere.</summary>
    protected override void OnCreate() => Stage.Need(Fill);

    private void Fill()
    {
        AddCounters();
        // Whatever has no counter flies to the player's portrait on the map; from the other pages, to where the map is.
        View["tab map"].Add<CollectItemRewards>(map => map.Target = View["tab map icon"].Transform);
        View["pages"].Rect.Stretch();
        MainMenuPageHandler pages = MenuPages.Fill(View["pages"]);
        Object.Add<BarWheel>().Pages = pages;
        View["tab bar"].Add<MenuTabs>(tabs => (tabs.View, tabs.Pages) = (View, pages));
        View["shade"].Add<BackgroundMainMenu>(shade => shade.IsSeen = static page => page != MainPanelID.SelectLevel);
        View["bar shade"].Add<BackgroundMainMenu>(shade => shade.IsSeen = static page => page == MainPanelID.ShopIAP);
    }

    private void AddCounters()
    {
        UserCoins coins = View["coin counter"].Add<UserCoins>();
        coins.Construct(View.Label("coins"), View.Image("coin icon"));
        View.Button("coin counter", coins.ClickButton);
        UserLives lives = View["life counter"].Add<UserLives>();
        lives.Construct(View.Label("lives"), View.Image("life icon"), View.Label("life time"));
        View.Button("life counter", lives.ClickButton);
        UserTicket tickets = View["ticket counter"].Add<UserTicket>();
        tickets.Construct(View.Label("tickets"), View.Image("ticket icon"), View.Label("ticket time"));
        View.Button("ticket counter", tickets.ClickButton);
        if (GamePrefs.TicketUnlocked)
            return;
        // Nobody is asked to buy what is good for nothing yet.
        View["ticket plus"].SetActive(false);
        View["ticket time"].Rect.AnchoredPosition += new Vector2(PlusRoom / 2, 0);
    }
}
