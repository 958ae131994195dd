/*
 * Shows the first coins as the contents of a chest that the player taps open. CreateChest builds
 * the parts once, SetChest lays them out for each announcement, and OpenChest reveals them and
 * leads on to the main button.
 */
using Brenvik;

namespace Tesmer;

// Coins open with a chest in the picture's place, which the player opens.
public sealed partial class PanelUnlockFunction
{
    private const float ContentStep = 280;
    private const float ContentTime = 0.35f;

    private static readonly ItemData[] _firstCoins = [new(ItemType.Coin, 3), new(ItemType.Live, 3)];

    private AnimationDB _chest = null!;
    private ItemsCreator _contents = null!;

    private bool HasChest => _unlocked.UnlockFunctionType == UnlockFunctionType.UnlockCoin;

    private void CreateChest()
    {
        _chest = AnimationDB.Create(View["chest"].Transform, "meta/chest-star");
        _contents = View.Items("gift", new Vector2(ContentStep, 0));
        View.Button("open button", OpenChest);
    }

    private void SetChest()
    {
        View["picture"].SetActive(!HasChest);
        foreach (string element in (ReadOnlySpan<string>)["chest", "open button", "hint"])
            View[element].SetActive(HasChest);
        // Without a chest the list is emptied, so no gifts of an earlier announcement remain.
        _contents.SetDatas(HasChest ? _firstCoins : []);
        foreach (LayoutView item in _contents.Items)
            item.Root.Transform.SetScale(0);
    }

    private void OpenChest()
    {
        View["open button"].SetActive(false);
        View["hint"].SetActive(false);
        Stage.Sound.Play("OpenChest");
        // The main button comes only through this callback, so the popup can't be left by it
        // before the chest was tapped.
        _chest.OnPlay(AnimationState.touch, ShowButton);
        foreach (LayoutView item in _contents.Items)
            Tween.Scale(item.Root.Transform, 1, ContentTime).Ease(EaseType.BackOut).Delay(ContentTime);
    }
}
