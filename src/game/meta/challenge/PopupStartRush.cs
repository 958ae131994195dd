/*
 * Invites the player to a rally and counts down to its end. Playing hides the popup with the play
 * callback; a countdown that runs out closes it without that callback.
 */
namespace Tesmer;

/// <inheritdoc cref="IStartRush"/>
public sealed class PopupStartRush : BasePopupHasButton, IStartRush
{
    private Callback? _onPlay;
    private TimeCountdown2 _countdown = null!;

    protected override string ButtonElement => "play button";

    public void OnShow(Callback? onPlay, Callback? onClose)
    {
        _onPlay = onPlay;
        // Needs OnCreate to have run, which makes the countdown.
        _countdown.Follow(static () => RushManager.EndTime);
        OpenPopup(onClose);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _countdown = View["countdown"].Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish) = (View["countdown"].GetOrAdd<SetupText>(), () => ClosePopup(playAnimation: true)));
    }

    protected override void OnClickButton() => HideWith(_onPlay);
}
