/*
 * Plays the IPlayAnimation on its object in and out as popup events and messages arrive. Popup
 * events pass through Change, which drops repeats and may only record the state. A panel message
 * goes straight to Play, whatever popups are open.
 */
using Tesmer;

namespace Brenvik;

/// <summary>Hides a part of the map's page while a popup is open or another page is shown, and brings it back a moment later.</summary>
public sealed class PopupChangeStateListener : Component
{
    private const float ShowDelay = 0.1f;

    private IPlayAnimation? _movement;
    private DelayCallController? _delayCall;
    private bool _playGame;
    private bool _isOpen = true;
    private bool _onSaga = true;

    protected override void OnFirstFrame()
    {
        _movement = Object.Get<IPlayAnimation>();
        PopupHelper.OnAnyPopupOpen += OnAnyPopupOpen;
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;
        Messenger.AddListener(EventID.StartPlayGame, OnStartPlayGame);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    protected override void OnGone()
    {
        Manager.StopDelayCall(ref _delayCall);
        PopupHelper.OnAnyPopupOpen -= OnAnyPopupOpen;
        PopupHelper.OnAnyPopupClose -= OnAnyPopupClose;
        Messenger.RemoveListener(EventID.StartPlayGame, OnStartPlayGame);
        Messenger.RemoveListener<MainPanelID>(EventID.OpenMainPanel, OnOpenMainPanel);
    }

    /// <summary>
    /// While this is set, a closing popup only has its state recorded in Change and doesn't bring
    /// the part back; the next popup to open clears it.
    /// </summary>
    private void OnStartPlayGame() => _playGame = true;

    private void OnOpenMainPanel(MainPanelID mainPanelID)
    {
        _onSaga = mainPanelID == MainPanelID.SelectLevel;
        Play(_onSaga);
    }

    private void OnAnyPopupOpen(Type popupType)
    {
        _playGame = false;
        Change(popupType == typeof(IMainMenu));
    }

    private void OnAnyPopupClose(Type popupType) => Change(true);

    private void Change(bool isOpen)
    {
        if (isOpen == _isOpen)
            return;
        // Recorded even when nothing is played, so that the next event is compared with the latest
        // popup state.
        _isOpen = isOpen;
        if (_onSaga && !_playGame)
            Play(isOpen);
    }

    private void Play(bool isOpen)
    {
        // A popup that opens within 0.1 s of another's end cancels the pending return, so the part
        // doesn't flash up between them.
        Manager.StopDelayCall(ref _delayCall);
        if (isOpen)
            _delayCall = Manager.Instance.DelayCallReturn(ShowDelay, () => _movement?.OnOpen());
        else
            _movement?.OnClose();
    }
}
