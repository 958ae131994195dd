using Brenvik;

namespace Tesmer;

/// <summary>
/// Gives the player what they have won or bought, and shows it: a present drops in and opens, and everything jumps out of
/// it. It is the player's before the first picture is seen, and the counters count it when the panel has gone.
/// </summary>
public sealed class PanelReward : BasePopupHasButton, IReward
{
    /// <summary>How the rewards stand: up to so many of them, so large, so many in a row, and how much lower than the first row of many.</summary>
    private static readonly (int Count, float Size, int PerRow, float Lower)[] _orders =
        [(1, 1.3f, 1, 190), (2, 1.1f, 2, 190), (4, 1, 2, 0), (int.MaxValue, 0.8f, 3, 0)];

    private const float PresentSize = 1.5f;

    /// <summary>From the foot of the present to its opening.</summary>
    private const float PresentHeight = 240;

    /// <summary>From the present's touch until its lid flies off.</summary>
    private const float LidTime = 0.33f;

    private const float FirstJump = 0.1f;
    private const float NextJump = 0.16f;
    private const float JumpTime = 0.4f;

    /// <summary>What came while the panel was busy.</summary>
    private readonly Queue<(List<ItemData> Items, Callback? OnClose)> _waiting = new();

    private List<ItemData> _items = [];
    private ItemsCreator _views = null!;
    private AnimationDB _present = null!;
    private float _size;

    protected override string ButtonElement => "claim button";

    public void OnShowReward(ItemData itemData, Callback? onClose) => OnShowReward([itemData], onClose);

    public void OnShowReward(List<ItemData> itemDatas, string title, Callback? onClose) => OnShowReward(itemDatas, onClose);

    public void OnShowReward(List<ItemData> itemDatas, Callback? onClose)
    {
        itemDatas.ForEach(Rewards.ClaimReward);
        List<ItemData> shown = itemDatas.FindAll(static item => UIFactory.GetRewardFrame(item.ItemType) != null);
        if (shown.Count == 0)
            onClose?.Invoke();
        else if (Object.ActiveSelf)
            _waiting.Enqueue((shown, onClose));
        else
            Show(shown, onClose);
    }

    public override void OnOpenComplete()
    {
        Stage.Sound.Play("DropChest");
        _present.Object.SetActive(true);
        _present.OnPlay(AnimationState.drop, Open);
    }

    protected override void OnClickButton() => ClosePopup(playAnimation: true);

    protected override void OnCreate()
    {
        base.OnCreate();
        _views = View.Items("item", default);
        _present = AnimationDB.Create(View["present"].Transform, "meta/gift-box-red");
        _present.Transform.SetScale(PresentSize);
    }

    private void Show(List<ItemData> items, Callback? onClose)
    {
        _items = items;
        (_, _size, _views.MaxItemInGroup, float lower) = Array.Find(_orders, order => items.Count <= order.Count);
        _views.Step = new Vector2(376, 422) * _size;
        _views.InitItems(items.Count, (view, index) =>
        {
            Fill(view, items[index]);
            view.Root.Rect.AnchoredPosition -= new Vector2(0, lower);
            view.Root.Transform.LocalScale = Vector3.Zero;
        });
        _present.Object.SetActive(false);
        MainButton.Object.SetActive(false);
        OpenPopup(() => Finish(onClose), canClose: false);
    }

    /// <summary>Whoever is called may have more to give, which comes first.</summary>
    private void Finish(Callback? onClose)
    {
        _items.ForEach(Rewards.Count);
        onClose?.Invoke();
        if (!Object.ActiveSelf && _waiting.TryDequeue(out (List<ItemData> Items, Callback? OnClose) next))
            Show(next.Items, next.OnClose);
    }

    private static void Fill(LayoutView view, ItemData item)
    {
        view.Image("frame").Sprite = UIFactory.GetRewardFrame(item.ItemType);
        view.Image("icon").Sprite = UIFactory.GetSpriteItemRewards(item.ItemType, item.Number);
        view.Label("amount").Text = Rewards.GetAmount(item);
    }

    private void Open()
    {
        Stage.Sound.Play("OpenChest");
        _present.OnPlay(AnimationState.touch);
        Tween show = Tween.Sequence(this).AppendDelay(LidTime).AppendCall(Burst).AppendDelay(FirstJump).Unscaled();
        for (int i = 0; i < _items.Count; i++)
        {
            UIRect item = _views.Items[i].Root.Rect;
            show.AppendCall(() => Jump(item)).AppendDelay(NextJump);
        }
        show.AppendDelay(JumpTime - NextJump).AppendCall(ShowButton);
    }

    private void Burst() => EffectFactory.Instance.OpenPresent.Create(View["present"].Transform).Transform.LocalPosition = new Vector3(0, PresentHeight, 0);

    /// <summary>Lets an item jump from the present to its place.</summary>
    private void Jump(UIRect item)
    {
        Stage.Sound.Play("CollectItemReward");
        Vector2 goal = item.AnchoredPosition;
        item.AnchoredPosition = View["present"].Rect.AnchoredPosition + new Vector2(0, PresentHeight);
        Tween.AnchoredX(item, goal.X, JumpTime).Ease(EaseType.SineOut).Unscaled();
        Tween.AnchoredY(item, goal.Y, JumpTime).Ease(EaseType.BackOut).Unscaled();
        Tween.Scale(item.Transform, _size, JumpTime).Ease(EaseType.BackOut).Unscaled();
    }

    private void ShowButton()
    {
        Transform button = MainButton.Transform;
        button.Object.SetActive(true);
        button.LocalScale = new Vector3(0, 0, 1);
        Tween.Scale(button, 1, 0.2f).Ease(EaseType.BackOut).Unscaled();
    }
}
