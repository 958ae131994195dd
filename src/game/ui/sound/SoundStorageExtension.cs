namespace Tesmer;

/// <summary>Finds and plays sounds by their numbers.</summary>
public static class SoundStorageExtension
{
    private static readonly Lazy<Dictionary<SoundID, string>> _names = new(() =>
        Assets.Table("sound/ids.tsv").ToDictionary(row => row.GetEnum<SoundID>("name"), row => row.GetText("clip")));

    /// <summary>None for a number without a sound.</summary>
    public static SoundClip? GetAudioClip(this SoundID soundID) => _names.Value.TryGetValue(soundID, out string? name) ? Stage.Sound.Find(name) : null;

    public static void PlaySound(this SoundID soundID) => SoundManager.PlaySound(soundID.GetAudioClip());
}
