namespace Tesmer;

/// <summary>Three pictures: a car that is stuck, one that comes from a launch pad, and three that match.</summary>
public sealed class TutorialLevel1Popup : BaseTutorialPopup
{
    private const int LastStep = 3;

    private Callback<int>? _onPlay;
    private Callback? _onFinished;
    private int _step = 1;

    /// <summary>Whether more pictures follow.</summary>
    public bool HasTutorial => _step < LastStep;

    /// <param name="onPlay">Told the number of each picture that begins.</param>
    public void Construct(Callback<int>? onPlay, Callback? onFinished) => (_onPlay, _onFinished) = (onPlay, onFinished);

    protected override float OnPlay()
    {
        _onPlay?.Invoke(_step);
        return _step switch { 1 => Scene.PlayStuck(), 2 => Scene.PlayDeploy(), _ => Scene.Play() };
    }

    protected override void OnClick()
    {
        if (!HasTutorial)
        {
            Hide(_onFinished);
            return;
        }
        _step++;
        Play();
    }
}
