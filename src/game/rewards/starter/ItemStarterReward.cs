/*
 * Draws one tile from the state that the popup works out; it decides nothing about stars or claims
 * itself. SetData can be called again at any time and sets each part anew, while SetClaimed only
 * plays the taking, after which the popup fills the tiles again.
 */
namespace Tesmer;

/// <summary>One gift of the starters' road: locked, with the stars that it still takes, ready, or taken.</summary>
internal sealed class ItemStarterReward
{
    private readonly LayoutView _view;
    private readonly Vector2 _itemPlace;

    /// <param name="order">From 1 on.</param>
    public ItemStarterReward(LayoutView view, int order, Callback<int> onClaim)
    {
        (_view, _itemPlace) = (view, view["item"].Rect.AnchoredPosition);
        view.SetText("number", order);
        // Tiles are numbered from 1, but the claim goes by index: the tile with number 1 reports
        // 0.
        view.Button("claim button", () => onClaim(order - 1));
        GiftTile.ChangeSides(view, order, "tab", "tick", "lock");
    }

    /// <param name="stars">What the player has left for it.</param>
    public void SetData(StarterRewardData gift, int stars, bool isUnlocked, bool isComplete, bool isClaimed)
    {
        bool isProgressing = isUnlocked && !isComplete;
        _view.Root.Get<Image>()!.Sprite = isClaimed ? Stage.Pictures.Get("meta/daily-tile-taken") : UIFactory.GetBoardItemStartReward(isUnlocked);
        _view.Image("tab").Sprite = isClaimed ? Stage.Pictures.Get("meta/daily-tab-taken") : UIFactory.GetBoardOrderItemStartRewards(isUnlocked);
        _view["progress"].SetActive(isProgressing);
        _view["claim button"].SetActive(isComplete && !isClaimed);
        _view["claim button"].Transform.ResetScale();
        _view["tick"].SetActive(isClaimed);
        _view["lock"].SetActive(!isUnlocked);
        _view.SetText("progress text", $"{stars.ToText()}/{gift.NumberRequire.ToText()}");
        // With 5 stars of 20 the bar is a quarter full. A gift that costs nothing counts as full,
        // which also avoids a division by zero.
        _view.Image("progress fill").Fill = gift.NumberRequire > 0 ? Math.Clamp((float)stars / gift.NumberRequire, 0, 1) : 1;
        _view.SetData(new ItemData(gift.ItemType, gift.NumberReward));
        GiftTile.SetRewards(_view["item"], isUnlocked && !isClaimed ? _itemPlace : null, isClaimed);
    }

    public void SetClaimed(Callback onComplete) => GiftTile.PlayClaimed(_view, onComplete);
}
