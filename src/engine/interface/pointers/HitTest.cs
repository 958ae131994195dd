using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Finds what a player sees under a point: the canvases from the top down, each from its last picture to its first.</summary>
internal sealed class HitTest
{
    private readonly List<Canvas> _canvases = [];

    /// <summary>The object under a point of the screen; none over the board.</summary>
    public StageObject? Find(Vector2 screen)
    {
        if (Camera.Main is not { } camera)
            return null;
        Vector2 world = camera.ScreenToWorld(screen);
        Stage.Scenery.CollectCanvases(_canvases);
        for (int i = _canvases.Count - 1; i >= 0; i--)
            if (_canvases[i].TakesPointer && !HiddenByGroups(_canvases[i].Transform.Parent) && FindIn(_canvases[i].Object, world) is { } found)
                return found;
        return null;
    }

    private static StageObject? FindIn(StageObject subject, Vector2 world)
    {
        if (subject.Get<CanvasGroup>() is { Running: true, BlocksPointer: false })
            return null;
        // What a clip cuts off can't be touched, but the clip's own object may have pictures of its own.
        if (subject.Get<ClipRect>() is not { Running: true } || subject.Rect.Contains(world))
            for (int i = subject.Transform.Children.Count - 1; i >= 0; i--)
            {
                StageObject child = subject.Transform.Children[i].Object;
                if (child.ActiveSelf && child.Get<Canvas>() is not { OverrideSorting: true, Enabled: true } && FindIn(child, world) is { } found)
                    return found;
            }
        foreach (Component component in subject.Components)
            if (component is Graphic { Running: true, TakesPointer: true } graphic && graphic.IsUnder(world))
                return subject;
        return null;
    }

    /// <summary>A canvas of its own inside a group that lets pointers through lets them through too.</summary>
    private static bool HiddenByGroups(Transform? place)
    {
        for (; place != null; place = place.Parent)
            if (place.Object.Get<CanvasGroup>() is { Running: true, BlocksPointer: false })
                return true;
        return false;
    }
}
