// Makes ready what the game loads quickly: pages of pictures, sounds and fonts; and the icon of its program. The build runs it; what is there is not made again.
using TootleTown.Baking;

Task fonts = Task.Run(() => Try(FontFetch.Run));
Task sounds = Task.Run(() => Try(SoundRender.Run));
Try(Pages.Draw);
Try(IconFile.Draw);
await Task.WhenAll(fonts, sounds);

// A file that can't be read keeps nobody from building: else the check that names what is wrong would never run.
static void Try(Action work)
{
    try
    {
        work();
    }
    catch (Exception error) when (error is FormatException or InvalidDataException or FileNotFoundException)
    {
        Console.WriteLine($"warning: {error.Message}");
    }
}
