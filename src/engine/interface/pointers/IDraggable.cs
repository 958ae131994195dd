using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Can be dragged. A drag goes to the innermost object that wants its way.</summary>
public interface IDraggable
{
    /// <summary>
    /// A pointer came down on it or on something inside it. Answers whether that stopped it in full flight: then the
    /// press was meant for that, and for nothing inside.
    /// </summary>
    bool Catch() => false;

    /// <summary>Whether a drag that begins this way is meant for it.</summary>
    bool Wants(Vector2 way);

    void OnDragBegin(Pointer pointer);

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer);
}
