using Tesmer.MiniGames.UnblockCar;

namespace Tesmer.MiniGames;

/// <summary>When the mini-game can be played: some hours long until it is won, then after a rest with its next level.</summary>
public static class MiniGameSchedule
{
    private const float StartDelay = 0.2f;

    /// <summary>The very first time has begun before the player's eyes: the next one follows without a rest.</summary>
    private static bool _isFirst;

    static MiniGameSchedule() => Stage.Closed += static () => _isFirst = false;

    public static bool CanPlay
    {
        get
        {
            Refresh();
            return UnblockCar.LevelData.Count > 0 && !GamePrefs.IsWonMiniGame && GamePrefs.MiniGameEndTime > TimeHelper.CurrentDateTime;
        }
    }

    /// <summary>When it closes, or opens again; never where its time is read from a place that nobody writes.</summary>
    public static DateTime? NextChange => CanPlay ? GamePrefs.MiniGameEndTime : GamePrefs.MiniGameEndTime?.AddSeconds(Configs.TimeRestPlayMiniGame);

    /// <summary>The time that was shown is over.</summary>
    public static void OnTimeOver()
    {
        if (_isFirst && !GamePrefs.IsWonMiniGame)
            GamePrefs.NextMiniGame();
        _isFirst = false;
    }

    /// <summary>Starts the game, or tells how long it rests.</summary>
    public static void Open()
    {
        if (!CanPlay)
        {
            PanelHelper.OnShowNoticeFormat(
                TextID.Message_Restime_minigame, ((int)Math.Ceiling((NextChange - TimeHelper.CurrentDateTime)?.TotalSeconds ?? 0)).ToHMSString());
            return;
        }
        EventID.StartPlayGame.Broadcast();
        GamePrefs.GetCurrentMiniGame(out _, out int level);
        Manager.Instance.DelayCall(StartDelay, () =>
        {
            UnblockCarController.Level = level;
            TransitionManager.LoadUnblockCar();
        });
    }

    private static void Refresh()
    {
        DateTime now = TimeHelper.CurrentDateTime;
        if (GamePrefs.MiniGameEndTime == null)
            (GamePrefs.MiniGameEndTime, _isFirst) = (now.AddSeconds(Configs.TimePlayMiniGame), true);
        else if (!(GamePrefs.MiniGameEndTime?.AddSeconds(Configs.TimeRestPlayMiniGame) > now))
            GamePrefs.NextMiniGame();
    }
}
