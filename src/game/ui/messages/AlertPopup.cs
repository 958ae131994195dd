using Brenvik;

namespace Tesmer;

/// <summary>
/// A message or a question that tells its caller which button was pressed, and is gone after that:
/// <c>AlertPopup.Show&lt;ConfirmPopup&gt;("", "Really?", answer => ...)</c>. What features have to say stands in <see cref="PanelHelper"/>.
/// </summary>
public abstract class AlertPopup : BasePopupHasTitle
{
    private Callback<ButtonType>? _callback;
    private bool _isCloseEnabled;

    /// <param name="title">May be empty; then there is no close button either.</param>
    /// <param name="closeEnabled">Whether the player may leave it without an answer, by the close button or Escape.</param>
    /// <param name="cancelEnabled">Whether a tap beside it does so too.</param>
    public static T Show<T>(string title, string text, Callback<ButtonType>? callback = null, bool closeEnabled = true, bool cancelEnabled = false)
        where T : AlertPopup
    {
        var alert = (T)PoolManager.Instance.GetInstance(typeof(T))!;
        Callback<ButtonType>? waiting = alert.TakeCallback();
        alert.Construct(title, text, closeEnabled, cancelEnabled, callback);
        // Who asked before still gets an answer, and may ask again.
        waiting?.Invoke(ButtonType.Close);
        return alert;
    }

    /// <summary>Hides it and gives the answer.</summary>
    public void DoCallback(ButtonType buttonType)
    {
        // Until it is hidden, somebody else may open it again.
        Callback<ButtonType>? callback = TakeCallback();
        HideWith(() => Answer(callback, buttonType));
    }

    protected override void OnCreate() => Object.Get<Brenvik.KeyListener>()!.OtherKeys = OnUpdateKey;

    /// <summary>Looks for keys that press no button.</summary>
    protected virtual void OnUpdateKey()
    {
        if (_isCloseEnabled && KeyManager.BackPressed)
            Behaviour.CheckClosePopup();
    }

    private void Construct(string title, string text, bool closeEnabled, bool cancelEnabled, Callback<ButtonType>? callback)
    {
        (_callback, _isCloseEnabled) = (callback, closeEnabled);
        SetTitle(title);
        View.SetText("message", text);
        var ways = Object.Get<SetActiveButtonClose>()!;
        ways.OnSetActiveButtonClose(closeEnabled && title.Length > 0);
        ways.OutSideButton!.Interactable = cancelEnabled;
        OpenPopup(() => Answer(TakeCallback(), ButtonType.Close), canClose: closeEnabled || cancelEnabled);
    }

    private Callback<ButtonType>? TakeCallback()
    {
        Callback<ButtonType>? callback = _callback;
        _callback = null;
        return callback;
    }

    /// <summary>It goes first: the answer may lead to the next question.</summary>
    private void Answer(Callback<ButtonType>? callback, ButtonType buttonType)
    {
        if (!Behaviour.IsOpened)
            Object.DestroyNow();
        callback?.Invoke(buttonType);
    }
}
