namespace Tesmer;

// Points that a win brings during a season.
public sealed partial class MainGame
{
    static MainGame() => Stage.Closed += static () =>
    {
        LevelType = LevelType.Saga;
        WinPoints = 0;
        DoublePoints = false;
        _beginItemFlags = 0;
    };

    /// <summary>What a win of this level brings, doubled already. It is set before the level begins.</summary>
    public static int WinPoints { get; set; }

    public static bool DoublePoints { get; set; }

    /// <summary>Whether the player is about to lose what only the first try of a hard level brings.</summary>
    public static bool ShowConfirmLostFirstWinPoints() =>
        LevelType == LevelType.Saga && WinPoints >= 2 && Instance is { } game && game.Level == GamePrefs.MaxLevel
        && GamePrefs.MaxLevelLoseCount == 0 && LevelConfig.IsHardLevel(game.Level);

    /// <summary>Sets what a win of a level brings now.</summary>
    public static void SetWinPoints(int points, bool isDouble) =>
        (WinPoints, DoublePoints) = (points < 1 ? 0 : isDouble ? 2 * points : points, isDouble);

    private static void AddWinPoints()
    {
        if (WinPoints > 0)
            GamePrefs.AddSeasonPoints(WinPoints);
    }

    /// <summary>The level begins anew: it may bring less now.</summary>
    private void UpdateWinPoints()
    {
        if (WinPoints < 1)
            return;
        SpecialEventManager.GetWinPoints(LevelType, Level, out int points, out bool isDouble);
        SetWinPoints(points, isDouble);
    }
}
