namespace Tesmer;

/// <summary>The levels of a challenge: a ladder against the clock, whose levels are drawn anew for each run.</summary>
public abstract class ChallengeController : GameController
{
    /// <summary>What levels ask for in a season, and what stands on their boards then.</summary>
    private static readonly (TargetType Goal, TargetType SeasonGoal, EntityType Thing, EntityType SeasonThing)[] _seasonGoals =
    [
        (TargetType.RepairWreck, TargetType.CollectSnowman, EntityType.Wreck, EntityType.Snowman),
        (TargetType.CollectCarryTruck, TargetType.CollectSnowman, EntityType.CarryTruck, EntityType.Snowman),
        (TargetType.CollectPhoneBox, TargetType.CollectTree, EntityType.PhoneBox, EntityType.Tree),
    ];

    protected abstract ChallengeType ChallengeType { get; }

    protected abstract TextID LevelLabelTextID { get; }

    /// <summary>Nobody watches a film to finish a stage.</summary>
    public override int ExtraMovesByWatchVideo => Level % ChallengeType.GetLevelsPerStage() == 0 ? 0 : Configs.NoMoreMovesVideoAddMoves;

    /// <summary>A level of the run that the player is on, as it is played now; none when it is missing or damaged.</summary>
    public static LevelData? LoadLevelData(ChallengeType type, int level)
    {
        LevelData? data = LevelData.LoadChallenge(type, level, GamePrefs.GetChallengeSublevel(type, level));
        if (data != null && SpecialEventManager.CurrentEventType != SpecialEventType.None)
            DressForSeason(data);
        return data;
    }

    public override LevelData? LoadLevelData() => LoadLevelData(ChallengeType, Level);

    public override void Init()
    {
        Game.SetLevelLabel(LevelLabelTextID);
        Game.SetLevelText($"{Level.ToText()}/{ChallengeType.GetMaxLevel().ToText()}");
    }

    public override void ShowNoMoreMoves(int boughtCount, bool videoEnabled, bool isHardLevel)
    {
        Game.OnShowPopup();
        if (videoEnabled && ExtraMovesByWatchVideo > 0)
            PanelHelper.ShowRushAddMoveOption(boughtCount, Game.OnKeepPlaying, Game.OnWatchAds, Game.OnCloseAddMove, isHardLevel);
        else
            PanelHelper.ShowRushAddMove(boughtCount, Game.OnKeepPlaying, Game.OnCloseAddMove, isHardLevel);
    }

    /// <summary>The map shows the way to the next level, and what a finished stage brings.</summary>
    public override void OnWin()
    {
        GamePrefs.SetChallengeNextLevel(ChallengeType, Level + 1);
        if (!GamePrefs.IsWonLevel(ChallengeType, Level))
        {
            GamePrefs.SetWinLevel(ChallengeType, Level, true);
            GamePrefs.SetChallengeHasRewardLevel(ChallengeType, true);
        }
        if (Level >= ChallengeType.GetMaxLevel())
            GamePrefs.IncreaseChallengeWinCount(ChallengeType);
    }

    /// <summary>The last level of a ladder tells which of its boards was won.</summary>
    public override void OnWinEnded()
    {
        base.OnWinEnded();
        LevelType type = ChallengeType.ToLevelType();
        string sublevel = Level < ChallengeType.GetMaxLevel() ? "" : $"_{Game.Sublevel.ToText()}";
        AnalyticsServiceEvents.LogEvent($"{type.GetLogEventName()}Win_{Level.ToText()}{sublevel}");
    }

    public override bool IsInterstitialDue() => CountToInterstitial();

    public override void OnGoOn(bool goesOn) => MainMenu.ChallengeNewLevel = goesOn;

    private static void DressForSeason(LevelData data)
    {
        foreach ((TargetType goal, TargetType seasonGoal, EntityType thing, EntityType seasonThing) in _seasonGoals)
        {
            if (data.TargetType != goal)
                continue;
            data.TargetType = seasonGoal;
            data.Replace(type => type == thing, (_, _) => ((int)seasonThing + 1).ToText());
            // Trees stand among other colours than phone boxes do.
            if (goal == TargetType.CollectPhoneBox)
                data.SwapColor(EntityColor.Red, EntityColor.Green);
            return;
        }
    }
}
