using System.Numerics;

namespace TootleTown.Engine;

/// <summary>For what lies over a scroll view without being part of it: drags and the wheel go on to the view beside it, if there is one.</summary>
public sealed class ScrollHandle : Component, IDraggable, IScrollable
{
    private ScrollView? _dragged;

    /// <summary>It looks like a part of the view: a press stops that in full flight, and does nothing else.</summary>
    public bool Catches { get; set; }

    private ScrollView? View => Transform.Parent?.Object.GetInChildren<ScrollView>();

    public bool Catch() => Catches && View?.Catch() == true;

    public bool Wants(Vector2 way) => View?.Wants(way) == true;

    public void OnDragBegin(Pointer pointer) => (_dragged = View)?.OnDragBegin(pointer);

    public void OnDrag(Pointer pointer) => _dragged?.OnDrag(pointer);

    public void OnDragEnd(Pointer pointer) => _dragged?.OnDragEnd(pointer);

    public bool OnScroll(Vector2 notches) => View?.OnScroll(notches) == true;
}
