namespace Tesmer;

/// <summary>Begins several tasks at once and calls back when all of them have ended. It serves one set of tasks at a time.</summary>
public sealed class TaskController
{
    private int _taskCount;
    private int _doneCount;
    private Callback? _doneCallback;

    /// <param name="start">Begins a task, by its number. Each reports its end once.</param>
    public void Do(int count, Action<int> start, Callback? doneCallback)
    {
        (_taskCount, _doneCount, _doneCallback) = (count, 0, doneCallback);
        if (count < 1)
            doneCallback?.Invoke();
        for (int i = 0; i < count; i++)
            start(i);
    }

    /// <summary>The same for tasks that may find nothing to do: tells at the end whether any began.</summary>
    /// <param name="tryStart">Answers whether a task began. Only then it reports its end.</param>
    public void TryDo(int count, Func<int, bool> tryStart, Callback<bool> doneCallback)
    {
        bool isAnyStarted = false;
        Do(count, i =>
        {
            if (tryStart(i))
                isAnyStarted = true;
            else
                OnTaskCanceled();
        }, () => doneCallback(isAnyStarted));
    }

    public void OnTaskFinished()
    {
        if (++_doneCount == _taskCount)
            _doneCallback?.Invoke();
    }

    public void OnTaskCanceled() => OnTaskFinished();
}
