using Brenvik;

namespace Tesmer;

/// <summary>What each riddle brings, in a list that comes to rest with one of them in its middle; the others look further away.</summary>
public sealed class PopupBrainOutReward : BasePopupHasButton, IPopupBrainOutReward
{
    private const float RowStep = 198, GiftStep = 154;

    /// <summary>The size of a row at the edge of the list.</summary>
    private const float FarSize = 0.84f;

    private readonly Dictionary<LayoutView, ItemsCreator> _gifts = [];
    private ListView _list = null!;

    private static int MaxLevel => BrainOutConfig.Instance.MaxLevel;

    public void OnShow(Callback? onClose)
    {
        OpenPopup(onClose);
        // One more row says that there will be more.
        _list.Show(MaxLevel + 1);
        _list.View.VerticalPosition = _list.PositionOf(GamePrefs.BrainOutCurrentLevel - 1);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _list = View.List("list", "level", RowStep, (index, view) => Fill(view, index + 1));
        _list.Snaps = true;
        _list.Placed = static (row, place) => row.Transform.SetScale(float.Lerp(1, FarSize, Math.Clamp(2 * MathF.Abs(place - 0.5f), 0, 1)));
    }

    protected override void OnClickButton() => ClosePopup(playAnimation: true);

    private void Fill(LayoutView view, int level)
    {
        int current = GamePrefs.BrainOutCurrentLevel;
        bool exists = level <= MaxLevel;
        foreach (string element in (ReadOnlySpan<string>)["mark", "rewards"])
            view[element].SetActive(exists);
        view["coming soon"].SetActive(!exists);
        view["tick"].SetActive(exists && level < current);
        view["lock"].SetActive(exists && level > current);
        view.Root.Get<Image>()!.Sprite = UIFactory.GetBoardItemRanking(isMyRanking: exists && level == current);
        if (!exists)
            return;
        ColorType color = level <= current ? ColorType.Green : ColorType.Gray;
        view.Image("mark").Sprite = UIFactory.GetItemLevelSprite(color);
        view.Label("number").Outline = UIFactory.GetTextOutline(color);
        view.SetText("number", level);
        if (!_gifts.TryGetValue(view, out ItemsCreator? gifts))
            _gifts.Add(view, gifts = view.Items("item", new Vector2(GiftStep, 0)));
        gifts.SetDatas(Configs.GetBrainOutReward(level));
    }
}
