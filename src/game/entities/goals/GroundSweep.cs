using Tesmer.Actions;

namespace Tesmer;

/// <summary>Goes over cells that a group of cars has left, one after another.</summary>
internal static class GroundSweep
{
    private const float EndTime = 0.5f;

    private static readonly DelayLoopData _steps = new(0.25f, 0.99f, 0.1f);

    /// <param name="delay">Seconds until the first step.</param>
    /// <param name="step">Gets the number of the step; answers how long its flight takes, less than 0 for none.</param>
    /// <param name="callback">Called when the last flight is over; at once when nothing flew.</param>
    public static void Play(IGame game, float delay, int count, Func<int, float> step, Callback callback)
    {
        float flight = -1;
        game.PlayAction(Sequence.Create(delay, DelayCallFuncLoop.Create(_steps, count, i =>
        {
            if (step(i) is > 0 and var time)
                flight = time;
            if (i == count - 1)
                game.DelayCall(flight > 0 ? flight + EndTime : 0, callback);
        })));
    }
}
