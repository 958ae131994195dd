using Tesmer.Actions;

namespace Tesmer;

/// <summary>A small board flies in from where the real one stands, and somebody from the town watches how an ambulance gets free.</summary>
public sealed class TutorialLevel1Popup2 : BaseTutorialPopup
{
    private const float Pause = 0.5f;
    private const float GrowTime = 0.2f;
    private const float FlyTime = 0.5f;

    private Vector3 _boardStart;
    private Callback? _onFinished;

    protected override int Order => 10;

    /// <param name="boardStart">Where the board begins, in the world.</param>
    public void Construct(Vector3 boardStart, Callback? onFinished) => (_boardStart, _onFinished) = (boardStart, onFinished);

    protected override void OnStart()
    {
        Stage.Sound.Play("ShowPopup");
        StageObject panel = ShowPanel();
        Vector3 rest = panel.Transform.Position;
        panel.Transform.Position = _boardStart;
        panel.Transform.SetScale(0);
        panel.PlayAction(Sequence.Create(
            Delay.Create(Pause),
            Scale.Create(panel, 0, 1, GrowTime, Easers.BackOut),
            Delay.Create(Pause),
            Move.Create(panel, _boardStart, rest, FlyTime, Easers.SineOut),
            CallFunc.Create(() =>
            {
                ShowCharacter();
                Play();
            })));
    }

    protected override float OnPlay() => Scene.PlayAmbulance();

    protected override void OnClick() => Hide(_onFinished);
}
