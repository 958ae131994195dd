using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>The window in which the game plays: it steps the stage, shows it, and hands it what the player does.</summary>
/// <remarks>
/// While the player is elsewhere (another window has the focus, or this one is minimised) time stands still;
/// the same moment is drawn again when the window needs it.
/// </remarks>
public sealed unsafe class GameWindow
{
    /// <summary>What the log says when the player can see something.</summary>
    internal const string FirstPicture = "the window shows its first picture";

    /// <summary>Milliseconds. Events end the wait at once, but those from other threads don't on every system.</summary>
    private const int PausedWait = 250;

    /// <summary>The event that brings the window forward.</summary>
    private const uint Called = (uint)SDL_EventType.SDL_EVENT_USER;

    private static GameWindow? _open;

    /// <summary>Is set when the window was called, and has come forward.</summary>
    private static readonly AutoResetEvent _hasCome = new(false);

    /// <summary>The system ends the program: nobody is asked.</summary>
    private static volatile bool _isEnded;

    private readonly SDL_Window* _window;
    private readonly WindowDisplay _display;
    private readonly WindowInput _input;
    private readonly FramePace _pace;
    private readonly string? _icon;
    private bool _shown;
    private bool _paused;
    private bool _worn;
    private bool _left;

    private GameWindow(string title, string? icon)
    {
        _icon = icon;
        SDL_Rect place = WindowPlace.Find();
        _window = WindowDisplay.MakeWindow(
            title, place.w, place.h,
            SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | WindowPlace.FindState());
        if (_window == null)
            throw new InvalidOperationException(SDL_GetError());
        InputMethod.Watch(_window);
        SDL_SetWindowPosition(_window, place.x, place.y);
        SDL_SetWindowMinimumSize(_window, 270, 480);
        _display = WindowDisplay.Open(_window);
        _input = new WindowInput(_window);
        _pace = new FramePace(_display.Paced);
        Measure();
        MeetScreen();
    }

    private static bool CanGoOn => Stage.PlayerFolder.OutOfReach == null && Stage.Log.Failure == null;

    private bool FullScreen => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    /// <summary>Opens the window, builds the first scene, and plays until the player has enough.</summary>
    /// <param name="icon">The picture that stands for the program; none for the system's own.</param>
    /// <param name="playerFolder">Where the player's files are; none for a folder that goes with the window.</param>
    /// <returns>The exit code of the program.</returns>
    public static int Run(string title, string? icon, string? playerFolder, Action build)
    {
        string? message;
        int code = 1;
        try
        {
            (code, message) = Claim(title, icon, playerFolder, build);
        }
        // Without the library that opens windows there is nothing to tell it with.
        catch (Exception error) when (error is not DllNotFoundException)
        {
            message = DescribeFailure(title, error);
        }
        // All is let go by now: while the player reads, the system can end the program, and another copy can start.
        if (message != null)
            Tell(title, message);
        return code;
    }

    /// <returns>The exit code, and what the player has to know, if anything.</returns>
    private static (int Code, string? Message) Claim(string title, string? icon, string? playerFolder, Action build)
    {
        bool answered = false;
        using FolderClaim? claim = playerFolder == null ? null : FolderClaim.Take(playerFolder, Call, out answered);
        if (playerFolder == null || claim != null)
            return Open(title, icon, playerFolder, build);
        return answered ? (0, null) : (1, $"{title} is open already. Close it first: two of them would overwrite each other's progress.");
    }

