using Brenvik;
using static Tesmer.Steps;

namespace Tesmer;

/// <summary>
/// Gives the player what they have won or bought, and shows it: a present drops in and opens, and everything jumps out of
/// it. It is the player's before the first picture is seen; when they take it, it flies to the counters, which count up.
/// </summary>
public sealed partial class PanelReward : BasePopupHasButton, IReward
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
    private const float TakeTime = 0.12f;

    /// <summary>What came while the panel was busy.</summary>
    private readonly Queue<(List<ItemData> Items, Callback? OnClose)> _waiting = new();

    private List<ItemData> _items = [];
    private ItemsCreator _views = null!;
    private AnimationDB _present = null!;
    private float _size;

    private bool _isClaimed;

    /// <summary>The player has jumped to another level: the game begins anew with it.</summary>
    private bool _isForceToLoading;

    protected override string ButtonElement => "claim button";

    /// <summary>In a level nothing counts coins, but there is room for that only when they come before special cars.</summary>
    private bool NeedsCoinCounter => MainGame.Instance != null
        && _items.Find(static item => item.ItemType is ItemType.Coin or >= ItemType.Joker and <= ItemType.PoliceCar) is { ItemType: ItemType.Coin, Number: > 0 };

    public void OnShowReward(ItemData itemData, Callback? onClose) => Give([itemData], onClose);

    public void OnShowReward(List<ItemData> itemDatas, string title, Callback? onClose) => OnShowReward(itemDatas, onClose);

    public void OnShowReward(List<ItemData> itemDatas, Callback? onClose)
    {
        foreach (ItemData day in itemDatas.FindAll(static item => item.ItemType == ItemType.DayReceivedMembership))
            RestoreDayReceiveMembership(day.Number, itemDatas);
        _isForceToLoading |= itemDatas.Exists(static item => item.ItemType == ItemType.Level);
        Give(itemDatas, onClose);
    }

    public override void OnOpenComplete()
    {
        Stage.Sound.Play("DropChest");
        _present.Object.SetActive(true);
        _present.OnPlay(AnimationState.drop, Open);
    }

    protected override void OnClickButton()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        // The panel goes while things still fly: the road needs an object that stays.
        PoolManager.Instance.StartRoutine(Collect());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _views = View.Items("item", default);
        _present = AnimationDB.Create(View["present"].Transform, "meta/gift-box-red");
        _present.Transform.SetScale(PresentSize);
    }

    private static void Restart() => MainMenu.Load();

    private void Give(List<ItemData> items, Callback? onClose)
    {
        items.ForEach(ClaimReward);
        List<ItemData> shown = items.FindAll(static item => UIFactory.GetRewardFrame(item.ItemType) != null);
        RewardFlights.Await(shown);
        if (shown.Count > 0 && Behaviour.IsOpened)
            _waiting.Enqueue((shown, onClose));
        else if (shown.Count > 0)
            Show(shown, onClose);
        else if (_isForceToLoading)
            Restart();
        else
            onClose?.Invoke();
    }

    private void Show(List<ItemData> items, Callback? onClose)
    {
        _items = items;
        (_, _size, _views.MaxItemInGroup, float lower) = Array.Find(_orders, order => items.Count <= order.Count);
        _views.Step = new Vector2(376, 422) * _size;
        _views.SetDatas(items);
        foreach (LayoutView view in _views.Items)
        {
            view.Root.Rect.AnchoredPosition -= new Vector2(0, lower);
            view.Root.Transform.LocalScale = Vector3.Zero;
        }
        _present.Object.SetActive(false);
        MainButton.Object.SetActive(false);
        _isClaimed = false;
        OpenPopup(() => Finish(onClose), canClose: false);
    }

    /// <summary>Whoever is called may have more to give, which comes first.</summary>
    private void Finish(Callback? onClose)
    {
        onClose?.Invoke();
        if (!Behaviour.IsOpened && _waiting.TryDequeue(out (List<ItemData> Items, Callback? OnClose) next))
            Show(next.Items, next.OnClose);
    }

    private IEnumerator<Wait?> Collect()
    {
        if (_isForceToLoading)
        {
            Restart();
            yield break;
        }
        ICurrentCoin? coins = NeedsCoinCounter ? PanelHelper.GetInstance<ICurrentCoin>() : null;
        if (coins != null)
            yield return For(done => coins.OnShowToCollectCoin(done, done));
        bool landed = false;
        RewardFlights.Send([.. _items.Select((item, index) => (item, TakeOut(index)))], () => landed = true);
        yield return For(done => Tween.Sequence(this).AppendDelay(TakeTime).AppendCall(() => PlayCloseAnimationCallback(done)).Unscaled());
        yield return Wait.Until(() => landed);
        if (coins != null)
            yield return For(coins.OnHide);
        ClosePopup(playAnimation: false);
    }

    /// <summary>An item goes up in the icons that fly.</summary>
    /// <returns>Its place in the world.</returns>
    private Vector3 TakeOut(int index)
    {
        Transform item = _views.Items[index].Root.Transform;
        Tween.Scale(item, 0, TakeTime).Ease(EaseType.SineIn).Unscaled();
        return item.Position;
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
