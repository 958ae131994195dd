using Tesmer;

namespace Brenvik;

/// <summary>Brings something in and takes it away with two clips of its animator.</summary>
public sealed class PlayAnimator : Component, IPlayAnimation
{
    private Animator _animator = null!;

    public string AnimationOpenName { get; set; } = "OpenPanel";

    public string AnimationCloseName { get; set; } = "ClosePanel";

    public void OnOpen(Callback? onComplete = null) => Play(AnimationOpenName, onComplete);

    public void OnClose(Callback? onComplete = null) => Play(AnimationCloseName, onComplete);

    // Popups move while the game stands still.
    protected override void OnCreate() => (_animator = Object.GetOrAdd<Animator>()).Unscaled = true;

    private void Play(string clip, Callback? onComplete)
    {
        if (!_animator.Play(clip, times: 1, completed: () => onComplete?.Invoke()))
            onComplete?.Invoke();
    }
}
