namespace Tesmer;

// How a level ends. What was won is stored before the celebration begins.
public sealed partial class MainGame
{
    private const int ExtraMoves = Configs.NoMoreMovesAddMoves;
    private const float CompleteDelay = 0.5f;
    private const float BannerTime = 2.2f;
    private const float FireworkDelay = 1;

    private bool _isEnded;
    private Callback? _pending;
    private int _boughtCount;

    private void OnWin()
    {
        if (WaitForPopups(OnWin) || _isEnded)
            return;
        EndInput();
        int bonus = _moveController!.Moves * MainGameConfig.Instance.ScorePerMove;
        GameController.OnWin(_scoreController!.GetStars(Score + bonus), Score + bonus);
        if (_targetController.CollectTargetCount == 0)
            DelayCall(CompleteDelay, ShowComplete);
        else
            _targetController.CollectTargetFinished = () => DelayCall(CompleteDelay, ShowComplete);
    }

    private void ShowComplete()
    {
        Stage.Sound.Music.FadeTo(0);
        LevelPopup banner = LevelPopup.Open("banner-level-complete");
        DelayCall(FireworkDelay, static () =>
        {
            EffectHelper.Create(EffectFactory.Instance.EffectFirework);
            Stage.Sound.Play("FireworkStart");
        });
        DelayCall(BannerTime, () => banner.Close(() => BonusScores.Pay(_moveController!, ShowWin)));
    }

    private void ShowWin()
    {
        _board.Hide(MainGameConfig.Instance.WinHideUIDuration);
        _screen!.Hide(MainGameConfig.Instance.WinHideUIDuration, () => WinPopup.Open(_scoreController!.Stars, Score, GameController.GoOn));
    }

    private void ShowNoMoreMoves()
    {
        if (WaitForPopups(ShowNoMoreMoves))
            return;
        int price = Configs.GetNoMoreMovesCoins(_boughtCount);
        LevelPopup popup = LevelPopup.Open("popup-extra-moves-plain").On("close button", () => OnLose(0));
        popup.View.SetText("description", TextID.No_More_Moves_Desc_Format, ExtraMoves);
        popup.View.Label("moves").Text = $"+{ExtraMoves.ToText()}";
        popup.View.Label("moves number").Text = "0";
        CoinPrice.Bind(popup, "play on button", price, () =>
        {
            _boughtCount++;
            popup.Close(() =>
            {
                Stage.Sound.Play("addMovesBuyed");
                _moveController!.SetMoves(_moveController.Moves + ExtraMoves);
                _board.OnStartMove(OnStartMoveCallback);
            });
        });
    }

    private void OnLose(float delay)
    {
        if (_isEnded)
            return;
        EndInput();
        GameController.OnLose();
        DelayCall(delay, () =>
        {
            Stage.Sound.Music.FadeTo(0);
            LevelPopup banner = LevelPopup.Open("banner-level-failed");
            DelayCall(BannerTime, () => banner.Close(ShowRetry));
        });
    }

    private void ShowRetry()
    {
        LevelPopup popup = LevelPopup.Open("popup-retry").On("retry button", Restart).On("close button", Restart);
        popup.View.SetText("title", TextID.Text_Level, Level);
        popup.View.Image("goal picture").Sprite = UIFactory.GetTarget(_levelData.TargetType);
    }

    private void OpenSettings()
    {
        if (LevelPopup.IsAnyOpen || _isEnded)
            return;
        LevelPopup popup = LevelPopup.Open("popup-settings").On("close button", static () => { }).On("restart button", ConfirmRestart);
        popup.View["quit button"].SetActive(false);
        popup.View["quit mark"].SetActive(false);
        Switch("sound switch", () => GamePrefs.SoundEnabled, isOn => GamePrefs.SoundEnabled = isOn);
        Switch("music switch", () => GamePrefs.MusicEnabled, isOn => GamePrefs.MusicEnabled = isOn);

        void Switch(string element, Func<bool> get, Callback<bool> set)
        {
            Show();
            popup.View.Button(element, () =>
            {
                set(!get());
                SoundManager.Init();
                Show();
            });

            void Show() => popup.View.Image(element).Sprite = Stage.Pictures.Get(get() ? "ui/toggle-track-on" : "ui/toggle-track-off");
        }
    }

    private void ConfirmRestart() =>
        LevelPopup.Open("popup-restart-level").On("restart button", () =>
        {
            GameController.OnLose();
            Restart();
        }).On("stay button", static () => { }).On("close button", static () => { });

    private static void Restart() => TransitionManager.LoadMainGame();

    private void EndInput()
    {
        (_isEnded, _board.Paused, _board.Interactable) = (true, true, false);
        _idleController?.End();
    }

    /// <summary>Keeps a step for later while the player is busy with a popup.</summary>
    private bool WaitForPopups(Callback step)
    {
        _pending = LevelPopup.IsAnyOpen ? step : null;
        return LevelPopup.IsAnyOpen;
    }

    private void OnPopupsClosed()
    {
        Callback? step = _pending;
        _pending = null;
        step?.Invoke();
    }
}
