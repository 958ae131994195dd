namespace Tesmer;

/// <summary>A car comes from a launch pad and drives away.</summary>
public sealed class TutorialLevel2Popup : BaseTutorialPopup
{
    private Callback? _onFinished;

    protected override int Order => 4;

    public void Construct(Callback? onFinished) => _onFinished = onFinished;

    protected override float OnPlay() => Scene.PlayDeploy();

    protected override void OnClick() => Hide(_onFinished);
}
