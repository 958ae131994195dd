namespace TootleTown.Baking;

/// <summary>Renders the effects, so that even the first press in the first start is heard at once. Music is too large for that: the game does it.</summary>
internal static class SoundRender
{
    public static void Run()
    {
        var book = new SoundBook(Assets.PathOf("sound"));
        var cache = new SoundCache(SoundCache.Baked);
        List<SoundClip> effects = [.. book.Clips.Where(static clip => !clip.Line.IsMusic)];
        Parallel.ForEach(effects.Where(clip => !cache.Has(book.KeyOf(clip))), clip =>
        {
            try
            {
                cache.Write(book.KeyOf(clip), book.Record(clip).ToSamples());
            }
            // Whoever checks the sounds is told of it; nobody else has to wait for it.
            catch (Exception error)
            {
                Console.Error.WriteLine($"{clip.Line.File} can't be rendered: {error.Message}");
            }
        });
        cache.Sweep(book.Clips.Select(book.KeyOf));
    }
}
