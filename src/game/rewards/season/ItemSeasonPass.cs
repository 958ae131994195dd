using Brenvik;

namespace Tesmer;

/// <summary>The gifts of one milestone on one track: closed in a box when there are several, with a button when they can be collected.</summary>
internal sealed class ItemSeasonPass
{
    private const float PopTime = 0.2f;

    /// <summary>What is in the cell makes room for the button.</summary>
    private const float ItemSize = 0.74f, BoxSize = 0.64f, Higher = 36;

    private static readonly string[] _boards = ["meta/season-cell-free", "meta/season-cell-silver", "meta/season-cell-golden"];

    private readonly LayoutView _view;
    private readonly SeasonTrack _track;
    private readonly CommonButton _cell;
    private readonly float _itemHeight, _itemWidth, _boxHeight;
    private int _milestone;

    /// <param name="onSelect">Given the gifts that were asked for, and where they are seen.</param>
    /// <param name="onView">Given the gifts whose box was touched, and the box.</param>
    public ItemSeasonPass(LayoutView view, SeasonTrack track, Action<SeasonTrack, int, Transform> onSelect, Action<SeasonTrack, int, Transform> onView)
    {
        (_view, _track) = (view, track);
        (_itemHeight, _itemWidth, _boxHeight) = (view["item"].Rect.AnchoredPosition.Y, view["item"].Rect.Width, view["gift box"].Rect.AnchoredPosition.Y);
        view.Image("board").Sprite = Stage.Pictures.Get(_boards[(int)track.Type]);
        _cell = view.Root.Add<CommonButton>(static button => button.Swell = 1);
        _cell.Clicked += Select;
        view.Button("claim button", Select);
        view.Button("gift box", () => onView(track, _milestone, view["gift box"].Transform));
        // It lies in the middle of a box that can still be looked into.
        view.Image("tick").TakesPointer = false;

        void Select() => onSelect(track, _milestone, view["item"].Transform);
    }

    public void SetData(int milestone)
    {
        _milestone = milestone;
        IReadOnlyList<ItemData> gifts = _track.Gifts[milestone];
        bool isBought = _track.IsBought(), canClaim = _track.CanClaim(milestone);
        _view["item"].SetActive(gifts.Count == 1);
        _view["gift box"].SetActive(gifts.Count > 1);
        _view.SetData(_track.Preview(milestone) is [var shown, ..] ? shown : gifts[0]);
        Place(_view["item"], _itemHeight, canClaim, ItemSize);
        // Above the button there is as much room for long words as without it.
        _view["item"].Rect.Width = canClaim ? _itemWidth / ItemSize : _itemWidth;
        Place(_view["gift box"], _boxHeight, canClaim, BoxSize);
        _view["light"].SetActive(canClaim);
        _view["claim button"].SetActive(canClaim);
        _view["claim button"].Transform.SetScale(1);
        _view["veil"].SetActive(isBought && _track.IsClaimed(milestone));
        _view["lock"].SetActive(!isBought);
        _cell.Interactable = !_track.IsClaimed(milestone);
    }

    /// <summary>The button pops up in a cell that has just opened.</summary>
    public void PopButton()
    {
        Transform button = _view["claim button"].Transform;
        button.SetScale(0);
        Tween.Scale(button, 1, PopTime).Ease(EaseType.BackOut).Unscaled();
    }

    private static void Place(StageObject content, float height, bool hasButton, float size)
    {
        content.Transform.SetScale(hasButton ? size : 1);
        content.Rect.AnchoredPosition = content.Rect.AnchoredPosition with { Y = hasButton ? height + Higher : height };
    }
}
