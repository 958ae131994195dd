namespace TootleTown.Engine;

/// <summary>What a routine waits for. Returning none waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Goes on after the next fixed step.</summary>
    public static readonly Wait FixedStep = new Moment();

    /// <summary>Goes on at the end of the frame, after everything was drawn.</summary>
    public static readonly Wait FrameEnd = new Moment();

    /// <summary>Goes on after so many seconds of scaled time.</summary>
    public static Wait Seconds(float seconds) => new Span(seconds);

    /// <summary>Goes on in the first frame in which the test holds.</summary>
    public static Wait Until(Func<bool> test) => new Condition(test);

    /// <summary>Goes on when another routine has ended.</summary>
    public static Wait For(Routine routine) => new Condition(() => routine.Finished);

    /// <summary>Asked once a frame: whether the wait is over.</summary>
    internal virtual bool Over(float seconds) => true;

    private sealed class Moment : Wait;

    private sealed class Span(float seconds) : Wait
    {
        private float _left = seconds;

        internal override bool Over(float seconds) => (_left -= seconds) <= 0;
    }

    private sealed class Condition(Func<bool> test) : Wait
    {
        internal override bool Over(float seconds) => test();
    }
}
