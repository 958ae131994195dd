namespace Tesmer;

/// <summary>The scores for stars, highest first. They are read once for each level.</summary>
public static class LevelHelper
{
    private static readonly int[] _defaultScores = [3000, 2000, 1000];
    private static readonly Dictionary<int, int[]> _levelScores = [];

    /// <summary>For three stars, for two and for one.</summary>
    public static int[] GetScores(int level)
    {
        if (_levelScores.TryGetValue(level, out int[]? known))
            return [.. known];
        if (LevelData.GetScores(level) is not { } scores)
            return [.. _defaultScores];
        Array.Reverse(scores);
        _levelScores[level] = scores;
        return [.. scores];
    }

    /// <summary>For three stars.</summary>
    public static int GetScore3(int level) => GetScores(level)[0];

    /// <summary>Takes over what a level says that is loaded anyway.</summary>
    public static void AddScores(LevelData levelData)
    {
        if (levelData.LevelType.HasScore())
            _levelScores.TryAdd(levelData.Level, [levelData.Score3, levelData.Score2, levelData.Score1]);
    }
}
