namespace Tesmer;

/// <summary>Actions by their keys.</summary>
public sealed class KeyController
{
    private readonly List<(Key Key, Action Action)> _keyCodeActions = [];

    public int ActionCount => _keyCodeActions.Count;

    public void Add(Key keyCode, Action action) => _keyCodeActions.Add((keyCode, action));

    /// <summary>Runs the first action whose key went down in this frame.</summary>
    public void Update()
    {
        foreach ((Key key, Action action) in _keyCodeActions)
        {
            if (Stage.Input.WentDown(key))
            {
                action();
                return;
            }
        }
    }

    /// <summary>Runs the first action of a key; answers whether there is one.</summary>
    public bool OnKeyPressed(Key keyCode)
    {
        Action? action = _keyCodeActions.Find(entry => entry.Key == keyCode).Action;
        action?.Invoke();
        return action != null;
    }
}
