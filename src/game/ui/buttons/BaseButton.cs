using Tesmer;

namespace Brenvik;

/// <summary>
/// A button on a canvas. It grows under the finger, clicks audibly, and then takes no further click for a moment, so that
/// a hasty second one does nothing.
/// </summary>
public abstract class BaseButton : Control, IClickable, IButton
{
    /// <summary>Who has clicked in vain is in a hurry, and needs so many seconds to notice what has come up.</summary>
    private const float HurryTime = 1;

    /// <summary>Who clicks on, with shorter rests than this, hasn't noticed it yet.</summary>
    private const float LeastRest = 0.5f;

    private float _blockedUntil;
    private float _hastyUntil;
    private bool _wasInteractable = true;

    /// <summary>Takes every click.</summary>
    public bool UseFastClick { get; set; }

    /// <summary>Seconds in which further clicks are refused.</summary>
    public float BlockTime { get; set; } = 0.25f;

    /// <summary>Takes only clicks that are meant for it: it spends something, or takes away what nobody in a hurry has read yet.</summary>
    public bool NeedsCalm { get; set; }

    /// <summary>The name of the sound of a click.</summary>
    public string ClickSound { get; set; } = "ClickButton";

    public Callback<bool>? OnInteractableChanged { get; set; }

    public void OnPointerClick(Pointer pointer)
    {
        if (!Usable || Refuses(isSought: Stage.Pointers.MissedBeside(Object)))
            return;
        Stage.Sound.Play(ClickSound);
        // Before the click, which may take the button off the stage.
        if (!UseFastClick)
            _blockedUntil = Stage.Time.UnscaledNow + BlockTime;
        Click();
    }

    /// <summary>A click by a key or by code: silent.</summary>
    /// <returns>Whether it could be clicked.</returns>
    public bool OnClickButton()
    {
        if (!Usable || Refuses(isSought: false))
            return false;
        Click();
        return true;
    }

    protected abstract void ClickButton();

    protected override void OnCreate() => StateChanged += OnStateChanged;

    /// <summary>Whether it leaves a click out, which is asked once for each.</summary>
    /// <param name="isSought">Whether the player has come here since the click in vain, and so has seen the button.</param>
    private bool Refuses(bool isSought)
    {
        if (Stage.Time.UnscaledNow < _blockedUntil)
            return true;
        // The player's own time: a click in vain lets the stage's run ahead.
        float now = Stage.Time.Passed;
        if (!NeedsCalm || now > MathF.Max(Stage.Pointers.LastMissed + (isSought ? LeastRest : HurryTime), _hastyUntil))
            return false;
        _hastyUntil = now + LeastRest;
        return true;
    }

    private void Click()
    {
        Object.Get<IClickButton>()?.OnClickButton();
        ClickButton();
    }

    private void OnStateChanged(ControlState state)
    {
        if (Interactable == _wasInteractable)
            return;
        _wasInteractable = Interactable;
        OnInteractableChanged?.Invoke(Interactable);
    }
}
