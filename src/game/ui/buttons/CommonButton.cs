namespace Brenvik;

/// <summary>A button with a list of things that a click does.</summary>
public sealed class CommonButton : BaseButton
{
    public event Action? Clicked;

    protected override void ClickButton() => Clicked?.Invoke();
}
