namespace Tesmer;

/// <summary>Small things that everybody shares.</summary>
public static class Statics
{
    /// <summary>Does nothing: stands where a callback may be missing.</summary>
    public static readonly Callback DefaultCallback = static () => { };

    public static readonly Wait WaitForFixedStep = Wait.FixedStep;

    public static readonly Wait WaitForFrameEnd = Wait.FrameEnd;

    public static readonly Curve DefaultAnimationCurve = Curve.Identity;
}
