namespace Tesmer;

/// <summary>
/// The kinds that have something in common for all of their kind in a level: lists, tasks of the turn, listeners. The first
/// of a kind sets that up; the end of the level clears it.
/// </summary>
public static class EntityStatics
{
    private static readonly Dictionary<EntityType, Action?> _staticCallbacks = [];

    static EntityStatics() => Stage.Closed += DoClear;

    /// <summary>Whether this is the first of its kind in the level: then it sets up what all of them share.</summary>
    /// <param name="clearCallback">Empties the lists of the kind when the level ends.</param>
    public static bool AddStatic(EntityType type, Action? clearCallback = null) => _staticCallbacks.TryAdd(type, clearCallback);

    public static void DoClear()
    {
        foreach (Action? clear in _staticCallbacks.Values)
            clear?.Invoke();
        _staticCallbacks.Clear();
        DamageInfo.DamageId = 0;
        Entity.ForgetCollected();
    }
}
