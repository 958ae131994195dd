using Brenvik;

namespace Tesmer;

/// <summary>
/// What lies over the map: the player's portrait, the counter of the season, a column of icons on either side, and the bubble that
/// tells what the gift at a gate holds.
/// </summary>
public sealed class SagaIcons : Component, ISagaIcon
{
    /// <summary>Seen only while a feature opens.</summary>
    private static readonly string[] _opening = ["opening shade", "opening picture"];

    private const float ColumnGap = 52;

    private SideIcons _icons = null!;
    private ViewReward _gift = null!;

    public LayoutView View { get; private set; } = null!;

    /// <summary>Builds the page of the map. The map itself stands in the world: the page lends it the wheel.</summary>
    public static StageObject Build(Transform slot)
    {
        LayoutView view = Layout.Find("saga-map-screen").Build(slot);
        view.Root.Add<Image>(ground => (ground.Color, ground.SharesPointer) = (Color.Clear, true));
        view.Root.Add<MapWheel>();
        view.Root.Add<SagaIcons>(icons => icons.View = view);
        view.Root.Add<PopupBehaviour>(behaviour => (behaviour.PopupType, behaviour.PostEvent) = (typeof(ISagaIcon), false));
        view.Root.Add<SagaIconsMovement>(movement => movement.View = view);
        view.Root.Add<PopupAnimation>();
        PoolManager.Instance.AddInScene(view.Root);
        return view.Root;
    }

    public void SetActiveIcon(Type type, bool isActive) => SagaIcon(type)?.SetActive(isActive);

    public StageObject? SagaIcon(Type type) => _icons.Find(type)?.Object;

    /// <summary>Shows in a bubble what a gift holds, until the next touch.</summary>
    /// <param name="position">Where the bubble points, in the world.</param>
    public void ShowGift(List<ItemData> items, Vector2 position) => _gift.ShowReward(items, position, isRight: position.X > 0);

    protected override void OnCreate()
    {
        foreach (string element in _opening)
            View[element].SetActive(false);
        foreach (string column in (ReadOnlySpan<string>)["left icons", "right icons"])
            View[column].Add<LineLayout>(line => (line.Upright, line.Spacing, line.Alignment) = (true, ColumnGap, TextAnchor.UpperCenter));
        _icons = Object.Add<SideIcons>(icons => icons.View = View);
        View.Button("portrait button", static () => PanelHelper.OpenUserProfile(null));
        View["portrait button"].Add<UserPortrait>(portrait => portrait.Border = View.Image("portrait border"));
        // Whatever has no counter here flies to the player.
        View["portrait button"].Add<CollectItemRewards>();
        ShowEventCounter();
        SeasonWatch.Changed += ShowEventCounter;
        RewardFlights.Await([new ItemData(ItemType.EventItem, MainMenu.WinPoints)]);
        View["event counter"].Add<UserEventItem>().Construct(View.Label("event items"), View.Image("event icon"));
        _gift = Object.Add<ViewReward>(gift => gift.View = View);
    }

    protected override void OnGone() => SeasonWatch.Changed -= ShowEventCounter;

    private void ShowEventCounter() => View["event counter"].SetActive(SpecialEventManager.DuringSeasonPass);
}
