namespace Tesmer;

/// <summary>Tells others as soon as a finger comes down on its object.</summary>
public sealed class PointerDown : Component, IPressable
{
    private Callback? _callback;

    public void AddListener(Callback callback) => _callback += callback;

    public void OnPointerDown(Pointer pointer) => _callback?.Invoke();

    public void OnPointerUp(Pointer pointer)
    {
    }
}
