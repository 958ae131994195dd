using System.Numerics;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Turns the window's events into what the stage understands: the mouse is finger 0, others count from 1.</summary>
internal sealed unsafe class WindowInput(SDL_Window* window)
{
    /// <summary>
    /// A button that goes down again within so many nanoseconds is an echo: under some window managers a click that a
    /// program makes arrives twice. No hand is as quick.
    /// </summary>
    private const ulong Echo = 4_000_000;

    /// <summary>Milliseconds in which an input method that has to begin anew sends what it was composing.</summary>
    private const ulong Parting = 200;

    /// <summary>Where the mouse is when it is outside the window: over nothing.</summary>
    private static readonly Vector2 _nowhere = new(-1e6f, -1e6f);

    /// <summary>The fingers on the screen; one keeps its place, and so its number, until it is lifted.</summary>
    private readonly List<SDL_FingerID?> _fingers = [];

    private Bounds? _textArea;
    private ulong _lifted;

    /// <summary>What a field has taken over already, and may come once more until then.</summary>
    private string _taken = "";
    private ulong _takenUntil;

    public void Take(SDL_Event happened)
    {
        Input input = Stage.Input;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.timestamp - _lifted < Echo:
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                input.Shift = (SDL_GetModState() & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
                input.ReportTouch(0, InView(happened.button.x, happened.button.y), TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _lifted = happened.button.timestamp;
                input.ReportTouch(0, InView(happened.button.x, happened.button.y), TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when (happened.motion.state & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0:
                input.ReportTouch(0, InView(happened.motion.x, happened.motion.y), TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.ReportPointer(InView(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.ReportPointer(_nowhere);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                float turned = happened.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -1 : 1;
                input.ReportScroll(new Vector2(happened.wheel.x, happened.wheel.y) * turned);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                ReportFinger(happened.tfinger, TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                ReportFinger(happened.tfinger, TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                ReportFinger(happened.tfinger, TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                ReportFinger(happened.tfinger, TouchPhase.Cancelled);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                ReportKey(happened.key);
                if (happened.key.down && Stage.Input.TextArea != null && InputMethod.IsLost)
                    ReportLetter(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when SDL_GetTicks() < _takenUntil && happened.text.GetText() == _taken:
                _takenUntil = 0;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.ReportText(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.ReportComposing(happened.edit.GetText() ?? "");
                break;
        }
    }

    /// <summary>Opens text entry while somebody types, with the input method's own window beside the text. Called before each frame.</summary>
    public void Follow()
    {
        bool begins = Stage.Input.TakenOver.Length > 0 && _textArea != null;
        if (!begins && Stage.Input.TextArea == _textArea || InputMethod.IsLost)
            return;
        if (begins)
        {
            // Until it has done so the entry stays open, or its next letter would be a Latin one.
            (_taken, _takenUntil) = (Stage.Input.TakenOver, SDL_GetTicks() + Parting);
            SDL_StopTextInput(window);
            SDL_StartTextInput(window);
        }
        Stage.Input.TakenOver = "";
        if (Stage.Input.TextArea == _textArea || SDL_GetTicks() < _takenUntil)
            return;
        if (Stage.Input.TextArea is not { } area)
        {
            SDL_StopTextInput(window);
            Stage.Input.ReportComposing("");
        }
        else
        {
            float density = SDL_GetWindowPixelDensity(window);
            SDL_Rect place = new()
            {
                x = (int)((area.Left + Stage.Screen.Left) / density),
                y = (int)((Stage.Screen.Height - area.Top) / density),
                w = (int)(area.Width / density),
                h = (int)(area.Height / density),
            };
            SDL_SetTextInputArea(window, &place, 0);
            if (_textArea == null)
                SDL_StartTextInput(window);
        }
        _textArea = Stage.Input.TextArea;
    }

    private static void ReportKey(SDL_KeyboardEvent key)
    {
        Key known = KeyTable.Find(key.key);
        if (known == Key.None)
            return;
        // As they are with this key: a quick player has let go of them before the frame looks.
        if (key.down)
        {
            SDL_Keymod command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
            Stage.Input.Command = (key.mod & command) != 0;
            Stage.Input.Shift = (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
        }
        Stage.Input.ReportKey(known, key.down, key.repeat);
    }

    /// <summary>Takes a key as text when the system sends none.</summary>
    private static void ReportLetter(SDL_KeyboardEvent key)
    {
        uint letter = (uint)SDL_GetKeyFromScancode(key.scancode, key.mod, false);
        if (Rune.IsValid(letter) && !Rune.IsControl(new Rune(letter)) && (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT)) == 0)
            Stage.Input.ReportText(new Rune(letter).ToString());
    }

    private void ReportFinger(SDL_TouchFingerEvent finger, TouchPhase phase)
    {
        int place = _fingers.IndexOf(finger.fingerID);
        if (place < 0 && (place = _fingers.IndexOf(null)) < 0)
        {
            place = _fingers.Count;
            _fingers.Add(null);
        }
        _fingers[place] = phase is TouchPhase.Ended or TouchPhase.Cancelled ? null : finger.fingerID;
        Stage.Input.TouchSupported = true;
        var pixel = new Vector2(finger.x * Stage.Screen.WindowWidth, finger.y * Stage.Screen.WindowHeight);
        Stage.Input.ReportTouch(place + 1, Stage.Screen.FromWindow(pixel), phase);
    }

    /// <summary>Windows count in their own units, which high-resolution screens draw with several pixels.</summary>
    private Vector2 InView(float x, float y) => Stage.Screen.FromWindow(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));
}
