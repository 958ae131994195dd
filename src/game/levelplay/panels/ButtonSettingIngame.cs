using Brenvik;

namespace Tesmer;

/// <summary>The button of the settings in a level. Enter presses it, too; the back key asks whether to leave. It hears no key while it can't be pressed.</summary>
public sealed class ButtonSettingIngame : Component, Brenvik.IKeyListener
{
    public void OnKeyPress(Key key)
    {
        BaseButton button = Object.Get<BaseButton>()!;
        // Who can't leave yet finds the settings behind both keys.
        if (key == Key.Escape && MainGame.Instance is not { GameController.QuitEnabled: false } && button.Usable)
            Messenger.Broadcast(EventID.SettingQuit);
        else
            button.OnClickButton();
    }

    protected override void OnEnable() => KeyManager.AddListener(this);

    protected override void OnDisable() => KeyManager.RemoveListener(this);
}
