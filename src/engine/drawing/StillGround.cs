using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// What lies lowest in a window and stands still is painted once, into a picture of the window's own size: land and streets cover
/// every pixel, and without a graphics card they would take most of each frame.
/// </summary>
internal sealed class StillGround
{
    /// <summary>Frames after which something is taken for still.</summary>
    private const int Patience = 20;

    private readonly SKPaint _copy = new() { BlendMode = SKBlendMode.Src };
    private readonly List<(SpriteRenderer Member, Appearance Look, int Age)> _seen = [];
    private SKImage? _picture;
    private (Matrix3x2 View, Color Background, int Width, int Height, GRContext? OpenGL) _frame;

    /// <summary>How many of the lowest members are in the picture.</summary>
    private int _painted;

    /// <summary>Draws what stands still of the lowest members.</summary>
    /// <returns>How many these are.</returns>
    public int Draw(Painter painter, Display display, Camera camera, ReadOnlySpan<Sorted> members)
    {
        var frame = (camera.ToPixels, camera.Background, display.Width, display.Height, display.OpenGL);
        if (frame != _frame)
            Begin(frame);
        int still = Watch(members);
        if (still == 0)
            return 0;
        if (_painted < still)
        {
            _picture?.Dispose();
            _picture = Paint(painter, display, camera, members[..still]);
            _painted = still;
        }
        display.Surface.Canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default, _copy);
        return _painted;
    }

    private void Begin((Matrix3x2, Color, int, int, GRContext?) frame)
    {
        _picture?.Dispose();
        (_picture, _painted, _frame) = (null, 0, frame);
        _seen.Clear();
    }

    /// <summary>Compares the lowest members with what they were in the last frame, and counts those that are still.</summary>
    private int Watch(ReadOnlySpan<Sorted> members)
    {
        int still = 0;
        for (int i = 0; i < members.Length && members[i] is SpriteRenderer { Standing: true } member; i++)
        {
            Appearance look = member.Appearance;
            bool isKnown = i < _seen.Count && _seen[i].Member == member && _seen[i].Look == look;
            if (!isKnown)
                _seen.RemoveRange(i, _seen.Count - i);
            int age = isKnown ? _seen[i].Age + 1 : 0;
            if (isKnown)
                _seen[i] = (member, look, age);
            else
                _seen.Add((member, look, age));
            if (age >= Patience && still == i)
                still++;
            // Its pixels must be there when the picture is painted anew.
            member.Sprite!.Texture.NoteDrawn();
        }
        // What was painted has changed.
        if (still < _painted)
            _painted = 0;
        return still;
    }

    private static SKImage Paint(Painter painter, Display display, Camera camera, ReadOnlySpan<Sorted> members)
    {
        // The window's own form of pixels: they are copied as they are.
        using SKSurface surface = display.OpenGL == null
            ? SKSurface.Create(new SKImageInfo(display.Width, display.Height, SKColorType.Bgra8888, SKAlphaType.Premul))
            : SKSurface.Create(display.OpenGL, true, new SKImageInfo(display.Width, display.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(new SKColor(camera.Background.Packed));
        painter.DrawOn(surface.Canvas, 1);
        painter.Aim(camera.ToPixels);
        Scenery.DrawAll(members, painter);
        painter.DrawOn(display.Surface.Canvas, 1);
        return surface.Snapshot();
    }
}
