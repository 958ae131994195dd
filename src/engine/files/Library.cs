using System.Collections.Concurrent;

namespace TootleTown.Engine;

/// <summary>Things that are read once, each by its name, and kept. Any thread may ask: who comes while another one reads waits for it.</summary>
/// <param name="read">Reads a thing. It must not look at what belongs to the main thread.</param>
public sealed class Library<T>(Func<string, T> read)
{
    private readonly ConcurrentDictionary<string, Lazy<T>> _known = [];

    /// <summary>Reads things in the background, so that a frame that needs them finds them there. What can't be read fails when it is needed.</summary>
    public void ReadAhead(IEnumerable<string> names) => Task.Run(() =>
    {
        foreach (string name in names)
            try
            {
                Get(name);
            }
            catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
            {
                // Nobody may ever need it.
            }
    });

    public T Get(string name) => _known.GetOrAdd(name, static (name, read) => new Lazy<T>(() => read(name)), read).Value;
}
