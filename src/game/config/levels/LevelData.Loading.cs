namespace Tesmer;

// Where levels lie among the assets. A level that is missing or damaged gives none.
public sealed partial class LevelData
{
    // Their other set: sublevel 1 of the same levels
    private const int OtherSetStart = 570;
    private const int OtherSetEnd = 600;

    public static LevelData? LoadSaga(int level)
    {
        bool other = HasOtherSet(level);
        LevelData? data = Load(GetSagaPath(level), LevelType.Saga, level);
        if (data != null && other)
            data.Sublevel = 1;
        return data ?? (other ? Load(GetSagaPath(level, other: false), LevelType.Saga, level) : null);
    }

    /// <summary>The level in a grade, or in the next easier one that has it.</summary>
    public static LevelData? LoadSaga(int level, DifficultyType difficulty)
    {
        for (DifficultyType grade = difficulty; grade >= DifficultyType.Normal; grade--)
            if (Load($"Simulation/Levels{((int)grade + 1).ToText()}/{level.ToText()}", LevelType.Saga, level) is { } data)
                return data;
        return LoadSaga(level);
    }

    /// <summary>One of the levels for a place on a challenge's ladder; the first when there is no such one.</summary>
    public static LevelData? LoadChallenge(ChallengeType challengeType, int level, int sublevel)
    {
        string folder = challengeType == ChallengeType.Adventure
            ? VersionConfigs.AdventureParentFolder + "/Adventure"
            : VersionConfigs.RushParentFolder + "/RewardRush";
        LevelData? data = Load($"{folder}/Level{level.ToText()}/{sublevel.ToText()}", challengeType.ToLevelType(), level);
        if (data == null)
            return sublevel == 1 ? null : LoadChallenge(challengeType, level, 1);
        data.Sublevel = sublevel;
        return data;
    }

    public static LevelData? LoadBrainOut(int level) =>
        Load($"{VersionConfigs.BrainOutParentFolder}/BrainOut/{level.ToText()}", LevelType.BrainOut, level);

    /// <summary>A level of the lane defence, which no menu leads to.</summary>
    public static LevelData? LoadLaneDefense(int level) =>
        Load($"{VersionConfigs.LaneDefenseParentFolder}/LaneDefense/{level.ToText()}", LevelType.LaneDefense, level);

    /// <summary>The scores for one, two and three stars of a saga level, without reading the rest; none when it has none.</summary>
    public static int[]? GetScores(int level)
    {
        string text = LoadText(GetSagaPath(level)) ?? "";
        int start = text.IndexOf(",d:", StringComparison.Ordinal) + 3;
        int end = start < 3 ? -1 : text.IndexOf(',', start);
        return end < 0 ? null : JsonHelper.GetInts(text[start..end], ParamSeparator) is { Count: >= 3 } scores ? [.. scores[..3]] : null;
    }

    /// <summary>Whether there is a file for a level.</summary>
    internal static bool ExistsSaga(int level) => Assets.Exists(FileOf(GetSagaPath(level, other: false)));

    private static LevelData? Load(string path, LevelType levelType, int level)
    {
        if (LoadText(path) is not { } text)
            return null;
        try
        {
            // What can't be read of a record is left out: a cut or foreign text would open as some other board, or none.
            LevelData data = text is ['[', .., ']'] ? Deserialize(text) : throw new FormatException("a level is a record in square brackets");
            if (data.Cells.Length == 0)
                throw new FormatException("there is no board in it");
            (data.LevelType, data.Level) = (levelType, level);
            return data;
        }
        catch (FormatException error)
        {
            Stage.Log.Error(error, $"level '{path}'");
            return null;
        }
    }

    private static string? LoadText(string path) => FileHelper.LoadResourcesBinary(FileOf(path))?.TrimEnd();

    private static string GetSagaPath(int level) => GetSagaPath(level, HasOtherSet(level));

    private static string FileOf(string path) => $"levels/{path}.txt";

    private static string GetSagaPath(int level, bool other) => $"{VersionConfigs.Folder}/Levels/{(other ? "570-600/" : "")}{level.ToText()}";

    private static bool HasOtherSet(int level) =>
        level is >= OtherSetStart and <= OtherSetEnd && RemoteConfig.New570_600 && Assets.Exists(FileOf(GetSagaPath(level, other: true)));
}
