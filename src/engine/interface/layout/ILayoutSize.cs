using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Knows how large an object on a canvas would like to be.</summary>
public interface ILayoutSize
{
    Vector2 PreferredSize { get; }
}
