namespace Tesmer;

/// <summary>The saga as a whole: how far it goes, and which of its levels are hard.</summary>
public sealed class LevelConfig : SingletonTableAsset<LevelConfig>
{
    /// <summary>From this level on a rule says what is hard, before it the table "hard-levels".</summary>
    public const int StartHardLevel = 945;

    private const int BlockLength = 60;

    /// <summary>The hard levels of each block, counted from 0.</summary>
    private static readonly int[] _subHardLevels = [0, 3, 7, 11, 15, 19, 22, 26, 30, 34, 38, 41, 45, 49, 53, 57];

    private bool[] _hardLevels = [];
    private int _maxLevel;

    /// <summary>The last level.</summary>
    public static int MaxLevel => Instance._maxLevel;

    public static bool IsHardLevel(int level) => level >= StartHardLevel
        ? Array.IndexOf(_subHardLevels, (level - StartHardLevel) % BlockLength) >= 0
        : Instance._hardLevels is { Length: > 0 } flags && flags.ForceGet(level - 1);

    protected override void OnLoad()
    {
        _hardLevels = [.. CSVReader.Read("tables/hard-levels", static row => row.GetInt("hard") > 0)];
        // Levels have no gaps, so the last one is found in a few steps.
        for (int step = 1 << 12; step > 0; step /= 2)
            if (LevelData.ExistsSaga(_maxLevel + step))
                _maxLevel += step;
    }
}
