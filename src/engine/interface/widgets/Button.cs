namespace TootleTown.Engine;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Control, IClickable
{
    private int _clickFrame = -1;

    public event Action? Clicked;

    public void OnPointerClick(Pointer pointer) => Click();

    /// <summary>Clicks it, as far as it can be used. Two clicks in one frame are one.</summary>
    public void Click()
    {
        if (!Usable || _clickFrame == Stage.Time.Frame)
            return;
        _clickFrame = Stage.Time.Frame;
        Clicked?.Invoke();
    }
}
