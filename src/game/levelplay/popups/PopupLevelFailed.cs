namespace Tesmer;

public sealed class PopupLevelFailed : PopupEnLevel, ILevelFailed
{
    protected override string OpenPopupSound => "popupLevelFailed";

    /// <summary>The question what to do next follows at once.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        LeavesShade = true;
    }
}
