namespace Tesmer;

/// <summary>Hears the keys for somebody who has no component of their own.</summary>
public sealed class KeyListener : Component, IKeyListener
{
    public Callback? UpdateKeyCallback { get; set; }

    public void OnUpdateKey() => UpdateKeyCallback?.Invoke();

    protected override void OnCreate() => KeyManager.AddListener(this);

    protected override void OnGone() => KeyManager.RemoveListener(this);
}
