/*
 * Translates SDL's key codes into the engine's own keys through one fixed table. WindowInput asks
 * it for each key that goes down or up and drops the event when the answer is Key.None, so a key
 * missing here still types text but triggers nothing by itself.
 */
using SDL;

namespace TootleTown.Engine;

/// <summary>Our names for the keys, as the player's keyboard layout has them.</summary>
internal static class KeyTable
{
    /// <summary>
    /// Looked up by key code, not by place on the keyboard: on a German layout Key.Z is the key
    /// that an American one has as Y. Two codes may share a key, as Escape and AC_BACK do. A code
    /// entered twice would silently keep its last value, and an absent one yields the enum's zero,
    /// which therefore has to be Key.None.
    /// </summary>
    private static readonly Dictionary<SDL_Keycode, Key> _keys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_AC_BACK] = Key.Escape,
        [SDL_Keycode.SDLK_RETURN] = Key.Return,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.KeypadEnter,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_A] = Key.A,
        [SDL_Keycode.SDLK_C] = Key.C,
        [SDL_Keycode.SDLK_N] = Key.N,
        [SDL_Keycode.SDLK_V] = Key.V,
        [SDL_Keycode.SDLK_X] = Key.X,
        [SDL_Keycode.SDLK_Y] = Key.Y,
        [SDL_Keycode.SDLK_Z] = Key.Z,
        [SDL_Keycode.SDLK_0] = Key.Digit0,
        [SDL_Keycode.SDLK_1] = Key.Digit1,
        [SDL_Keycode.SDLK_2] = Key.Digit2,
        [SDL_Keycode.SDLK_3] = Key.Digit3,
        [SDL_Keycode.SDLK_4] = Key.Digit4,
        [SDL_Keycode.SDLK_5] = Key.Digit5,
        [SDL_Keycode.SDLK_6] = Key.Digit6,
        [SDL_Keycode.SDLK_7] = Key.Digit7,
        [SDL_Keycode.SDLK_8] = Key.Digit8,
        [SDL_Keycode.SDLK_9] = Key.Digit9,
    };

    /// <summary>The key, or <see cref="Key.None"/> for one that nobody listens to.</summary>
    public static Key Find(SDL_Keycode code) => _keys.GetValueOrDefault(code);
}
