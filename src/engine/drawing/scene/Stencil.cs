using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>
/// Keeps what is drawn to the view, and renderers that ask for it to the masks that act on them. Neighbours with the same
/// bounds share them, so that they still go out together.
/// </summary>
internal sealed class Stencil(Painter painter)
{
    private readonly List<SpriteMask> _acting = [];
    private readonly List<SpriteMask> _wanted = [];
    private State _state;

    private enum State
    {
        Window,
        View,
        Masked,
    }

    /// <summary>As the camera through which all this is seen: its renderers need not ask to leave the view.</summary>
    public bool FillsWindow { get; set; }

    /// <summary>Sets the bounds for a renderer. Answers false when it could not be seen anywhere.</summary>
    public bool Admit(Sorted member)
    {
        // Its members come one by one.
        if (member is SortingGroup)
            return true;
        if (member is not Renderer renderer)
        {
            Cut(State.View);
            return true;
        }
        if (!renderer.OnlyInsideMasks)
        {
            Cut(FillsWindow || renderer.FillsWindow || renderer.CrossesWindow ? State.Window : State.View);
            return true;
        }
        _wanted.Clear();
        SortingGroup? group = FindGroup(renderer.Transform);
        foreach (SpriteMask mask in Stage.Scenery.Masks)
            if (mask.Shape != null && mask.Group == group && mask.ActsOn(renderer))
                _wanted.Add(mask);
        if (_wanted.Count == 0)
            return false;
        if (_state != State.Masked || !CollectionsMarshal.AsSpan(_wanted).SequenceEqual(CollectionsMarshal.AsSpan(_acting)))
        {
            _acting.Clear();
            _acting.AddRange(_wanted);
            Cut(State.Masked);
        }
        return true;
    }

    /// <summary>Lets one thing out of the view, until <see cref="Close"/>.</summary>
    public void Open()
    {
        // What lies in a viewport stays there.
        if (!painter.Nested)
            Cut(State.Window);
    }

    public void Close()
    {
        if (!painter.Nested)
            Cut(State.View);
    }

    /// <summary>Begins anew, with the whole window.</summary>
    public void Reset()
    {
        _state = State.Window;
        painter.Bound(toView: false);
    }

    /// <summary>The innermost group round a place that has masks of its own.</summary>
    private static SortingGroup? FindGroup(Transform place)
    {
        for (Transform? at = place; at != null; at = at.Parent)
            foreach (SpriteMask mask in Stage.Scenery.Masks)
                if (mask.Group?.Transform == at)
                    return mask.Group;
        return null;
    }

    private void Cut(State state)
    {
        // An upright window is all view.
        if (state == State.View && Stage.Screen.Left == 0)
            state = State.Window;
        if (state == _state && state != State.Masked)
            return;
        _state = state;
        painter.Bound(toView: state != State.Window);
        if (state == State.Masked)
            painter.Mask(_acting);
    }
}