    /// <inheritdoc cref="Claim"/>
    private static (int Code, string? Message) Open(string title, string? icon, string? playerFolder, Action build)
    {
        // Touches are taken as touches: they must not come a second time as a mouse, nor the other way round.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // Fields show themselves what an input method is composing.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        // Windows lets no program come forward by itself.
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1"u8);
        SDL_SetAppMetadata(title, null, null);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return (1, $"{title} can't open a window: {SDL_GetError()}");
        WindowSystem.Calm();
        SDL_EnableScreenSaver();
        Stage.Open(Environment.TickCount, playerFolder);
        Stage.Device = new WindowDevice();
        Stage.Web.Online = true;
        Stage.Sound.Connect();
        _open = new GameWindow(title, icon);
        WindowSystem.HearOfEnd(_open._window, static () =>
        {
            _isEnded = true;
            _open.Leave();
        });
        // The system ends programs, too, at the end of a session for one: that is no reason to lose anything.
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, AskToClose);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, AskToClose);
        try
        {
            if (!Stage.Pictures.Names.Any())
                throw new FileNotFoundException("there are no pictures");
            Stage.Need(build);
            _open.Play();
            if (Stage.Log.Failure is { } failure)
                return (1, DescribeFailure(title, failure));
            return (0, Stage.PlayerFolder.OutOfReach is { } record
                ? $"Your progress can't be read now, so that nothing new could be saved.\nAnother program may be using it, or you may lack the right to read it:\n{record}"
                : null);
        }
        finally
        {
            _open.Leave();
            Stage.Close();
            _open._display.Dispose();
            // The end of the process closes the rest. SDL can't always: on X11 it crashes or hangs when the input methods' service was started anew.
        }
    }

    private void Play()
    {
        SDL_AddEventWatch(&DrawWhileResized, 0);
        while (!_isEnded && !Stage.QuitAsked && CanGoOn)
        {
            SDL_Event happened;
            while (SDL_PollEvent(&happened))
                Take(happened);
            if (!_paused)
                Frame(_pace.Next());
            else if (_worn)
                Redraw();
            else
                SDL_WaitEventTimeout(null, PausedWait);
        }
    }

    /// <summary>Brings the window forward from another thread, and waits for it: who hangs must not answer for the program.</summary>
    private static void Call()
    {
        do
            Push(Called);
        while (!_hasCome.WaitOne(PausedWait));
    }

    private static void AskToClose(PosixSignalContext signal)
    {
        signal.Cancel = true;
        _isEnded = true;
        Push((uint)SDL_EventType.SDL_EVENT_QUIT);
    }

    /// <summary>Any thread may ask for an event.</summary>
    private static void Push(uint type)
    {
        var asked = new SDL_Event { type = type };
        SDL_PushEvent(&asked);
    }

    private static void Tell(string title, string message)
    {
        Console.Error.WriteLine(message);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, message, null);
    }

    /// <summary>The program has failed before there was anything to play, or on the way to it.</summary>
    /// <returns>What the player reads.</returns>
    private static string DescribeFailure(string title, Exception error)
    {
        Console.Error.WriteLine(error);
        string what = error.GetBaseException().Message.Split('\n')[0];
        return $"{title} can't go on: a part of it is missing or broken.\nPlease install it again; your progress stays.\n\n{what}";
    }

    /// <summary>Brings everything to the disk that is to last, once.</summary>
    private void Leave()
    {
        if (_left)
            return;
        _left = true;
        WindowPlace.Remember(_window);
        Stage.Quit();
    }

    private void ComeForward()
    {
        if ((SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(_window);
        WindowSystem.Raise(_window);
        // A window that opens anew is seen with its next picture.
        _worn = true;
    }

    private void Frame(float seconds)
    {
        Measure();
        Mend();
        _input.Follow();
        Stage.Step(seconds, _display);
        if (!_shown)
            Appear();
        if (_display.Changed)
            _display.Show();
        else
            _pace.Skip();
        if (!_shown)
            Stage.Log.Info(FirstPicture);
        _shown = true;
    }

    /// <summary>Opens the window to the player's eye: with its first picture, not as an empty frame.</summary>
    private void Appear()
    {
        SDL_ShowWindow(_window);
        if (_icon != null)
            WindowIcon.Load(_window, _icon);
    }

    /// <summary>Draws the same moment again.</summary>
    private void Redraw()
    {
        Measure();
        Mend();
        Stage.Scenery.Draw(_display);
        _display.Show();
    }

    /// <summary>Paints all anew when the system has asked for it.</summary>
    private void Mend()
    {
        if (_worn)
            _display.Renew();
        _worn = false;
    }

    /// <summary>Takes over the window's size in real pixels, and the fineness of the screen that it stands on.</summary>
    private void Measure()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(_window, &width, &height))
            Stage.Screen.Resize(width, height, 96 * SDL_GetWindowDisplayScale(_window));
    }

    private void MeetScreen()
    {
        SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        _pace.Refresh = mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
    }

    private void Take(SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Stage.AskToQuit();
                if (!Stage.QuitAsked)
                    ComeForward();
                break;
            case (SDL_EventType)Called:
                ComeForward();
                // Who waits calls more than once.
                SDL_FlushEvent(Called);
                _hasCome.Set();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                if (_paused)
                    Stage.Sound.Reconnect();
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                Stage.Sound.Connect();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                _worn = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                WindowPlace.Restore(_window);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                MeetScreen();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when AsksForFullScreen(happened.key):
                // Held, it asks once, and still writes nothing.
                if (happened.key.repeat)
                    break;
                WindowPlace.Remember(_window);
                SDL_SetWindowFullscreen(_window, !FullScreen);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when _paused:
                // Some systems turn what lies below the mouse though the player is elsewhere: it would all come at once when they are back.
                break;
            default:
                _input.Take(happened);
                break;
        }
    }

    private static bool AsksForFullScreen(SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

    private void Pause(bool paused)
    {
        if (paused == _paused)
            return;
        _paused = paused;
        if (paused)
            Stage.Input.Cancel();
        else
            _pace.Restart();
        Stage.Pause(paused);
    }

    /// <summary>Some systems hold the program up while the player drags an edge of its window, and only call this.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool DrawWhileResized(nint _, SDL_Event* happened)
    {
        bool held = happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 != 0;
        if (held)
            _open!.Redraw();
        return true;
    }
}
