/*
 * Lays out buttons that put the player's progress into a chosen state and open a challenge or
 * riddle popup on it. Build prepares the static GamePrefs once and makes a button for each entry
 * of _popups, whose action runs only on a click. Map entries go through OpenMap and numbered
 * riddles through OpenRiddle, and both write their state just before they show anything. That
 * state is static, so it outlives the popup that needed it.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The maps and popups of the challenges and riddles, each in the states that a player takes days to see.</summary>
internal static class ChallengesPage
{
    /// <summary>
    /// The index decides the place in a grid of three columns: entry 7 stands in the middle of the
    /// third row, at x 0 and y 420.
    /// </summary>
    private static readonly (string Word, Action Open)[] _popups =
    [
        ("rally", static () => OpenMap(ChallengeType.Rush, 1, 1)),
        ("rally, 3 won", static () => OpenMap(ChallengeType.Rush, 3, 4)),
        ("rally, 8 lost", static () => OpenMap(ChallengeType.Rush, 8, 6)),
        ("rally, stage 1", static () => OpenMap(ChallengeType.Rush, 5, 6)),
        ("rally climbed", static () => OpenMap(ChallengeType.Rush, 15, 16)),
        ("adventure", static () => OpenMap(ChallengeType.Adventure, 5, 5)),
        ("adventure, 6 won", static () => OpenMap(ChallengeType.Adventure, 6, 7)),
        ("season's map", ShowSeasonMap),
        ("stage won", static () => PanelHelper.ShowRewardRush(null, null)),
        ("moves or video", static () => PanelHelper.ShowRushAddMoveOption(0, null, null, null, hardLevel: false)),
        ("moves", static () => PanelHelper.ShowRushAddMove(1, null, null, hardLevel: false)),
        ("give up?", static () => PanelHelper.Show<IConfirmCloseRushAddMove>(static popup => popup.ShowConfirm(null, null), null)),
        ("rally lost", static () => PanelHelper.ShowRushLose(7, UIFactory.GetTarget(TargetType.CollectBox), () => PanelHelper.ClosePopup<IRushLose>(), null)),
        ("riddle 1", static () => OpenRiddle(1)),
        ("riddle 12", static () => OpenRiddle(12)),
        ("riddle, helpers", OpenRiddleWithHelpers),
        ("riddle gifts", static () => PanelHelper.ShowBrainOutReward(null)),
        ("rally begins", static () => PanelHelper.ShowStartRush(null, null)),
        ("level won", static () => PanelHelper.ShowWinLevel(TargetType.CollectBox, 0, 0, 1, isHard: false, isShowStars: false, isShowScores: false, null, null)),
    ];

    public static void Build()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(90);
        GamePrefs.AdventureUnlocked = GamePrefs.RushUnlocked = true;
        GamePrefs.BrainOutTickets = 4;
        // Popups that do not pass through OpenMap set no challenge of their own, so Rush is
        // started here for them.
        MainGame.LevelType = LevelType.Rush;
        GamePrefs.StartChallenge(ChallengeType.Rush);
        Transform canvas = Easel.Canvas("#a2e06e");
        for (int i = 0; i < _popups.Length; i++)
            Easel.Button(canvas, _popups[i].Word, (i % 3 - 1) * 340, 700 - i / 3 * 140, _popups[i].Open, "blue", "#1b2f86", width: 320);
        // The box reports an index that is cast straight to LanguageType, so the values below
        // Limit must run from 0 without gaps.
        string[] languages = [.. Enum.GetNames<LanguageType>().Take((int)LanguageType.Limit)];
        new ComboBox(canvas, "language", languages, 0, -860, 1000, 3, static chosen => TextManager.SetCurrentLanguage((LanguageType)chosen))
            .Show((int)TextManager.CurrentLanguage);
    }

    /// <summary>
    /// Shows a way from level to next: 3 to 4 is a win, 8 to 6 a fall, and 5 to 5 stands still. The
    /// type, the claims and both levels are written before the popup opens on them.
    /// </summary>
    private static void OpenMap(ChallengeType type, int level, int next)
    {
        GamePrefs.CurrentChallengeType = type;
        GamePrefs.StartChallenge(type);
        // Marks the stages that lie wholly below the level as claimed. With five levels to a
        // stage, level 15 would give 14 / 5 = 2, so stages 1 and 2.
        for (int stage = 1; stage <= (level - 1) / type.GetLevelsPerStage(); stage++)
            GamePrefs.SetClaimedChallengeReward(type, stage, true);
        (RushManager.CurrentLevel, RushManager.NextLevel) = (level, next);
        Messenger.Broadcast(EventID.NewRewardRushAppear);
        PanelHelper.OpenPopup<IPopupChallenge>();
    }

    /// <summary>
    /// Builds the map by hand on a canvas of its own instead of asking PanelHelper, and so calls
    /// OnShowSaga itself.
    /// </summary>
    private static void ShowSeasonMap()
    {
        GamePrefs.CurrentChallengeType = ChallengeType.Adventure;
        GamePrefs.StartChallenge(ChallengeType.Adventure);
        var map = new StageObject("map", new StageObject("canvas").Add<Canvas>().Transform);
        map.Rect.Stretch();
        map.Add<Halloween>().OnShowSaga();
    }

    /// <summary>They are off in the game.</summary>
    private static void OpenRiddleWithHelpers()
    {
        // The switch is static and is not turned back here, so riddles opened later from this page
        // have it on too.
        Configs.EnableBeginBooster = true;
        OpenRiddle(1);
    }

    private static void OpenRiddle(int level)
    {
        GamePrefs.BrainOutMaxLevel = level;
        PanelHelper.ShowBrainOut(null, null);
    }
}
