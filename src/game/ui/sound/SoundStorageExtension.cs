namespace Tesmer;

/// <summary>Finds and plays sounds by their numbers.</summary>
public static class SoundStorageExtension
{
    private static readonly Lazy<Dictionary<SoundID, string>> _names = new(() => Assets.Text("sound/ids.tsv")
        .Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Skip(1)
        .Select(line => line.Split('\t'))
        .ToDictionary(cells => Enum.Parse<SoundID>(cells[1]), cells => cells[2]));

    /// <summary>None for a number without a sound.</summary>
    public static SoundClip? GetAudioClip(this SoundID soundID) => _names.Value.TryGetValue(soundID, out string? name) ? Stage.Sound.Find(name) : null;

    public static void PlaySound(this SoundID soundID) => SoundManager.PlaySound(soundID.GetAudioClip());
}
