using Brenvik;

namespace Tesmer;

/// <summary>
/// A present or a chest drops in and opens, and everything jumps out of it; who clicks has it open at once. What the player has just seen isn't
/// packed: it comes forward from there, and goes by itself. What is shown is the player's before the first picture is seen; when they take it,
/// it flies to the counters, which count up.
/// </summary>
public abstract class BaseGiftBox : BasePopupHasButton
{
    /// <summary>From the foot of the box to its opening.</summary>
    private const float BoxHeight = 240;

    /// <summary>From the box's touch until its lid flies off.</summary>
    private const float LidTime = 0.33f;

    private const float FirstJump = 0.12f;
    private const float NextJump = 0.135f;
    private const float JumpTime = 0.4f;
    private const float TakeTime = 0.12f;

    /// <summary>What comes forward has been seen before: a look at it is enough.</summary>
    private const float SeenTime = 1.4f;

    /// <summary>The panel itself shows nothing then: it is there at once, so that the player doesn't lose sight of it.</summary>
    private const float SeenPace = 5;

    /// <summary>How much lower it stands than what jumps out of a box, and how much higher its button.</summary>
    private const float SeenLower = 290, SeenButtonHeight = 340;

    /// <summary>The player sees how many coins there are now, before their counter goes.</summary>
    private const float CountTime = 0.4f;

    private static readonly Vector2 _step = new(376, 422);

    private List<ItemData> _items = [];
    private ItemsCreator _views = null!;
    private AnimationDB _box = null!;
    private string _boxPicture = "";
    private StageObject? _confetti;
    private float _buttonPlace;
    private float _size;

    /// <summary>Where the player has just seen what there is, in the world; none for what comes out of a box.</summary>
    private Vector3? _seen;

    /// <summary>The player has taken what is shown.</summary>
    private bool _isClaimed;

    protected override string ButtonElement => "claim button";

    /// <summary>The element on whose middle the box stands.</summary>
    protected abstract string BoxElement { get; }

    protected abstract string BoxPicture { get; }

    protected abstract float BoxSize { get; }

    /// <summary>What comes when everything has jumped out.</summary>
    protected virtual string[] LastButtons => [ButtonElement];

    /// <summary>What is in the box, in the order in which it is shown.</summary>
    protected List<ItemData> Items => _items;

    protected virtual string OpenSound => "OpenChest";

    /// <summary>How long the box falls, and is looked at, before it can open.</summary>
    protected abstract float DropTime { get; }

    /// <summary>In a level and before a challenge's map nothing counts coins, but there is room for that only when they come before all cars.</summary>
    private bool NeedsCoinCounter => (MainGame.Instance != null || PanelHelper.GetMainMenu() is { Object.ActiveInTree: false })
        && _items.Find(static item => item.ItemType is ItemType.Coin or ItemType.ChangeCar or >= ItemType.Joker and <= ItemType.PoliceCar) is { ItemType: ItemType.Coin, Number: > 0 };

    /// <summary>Until there is something to press, nothing can be pressed.</summary>
    public override void OnOpenComplete() => StartRoutine(_seen is { } place ? BringForward(place) : Drop());

    protected override void OnCreate()
    {
        base.OnCreate();
        (_views, _buttonPlace) = (View.Items("item", default), MainButton.Rect.AnchoredPosition.Y);
        SetBox(BoxPicture);
    }

    protected override void OnDisable()
    {
        Spectacle.End(this);
        // It would burst again when the next box is on its way.
        _confetti?.Destroy();
    }

