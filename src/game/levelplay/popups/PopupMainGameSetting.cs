/*
 * The settings within a level: sound switches, and buttons to restart or quit that may be left
 * out. OnCreate measures the full layout once; each opening reckons places and height from those
 * measures and not from the present ones, so changes don't add up. The buttons act on nothing
 * themselves: they hide the popup and broadcast an event.
 */
using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="ISettingInGame"/>
public sealed class PopupMainGameSetting : BasePopup, ISettingInGame
{
    private CommonButton _restart = null!;
    private CommonButton _quit = null!;
    private float _restartHeight;
    private float _quitHeight;
    private float _boardHeight;

    public override void OnOpenPopup()
    {
        _restart.Object.SetActive(MainGame.Instance == null || MainGame.LevelType.RestartEnabled());
        // Hidden when a running level's controller forbids it; without a level it stays.
        _quit.Object.SetActive(MainGame.Instance is not { GameController.QuitEnabled: false });
        // Where nobody may begin anew, leaving takes the upper place; the board ends below the last button.
        _quit.Rect.AnchoredPosition = _quit.Rect.AnchoredPosition with { Y = _restart.Object.ActiveSelf ? _quitHeight : _restartHeight };
        bool isFull = _restart.Object.ActiveSelf && _quit.Object.ActiveSelf;
        // A missing button takes one row off the board: with restart at -100, quit at -220 and a
        // board of 600, the height becomes 480.
        View["board"].Rect.Height = isFull ? _boardHeight : _boardHeight - (_restartHeight - _quitHeight);
    }

    protected override void OnCreate()
    {
        SoundSwitches.Bind(View);
        _restart = View.Button("restart button", () => HideWith(static () => Messenger.Broadcast(EventID.SettingRestart)));
        _quit = View.Button("quit button", () => HideWith(static () => Messenger.Broadcast(EventID.SettingQuit)));
        (_restartHeight, _quitHeight) = (_restart.Rect.AnchoredPosition.Y, _quit.Rect.AnchoredPosition.Y);
        View.HangFromTop("board");
        _boardHeight = View["board"].Rect.Height;
    }
}
