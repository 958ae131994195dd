using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A finger or the mouse, as the interface sees it.</summary>
public sealed class Pointer
{
    internal Pointer(int id) => Id = id;

    /// <summary>The number of its <see cref="Touch"/>.</summary>
    public int Id { get; }

    /// <summary>Where it is, in pixels of the view.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>How far it moved in this frame, in pixels of the view.</summary>
    public Vector2 Moved { get; internal set; }

    /// <summary>Where it came down, in pixels of the view.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The same places in the world.</summary>
    public Vector2 World => ToWorld(Position);

    /// <inheritdoc cref="World"/>
    public Vector2 PressWorld => ToWorld(PressPosition);

    /// <summary>The object right under it when it came down; none when that was no part of the interface.</summary>
    public StageObject? Pressed { get; internal set; }

    /// <summary>What is being dragged.</summary>
    public IDraggable? Dragged { get; internal set; }

    /// <summary>What was pressed and will hear of the release.</summary>
    internal IPressable? Holder { get; set; }

    /// <summary>What will be clicked if the pointer goes up over it.</summary>
    internal IClickable? ClickTarget { get; set; }

    private static Vector2 ToWorld(Vector2 screen) => Camera.Main?.ScreenToWorld(screen) ?? screen;
}
