using Brenvik;

namespace Tesmer;

// From the reached goal to the next level. What was won is stored before the celebration begins.
public sealed partial class MainGame
{
    private const float CompleteDelay = 0.5f;
    private const float FireworkDelay = 1;
    private const float CongratulationTime = 3;
    private const float AfterRating = 0.2f;

    private bool _isWinAttempted;
    private bool _isWinSettled;
    private StageObject? _fireworks;

    /// <summary>With the points for the moves that are left.</summary>
    public int Scores => Score + RemainingMoves * MainGameConfig.Instance.ScorePerMove;

    /// <summary>The stars for <see cref="Scores"/>.</summary>
    public int Stars => _scoreController!.GetStars(Scores);

    /// <summary>The win opened another level.</summary>
    public bool UnlockNewLevel { get; set; }

    private static LevelUnlockFunctionTableAsset Unlocks => LevelUnlockFunctionTableAsset.Instance;

    private void OnWin()
    {
        EndInput();
        if (!_isWinAttempted)
            NoteWin();
        if (WaitForPopups(OnWin) || _isEnded)
            return;
        (_isEnded, Playing) = (true, false);
        StartRoutine(Celebrate());
    }

    /// <summary>What a win brings, even when nobody waits for its celebration.</summary>
    private void NoteWin()
    {
        _isWinAttempted = true;
        NoteResult(Scores);
        AddWinPoints();
        GameController.OnWin();
        Tesmer.SavedGame.GameDataManager.SaveSoon();
    }

    /// <summary>Stores what the win is worth in the end; moves that were not paid for yet count as paid. Also called when the player leaves.</summary>
    private void SettleWin()
    {
        if (!_isWinAttempted || _isWinSettled)
            return;
        _isWinSettled = true;
        GameController.OnWinEnded();
        Tesmer.SavedGame.GameDataManager.SaveLocal();
    }

    private IEnumerator<Wait?> Celebrate()
    {
        if (Board.TargetController.CollectTargetCount > 0)
            yield return For(done => Board.TargetController.CollectTargetFinished = done);
        yield return For(done => DelayCall(CompleteDelay, done));
        PanelHelper.ClosePopup<ISettingInGame>();
        Stage.Sound.Music.FadeTo(0);
        yield return For(done => ShowUITuturialHardLevel(isStart: false, isWin: true, done));
        DelayCall(FireworkDelay, LightFireworks);
        yield return For(done => PanelHelper.ShowLevelComplete(_levelData.TargetType, done));
        if (RemainingMoves > 0)
        {
            yield return For(done => _bonusPoliceCars = BonusScoreController.SpawnPoliceCars(_moveController!, done));
            yield return For(done => _bonusScores = BonusScores.Pay(_moveController!, done));
        }
        SettleWin();
        // The first win of all is worth a word.
        if (LevelType == LevelType.Saga && Level == 1 && _levelData.TargetType != TargetType.None)
            yield return For(done => Say(TextID.TutorialB_Congratulation, CharacterAnimation.Happy, CongratulationTime, done));

        MainGameConfig config = MainGameConfig.Instance;
        _fireworks.OrNone()?.GetInChildren<ParticleSystem>()?.Stop();
        Board.Hide(config.WinHideUIDuration);
        _screen!.Hide(config.WinHideUIDuration, () => Board.Object.SetActive(false));
        PoolManager.Instance.KeepsLast = true;
        yield return For(done => DelayCall(config.WinDelayTime, done));
        if (GameController.MiniGame)
        {
            List<ItemData> rewards = Configs.GetRandomMiniGameRewards();
            BaseGiftBox.Take(rewards);
            yield return For(done => PanelHelper.ShowMiniGameRewards(rewards, done));
            MainMenu.Load();
            yield break;
        }
        yield return For(ShowWinPopup);
        if (GameController.IsPiggyFed)
            yield return For(done => PanelHelper.ShowCollectPiggyCoin(GamePrefs.PiggyCoins - Configs.AddPiggyCoin, Configs.AddPiggyCoin, done));
        if (GameController.IsRatingDue)
        {
            yield return For(done => PanelHelper.OpenPopup<IRating>(done));
            yield return For(done => DelayCall(AfterRating, done));
        }
        else if (GameController.IsInterstitialDue())
        {
            yield return For<InterstitialResult>(AdsManager.ShowInterstitial, static result =>
            {
                if (result == InterstitialResult.Closed)
                    AnalyticsManager.LogShowInterstitial(InterstitialFromType.WinLevel);
            });
        }
        GoOn();
    }

    /// <summary>They go on over the board while the moves that are left are paid for.</summary>
    private void LightFireworks()
    {
        Stage.Sound.Play("FireworkStart");
        _fireworks = EffectFactory.Instance.EffectFireworkWinGame.Create(_screen!.Transform);
    }

    /// <summary>Calls back when the player wants to play the next level, or has closed the popup.</summary>
    private void ShowWinPopup(Callback callback)
    {
        bool isSaga = LevelType == LevelType.Saga;
        IPopup? popup = PanelHelper.ShowWinLevel(
            _levelData.TargetType, Stars, Scores, WinPoints, HardLevel, isSaga, isSaga, () => Choose(goesOn: true), () => Choose(goesOn: false));
        if (GamePrefs.MaxLevel < Unlocks.UnlockSaga)
            popup?.DisableButtonClose();
        MainMenu.Preload();

        void Choose(bool goesOn)
        {
            GameController.OnGoOn(goesOn);
            callback();
        }
    }

    /// <summary>The first levels follow one another without the map.</summary>
    private void GoOn()
    {
        if (GamePrefs.MaxLevel >= Unlocks.UnlockSaga)
        {
            MainMenu.Load();
            return;
        }
        GamePrefs.CurrentLevel = Level + 1;
        TransitionManager.LoadMainGame();
    }
}
