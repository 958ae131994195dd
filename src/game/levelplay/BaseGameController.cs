namespace Tesmer;

/// <summary>The main component of a scene in which something is played: it hears when the player wants to begin anew or to leave.</summary>
public abstract class BaseGameController<T> : SceneBehaviour<T> where T : BaseGameController<T>
{
    protected override void OnAwake()
    {
        Messenger.AddListener(EventID.SettingRestart, OnRestart);
        Messenger.AddListener(EventID.SettingQuit, OnQuit);
    }

    protected override void OnGone()
    {
        base.OnGone();
        Messenger.RemoveListener(EventID.SettingRestart, OnRestart);
        Messenger.RemoveListener(EventID.SettingQuit, OnQuit);
    }

    protected virtual void OnRestart() { }

    protected virtual void OnQuit() { }
}
