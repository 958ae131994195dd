// The program that players start. What it is made of is looked for only where it is needed: so it can still say that something is missing.
using System.Runtime.CompilerServices;

try
{
    return Play();
}
catch (Exception error) when (error is FileNotFoundException or FileLoadException or BadImageFormatException or DllNotFoundException)
{
    Console.Error.WriteLine($"Tootle Town can't start: a part of it is missing or broken. Please install it again.\n{error.Message}");
    return 1;
}

[MethodImpl(MethodImplOptions.NoInlining)]
static int Play()
{
    string playerFolder = PlayerFolder.PlaceOf("TootleTown", "TOOTLETOWN_PLAYER");
    return GameWindow.Run("Tootle Town", "map/app-icon", playerFolder, static () => Tesmer.GameStart.Begin());
}
