using Brenvik;

namespace Tesmer;

/// <summary>A bubble that grows out of a gift on the map and tells what it holds, until the next touch.</summary>
public sealed class ViewReward : Component
{
    /// <summary>The board's arrow keeps so far from its end, which is round.</summary>
    private const float ArrowMargin = 80;

    private ItemsCreator _items = null!;
    private PunchScaleAnimation _bubble = null!;
    private float _boardWidth, _boardShift;

    /// <summary>With the elements "gift bubble", "gift bubble board" and "gift item".</summary>
    public LayoutView View { get; set; } = null!;

    /// <param name="position">Where the bubble points, in the world.</param>
    /// <param name="isRight">The gift lies on the right: there is more room to the left of it.</param>
    public void ShowReward(List<ItemData> itemDatas, Vector2 position, bool isRight)
    {
        if (_bubble.Showing)
            return;
        UIRect board = View["gift bubble board"].Rect;
        board.Width = _boardWidth + (itemDatas.Count - 2) * _items.Step.X;
        float shift = MathF.Min(_boardShift, board.Width / 2 - ArrowMargin);
        board.AnchoredPosition = board.AnchoredPosition with { X = isRight ? -shift : shift };
        _items.SetDatas(itemDatas);
        View["gift bubble"].Transform.Position = new Vector3(position, 0);
        _bubble.OnScaleUp();
    }

    protected override void OnCreate()
    {
        UIRect board = View["gift bubble board"].Rect;
        (_boardWidth, _boardShift) = (board.Width, -board.AnchoredPosition.X);
        _items = View.Items("gift item", new Vector2(180, 0));
        _bubble = Object.Add<PunchScaleAnimation>(bubble => bubble.Target = View["gift bubble"]);
    }
}
