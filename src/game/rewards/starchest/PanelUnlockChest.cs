/*
 * Shows the unlocking as a chain in which each step starts the next. Opening puts the chest and
 * the title back to their start, the finished opening plays the unlock animation, and its end
 * calls ShowTitle. Closing stays blocked from then until the title has fully appeared.
 */
namespace Tesmer;

/// <summary>The star chest opens for the player: it hops with joy, its name appears, and only then can the popup be closed.</summary>
public sealed class PanelUnlockChest : BasePopup
{
    private const float TitleTime = 2;
    private const float ChestSize = 1.4f;

    private AnimationDB _chest = null!;
    private CanvasGroup _title = null!;
    private Tween _appearance;

    protected override string OpenPopupSound => "NextLevel";

    public override void OnOpenPopup()
    {
        // A title still fading in from an earlier opening would otherwise go on raising the alpha
        // that is set to 0 next.
        _appearance.Kill();
        _title.Alpha = 0;
        View["hint"].SetActive(false);
        _chest.OnPlay(AnimationState.idle);
    }

    public override void OnOpenComplete()
    {
        BlockClosePopup = true;
        Spectacle.Begin(this);
        _chest.OnPlay(AnimationState.unlock, ShowTitle);
    }

    protected override void OnCreate()
    {
        _chest = AnimationDB.Create(View["chest"].Transform, "meta/chest-star");
        _chest.Transform.SetScale(ChestSize);
        _title = View["title board"].GetOrAdd<CanvasGroup>();
        BackButton = View.Button("ground");
    }

    private void ShowTitle() => _appearance = Tween.Value(this, 0, 1, TitleTime, alpha => _title.Alpha = alpha).Unscaled().OnComplete(() =>
    {
        View["hint"].SetActive(true);
        BlockClosePopup = false;
        Spectacle.End(this);
    });
}
