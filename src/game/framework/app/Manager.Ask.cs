namespace Tesmer;

public sealed partial class Manager
{
    /// <summary>Gives exactly one answer: that of a service, or another one when it takes too long.</summary>
    /// <param name="timeout">In seconds.</param>
    internal static void Ask<T>(Action<Callback<T>> ask, Callback<T> then, T otherwise, float timeout)
    {
        bool isAnswered = false;
        DelayCallController? timer = null;
        timer = Instance.DelayCallReturn(timeout, () => Answer(otherwise));
        ask(Answer);

        void Answer(T answer)
        {
            if (isAnswered)
                return;
            isAnswered = true;
            StopDelayCall(ref timer);
            then(answer);
        }
    }
}
