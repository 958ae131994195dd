using System.Diagnostics;

namespace TootleTown.Engine;

/// <summary>The stage's time, in seconds. It moves only when the stage is stepped; the time of the world goes on by itself.</summary>
public sealed class Clock
{
    /// <summary>The length of a fixed step.</summary>
    public const float FixedDelta = 0.02f;

    private readonly long _opened = Stopwatch.GetTimestamp();
    private DateTime? _givenStart;
    private double _now;
    private double _unscaledNow;
    private double _passed;
    private double _fixedBehind;

    /// <summary>The length of this frame, stretched by <see cref="Scale"/>.</summary>
    public float Delta { get; private set; }

    /// <summary>The length of this frame as it really was.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>How fast time runs: 1 as in the world, 0 not at all.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>How many frames pass on the stage while the player sees one, for who wants to see the end of something.</summary>
    public int Haste { get; set; } = 1;

    /// <summary>Scaled seconds since the stage opened.</summary>
    public float Now => (float)_now;

    /// <summary>Unscaled seconds since the stage opened.</summary>
    public float UnscaledNow => (float)_unscaledNow;

    /// <summary>The same without <see cref="Haste"/>, of which clocks, calendars and services know nothing.</summary>
    public float Passed => (float)_passed;

    /// <summary>Frames since the stage opened.</summary>
    public int Frame { get; private set; }

    /// <summary>The date and time that the player's machine shows. Set it, and it moves with the stage instead, as <see cref="RealNow"/> does.</summary>
    public DateTime Date
    {
        get => _givenStart?.AddSeconds(_passed) ?? DateTime.Now;
        set => _givenStart = DateTime.SpecifyKind(value, DateTimeKind.Local).AddSeconds(-_passed);
    }

    /// <summary>Seconds since the stage opened, as the world counts them: those in which the stage stood still too.</summary>
    public float RealNow => _givenStart == null ? (float)Stopwatch.GetElapsedTime(_opened).TotalSeconds : (float)_passed;

    /// <param name="isHasty">Whether it passes on the stage alone.</param>
    internal void Advance(float seconds, bool isHasty = false)
    {
        Frame++;
        _passed += isHasty ? 0 : seconds;
        UnscaledDelta = seconds;
        Delta = seconds * Scale;
        _unscaledNow += seconds;
        _now += Delta;
        _fixedBehind += Delta;
    }

    /// <summary>Whether a fixed step is due; each answer counts one as made.</summary>
    internal bool TakeFixedStep()
    {
        // A hair of tolerance, so that frames of 0.02 seconds hold one step each.
        if (_fixedBehind < FixedDelta - 1e-6)
            return false;
        _fixedBehind -= FixedDelta;
        return true;
    }
}
