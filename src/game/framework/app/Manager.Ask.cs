namespace Tesmer;

public sealed partial class Manager
{
    /// <summary>Less is the unevenness of frames.</summary>
    private const float LeastWait = 0.05f;

    /// <summary>Gives exactly one answer: that of a service, or another one when it takes too long.</summary>
    /// <param name="timeout">In seconds. Who wants to see the end of something hurries no service.</param>
    internal static void Ask<T>(Action<Callback<T>> ask, Callback<T> then, T otherwise, float timeout)
    {
        bool isAnswered = false;
        float end = Stage.Time.Passed + timeout;
        DelayCallController? timer = null;
        timer = Instance.DelayCallReturn(timeout, OnTimeout);
        ask(Answer);

        void OnTimeout()
        {
            float left = end - Stage.Time.Passed;
            if (left < LeastWait)
                Answer(otherwise);
            else
                timer = Instance.DelayCallReturn(left, OnTimeout);
        }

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