    protected override void OnClickButton()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        // The popup goes while things still fly: the road needs an object that stays.
        PoolManager.Instance.StartRoutine(Collect());
    }

    /// <summary>The box stands.</summary>
    protected virtual void OnDropped() => Open();

    /// <summary>Shows that there is another amount of an item now.</summary>
    protected void Change(int index, ItemData item)
    {
        _items[index] = item;
        _views.Items[index].SetData(item);
        Tween.PunchScale(_views.Items[index].Root.Transform, new Vector3(0.2f, 0.2f, 0) * _size, 0.5f, 4);
    }

    /// <summary>How large the items are, how many stand in a row, and how much lower than in the table.</summary>
    protected virtual (float Size, int PerRow, float Lower) GetOrder(int count) => (1, count, 0);

    /// <summary>Gives the player what is in the box, for good: whatever happens now, it is neither lost nor given twice.</summary>
    public static void Take(List<ItemData> items)
    {
        PanelReward.Claim(items);
        RewardFlights.Await(items);
    }

    /// <summary>Lets the gifts come out of another box.</summary>
    protected void SetBox(string picture)
    {
        if (_boxPicture == picture)
            return;
        if (_boxPicture.Length > 0)
            _box.Object.Destroy();
        _boxPicture = picture;
        _box = AnimationDB.Create(View[BoxElement].Transform, picture);
        _box.Transform.SetScale(BoxSize);
    }

    /// <param name="items">The player has them already.</param>
    /// <param name="seen">Where the player has just seen them, in the world; none for what comes out of a box.</param>
    protected void Show(List<ItemData> items, Callback? onClose, Vector3? seen = null)
    {
        (_items, _seen) = (items, seen);
        (_size, _views.MaxItemInGroup, float lower) = GetOrder(items.Count);
        _views.Step = _step * _size;
        _views.SetDatas(items);
        foreach (LayoutView view in _views.Items)
        {
            view.Root.Rect.AnchoredPosition -= new Vector2(0, lower + (seen != null ? SeenLower : 0));
            view.Root.Transform.LocalScale = Vector3.Zero;
        }
        _box.Object.SetActive(false);
        MainButton.Object.SetActive(false);
        MainButton.Rect.SetAnchoredPositionY(_buttonPlace + (seen != null ? SeenButtonHeight : 0));
        _isClaimed = false;
        OpenPopup(onClose, canClose: false);
        if (seen != null)
            SetPace(SeenPace);
    }

    protected void Open()
    {
        Spectacle.Begin(this, takesKeys: true);
        Stage.Sound.Play(OpenSound);
        _box.OnPlay(AnimationState.touch);
        Tween opening = Tween.Sequence(this).Unscaled().AppendDelay(LidTime).AppendCall(Burst).AppendDelay(FirstJump);
        foreach (LayoutView item in _views.Items.Take(_items.Count))
            opening.AppendCall(() => Jump(item.Root.Rect)).AppendDelay(NextJump);
        opening.AppendCall(() =>
        {
            ShowButtons();
            Spectacle.End(this);
        });
    }

    private IEnumerator<Wait?> Drop()
    {
        Spectacle.Begin(this, takesKeys: true);
        Stage.Sound.Play("DropChest");
        _box.Object.SetActive(true);
        _box.OnPlay(AnimationState.drop);
        yield return Wait.Seconds(DropTime);
        OnDropped();
    }

    /// <summary>Who doesn't take it gets it all the same.</summary>
    private IEnumerator<Wait?> BringForward(Vector3 place)
    {
        SetPace(1);
        Spectacle.Begin(this, takesKeys: true);
        foreach (LayoutView view in _views.Items.Take(_items.Count))
        {
            Vector2 goal = view.Root.Rect.AnchoredPosition;
            view.Root.Transform.Position = place;
            Jump(view.Root.Rect, goal);
        }
        yield return Wait.Seconds(JumpTime);
        ShowButtons();
        Spectacle.End(this);
        float left = SeenTime;
        yield return Wait.Until(() => _isClaimed || UserInput.WantsOn || (left -= Stage.Time.UnscaledDelta) <= 0);
        OnClickButton();
    }

    private IEnumerator<Wait?> Collect()
    {
        ICurrentCoin? coins = NeedsCoinCounter ? PanelHelper.GetInstance<ICurrentCoin>() : null;
        if (coins != null)
            yield return For(done => coins.OnShowToCollectCoin(done, done));
        bool landed = false;
        RewardFlights.Send([.. _items.Select((item, index) => (item, TakeOut(index)))], () => landed = true);
        yield return For(done => Tween.Sequence(this).AppendDelay(TakeTime).AppendCall(() => PlayCloseAnimationCallback(done)).Unscaled());
        yield return Wait.Until(() => landed);
        if (coins != null)
        {
            yield return Wait.Seconds(CountTime);
            yield return For(coins.OnHide);
        }
        ClosePopup();
    }

    /// <summary>An item goes up in the icons that fly.</summary>
    /// <returns>Its place in the world.</returns>
    private Vector3 TakeOut(int index)
    {
        Transform item = _views.Items[index].Root.Transform;
        // It may still be jumping.
        Tween.Kill(item);
        Tween.Scale(item, 0, TakeTime).Ease(EaseType.SineIn).Unscaled();
        return item.Position;
    }

    private void SetPace(float pace)
    {
        if (Object.Get<PopupSpring>() is { } movement)
            movement.Pace = pace;
    }

    private void Burst()
    {
        _confetti = EffectFactory.Instance.OpenPresent.Create(View[BoxElement].Transform);
        _confetti.Transform.LocalPosition = new Vector3(0, BoxHeight, 0);
    }

    /// <summary>Lets an item jump from the box to its place.</summary>
    private void Jump(UIRect item)
    {
        Vector2 goal = item.AnchoredPosition;
        item.AnchoredPosition = View[BoxElement].Rect.AnchoredPosition + new Vector2(0, BoxHeight);
        Jump(item, goal);
    }

    private void Jump(UIRect item, Vector2 goal)
    {
        Stage.Sound.Play("CollectItemReward");
        Tween.AnchoredX(item, goal.X, JumpTime).Ease(EaseType.SineOut).Unscaled();
        Tween.AnchoredY(item, goal.Y, JumpTime).Ease(EaseType.BackOut).Unscaled();
        Tween.Scale(item.Transform, _size, JumpTime).Ease(EaseType.BackOut).Unscaled();
    }

    private void ShowButtons()
    {
        foreach (string element in LastButtons)
        {
            Transform button = View[element].Transform;
            button.Object.SetActive(true);
            button.LocalScale = new Vector3(0, 0, 1);
            Tween.Scale(button, 1, 0.2f).Ease(EaseType.BackOut).Unscaled();
        }
    }
}
