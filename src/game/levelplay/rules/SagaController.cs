using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>The levels of the map. Each costs a life, which a win gives back.</summary>
public partial class SagaController : GameController
{
    private const int LevelsPerMap = Configs.AMOUNTLEVEL_PERMAP;

    /// <summary>Whoever comes beyond this level has their record copied elsewhere with each new one.</summary>
    private const int FirstCopiedLevel = 3;

    /// <summary>A lost level becomes kinder only for who really played it: so many moves, or half of them.</summary>
    private const int SeriousMoves = 10;

    private bool _isPaid;

    public override int MaxSameColor => Level > 45 ? 3 : 2;

    public override int ColorRepeat => Level switch { < 16 => 1, < 151 => 2, _ => 3 };

    public override bool SwapColorEnabled => Game.Tutorial == null && Level >= Settings.SagaMinLevelSwapColor;

    /// <summary>The first try of the hard level at the end of a zone.</summary>
    public override bool ForceSetGarageRainbowBus => Game.HardLevel && GamePrefs.MaxLevelLoseCount == 0 && Level % LevelsPerMap == 0;

    public override bool RestartEnabled => GamePrefs.MaxLevel > 1;

    public override bool QuitEnabled => GamePrefs.MaxLevel >= Unlocks.UnlockSaga;

    /// <summary>When the level of the first question is reached, and every so many levels later.</summary>
    public override bool IsRatingDue
    {
        get
        {
            int first = Unlocks.UnlockRating;
            return Configs.HasAppStore && !GamePrefs.RatedUs && (GamePrefs.MaxLevel == first || (Level > first && Level % first == 10));
        }
    }

    private static bool IsHighest => Level == GamePrefs.MaxLevel;

    public override LevelData? LoadLevelData() => LevelData.LoadSaga(Level);

    public override void Init()
    {
        Game.SetLevelLabel(TextID.Text_Level_Ingame);
        Game.SetLevelText(Level.ToString("00"));
        _isPaid = GamePrefs.LifeUnlocked && !GamePrefs.HasUnlimitedLives;
        if (_isPaid)
            GamePrefs.RemoveLife();
    }

    public override void Refund()
    {
        if (_isPaid)
            GamePrefs.RefundLife();
    }

    /// <summary>What the people of the town say before a level begins.</summary>
    public override void OnStartLevel(Callback callback)
    {
        if (Game.HardLevel || Level == 2)
            callback();
        else if (Level == 1)
            PanelHelper.ShowDialogue(
                TextManager.GetText(TextID.TutorialD_Level1_Dialogue1), TextManager.GetText(TextID.TutorialD_Level1_Dialogue2),
                CharacterType.policer, 1, true, callback);
        else
            PanelHelper.ShowDialogue(Level == 4 ? 1 : Level, LocationDialogue.ingame, true, callback);
    }

    public override void OnWin()
    {
        LocalPrefs.PassedLevel1 = true;
        LocalPrefs.SetCountLoseAtLevel(Level, isWin: true);
        if (IsHighest)
        {
            (GamePrefs.MaxLevelLoseCount, GamePrefs.MaxLevelLoseCount2) = (0, 0);
            IsPiggyFed = GamePrefs.CanCollectSafeCoin;
            if (IsPiggyFed)
                GamePrefs.PiggyCoins += Configs.AddPiggyCoin;
        }
        GamePrefs.RefundLife();
        Store(tellsServer: false);
    }

    public override void OnWinEnded()
    {
        base.OnWinEnded();
        Store(tellsServer: true);
        if (Game.UnlockNewLevel && Level is 24 or 29 && GamePrefs.ClaimedULiveLuckyCard)
            EventAnalyticConfigs.LogEventClaimUliveLuckyCard(RemoteConfig.ValueULiveLuckyCard);
        if (Game.UnlockNewLevel && Level > FirstCopiedLevel)
            GameDataManager.ForceSyncCloud(false, true, null);
    }

    public override bool IsInterstitialDue() => GamePrefs.MaxLevel == Unlocks.UnlockShowAdsWinGame || base.IsInterstitialDue();

    public override void OnGoOn(bool goesOn) => (MainMenu.NextLevel, MainMenu.NewLevel) = (goesOn ? Level + 1 : MainMenu.NoLevel, Game.UnlockNewLevel);

    public override void OnLose()
    {
        AnalyticsServiceEvents.LogEvent($"Lose_{Level.ToText()}");
        base.OnLose();
        UpdateLoseCount();
    }

    public override void OnRestart()
    {
        base.OnRestart();
        UpdateLoseCount();
    }

    public override void OnQuit()
    {
        base.OnQuit();
        UpdateLoseCount();
    }

    /// <summary>Keeps the win. Called again later it can only have become more.</summary>
    private static void Store(bool tellsServer)
    {
        int level = Level;
        if (IsHighest)
        {
            GamePrefs.MaxLevel = level + 1;
            GamePrefs.NewZone = GamePrefs.ZoneReward = (level + 1) % LevelsPerMap == 1;
            Game.UnlockNewLevel = true;
        }
        GamePrefs.UpdateStar(level, Game.Stars, ignoreUpdateServer: !tellsServer);
        GamePrefs.UpdateScores(level, Game.Scores);
    }

    private static void UpdateLoseCount()
    {
        if (!IsHighest)
            return;
        GamePrefs.MaxLevelLoseCount++;
        if (Game.UsedMoves >= MathF.Min(Game.StartMoves / 2f, SeriousMoves))
            GamePrefs.MaxLevelLoseCount2++;
    }
}
