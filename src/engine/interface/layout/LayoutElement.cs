using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Says how large its object should be in a layout, or that the layout should pass it over.</summary>
public sealed class LayoutElement : Component, ILayoutSize
{
    /// <summary>Less than this a layout doesn't give it.</summary>
    public Vector2 MinSize { get; set; }

    /// <summary>What it gets when there is room; what its content wants where this is 0.</summary>
    public Vector2 Preferred { get; set; }

    /// <summary>Keeps its own place.</summary>
    public bool Ignore { get; set; }

    public Vector2 PreferredSize
    {
        get
        {
            Vector2 content = Vector2.Zero;
            foreach (Component component in Object.Components)
                if (component != this && component is ILayoutSize { } size)
                    content = Vector2.Max(content, size.PreferredSize);
            return Vector2.Max(MinSize, new Vector2(Preferred.X > 0 ? Preferred.X : content.X, Preferred.Y > 0 ? Preferred.Y : content.Y));
        }
    }
}
