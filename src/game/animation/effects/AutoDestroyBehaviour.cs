namespace Tesmer;

/// <summary>Removes its object when that has shown all it had to show.</summary>
public abstract class AutoDestroyBehaviour : Component
{
    /// <summary>Told of the object before it goes.</summary>
    public Callback<StageObject>? Callback { get; set; }

    protected void OnFinished()
    {
        Callback?.Invoke(Object);
        Object.Destroy();
    }
}
