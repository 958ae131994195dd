using Brenvik;

namespace Tesmer;

/// <summary>The banner at the end of a level. It leaves by itself, or at a tap.</summary>
public abstract class PopupEnLevel : BasePopup, ITapListener
{
    private const float StayTime = 1.2f;

    public void OnShow(Callback? onClose)
    {
        // Beside the levels nobody tells of taps.
        if (MainGame.Instance is { } level)
            level.AddTapListener(this, TapPriority.Popup);
        else
            Spectacle.Begin(this);
        OpenPopup(onClose);
    }

    /// <summary>The first tap closes it; it keeps all others until it goes.</summary>
    public bool OnTapped()
    {
        Object.Get<DelayClosePopup>()!.StopDelay();
        return true;
    }

    public override void OnClosePopup(bool viaButton)
    {
        MainGame.Instance?.RemoveTapListener(this);
        Spectacle.End(this);
    }

    protected override void OnCreate() => Object.Add<DelayClosePopup>().DelayTime = StayTime;
}
