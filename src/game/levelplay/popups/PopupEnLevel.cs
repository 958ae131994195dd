using Brenvik;

namespace Tesmer;

/// <summary>The banner at the end of a level. It leaves by itself.</summary>
public abstract class PopupEnLevel : BasePopup
{
    private const float StayTime = 2.4f;

    public void OnShow(Callback? onClose) => OpenPopup(onClose);

    protected override void OnCreate() => Object.Add<DelayClosePopup>().DelayTime = StayTime;
}
