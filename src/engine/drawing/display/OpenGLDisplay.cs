using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Draws on a window through OpenGL.</summary>
internal sealed unsafe class OpenGLDisplay : WindowDisplay
{
    private const uint Rgba8 = 0x8058;
    private const uint Renderer = 0x1F01;

    /// <summary>What programs call themselves that play the part of a graphics card.</summary>
    private static readonly string[] _stopgaps = ["llvmpipe", "softpipe", "swrast"];

    /// <summary>Bytes of pictures that may stay on the graphics card.</summary>
    private const long Cache = 128 << 20;

    /// <summary>Milliseconds that a picture stays on the graphics card after it was last shown.</summary>
    private const long Patience = 300;

    private const int FramesToTidy = 20;

    /// <summary>Frames until it begins to rehearse: in the first ones the game has enough to do.</summary>
    private const int FramesToRehearse = 15;

    private readonly SDL_GLContextState* _openGL;
    private readonly GRContext _context;
    private readonly Rehearsal _rehearsal;
    private readonly SKPaint _copy = new() { BlendMode = SKBlendMode.Src };
    private readonly bool _isStopgap;
    private readonly bool _keeps;
    private GRBackendRenderTarget? _target;
    private SKSurface? _window;

    /// <summary>What the window shows, where its own pixels are lost as soon as they are shown.</summary>
    private SKSurface? _kept;

    private int _frame;

    /// <summary>See <see cref="OldPasses"/>.</summary>
    private bool _holdsOld;

    private OpenGLDisplay(SDL_Window* window, SDL_GLContextState* openGL, GRContext context) : base(window)
    {
        _openGL = openGL;
        _context = context;
        _context.SetResourceCacheLimit(Cache);
        Paced = SDL_GL_SetSwapInterval(1);
        Fit();
        _isStopgap = IsStopgap();
        _keeps = _isStopgap && Keeps(SKColors.Black) && Keeps(SKColors.White);
        _rehearsal = new Rehearsal(this, context);
    }

    public override bool Paced { get; }

    public override int Width => _target!.Width;

    public override int Height => _target!.Height;

    internal override SKSurface Surface => _keeps ? _window! : _kept ??= MakeKept();

    internal override GRContext OpenGL => _context;

    /// <summary>Opens it, or answers none.</summary>
    public static OpenGLDisplay? TryOpen(SDL_Window* window)
    {
        SDL_GLContextState* openGL = SDL_GL_CreateContext(window);
        if (openGL == null)
            return null;
        // Skia crashes when it is handed the addresses that the X11 driver has for names of EGL.
        using var calls = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        GRContext? context = calls == null ? null : GRContext.CreateGl(calls);
        if (context != null)
            return new OpenGLDisplay(window, openGL, context);
        SDL_GL_DestroyContext(openGL);
        return null;
    }

    public override void Show()
    {
        _kept?.Draw(_window!.Canvas, 0, 0, SKSamplingOptions.Default, _copy);
        _context.Flush();
        SDL_GL_SwapWindow(Window);
        if (++_frame % FramesToTidy == 0)
            Tidy();
        if (_frame >= FramesToRehearse && !_rehearsal.Over)
            _rehearsal.GoOn();
    }

    internal override void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Window, &width, &height);
        if (_target != null && (width, height) == (Width, Height) || width <= 0 || height <= 0)
            return;
        FreeSurfaces();
        _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        _window = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888) ?? throw Unfit();
    }

    public override void Dispose()
    {
        FreeSurfaces();
        _copy.Dispose();
        _context.Dispose();
        SDL_GL_DestroyContext(_openGL);
    }

    internal override void NoteGone()
    {
        // The card keeps what is free for something of the same size, which will hardly come.
        _context.PurgeUnlockedResources(scratchResourcesOnly: true);
        _holdsOld = _isStopgap;
    }

    private void Tidy()
    {
        _context.PurgeUnusedResources(Patience);
        if (!_holdsOld)
            return;
        _holdsOld = false;
        OldPasses.Overwrite(_context);
        Task.Run(NativeMemory.Trim);
    }

    private static StageException Unfit() => new(new InvalidOperationException("the window's OpenGL has no surface to draw on"));

    private static bool IsStopgap()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        string name = getString == null ? "" : Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
        return Array.Exists(_stopgaps, name.StartsWith);
    }

    /// <summary>Whether a colour can still be read from the window's pixels after they were shown.</summary>
    private bool Keeps(SKColor color)
    {
        _window!.Canvas.Clear(color);
        Show();
        using var pixel = new SKBitmap(1, 1);
        return _window.ReadPixels(pixel.Info, pixel.GetPixels(), pixel.RowBytes, 0, 0) && pixel.GetPixel(0, 0) == color;
    }

    private SKSurface MakeKept() => SKSurface.Create(_context, false, new SKImageInfo(Width, Height, SKColorType.Rgba8888)) ?? throw Unfit();

    private void FreeSurfaces()
    {
        _kept?.Dispose();
        _window?.Dispose();
        _target?.Dispose();
        _kept = null;
    }
}
