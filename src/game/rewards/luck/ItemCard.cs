using Brenvik;
using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// A lucky card on the table: it turns over, moves, and sways while it waits. Its place on the table stays where it is, so that the card
/// finds back.
/// </summary>
internal sealed class ItemCard
{
    private const float FirstHalf = 0.15f, SecondHalf = 0.1f;
    private const float PickFirstHalf = 0.3f, PickSecondHalf = 0.2f;
    private const float ShadeTime = 0.35f;
    private const float ShadeAlpha = 0.7f;
    private const float PickedSize = 1.16f;

    /// <summary>Cards of the first row come down when they are picked: the sign hangs over them.</summary>
    private const float UnderSign = -80;
    private const int FirstRow = 3;

    private const float LongestRest = 2;

    /// <summary>Nobody lays cards down quite straight.</summary>
    private const float MostTilt = 1.4f;

    private readonly LayoutView _view;
    private readonly StageObject _body;
    private readonly CommonButton _button;
    private readonly float _pickedHeight;

    public ItemCard(LayoutView view, int order, Callback<int> onPick)
    {
        (_view, _pickedHeight) = (view, order < FirstRow ? UnderSign : 0);
        view.Root.Transform.LocalRotation = MathF.Sin(order * 2.4f) * MostTilt;
        _body = new StageObject("body", view.Root.Transform);
        _body.Rect.Size = view.Root.Rect.Size;
        foreach (string part in (ReadOnlySpan<string>)["glow", "front", "shade", "back", "mark"])
            view[part].Transform.SetParent(_body.Transform);
        _button = view.Root.Add<CommonButton>(static button => button.Swell = 1);
        _button.Clicked += () => onPick(order);
        Reset();
        Show(isOpen: true);
        Idle();
    }

    /// <summary>Where its picture is, in the world.</summary>
    public Vector3 Place => _view["icon"].Transform.Position;

    public bool CanPick { set => _button.Interactable = value; }

    public void SetData(ItemData item)
    {
        _view.SetData(item);
        _view.Image("front").Sprite = Stage.Pictures.Get($"meta/lucky-card-front-{GetColor(item.ItemType)}");
    }

    /// <summary>Lies among the others again, in full light.</summary>
    public void Reset()
    {
        CanPick = false;
        SetPicked(false);
        Shade(isDark: false);
    }

    public void Shade(bool isDark) => Tween.Alpha(_view.Image("shade"), isDark ? ShadeAlpha : 0, ShadeTime).Unscaled();

    /// <summary>Turns face up or face down.</summary>
    public void Turn(bool isOpen)
    {
        if (_view["back"].ActiveSelf != isOpen)
            return;
        _body.StopAllActions();
        Flip(FirstHalf, SecondHalf, () =>
        {
            Show(isOpen);
            Stage.Sound.Play("DropItemMap");
        }, () => _body.PlayAction(Sequence.Create(Play(AnimationConfig.Instance.ResetCardCurves), CallFunc.Create(Idle))));
    }

    /// <summary>Turns up slowly, in all its glory.</summary>
    public void Pick()
    {
        Stage.Sound.Play("ClickButtonLevel");
        _view.Root.Transform.MoveToLast();
        _body.StopAllActions();
        _body.PlayAction(Play(AnimationConfig.Instance.RotationZ1Curves));
        Flip(PickFirstHalf, PickSecondHalf, () =>
        {
            Show(isOpen: true);
            _body.PlayAction(Play(AnimationConfig.Instance.RotationZ2Curves));
        }, () =>
        {
            SetPicked(true);
            _body.PlayAction(Play(AnimationConfig.Instance.SelectCardCurves));
        });
    }

    /// <summary>Slides onto another card, or back to its place.</summary>
    public void MoveTo(ItemCard? other, float seconds)
    {
        Stage.Sound.Play("ShowPopup");
        Vector3 place = (other ?? this)._view.Root.Transform.Position;
        Vector2 goal = _view.Root.Transform.ToLocal(new Vector2(place.X, place.Y));
        Tween.Anchored(_body.Rect, goal, seconds).Ease(EaseType.SineInOut).Unscaled();
    }

    private static string GetColor(ItemType type) => type switch
    {
        ItemType.Jackpot => "gold",
        ItemType.Live or ItemType.UnlimitedLive => "pink",
        ItemType.Joker => "purple",
        ItemType.Clown => "orange",
        ItemType.PoliceCar => "blue",
        ItemType.Coin => "yellow",
        _ => "green",
    };

    private void Show(bool isOpen)
    {
        _view["front"].SetActive(isOpen);
        _view["back"].SetActive(!isOpen);
    }

    private void SetPicked(bool isPicked)
    {
        _view["glow"].SetActive(isPicked);
        _view["mark"].SetActive(isPicked);
        Tween.Scale(_view.Root.Transform, isPicked ? PickedSize : 1, SecondHalf).Ease(EaseType.SineOut).Unscaled();
        Tween.Anchored(_body.Rect, new Vector2(0, isPicked ? _pickedHeight : 0), SecondHalf).Ease(EaseType.SineOut).Unscaled();
    }

    /// <summary>Now and then it shrugs, each at its own time.</summary>
    private void Idle() => _body.PlayAction(Sequence.Create(
        Delay.Create(Stage.Random.Range(0, LongestRest)), ActionX.Create(_body, AnimationConfig.Instance.CardIdleCurves, isLoop: true)));

    private ActionX Play(IReadOnlyList<PropertyCurve> curves) => ActionX.Create(_body, curves);

    private void Flip(float first, float second, Action atEdge, Action done) => Tween.Sequence(_button)
        .Append(Tween.ScaleX(_body.Transform, 0, first).Ease(EaseType.SineIn))
        .AppendCall(atEdge)
        .Append(Tween.ScaleX(_body.Transform, 1, second).Ease(EaseType.SineOut))
        .OnComplete(done)
        .Unscaled();
}
