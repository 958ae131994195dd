using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// A motion of a property from where it is to a goal, started by one of the methods here and then left alone:
/// <c>Tween.Scale(button.Transform, Vector3.One, 0.2f).Ease(EaseType.BackOut).OnComplete(Open)</c>.
/// </summary>
/// <remarks>
/// It begins to move in the frame after it was started. It ends with its target's object, and a killed one never calls
/// its completion. This is only a handle: after the end of the motion all its methods do nothing.
/// </remarks>
public readonly struct Tween
{
    private readonly Motion? _motion;
    private readonly int _life;

    internal Tween(Motion motion) => (_motion, _life) = (motion, motion.Life);

    /// <summary>Whether it still waits or moves.</summary>
    public bool Playing => Alive != null;

    internal Motion? Alive => _motion?.Life == _life ? _motion : null;

    public static Tween Scale(Transform target, Vector3 to, float seconds) => Start(target, TweenProperty.Scale, new Vector4(to, 0), seconds);

    public static Tween Scale(Transform target, float to, float seconds) => Scale(target, new Vector3(to, to, 1), seconds);

    public static Tween ScaleX(Transform target, float to, float seconds) => Start(target, TweenProperty.ScaleX, new Vector4(to), seconds);

    /// <summary>Moves the local position.</summary>
    public static Tween Move(Transform target, Vector2 to, float seconds) => Start(target, TweenProperty.Place, new Vector4(to, 0, 0), seconds);

    public static Tween MoveX(Transform target, float to, float seconds) => Start(target, TweenProperty.PlaceX, new Vector4(to), seconds);

    public static Tween MoveY(Transform target, float to, float seconds) => Start(target, TweenProperty.PlaceY, new Vector4(to), seconds);

    public static Tween Anchored(UIRect target, Vector2 to, float seconds) =>
        Start(target.Transform, TweenProperty.Anchored, new Vector4(to, 0, 0), seconds);

    public static Tween AnchoredX(UIRect target, float to, float seconds) => Start(target.Transform, TweenProperty.AnchoredX, new Vector4(to), seconds);

    public static Tween AnchoredY(UIRect target, float to, float seconds) => Start(target.Transform, TweenProperty.AnchoredY, new Vector4(to), seconds);

    public static Tween Size(UIRect target, Vector2 to, float seconds) => Start(target.Transform, TweenProperty.Size, new Vector4(to, 0, 0), seconds);

    public static Tween Color(Graphic target, Color to, float seconds) => Start(target, TweenProperty.GraphicColor, Four(to), seconds);

    public static Tween Color(Renderer target, Color to, float seconds) => Start(target, TweenProperty.RendererColor, Four(to), seconds);

    public static Tween Alpha(Graphic target, float to, float seconds) => Start(target, TweenProperty.GraphicAlpha, new Vector4(to), seconds);

    public static Tween Alpha(Renderer target, float to, float seconds) => Start(target, TweenProperty.RendererAlpha, new Vector4(to), seconds);

    /// <summary>Moves any number.</summary>
    /// <param name="owner">The component that the motion belongs to: it ends with it.</param>
    /// <param name="set">Called with the number in every frame.</param>
    public static Tween Value(Component owner, float from, float to, float seconds, Action<float> set)
    {
        ValueMotion motion = Stage.Tweens.NewValue(owner.Object, set, TweenProperty.Call, new Vector4(to), seconds);
        motion.SetStart(new Vector4(from));
        return new Tween(motion);
    }

    /// <summary>Lets the size swing and come back to rest.</summary>
    /// <param name="by">How far it swings at first, added to the size.</param>
    /// <param name="vibrato">How many swings it makes, to and fro counted alike.</param>
    /// <param name="elasticity">How much of a swing it makes to the other side: 0 only comes back, 1 goes as far beyond.</param>
    public static Tween PunchScale(Transform target, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1)
    {
        ValueMotion motion = Stage.Tweens.NewValue(target.Object, target, TweenProperty.Scale, Vector4.Zero, seconds);
        motion.Punch(new Vector4(by, 0), vibrato, elasticity);
        return new Tween(motion);
    }

    /// <summary>Moves the local position in hops.</summary>
    /// <param name="power">The height of each hop.</param>
    public static Tween Jump(Transform target, Vector2 to, float power, int jumps, float seconds)
    {
        ValueMotion motion = Stage.Tweens.NewValue(target.Object, target, TweenProperty.Place, new Vector4(to, 0, 0), seconds);
        motion.Jump(power, jumps);
        return new Tween(motion);
    }

    /// <summary>Begins an empty sequence; <see cref="Append"/> and its like fill it.</summary>
    /// <param name="owner">The component that the sequence belongs to: it ends with it.</param>
    public static Tween Sequence(Component owner) => new(Stage.Tweens.NewSequence(owner.Object));

    /// <summary>Stops all motions of an object where they stand. None of them calls its completion.</summary>
    public static void Kill(StageObject target) => Stage.Tweens.Kill(target);

    /// <inheritdoc cref="Kill(StageObject)"/>
    public static void Kill(Component target) => Kill(target.Object);

    /// <inheritdoc cref="Kill(StageObject)"/>
    public static void Kill(Transform target) => Kill(target.Object);

    /// <summary>Stops it where it stands. It won't call its completion.</summary>
    public void Kill() => Alive?.Kill();

    /// <summary>How it goes its way; without a word it starts fast and arrives slowly.</summary>
    public Tween Ease(EaseType ease)
    {
        if (Alive is ValueMotion motion)
            motion.Easer = Easers.GetEaser(ease);
        return this;
    }

    /// <summary>Waits before it begins, once.</summary>
    public Tween Delay(float seconds)
    {
        if (Alive is { } motion)
            motion.Delay = seconds;
        return this;
    }

    /// <summary>Plays several times.</summary>
    /// <param name="times">How often in all; 0 for ever.</param>
    /// <param name="yoyo">Goes back every second time, instead of beginning anew.</param>
    public Tween Repeat(int times = 0, bool yoyo = false)
    {
        if (Alive is { } motion)
            (motion.Rounds, motion.Yoyo) = (times, yoyo);
        return this;
    }

    /// <summary>How fast its time runs; may change while it moves.</summary>
    public Tween TimeScale(float scale)
    {
        if (Alive is { } motion)
            motion.TimeScale = scale;
        return this;
    }

    /// <summary>Runs on real time, also while the game's time is stretched or stands still.</summary>
    public Tween Unscaled()
    {
        if (Alive is { } motion)
            motion.Unscaled = true;
        return this;
    }

    /// <summary>Called once, when all is done.</summary>
    public Tween OnComplete(Action completed)
    {
        if (Alive is { } motion)
            motion.Completed += completed;
        return this;
    }

    /// <summary>Puts a motion at the end of this sequence.</summary>
    public Tween Append(Tween next)
    {
        if (Alive is SequenceMotion sequence && next.Alive is { } motion)
            sequence.Add(motion, sequence.Span);
        return this;
    }

    /// <summary>Lets a motion begin together with the one that was appended last.</summary>
    public Tween Join(Tween other)
    {
        if (Alive is SequenceMotion sequence && other.Alive is { } motion)
            sequence.Add(motion, sequence.LastStart);
        return this;
    }

    /// <summary>Puts a rest at the end of this sequence.</summary>
    public Tween AppendDelay(float seconds)
    {
        if (Alive is SequenceMotion sequence)
            sequence.Rest(seconds);
        return this;
    }

    /// <summary>Puts a call at the end of this sequence.</summary>
    public Tween AppendCall(Action call)
    {
        if (Alive is SequenceMotion sequence)
            sequence.Add(Stage.Tweens.NewSequence(sequence.Owner), sequence.Span).Completed = call;
        return this;
    }

    private static Tween Start(Component target, TweenProperty property, Vector4 to, float seconds) =>
        new(Stage.Tweens.NewValue(target.Object, target, property, to, seconds));

    private static Tween Start(Transform target, TweenProperty property, Vector4 to, float seconds) =>
        new(Stage.Tweens.NewValue(target.Object, target, property, to, seconds));

    private static Vector4 Four(Color color) => new(color.R, color.G, color.B, color.A);
}
