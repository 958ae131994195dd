using Brenvik;

namespace Tesmer;

// When the player may do something, and how long they have done nothing.
public sealed partial class MainGame
{
    private BaseButton _settingsButton = null!;
    private bool _isTouched;

    /// <summary>Whether the settings, and the way out, are open to the player.</summary>
    public bool SettingsEnabled => !HasChosenBooster;

    /// <summary>Whether keys and signs on the panels answer.</summary>
    public bool KeyEnabled => Playing && Tutorial == null && !HasChosenBooster;

    private void SetInteractable(bool isInteractable)
    {
        Board.Interactable = isInteractable;
        _settingsButton.Interactable = isInteractable && Tutorial == null;
        bool isHelpOpen = isInteractable && !PlayingTutorial;
        _boosters!.Interactable = isHelpOpen;
        _changeCar?.SetEnabled(isHelpOpen && CanChangeMoveCar);
    }

    /// <summary>Lets the board come to life, and help appear, when the player does nothing; not while they are busy with something else.</summary>
    private void SetIdle(bool isIdle)
    {
        // A lesson shows its own moves.
        if (isIdle && Tutorial != null)
            return;
        // What was under way when the player left the level still ends, and tells so.
        IdleController? idle = _idleController.OrNone();
        if (isIdle && !_isEnded && !_isDeployed && !HasChosenBooster && !PoolManager.Instance.IsAnyOpen)
            idle?.Begin();
        else
            idle?.End();
    }

    /// <summary>Any touch ends the help, and its end lets it come again.</summary>
    private void UpdateTouch()
    {
        if (!Playing || Stage.Input.Touches is not [var touch, ..])
            return;
        if (Tutorial is { } lesson)
        {
            if (touch.Phase == TouchPhase.Began)
                lesson.OnTouchPressed(Context.MainCamera!.ScreenToWorld(touch.Position));
        }
        else if (touch.Phase == TouchPhase.Began)
        {
            _isTouched = true;
            SetIdle(false);
        }
        else if (_isTouched && touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            _isTouched = false;
            SetIdle(true);
        }
    }

    private void OpenSettings() => PanelHelper.OpenPopup<ISettingInGame>();

    /// <summary>A key may open a popup while a finger aims: lifted over the popup, it must not send the car.</summary>
    private void OnAnyPopupOpen(Type popupType)
    {
        Board?.CancelTouch();
        SetIdle(false);
    }

    private void OnAnyPopupClose(Type popupType) => Manager.Instance.CallOnUpdate(() =>
    {
        if (this.Exists())
            SetIdle(true);
    });
}
