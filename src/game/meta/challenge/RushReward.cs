using Brenvik;

namespace Tesmer;

/// <summary>Tells in a row what a stage of the present run brings, and whether the player has it already.</summary>
internal sealed class RushReward
{
    private const float ItemStep = 96;

    private readonly LayoutView _view;
    private readonly ItemsCreator _items;

    /// <param name="view">With the elements "chest", "item" and "lock".</param>
    public RushReward(LayoutView view) => (_view, _items) = (view, view.Items("item", new Vector2(ItemStep, 0)));

    public void SetData(int stage)
    {
        _view.Image("chest").Sprite = Stage.Pictures.Get(RushManager.GetChest(stage));
        _items.SetDatas(RushManager.GetFreeReward(stage));
        _view.Image("lock").Sprite = Stage.Pictures.Get(RushManager.IsFreeRewardClaimed(stage) ? "ui/tick" : "ui/lock");
    }
}
