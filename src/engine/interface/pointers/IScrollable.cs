using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Hears the wheel while the mouse is over its object. Answers whether it took the turn; else the next object around it is asked.</summary>
public interface IScrollable
{
    bool OnScroll(Vector2 notches);
}
