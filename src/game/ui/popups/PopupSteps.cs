using Tesmer;

namespace Brenvik;

/// <summary>Lets a routine wait for popups that follow one another, so that none of them can hold up those behind it.</summary>
internal static class PopupSteps
{
    /// <summary>So many seconds after the last popup has gone nobody calls back any more: what flies and slides has arrived by then.</summary>
    private const float Patience = 8;

    /// <summary>Opens something and goes on when it has called back. If that fails, it goes on all the same.</summary>
    /// <param name="open">Given what to call in the end; it may open one popup after another.</param>
    public static Wait ForPopup(Action<Callback> open)
    {
        bool done = false;
        float quiet = 0;
        open(() => done = true);
        return Wait.Until(() =>
        {
            quiet = PoolManager.Instance.IsAnyOpen ? 0 : quiet + Stage.Time.UnscaledDelta;
            if (done || quiet < Patience)
                return done;
            Stage.Log.Warn("a popup has gone and called nobody back");
            return UserInput.Enabled = true;
        });
    }

    /// <summary>Goes through steps one after the other. One that fails is reported, and the next one follows.</summary>
    public static IEnumerator<Wait?> InTurn(Component host, params Func<IEnumerator<Wait?>>[] steps)
    {
        foreach (Func<IEnumerator<Wait?>> step in steps)
        {
            Routine routine = host.StartRoutine(step());
            if (!routine.Finished)
                yield return Wait.For(routine);
        }
    }
}
