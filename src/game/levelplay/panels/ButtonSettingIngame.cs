using Brenvik;

namespace Tesmer;

/// <summary>The button of the settings in a level. Enter presses it, too; the back key asks whether to leave.</summary>
public sealed class ButtonSettingIngame : Component, Brenvik.IKeyListener
{
    public void OnKeyPress(Key key)
    {
        if (key == Key.Escape && MainGame.Instance is { GameController.QuitEnabled: true })
            Messenger.Broadcast(EventID.SettingQuit);
        else
            Object.Get<BaseButton>()!.OnClickButton();
    }

    protected override void OnEnable() => KeyManager.AddListener(this);

    protected override void OnDisable() => KeyManager.RemoveListener(this);
}
