using Brenvik;

namespace Tesmer;

/// <summary>A bubble that tells what is in a chest or a box, until the next touch. It stays within the view.</summary>
public sealed class ViewRewards : Component
{
    /// <summary>From one gift to the next, and beside all of them together.</summary>
    private const float ItemStep = 152, Padding = 68;

    /// <summary>To the edge of the view.</summary>
    private const float Margin = 16;

    /// <summary>From the middle of a box to that of the bubble above it.</summary>
    private const float Height = 190;

    private PunchScaleAnimation _bubble = null!;
    private ItemsCreator _items = null!;

    /// <summary>With the elements "tip", "tip arrow" and "item".</summary>
    public LayoutView View { get; set; } = null!;

    /// <param name="position">In the world: where the bubble's arrow points from.</param>
    /// <param name="index">Of the chest. A touch on another one shows that one's gifts next.</param>
    /// <param name="isLeft">The bubble stands to the left of there, else to the right.</param>
    public void OnViewReward(Vector3 position, List<ItemData> rewardDatas, int index, bool isLeft) =>
        OnViewReward(position, rewardDatas, index, isLeft ? ViewRewardLocation.Left : ViewRewardLocation.Right);

    /// <param name="location">In the middle it stands above.</param>
    /// <inheritdoc cref="OnViewReward(Vector3, List{ItemData}, int, bool)"/>
    public void OnViewReward(Vector3 position, List<ItemData> rewardDatas, int index, ViewRewardLocation location) => _bubble.Show(index, () =>
    {
        _items.SetDatas(rewardDatas);
        UIRect tip = View["tip"].Rect;
        tip.Width = rewardDatas.Count * ItemStep + Padding;
        tip.Transform.Position = position;
        if (location == ViewRewardLocation.Center)
            StandAbove(tip);
        else
            StandBeside(tip, location == ViewRewardLocation.Left ? 1 : -1);
        _bubble.Target = View["tip"];
    });

    protected override void OnCreate()
    {
        _items = View.Items("item", new Vector2(ItemStep, 0));
        _bubble = Object.Add<PunchScaleAnimation>(bubble => bubble.Target = View["tip"]);
    }

    /// <param name="side">On which side its arrow is: 1 on the right.</param>
    private void StandBeside(UIRect tip, int side)
    {
        UIRect arrow = View["tip arrow"].Rect;
        tip.Pivot = new Vector2((1 + side) / 2f, 0.5f);
        arrow.AnchoredPosition = arrow.AnchoredPosition with { X = side * tip.Width / 2 };
        arrow.Transform.LocalScale = new Vector3(-side, 1, 1);
        float room = View.Root.Rect.Width / 2 - Margin + side * tip.Transform.LocalPosition.X;
        tip.Transform.SetScale(MathF.Min(room / tip.Width, 1));
    }

    private void StandAbove(UIRect tip)
    {
        Vector3 place = tip.Transform.LocalPosition;
        float most = (View.Root.Rect.Width - tip.Width) / 2 - Margin;
        float x = Math.Clamp(place.X, -most, most);
        tip.Transform.LocalPosition = new Vector3(x, place.Y + Height, 0);
        tip.Transform.SetScale(1);
        UIRect arrow = View["tip arrow"].Rect;
        arrow.AnchoredPosition = arrow.AnchoredPosition with { X = place.X - x };
    }
}
