using Brenvik;

namespace Tesmer;

/// <summary>
/// The season pass: a ladder of milestones with a free, a silver and a golden track. Whoever comes with enough points sees the next
/// milestones open. PopupSeasonPass.Roads.cs says how gifts are collected and passes bought.
/// </summary>
public sealed partial class PopupSeasonPass : BasePopupHasTitle, ISeasonPass
{
    private const float RowStep = 220, FirstMargin = 95;
    private const float ProgressTime = 0.5f;
    private const float GlideTime = 0.2f;

    /// <summary>Of the screen in the layout table, and how far below it the tracks end: nobody sees their lower edges.</summary>
    private const float TableHeight = 1920, TrackEnd = 60;

    /// <summary>The buttons over the tracks.</summary>
    private static readonly string[] _buttons = ["claim all free button", "silver button", "golden button"];

    private readonly Dictionary<LayoutView, SeasonPassRow> _rows = [];
    private readonly Dictionary<int, SeasonPassRow> _shownRows = [];
    private ListView _ladder = null!;
    private ViewRewards _tip = null!;
    private TimeCountdown2 _countdown = null!;
    private Tween _progress;

    private static int Milestones => Configs.GetMileStonePass().MileStone.Count;

    public override void OnOpenPopup()
    {
        SetTitle(SpecialEventManager.EventTitle);
        View["countdown plate"].SetActive(SpecialEventManager.DuringSeasonPass);
        _countdown.Follow(static () => SeasonPass.OverTime);
        ShowLadder();
        _ladder.View.VerticalPosition = _ladder.PositionOf(SeasonTrack.OpenCount - 1);
        ShowProgress();
    }

    protected override void OnCreate()
    {
        StretchTracks();
        _ladder = View.List("ladder", "milestone", RowStep, FillRow);
        _ladder.Margin = FirstMargin;
        for (int i = 0; i < _buttons.Length; i++)
        {
            SeasonTrack track = SeasonTrack.All[i];
            Transform button = View[_buttons[i]].Transform;
            View.Button(_buttons[i], () => OnClickTrack(track, button));
        }
        View.Button("info button", () => Begin(ShowInfo()));
        _countdown = View["countdown plate"].Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish, countdown.Clock) =
                (View["countdown"].GetOrAdd<SetupText>(), OnSeasonOver, static () => TimeHelper.Now));
        // Over the heads of the tracks, which hang above everything else.
        View["tip"].Transform.SetParent(View.Root.Transform);
        _tip = Object.Add<ViewRewards>(tip => tip.View = View);
    }

    protected override void OnEnable() => ProcessIAPSystem.BoughtLate += OnBoughtLate;

    protected override void OnDisable()
    {
        Stage.Pointers.Release(this);
        ProcessIAPSystem.BoughtLate -= OnBoughtLate;
    }

    /// <summary>The tracks hang from the upper edge, as their heads do, and reach down to the lower one, however high the view is.</summary>
    private void StretchTracks()
    {
        foreach (string element in (ReadOnlySpan<string>)["free column", "silver column", "golden column", "road", "ladder"])
        {
            UIRect rect = View[element].Rect;
            (Vector2 place, Vector2 half) = (rect.AnchoredPosition, rect.Size / 2);
            (rect.AnchorMin, rect.AnchorMax) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
            rect.OffsetMin = new Vector2(place.X - half.X, element == "ladder" ? 0 : -TrackEnd);
            rect.OffsetMax = new Vector2(place.X + half.X, place.Y + half.Y - TableHeight / 2);
        }
        foreach (string element in (ReadOnlySpan<string>)["lane", "start of the road"])
        {
            View[element].Rect.Anchor(new Vector2(0.5f, 1));
            View[element].Rect.AnchoredPosition -= new Vector2(0, TableHeight / 2);
        }
    }

    private void FillRow(int milestone, LayoutView view)
    {
        if (!_rows.TryGetValue(view, out SeasonPassRow? row))
            _rows.Add(view, row = new SeasonPassRow(view, OnSelect, ShowGifts));
        _shownRows[milestone] = row;
        row.SetData(milestone);
    }

    private void ShowGifts(SeasonTrack track, int milestone, Transform box) =>
        _tip.OnViewReward(box.Position, track.Preview(milestone), milestone + (int)track.Type * Milestones, ViewRewardLocation.Center);

    /// <summary>Shows all gifts and buttons as they are now.</summary>
    private void ShowLadder()
    {
        _ladder.Show(Milestones);
        for (int i = 0; i < _buttons.Length; i++)
        {
            SeasonTrack track = SeasonTrack.All[i];
            View.SetText(_buttons[i] + " text", track.IsBought() ? TextID.text_claim_all : TextID.text_active);
            View.Button(_buttons[i]).Interactable = !track.IsBought() || track.HasGifts;
        }
    }

    /// <summary>The points on the way to the next milestone.</summary>
    /// <param name="filled">How much of the bar is filled by now.</param>
    private void ShowProgress(float filled = 0)
    {
        List<int> milestones = Configs.GetMileStonePass().MileStone;
        int next = Math.Min(SeasonTrack.OpenCount, milestones.Count - 1);
        int needed = milestones[next];
        int points = SeasonTrack.OpenCount < milestones.Count
            ? Math.Clamp(GamePrefs.SeasonPoints - Configs.GetItemRequire(milestones, next - 1), 0, needed)
            : needed;
        View.SetText("progress text", $"{points.ToText()}/{needed.ToText()}");
        View.SetText("next milestone number", next);
        Image fill = View.Image("progress fill");
        _progress.Kill();
        _progress = Tween.Value(this, filled, (float)points / needed, ProgressTime, part => fill.Fill = part).Ease(EaseType.SineOut).Unscaled();
    }
}
