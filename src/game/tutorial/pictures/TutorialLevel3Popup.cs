namespace Tesmer;

/// <summary>An ambulance leaves when the cars in its way have matched.</summary>
public sealed class TutorialLevel3Popup : BaseTutorialPopup
{
    private Callback? _onFinished;

    public void Construct(Callback? onFinished) => _onFinished = onFinished;

    protected override float OnPlay() => Scene.PlayAmbulance();

    protected override void OnClick() => Hide(_onFinished);
}
