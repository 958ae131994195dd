namespace Tesmer;

/// <summary>A message with the button "OK", which Enter presses too.</summary>
public sealed class MessagePopup : AlertPopup
{
    public MessagePopup SetButtonText(string text)
    {
        View.SetText("ok button text", text);
        return this;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        EnterButton = View.Button("ok button", () => DoCallback(ButtonType.Ok));
        View["ok button icon"].SetActive(false);
    }
}
