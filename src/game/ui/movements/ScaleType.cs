namespace Brenvik;

/// <summary>The directions in which something changes its size.</summary>
public enum ScaleType
{
    Both = 0,
    Horizontal = 1,
    Vertical = 2,
}
