namespace Tesmer;

/// <summary>Sounds each time when its object is shown.</summary>
public sealed class PlaySoundEffect : Component
{
    public SoundID SoundID { get; set; }

    protected override void OnEnable() => SoundID.PlaySound();
}
