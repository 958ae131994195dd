namespace TootleTown.Engine;

/// <summary>Fades and locks everything on and below its object.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Multiplied with the opacity of all pictures.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether the buttons and fields in it can be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether pointers reach what is in it; else they go through to what lies below.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>The opacity that all groups above an object leave to it.</summary>
    internal static float AlphaAbove(Transform? place)
    {
        float alpha = 1;
        for (; place != null; place = place.Parent)
            if (place.Object.Get<CanvasGroup>() is { Running: true } group)
                alpha *= group.Alpha;
        return alpha;
    }

    /// <summary>Whether no group on or above an object locks it.</summary>
    internal static bool Allows(Transform? place)
    {
        for (; place != null; place = place.Parent)
            if (place.Object.Get<CanvasGroup>() is { Running: true, Interactable: false })
                return false;
        return true;
    }
}
