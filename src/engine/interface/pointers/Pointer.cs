using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A finger or the mouse, as the interface sees it.</summary>
public sealed class Pointer
{
    /// <summary>How long a movement counts for <see cref="Speed"/>: who rests before letting go flings nothing.</summary>
    private const float Memory = 0.08f;

    /// <summary>The last places and how long it took to reach each, the newest first.</summary>
    private readonly (Vector2 Moved, float Seconds)[] _steps = new (Vector2, float)[16];

    internal Pointer(int id, Vector2 position)
    {
        Id = id;
        Position = PressPosition = position;
    }

    /// <summary>The number of its <see cref="Touch"/>.</summary>
    public int Id { get; }

    /// <summary>Where it is, in pixels of the view.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>How far it moved in this frame, in pixels of the view.</summary>
    public Vector2 Moved { get; private set; }

    /// <summary>Where it came down, in pixels of the view.</summary>
    public Vector2 PressPosition { get; }

    /// <summary>Where it is in the world.</summary>
    public Vector2 World => ToWorld(Position);

    /// <summary>How fast it went over the last moment, in pixels of the view a second.</summary>
    public Vector2 Speed
    {
        get
        {
            (Vector2 way, float time) = (Vector2.Zero, 0);
            for (int i = 0; i < _steps.Length && _steps[i].Seconds > 0 && time < Memory; i++)
            {
                way += _steps[i].Moved;
                time += _steps[i].Seconds;
            }
            return time > 0 ? way / time : Vector2.Zero;
        }
    }

    /// <summary>The object right under it when it came down; none when that was no part of the interface.</summary>
    public StageObject? Pressed { get; internal set; }

    /// <summary>What is being dragged.</summary>
    public IDraggable? Dragged { get; internal set; }

    /// <summary>The object whose <see cref="IPressable"/>s heard of the press and will hear of its end.</summary>
    internal StageObject? Holder { get; set; }

    /// <summary>The object that will be clicked if the pointer goes up over it.</summary>
    internal StageObject? ClickTarget { get; set; }

    /// <summary>Whether it was lifted; it is still remembered in this frame.</summary>
    internal bool Lifted { get; set; }

    /// <summary>Its speed as something sees it that has a size and turn of its own.</summary>
    public Vector2 SpeedIn(Transform place) => place.ToLocal(World) - place.ToLocal(ToWorld(Position - Speed));

    internal void MoveTo(Vector2 position)
    {
        Moved = position - Position;
        Position = position;
        Array.Copy(_steps, 0, _steps, 1, _steps.Length - 1);
        _steps[0] = (Moved, Stage.Time.UnscaledDelta);
    }

    internal static Vector2 ToWorld(Vector2 screen) => Camera.Main?.ScreenToWorld(screen) ?? screen;
}
