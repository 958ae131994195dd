namespace Tesmer.Actions;

/// <summary>Starts a sound. Forced to its end before it was played, it stays silent.</summary>
public sealed class PlaySound : ActionX
{
    private SoundClip? _audioClip;
    private bool _isLoop;

    public static PlaySound Create(SoundClip? audioClip, bool loop = false)
    {
        var created = new PlaySound();
        created.Construct(audioClip, loop);
        return created;
    }

    public void Construct(SoundClip? audioClip, bool loop = false)
    {
        Construct();
        (_audioClip, _isLoop) = (audioClip, loop);
    }

    protected override bool OnPlay()
    {
        SoundManager.PlaySound(_audioClip, _isLoop);
        return true;
    }
}
