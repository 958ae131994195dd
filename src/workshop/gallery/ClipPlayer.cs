/*
 * Starts a named clip on the first frame and restarts it by a timer, so Animator and Clip must be
 * set before then.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Plays one clip again and again, with a rest between.</summary>
internal sealed class ClipPlayer : Component
{
    private const float Rest = 0.7f;
    private const float LoopTime = 3;

    private float _time;

    public Animator Animator { get; set; } = null!;

    public string Clip { get; set; } = "";

    protected override void OnFirstFrame() => Animator.Play(Clip);

    protected override void OnFrame()
    {
        Clip clip = Animator.Clips.Find(Clip)!;
        _time += Stage.Time.Delta;
        // A looping clip gets 3 seconds, any other its own length.
        if (_time < (clip.Loop ? LoopTime : clip.Length) + Rest)
            return;
        _time = 0;
        Animator.Play(Clip);
    }
}
