namespace Tesmer;

/// <summary>The player's picture on the map of a challenge, in a board whose point stands on a level.</summary>
public sealed class ChallengeAvatar : Component, ISagaAvatar
{
    /// <summary>Units of the canvas in one of the world, in which all avatars are measured.</summary>
    private const float Unit = 100;

    private const float FadeTime = 0.2f;

    private static readonly Vector2 _pinSize = new(124, 155), _frameSize = new(118, 118), _pictureSize = new(98, 98), _shadowSize = new(68, 26);

    /// <summary>How far above the middle of a button the board's point stands, and the middle of the picture above that.</summary>
    private static readonly Vector2 _stand = new(0, 40), _picturePlace = new(0, 87);

    private StageObject _board = null!;
    private Image _pin = null!;
    private Image _picture = null!;
    private Image _frame = null!;
    private AvatarPosition _mover = null!;

    public Transform Target { get; private set; } = null!;

    public Transform Shadow { get; private set; } = null!;

    /// <summary>Stands on a button, and hops there.</summary>
    public void SetPosition(ILevel button)
    {
        (_picture.Sprite, _pin.Sprite, _frame.Sprite) = SagaAvatar.GetOwnLook();
        Object.SetActive(true);
        _board.Transform.SetScale(1);
        Transform.LocalPosition = button.Transform.LocalPosition;
        _mover.SetTarget(button);
    }

    /// <summary>Jumps to a button.</summary>
    public Wait JumpTo(ILevel button) => For(done => _mover.JumpToNextLevel(button, done));

    /// <summary>Vanishes, and comes up on a button that is too far for a jump.</summary>
    public IEnumerator<Wait?> MoveTo(ILevel button)
    {
        yield return For(done => Tween.Scale(_board.Transform, 0, FadeTime).Ease(EaseType.BackIn).OnComplete(done.Invoke));
        Transform.LocalPosition = button.Transform.LocalPosition;
        _mover.SetTarget(button);
        yield return For(done => Tween.Scale(_board.Transform, 1, FadeTime).Ease(EaseType.BackOut).OnComplete(done.Invoke));
    }

    protected override void OnCreate()
    {
        Rect.Size = Vector2.Zero;
        _board = AddPart("board", Object, _stand);
        Shadow = AddPicture("shadow", _board, Vector2.Zero, _shadowSize).Transform;
        Shadow.Object.Get<Image>()!.Sprite = Stage.Pictures.Get("map/pin-shadow");
        StageObject target = AddPart("target", _board, Vector2.Zero);
        Target = target.Transform;
        _pin = AddPicture("pin", target, new Vector2(0, _pinSize.Y / 2), _pinSize);
        _picture = AddPicture("picture", target, _picturePlace, _pictureSize);
        _frame = AddPicture("frame", target, _picturePlace, _frameSize);
        _mover = Object.Add<AvatarPosition>(static mover => mover.Unit = Unit);
    }

    private static StageObject AddPart(string name, StageObject parent, Vector2 place)
    {
        var part = new StageObject(name, parent.Transform);
        (part.Rect.Size, part.Rect.AnchoredPosition) = (Vector2.Zero, place);
        return part;
    }

    private static Image AddPicture(string name, StageObject parent, Vector2 place, Vector2 size)
    {
        StageObject part = AddPart(name, parent, place);
        part.Rect.Size = size;
        // The level below it stays to be pressed.
        return part.Add<Image>(static image => image.TakesPointer = false);
    }
}
