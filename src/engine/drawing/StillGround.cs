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
    private SKSurface? _surface;
    private SKImage? _picture;
    private (Matrix3x2 View, Color Background, int Width, int Height, GRContext? OpenGL) _frame;

    /// <summary>How many of the lowest members are in the picture, and for how many frames.</summary>
    private int _painted, _age;

    /// <summary>Draws what stands still of the lowest members.</summary>
    /// <returns>How many these are.</returns>
    public int Draw(Painter painter, Display display, Camera camera, ReadOnlySpan<Sorted> members)
    {
        var frame = (camera.ToPixels, camera.Background, display.Width, display.Height, display.OpenGL);
        if (frame != _frame)
            Begin(frame);
        int still = Watch(members);
        if (still == 0)
            return _painted = 0;
        // More is taken in only now and then: it is as much work as a whole frame.
        if (still < _painted || _painted == 0 || (still > _painted && _age >= Patience))
            Paint(painter, display, camera, members[..still]);
        _age++;
        display.Surface.Canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default, _copy);
        return _painted;
    }

    private void Begin((Matrix3x2, Color, int, int, GRContext?) frame)
    {
        _picture?.Dispose();
        _surface?.Dispose();
        (_picture, _surface, _painted, _frame) = (null, null, 0, frame);
        _seen.Clear();
    }

    /// <summary>Compares the lowest members with what they were in the last frame, and counts those that are still.</summary>
    private int Watch(ReadOnlySpan<Sorted> members)
    {
        int sprites = 0;
        int still = 0;
        bool isStill = true;
        foreach (Sorted member in members)
        {
            if (!Watch(member, ref sprites, ref isStill))
                break;
            if (isStill)
                still++;
        }
        _seen.RemoveRange(sprites, _seen.Count - sprites);
        return still;
    }

    /// <param name="sprites">How many were seen below it; then with its own.</param>
    /// <param name="isStill">Whether all of them are.</param>
    /// <returns>Whether it is made of sprites alone: all else is taken to move.</returns>
    private bool Watch(Sorted member, ref int sprites, ref bool isStill)
    {
        if (member is SortingGroup group)
        {
            foreach (Sorted inner in group.Members)
                if (!Watch(inner, ref sprites, ref isStill))
                    return false;
            return true;
        }
        if (member is not SpriteRenderer { Standing: true } sprite)
            return false;
        // Its pixels must be there when the picture is painted anew.
        sprite.Sprite?.Texture.NoteDrawn();
        Appearance look = sprite.Appearance;
        int place = sprites++;
        if (place < _seen.Count && _seen[place].Member != sprite)
            _seen.RemoveRange(place, _seen.Count - place);
        if (place == _seen.Count)
            _seen.Add((sprite, look, 0));
        else
            _seen[place] = (sprite, look, _seen[place].Look == look ? _seen[place].Age + 1 : 0);
        isStill &= _seen[place].Age >= Patience;
        return true;
    }

    private void Paint(Painter painter, Display display, Camera camera, ReadOnlySpan<Sorted> members)
    {
        // Let go of first: a picture that is still held would be copied.
        _picture?.Dispose();
        _surface ??= Make(display);
        _surface.Canvas.Clear(new SKColor(camera.Background.Packed));
        painter.DrawOn(_surface.Canvas, 1);
        painter.Aim(camera.ToPixels);
        Scenery.DrawAll(members, painter);
        painter.DrawOn(display.Surface.Canvas, 1);
        (_picture, _painted, _age) = (_surface.Snapshot(), members.Length, 0);
    }

    /// <summary>In the window's own form of pixels: they are copied as they are.</summary>
    private static SKSurface Make(Display display) => display.OpenGL == null
        ? SKSurface.Create(new SKImageInfo(display.Width, display.Height, SKColorType.Bgra8888, SKAlphaType.Premul))
        : SKSurface.Create(display.OpenGL, true, new SKImageInfo(display.Width, display.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
}
