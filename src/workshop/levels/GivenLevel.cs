using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays a level of our own in the place of one of the map.</summary>
internal sealed class GivenLevel(LevelData level) : SagaController
{
    /// <summary>Takes the first line of a file.</summary>
    /// <exception cref="FormatException">That is no level; the message names the file.</exception>
    public static GivenLevel Read(string file)
    {
        LevelData level = LevelData.Deserialize(File.ReadLines(file).FirstOrDefault(""));
        return level.Cells.Length > 0 ? new GivenLevel(level) : throw new FormatException($"{file}:1: that is no level: it has no board");
    }

    public override LevelData LoadLevelData() => level;
}
