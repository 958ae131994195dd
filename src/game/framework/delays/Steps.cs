namespace Tesmer;

/// <summary>
/// Lets a routine wait for whatever calls back, so that a road of many steps reads as it happens:
/// <c>yield return For(done => PanelHelper.OpenPopup&lt;IRating>(done));</c> A routine ends when its object is switched off: run it
/// on one that stays, and store what must be stored before the first step.
/// </summary>
public static class Steps
{
    /// <summary>Starts something and goes on when it has called back.</summary>
    public static Wait For(Action<Callback> start)
    {
        bool done = false;
        start(() => done = true);
        return Wait.Until(() => done);
    }

    /// <summary>The same with those who call back with an answer.</summary>
    /// <param name="take">Gets the answer, before the routine goes on.</param>
    public static Wait For<T>(Action<Callback<T>> start, Action<T> take) => For(done => start(answer =>
    {
        take(answer);
        done();
    }));

    /// <summary>The same for those who may never call back: it goes on without them after so many seconds.</summary>
    public static Wait For(Action<Callback> start, float atMost)
    {
        bool done = false;
        float end = Stage.Time.UnscaledNow + atMost;
        start(() => done = true);
        return Wait.Until(() => done || Stage.Time.UnscaledNow >= end);
    }
}
