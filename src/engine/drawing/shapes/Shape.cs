using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>An area between lines and arcs, for a <see cref="Sketch"/>. What its lines run round twice the other way is a hole.</summary>
public sealed class Shape : IDisposable
{
    private readonly SKPathBuilder _builder = new();
    private SKPath? _path;

    /// <summary>Nothing can be added any more.</summary>
    internal SKPath Path => _path ??= _builder.Detach();

    public Shape MoveTo(Vector2 point)
    {
        _builder.MoveTo(point.X, point.Y);
        return this;
    }

    public Shape LineTo(Vector2 point)
    {
        _builder.LineTo(point.X, point.Y);
        return this;
    }

    /// <summary>A quarter of a circle or less, as seen with y down.</summary>
    public Shape ArcTo(Vector2 point, float radius, bool clockwise)
    {
        _builder.ArcTo(radius, radius, 0, SKPathArcSize.Small, clockwise ? SKPathDirection.Clockwise : SKPathDirection.CounterClockwise, point.X, point.Y);
        return this;
    }

    public Shape Close()
    {
        _builder.Close();
        return this;
    }

    public static Shape Rectangle(float left, float top, float right, float bottom, float radius = 0)
    {
        var shape = new Shape();
        shape._builder.AddRoundRect(new SKRect(left, top, right, bottom), radius, radius);
        return shape;
    }

    public void Dispose()
    {
        _path?.Dispose();
        _builder.Dispose();
    }
}
