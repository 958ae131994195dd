/*
 * Checks the store of rendered clips on disk, in a temporary folder that each test gets for itself
 * and Dispose deletes. Three tests use the cache directly: many writers at once, damaged files and
 * the clearing of old ones. The last goes through a SoundBook and a SoundLoader, which keep their
 * files in the same "sounds" folder, and counts those files to see what was rendered anew.
 */
namespace TootleTown.Tests.Sounds;

public sealed class SoundCacheTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly SoundCache _cache;

    public SoundCacheTests() => _cache = new SoundCache(Path.Combine(_folder, "sounds"));

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void KeepsClipsWhileSeveralProgramsWriteThem()
    {
        // Numbers above 32767 wrap around to negative ones, so the samples cover the whole range
        // of a short.
        short[] samples = [.. Enumerable.Range(0, 100_000).Select(i => (short)i)];
        Assert.Null(_cache.Read("clip"));
        // Forty rounds write and read one key at the same time. A reader must find a whole clip
        // each time, never one that is half written.
        System.Threading.Tasks.Parallel.For(0, 40, i =>
        {
            _cache.Write("clip", samples);
            Assert.Equal(samples, _cache.Read("clip"));
        });
        // Exactly one file may be left, so helper files of the writers would fail the test.
        Assert.Single(Directory.GetFiles(_folder, "*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData(10)]
    [InlineData(500)]
    [InlineData(0)]
    public void NeverPlaysDamagedFiles(int length)
    {
        _cache.Write("clip", new short[1000]);
        string file = Directory.GetFiles(_folder, "*", SearchOption.AllDirectories).Single();
        byte[] content = File.ReadAllBytes(file);
        content[^1] = 1;
        // 10 and 500 cut the file short. 0 stands for a file of full length in which only the last
        // byte was changed, so a check of the length alone would not be enough.
        File.WriteAllBytes(file, length == 0 ? content : content[..length]);

        Assert.Null(_cache.Read("clip"));
    }

    [Fact]
    public void ForgetsWhatNoVersionUsesAnyMore()
    {
        foreach (string key in new[] { "used", "recent", "old" })
            _cache.Write(key, new short[2]);
        foreach (string file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories))
            if (!file.Contains("recent"))
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-60));

        // "used" is old but listed, and "recent" isn't listed but new, so both stay. Only "old" is
        // unlisted and sixty days old, and is deleted.
        _cache.Sweep(["used"]);

        Assert.Equal((true, true, false), (_cache.Has("used"), _cache.Has("recent"), _cache.Has("old")));
    }

    [Fact]
    public void RendersOnceAndAnewWhenTheTextChanges()
    {
        string book = Path.Combine(_folder, "book");
        Directory.CreateDirectory(Path.Combine(book, "recipes"));
        File.WriteAllText(Path.Combine(book, "palette.txt"), "class play -24 4");
        File.WriteAllText(Path.Combine(book, "clips.tsv"), "clip\tfile\taccompanies\tclass\tseconds\nbeep\trecipes/beep.txt\ta test\tplay\t0.2\n");
        string recipe = Path.Combine(book, "recipes", "beep.txt");

        File.WriteAllText(recipe, "sine F4 for 0.1");
        // Each Load starts with a new book and a new loader, so only the folder links the two. One
        // file afterwards means that both came to the same key.
        short[] first = Load(book), again = Load(book);
        Assert.Single(Directory.GetFiles(Path.Combine(_folder, "sounds")));
        File.WriteAllText(recipe, "sine F5 for 0.1");
        short[] other = Load(book);

        // Without this, two empty clips would pass as equal.
        Assert.True(first.Length > 4000);
        Assert.Equal(first, again);
        Assert.NotEqual(first, other);
        // The clip for the changed text gets a file of its own, and the earlier one stays until a
        // sweep.
        Assert.Equal(2, Directory.GetFiles(Path.Combine(_folder, "sounds")).Length);
    }

    private short[] Load(string folder)
    {
        var book = new SoundBook(folder);
        var loader = new SoundLoader(new Lazy<SoundBook>(book), Path.Combine(_folder, "sounds"));
        loader.Ask(book.Clips[0]);
        // Ask needn't have the samples ready when it returns, so the loader is closed only after
        // they have come.
        Assert.True(SpinWait.SpinUntil(() => book.Clips[0].Samples != null, TimeSpan.FromSeconds(20)));
        loader.Close();
        return book.Clips[0].Samples!;
    }
}
