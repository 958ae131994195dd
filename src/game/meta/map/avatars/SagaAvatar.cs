using Brenvik;

namespace Tesmer;

/// <summary>
/// The picture of a player on the map, in a board whose point stands on a level. It shrinks away while a popup is open, and comes when the
/// map has been shown.
/// </summary>
public sealed class SagaAvatar : Component, ISagaAvatar, IPlayAnimation
{
    private const float ShowTime = 0.25f;

    /// <summary>How far above the middle of a button the board's point stands.</summary>
    private const float Stand = 0.4f;

    /// <summary>Whoever steps aside stands on the road beside the button.</summary>
    private const float AsideStep = 0.74f, AsideStand = 0.04f;

    /// <summary>Pictures of players are round: so much of them fills a square.</summary>
    private const float SquarePart = 0.82f;

    private Transform _board = null!;
    private SpriteRenderer _pin = null!;
    private SpriteRenderer _picture = null!;
    private SpriteRenderer? _frame;
    private BaseLevelSaga? _button;
    private bool _showing = true;

    public Transform Target { get; private set; } = null!;

    public Transform Shadow { get; private set; } = null!;

    /// <summary>The player's picture, in a board of silver or gold when they have chosen the frame of that season pass.</summary>
    public static (Sprite Picture, Sprite Pin, Sprite Frame) GetOwnLook()
    {
        string color = (UserAvatarBorderType)GamePrefs.AvatarBorderID switch
        {
            UserAvatarBorderType.Golden when GamePrefs.HasGoldenBorder => "gold",
            UserAvatarBorderType.Silver when GamePrefs.HasSilverBorder => "silver",
            _ => "blue",
        };
        return (Crop(UIFactory.MyAvatar), Stage.Pictures.Get($"map/pin-{color}"), Stage.Pictures.Get($"map/pin-frame-{color}"));
    }

    /// <summary>The player's own.</summary>
    public static SagaAvatar CreateOwn(Transform map)
    {
        var subject = new StageObject("avatar", map);
        var avatar = subject.Add<SagaAvatar>();
        avatar.Build(MapOrders.Avatar, 0.98f, 0.87f);
        avatar._frame = AddPart("frame", avatar.Target, 2, new Vector2(0, 0.87f));
        avatar.Dress();
        subject.Add<AvatarPosition>(mover => mover.Enabled = false);
        subject.Add<DropItemOnMap>(drop => drop.DropTarget = avatar._board);
        return avatar;
    }

    /// <summary>That of somebody else on the way.</summary>
    public static SagaAvatar CreateOther(Transform map)
    {
        var avatar = new StageObject("other driver", map).Add<SagaAvatar>();
        avatar.Build(MapOrders.OtherAvatars, 0.78f, 0.68f);
        avatar._pin.Sprite = Stage.Pictures.Get("map/pin-other");
        return avatar;
    }

    /// <summary>Puts it on a level, with the picture of somebody.</summary>
    /// <param name="side">-1 or 1 for who steps aside, to the left or to the right.</param>
    public void SetAvatar(BaseLevelSaga button, Sprite picture, float side)
    {
        _board.LocalPosition = new Vector3(side * AsideStep, side == 0 ? Stand : AsideStand, 0);
        _picture.Sprite = Crop(picture);
        SetPosition(button);
    }

    /// <summary>Puts it on a level. As long as the map has not been shown, it can't be seen there.</summary>
    public void SetPosition(BaseLevelSaga button)
    {
        StandOn(button);
        Transform.Position = button.Transform.Position;
        Object.SetActive(true);
        Tween.Kill(_board);
        bool isShown = MainMenu.ShowSaga && _showing;
        _board.SetScale(isShown ? 1 : 0);
        SetMoverEnabled(isShown);
        Object.Get<AvatarPosition>()?.SetTarget(button);
    }

    /// <summary>Lets it fall onto its level.</summary>
    public void DropItem() => Object.Get<IDropItem>()?.DropItem();

    /// <summary>Goes out of sight with a button from now on.</summary>
    public void StandOn(BaseLevelSaga button)
    {
        if (_button != null)
            _button.OnChanged -= OnChangeLevel;
        _button = button;
        button.OnChanged += OnChangeLevel;
    }

    public void OnShow()
    {
        _showing = true;
        Tween.Kill(_board);
        if (!Object.ActiveSelf)
        {
            _board.SetScale(1);
            return;
        }
        Tween.Scale(_board, 1, ShowTime).Ease(EaseType.BackOut).OnComplete(() => SetMoverEnabled(true));
    }

    void IPlayAnimation.OnOpen(Callback? onComplete)
    {
        if (MainMenu.ShowSaga && !_showing)
            OnShow();
    }

    void IPlayAnimation.OnClose(Callback? onComplete)
    {
        if (!_showing)
            return;
        _showing = false;
        SetMoverEnabled(false);
        Tween.Kill(_board);
        Tween.Scale(_board, 0, ShowTime).Ease(EaseType.BackIn);
    }

    protected override void OnCreate()
    {
        Messenger.AddListener(EventID.ShowSaga, OnShow);
        Messenger.AddListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
        Messenger.AddListener(EventID.ChangeAvatarBorder, Dress);
    }

    /// <summary>The button below it has become another level, or was put away.</summary>
    private void OnChangeLevel(int level)
    {
        _button = null;
        Object.SetActive(false);
    }

    private void OnAvatarChanged(bool isFromNetwork) => Dress();

    private void Dress()
    {
        if (_frame != null)
            (_picture.Sprite, _pin.Sprite, _frame.Sprite) = GetOwnLook();
    }

    private void SetMoverEnabled(bool isEnabled)
    {
        if (Object.Get<AvatarPosition>() is { } mover)
            mover.Enabled = isEnabled;
    }

    /// <param name="size">Of the picture.</param>
    /// <param name="height">Of its middle over the point.</param>
    private void Build(int order, float size, float height)
    {
        Object.Add<SortingGroup>(group => group.SortingOrder = order);
        Object.Add<PopupChangeStateListener>();
        _board = new StageObject("board", Transform).Transform;
        _board.LocalPosition = new Vector3(0, Stand, 0);
        Shadow = AddPart("shadow", _board, -1, Vector2.Zero).Transform;
        Shadow.Object.Get<SpriteRenderer>()!.Sprite = Stage.Pictures.Get("map/pin-shadow");
        Target = new StageObject("target", _board).Transform;
        _pin = AddPart("pin", Target, 0, Vector2.Zero);
        _picture = AddPart("picture", Target, 1, new Vector2(0, height));
        _picture.Size = new Vector2(size);
    }

    private static SpriteRenderer AddPart(string name, Transform parent, int order, Vector2 place)
    {
        var part = new StageObject(name, parent).Add<SpriteRenderer>(renderer => renderer.SortingOrder = order);
        part.Transform.LocalPosition = new Vector3(place, 0);
        return part;
    }

    private static Sprite Crop(Sprite picture)
    {
        Bounds inside = picture.Inside;
        Bounds square = Bounds.FromCenter(inside.Center, inside.Size * SquarePart);
        return new Sprite { Name = picture.Name, Texture = picture.Texture, Area = square, Pivot = square.Size / 2, PixelsPerUnit = picture.PixelsPerUnit };
    }
}
