namespace Tesmer;

/// <summary>A milestone on the ladder of the season pass: its three gifts, the road beside them, and the barrier when it is the last open one.</summary>
internal sealed class SeasonPassRow
{
    private const float CellStep = 316;

    private readonly LayoutView _view;
    private readonly List<ItemSeasonPass> _cells = [];
    private readonly float _laneHeight;

    public SeasonPassRow(LayoutView view, Action<SeasonTrack, int, Transform> onSelect, Action<SeasonTrack, int, Transform> onView)
    {
        _view = view;
        view.HangFromTop("lane");
        // The barrier opens towards its lock.
        UIRect bar = view["barrier bar"].Rect;
        bar.AnchoredPosition -= new Vector2(bar.Width / 2, 0);
        bar.Pivot = new Vector2(0, 0.5f);
        _laneHeight = view["lane"].Rect.Height;
        view.Items("cell", new Vector2(CellStep, 0)).InitItems(SeasonTrack.All.Count, (cell, track) =>
            _cells.Add(new ItemSeasonPass(cell, SeasonTrack.All[track], onSelect, onView)));
    }

    public Transform Bar => _view["barrier bar"].Transform;

    public Transform Lock => _view["barrier lock"].Transform;

    public void SetData(int milestone)
    {
        int open = SeasonTrack.OpenCount, count = SeasonTrack.All[0].Gifts.Length;
        bool isLastOpen = milestone == open - 1 && open < count, isPassed = milestone < open - 1;
        _cells.ForEach(cell => cell.SetData(milestone));
        _view["lane"].SetActive(milestone < open);
        ShowLane(1);
        _view["barrier"].SetActive(isLastOpen);
        Bar.ResetScale();
        Lock.ResetScale();
        _view["mark"].SetActive(!isLastOpen && milestone < count - 1);
        _view.Image("mark").Sprite = Stage.Pictures.Get(isPassed ? "meta/season-marker-on" : "meta/season-marker-off");
        _view.SetText("number", milestone + 1);
        _view.Label("number").Outline = UIFactory.GetTextOutline(isPassed ? ColorType.Green : ColorType.Gray);
    }

    /// <summary>How much of the road beside it is open.</summary>
    public void ShowLane(float part) => _view["lane"].Rect.Height = _laneHeight * part;

    public void PopButtons() => _cells.ForEach(static cell => cell.PopButton());
}
