using Tesmer.Actions;

namespace Tesmer;

// How entities come onto a new board, and how the player's eye is led to them.
public abstract partial class Entity
{
    /// <summary>How long a thing takes to drop onto a new board and come to rest there.</summary>
    public const float LayoutZoomDuration = 0.4f;

    private const float HighlightEndScaleFactor = 1.2f;
    private const float HighlightDuration = 0.4f;
    private const float JumpHeight = 0.5f;
    private const float JumpHalfTime = 0.1f;
    private const float LayoutDeltaY = 2.7f;
    private const float BumpWay = 0.06f;
    private const float BumpTime = 0.06f;
    private const float LayoutFallDuration = 0.1f;

    private ActionBehaviour? _arrival;
    private bool _isBumped;
    private bool _isJumping;

    /// <summary>Comes onto a new board and answers how long that takes; below 0 when the player doesn't want to see it.</summary>
    public virtual float OnLayout(bool isSkip)
    {
        Show();
        if (isSkip)
            return -1;
        SoundManager.PlaySingleSound("LayoutObject");
        Transform place = Transform;
        Vector3 rest = place.LocalPosition;
        place.LocalPosition = rest + new Vector3(0, LayoutDeltaY, 0);
        MainGameConfig config = MainGameConfig.Instance;
        (Curve x, Curve y) = (config.BoardLayoutScaleXCurve, config.BoardLayoutScaleYCurve);
        if (!Direction.IsHorizontal())
            (x, y) = (y, x);
        _arrival = Object.PlayAction(Parallel.Create(
            Move.Create(Object, rest, LayoutFallDuration, local: true),
            Scale.Create(Object, Along(x), Along(y))));
        return LayoutZoomDuration;

        static BaseController<float> Along(Curve curve) => AnimationCurveFloatController.Create(curve, LayoutZoomDuration);
    }

    /// <summary>Shows itself as what the level asks for, in its turn, and answers how long that takes.</summary>
    public virtual float OnHighlight(int index, bool isSkip)
    {
        if (isSkip)
            return -1;
        // It may have come as the last one, and would swell from the size that it had on its way.
        _arrival.OrNone()?.Stop(forceEnd: true);
        // The staircase of notes has an end: later ones jump in silence.
        Stage.Sound.Play(Stage.Sound.FindList("_highlightTargets").ElementAtOrDefault(index));
        Game.Effects.Create(EffectFactory.Instance.HighlightTarget, Position);
        return PlayHighlight();
    }

    public virtual float PlayHighlight() => PlayHighlight(Object);

    /// <summary>Lets a thing swell once.</summary>
    public static float PlayHighlight(StageObject subject)
    {
        float scale = subject.Transform.GetScale();
        subject.PlayAction(Sequence.Create(
            Scale.Create(subject, scale, scale * HighlightEndScaleFactor, HighlightDuration * 0.6f),
            Scale.Create(subject, scale * HighlightEndScaleFactor, scale, HighlightDuration * 0.4f)));
        return HighlightDuration;
    }

    /// <summary>A jump with which the player's eye is led here. Where two ways cross, one is enough.</summary>
    public virtual void OnHighlightJump()
    {
        if (!CanHighlightJump || _isJumping)
            return;
        _isJumping = true;
        Vector3 rest = Transform.LocalPosition;
        Vector3 top = rest + new Vector3(0, JumpHeight, 0);
        Object.PlayAction(Sequence.Create(
            Move.Create(Object, rest, top, JumpHalfTime, local: true),
            Move.Create(Object, top, rest, JumpHalfTime, local: true),
            () => _isJumping = false));
    }

    /// <summary>A car has stopped against it: it gives way a little, and comes back.</summary>
    /// <param name="direction">Where the car drove.</param>
    public virtual void OnBumped(Direction direction)
    {
        if (_isBumped || Object.GetChild("Body") is not { } body)
            return;
        _isBumped = true;
        Vector3 rest = body.Transform.LocalPosition;
        Vector3 away = rest + direction.GetDeltaPosition(BumpWay);
        body.PlayAction(Sequence.Create(
            Move.Create(body, rest, away, BumpTime, Easers.SineOut, local: true),
            Move.Create(body, away, rest, 2 * BumpTime, Easers.SineInOut, local: true),
            () => _isBumped = false));
    }

    /// <summary>Lets a part shake as its curves say, from the beginning again when it still does.</summary>
    protected static void Replay(ref ActionBehaviour? action, StageObject part, IReadOnlyList<PropertyCurve> curves)
    {
        if (action != null)
            action.Replay();
        else
            action = part.PlayAction(ActionX.Create(part, curves)).SetFinishType(FinishType.None);
    }
}
