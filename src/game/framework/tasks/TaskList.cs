namespace Tesmer;

/// <summary>Steps that run one after another: each begins when the one before says that it is done.</summary>
public sealed class TaskList
{
    private readonly List<TaskItem> _items = [];
    private Callback? _doneCallback;
    private int _currentIndex;

    /// <summary>Adds a step. Lower priorities run earlier, equal ones in the order in which they came.</summary>
    /// <param name="step">Is given what it must call once when it is done.</param>
    public void Add(Action<Callback> step, int priority) =>
        _items.Insert(new TaskItem(step, priority), static (a, b) => a.Priority.CompareTo(b.Priority));

    /// <summary>Runs all steps, then calls back.</summary>
    public void Exec(Callback? doneCallback)
    {
        _doneCallback = doneCallback;
        _currentIndex = -1;
        Next();
    }

    /// <summary>Goes on to the next step.</summary>
    public void Next()
    {
        if (++_currentIndex < _items.Count)
            _items[_currentIndex].Do(Next);
        else
            _doneCallback?.Invoke();
    }

    public sealed class TaskItem(Action<Callback> callback, int priority)
    {
        public int Priority => priority;

        public void Do(Callback continuation) => callback(continuation);
    }
}
