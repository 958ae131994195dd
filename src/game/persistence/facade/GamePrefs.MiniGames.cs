using Tesmer.MiniGames;

namespace Tesmer;

// The mini-game is open for some hours, rests, and comes back with its next level.
public static partial class GamePrefs
{
    private const string TypeKey = "j";
    private const string LevelsKey = "j2";
    private const string LevelIndexKey = "j3";
    private const string WinCountKey = "j5";

    public static bool IsWonMiniGame { get => Get(GameLocalFlags.MiniGameWon); set => Set(GameLocalFlags.MiniGameWon, value); }

    public static DateTime? MiniGameEndTime { get => Get(Data.MiniGameEndTime); set => Set(Data.MiniGameEndTime, value); }

    /// <summary>The order of games and levels in the record of this machine.</summary>
    public static MiniGamesSaveData MiniGamesSaveData => Data.MiniGamesSaveData;

    public static void GetCurrentMiniGame(out MiniGameType type, out int level)
    {
        if (ReadUserData is not { } userData)
        {
            MiniGamesSaveData.GetCurrentMiniGame(out type, out level);
            return;
        }
        type = (MiniGameType)userData.Get<int>(TypeKey);
        if (userData.Get<int[]>(LevelsKey).GetLength() == 0)
            userData.Set(LevelsKey, MiniGamesSaveData.CreateRandomLevels());
        level = userData.Get<int[]>(LevelsKey).ForceGet(userData.Get<int>(LevelIndexKey));
    }

    /// <summary>Opens the game with its next level. Its times keep their rhythm, however many of them were missed.</summary>
    public static void NextMiniGame()
    {
        DateTime now = TimeHelper.CurrentDateTime;
        DateTime end = MiniGameEndTime ?? now;
        double rhythm = Configs.TimePlayMiniGame + Configs.TimeRestPlayMiniGame;
        MiniGameEndTime = end.AddSeconds(rhythm * Math.Max(Math.Ceiling((now - end).TotalSeconds / rhythm), 1));
        IsWonMiniGame = false;

        if (WrittenUserData is { } userData)
        {
            int next = userData.Get<int>(LevelIndexKey) + 1;
            bool hasNext = next < userData.Get<int[]>(LevelsKey).GetLength();
            if (!hasNext)
                userData.Set(LevelsKey, MiniGamesSaveData.CreateRandomLevels());
            userData.Set(LevelIndexKey, hasNext ? next : 0);
        }
        MiniGamesSaveData.NextMiniGame();
    }

    /// <summary>Counts in the account's data. The record doesn't.</summary>
    public static void IncreaseUnblockCarWinCount() => WrittenUserData?.Set(WinCountKey, WrittenUserData.Get<int>(WinCountKey) + 1);
}
