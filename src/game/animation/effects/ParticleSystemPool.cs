namespace Tesmer;

/// <summary>Hands out copies of an effect, and takes them back once their last particles are gone.</summary>
/// <param name="deactiveParent">Where copies wait.</param>
/// <param name="isWithChildren">Waits for the systems below the first one too.</param>
/// <param name="capacity">How many copies may wait; what comes back beyond that is destroyed.</param>
public sealed class ParticleSystemPool(Template template, Transform deactiveParent, bool isWithChildren, int capacity)
{
    /// <summary>Seconds from one look at the copies to the next.</summary>
    private const float UpdateDelayTime = 0.1f;

    private readonly List<ParticleSystemPoolItem> _activeItems = [];
    private readonly Stack<ParticleSystemPoolItem> _deactiveItems = new();
    private float _delayTime = UpdateDelayTime;

    /// <summary>Plays the effect below a parent, at a place in the world.</summary>
    public ParticleSystemPoolItem Create(Transform parent, Vector3 position)
    {
        ParticleSystemPoolItem? item;
        do
            _deactiveItems.TryPop(out item);
        while (item != null && !item.StageObject.Exists());

        if (item == null)
        {
            item = new ParticleSystemPoolItem(template.Create(parent, position));
        }
        else
        {
            Transform place = item.StageObject.Transform;
            place.SetParent(parent, worldPositionStays: false);
            // Its last user may have turned and scaled it.
            (place.LocalRotation, place.LocalScale, place.Position) = (0, Vector3.One, position);
            item.SetFromPool();
            // Switched on, the particles play anew.
            item.StageObject.SetActive(true);
        }
        _activeItems.Add(item);
        return item;
    }

    /// <summary>Ends an effect and clears the reference. Particles that live play out where they are.</summary>
    public void Return(ref ParticleSystemPoolItem? item)
    {
        if (item != null && item.StageObject.Exists())
        {
            item.ParticleSystem.Stop(isWithChildren);
            item.StageObject.Transform.SetParent(deactiveParent);
        }
        item = null;
    }

    /// <summary>Takes back what has played out. Its owner calls it once a frame.</summary>
    public void Update()
    {
        if (_delayTime > 0)
        {
            _delayTime -= Stage.Time.Delta;
            return;
        }
        _delayTime = UpdateDelayTime;
        for (int i = _activeItems.Count - 1; i >= 0; i--)
        {
            ParticleSystemPoolItem item = _activeItems[i];
            bool exists = item.StageObject.Exists();
            if (exists && (!item.ParticleSystem.Object.ActiveInTree || item.ParticleSystem.IsAlive(isWithChildren)))
                continue;
            _activeItems.RemoveAt(i);
            if (exists)
                Keep(item);
        }
    }

    private void Keep(ParticleSystemPoolItem item)
    {
        if (_deactiveItems.Count >= capacity)
        {
            item.StageObject.Destroy();
            return;
        }
        item.StageObject.SetActive(false);
        _deactiveItems.Push(item);
    }
}
