namespace TootleTown.Engine;

/// <summary>Finds the components that hear of a pointer, and tells them: one that fails is reported, and the frame goes on.</summary>
internal static class Listeners
{
    /// <summary>The innermost object around another one that has a running listener of a kind.</summary>
    public static StageObject? Above<T>(StageObject? subject) where T : class
    {
        for (Transform? place = subject?.Transform; place != null; place = place.Parent)
            foreach (Component component in place.Object.Components)
                if (component is T && component.Running)
                    return place.Object;
        return null;
    }

    /// <summary>Tells all running listeners of a kind that an object has.</summary>
    public static void Tell<T>(StageObject? subject, Pointer pointer, Action<T, Pointer> tell) where T : class
    {
        // What they do may add and remove others.
        for (int i = 0; i < subject?.Components.Count; i++)
            if (subject.Components[i] is T listener)
                Tell(listener, pointer, tell);
    }

    /// <summary>Tells one listener, if it still runs.</summary>
    public static void Tell<T>(T listener, Pointer pointer, Action<T, Pointer> tell) where T : class
    {
        if (listener is not Component { Running: true } component)
            return;
        try
        {
            tell(listener, pointer);
        }
        catch (Exception error)
        {
            Stage.Log.Error(error, $"{component.GetType().Name} of '{component.Object}'");
        }
    }
}
