using Tesmer;

namespace Brenvik;

/// <summary>Lets the back key and Enter press two buttons of a screen, while it is shown and no other came after it.</summary>
public sealed class KeyListener : Component, IKeyListener
{
    /// <summary>What the back key presses.</summary>
    public BaseButton? BackPress { get; set; }

    /// <summary>What Enter presses.</summary>
    public BaseButton? EnterPress { get; set; }

    /// <summary>Looks for further keys, in each frame in which no key has pressed a button.</summary>
    public Callback? OtherKeys { get; set; }

    public void OnOtherKeys() => OtherKeys?.Invoke();

    public void OnKeyPress(Key key)
    {
        if ((key == Key.Escape ? BackPress : EnterPress)?.OnClickButton() != true)
            OnOtherKeys();
    }

    /// <summary>Makes it the last that came.</summary>
    public void MoveToFront()
    {
        if (!Running)
            return;
        OnDisable();
        OnEnable();
    }

    // What has nothing to press leaves the keys to those below.
    protected override void OnEnable()
    {
        if (BackPress != null || EnterPress != null)
            KeyManager.AddListener(this);
    }

    protected override void OnDisable() => KeyManager.RemoveListener(this);
}
