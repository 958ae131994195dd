using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>The machine, as a program with a window can use it.</summary>
internal sealed class WindowDevice : Device
{
    public override string Language { get; set; } = FindLanguage();

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>Asks the system itself, never a shell: nothing in the address can be a command.</summary>
    protected override bool Open(Uri place) => SDL_OpenURL(place.AbsoluteUri);

    private static unsafe string FindLanguage()
    {
        using SDLPointerArray<SDL_Locale>? locales = SDL_GetPreferredLocales();
        if (locales is not { Count: > 0 })
            return "en";
        string language = Marshal.PtrToStringUTF8((nint)locales[0].language)!;
        return locales[0].country == null ? language : $"{language}-{Marshal.PtrToStringUTF8((nint)locales[0].country)}";
    }
}
