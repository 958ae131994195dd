using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Draws on a window through OpenGL.</summary>
internal sealed unsafe class OpenGLDisplay : WindowDisplay
{
    private const uint Rgba8 = 0x8058;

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
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;
    private int _frame;

    private OpenGLDisplay(SDL_Window* window, SDL_GLContextState* openGL, GRContext context) : base(window)
    {
        _openGL = openGL;
        _context = context;
        _context.SetResourceCacheLimit(Cache);
        Paced = SDL_GL_SetSwapInterval(1);
        Fit();
        _rehearsal = new Rehearsal(this, context);
    }

    public override bool Paced { get; }

    public override int Width => _target!.Width;

    public override int Height => _target!.Height;

    internal override SKSurface Surface => _surface!;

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
        _context.Flush();
        SDL_GL_SwapWindow(Window);
        if (++_frame % FramesToTidy == 0)
            _context.PurgeUnusedResources(Patience);
        if (_frame >= FramesToRehearse && !_rehearsal.Over)
            _rehearsal.GoOn();
    }

    internal override void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Window, &width, &height);
        if (_target != null && (width, height) == (Width, Height) || width <= 0 || height <= 0)
            return;
        _surface?.Dispose();
        _target?.Dispose();
        _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new StageException(new InvalidOperationException("the window's OpenGL has no surface to draw on"));
    }

    public override void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _context.Dispose();
        SDL_GL_DestroyContext(_openGL);
    }
}
