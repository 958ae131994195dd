namespace Tesmer;

/// <summary>
/// What the game does with its sounds, named as in "assets/sound/clips.tsv". A sound that is played once, and may overlap
/// itself, needs no more than <c>Stage.Sound.Play</c>.
/// </summary>
public static class SoundManager
{
    /// <summary>Effects and loops. Those that are turned off don't come back by themselves.</summary>
    public static bool SoundEnabled { get => !Stage.Sound.Muted; set => Stage.Sound.Muted = !value; }

    /// <summary>Music that is turned off rests, and goes on from there.</summary>
    public static bool MusicEnabled { get => !Stage.Sound.Music.Muted; set => Stage.Sound.Music.Muted = !value; }

    /// <summary>Sets both switches as the player has saved them.</summary>
    public static void Init() => (SoundEnabled, MusicEnabled) = (GamePrefs.SoundEnabled, GamePrefs.MusicEnabled);

    /// <param name="loop">Goes on until it is stopped, and there is only one of it.</param>
    public static void PlaySound(SoundClip? clip, bool loop = false)
    {
        if (clip != null && loop)
            Stage.Sound.SourceOf(clip).Play(loop: true);
        else
            Stage.Sound.Play(clip);
    }

    /// <inheritdoc cref="PlaySound(SoundClip?, bool)"/>
    public static void PlaySound(string name, bool loop) => PlaySound(Stage.Sound.Find(name), loop);

    /// <summary>Plays a sound unless it is heard already.</summary>
    public static void PlaySingleSound(string name)
    {
        if (SourceOf(name) is { Playing: false } source)
            source.Play();
    }

    /// <summary>Cuts a sound off and begins it anew.</summary>
    public static void ReplaySound(string name) => SourceOf(name)?.Play();

    /// <summary>Ends a loop, or a sound that can't overlap itself.</summary>
    public static void StopSound(string name) => SourceOf(name)?.Stop();

    public static void StopAllLoopSounds()
    {
        foreach (SoundSource source in Stage.Sound.Sources)
            if (source.Looping)
                source.Stop();
    }

    /// <summary>Ends all loops, and all sounds that can't overlap themselves.</summary>
    public static void StopAllSounds()
    {
        foreach (SoundSource source in Stage.Sound.Sources)
            source.Stop();
    }

    /// <summary>Holds all loops where they are, or lets them go on.</summary>
    public static void SetPaused(bool paused)
    {
        foreach (SoundSource source in Stage.Sound.Sources)
            if (source.Looping)
                source.Paused = paused;
    }

    /// <summary>
    /// Fades a piece of music in from its beginning, and out before it what can still be heard. All else about music is
    /// <see cref="Sound.Music"/>'s.
    /// </summary>
    public static void PlayMusic(string name)
    {
        Music music = Stage.Sound.Music;
        if (music is { Playing: true, Volume: > 0 })
        {
            music.ChangeTo(Stage.Sound.Find(name));
            return;
        }
        music.Play(Stage.Sound.Find(name));
        music.FadeTo(1);
    }

    private static SoundSource? SourceOf(string name) => Stage.Sound.Find(name) is { } clip ? Stage.Sound.SourceOf(clip) : null;
}
