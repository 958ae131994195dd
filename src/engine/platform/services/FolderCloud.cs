using System.Collections.Concurrent;

namespace TootleTown.Engine;

/// <summary>
/// Keeps saved games in a folder that the player names. Whatever program they use for such folders carries it to their other machines.
/// The folder may lie far away: nobody waits for it.
/// </summary>
public sealed class FolderCloud(string path) : IAccount, ICloudSaves
{
    /// <summary>In bytes. A saved game has some thousands; others may lay anything there.</summary>
    private const int LongestFile = 1 << 20;

    private readonly PlayerFolder _folder = new(path);
    private readonly System.Threading.Lock _writing = new();

    /// <summary>How often each file was to be saved.</summary>
    private readonly ConcurrentDictionary<string, int> _saves = new();

    /// <summary>Empty for who is signed in: a folder has no names for its players.</summary>
    public string? UserId { get; private set; }

    public bool IsPlayersOwn => true;

    public void SignIn(Action<bool> then) => Ask(() => Directory.Exists(path), found =>
    {
        UserId = found ? "" : null;
        then(found);
    }, false);

    public void Load(string name, Action<bool, byte[]?> then) =>
        Ask(() => (Content: _folder.Read(name, LongestFile), Exists: _folder.Exists(name)), file => then(file.Content != null || !file.Exists, file.Content), (null, true));

    public void Save(string name, byte[] content, Action<bool> then)
    {
        int number = _saves.AddOrUpdate(name, 1, static (_, before) => before + 1);
        Ask(() => Write(number, name, content), then, false);
    }

    /// <summary>What was held up on its way must not replace what came after it.</summary>
    private bool Write(int number, string name, byte[] content)
    {
        lock (_writing)
            return number == _saves[name] && _folder.Write(name, content);
    }

    private static void Ask<T>(Func<T> work, Action<T> then, T refused) => Stage.Services.Answer(OutsideService.Games, agrees =>
    {
        if (agrees)
            Stage.Services.Work(work, then);
        else
            then(refused);
    });
}
