/*
 * Holds a number for each level, 0 by default, with 100 levels to a key.
 */
namespace Tesmer.SavedGame;

/// <summary>The best score of each level.</summary>
internal sealed class ScoreData : UserDataGroup
{
    public readonly LevelArrayController Scores;

    public ScoreData() : base("Score", GroupFlags.Score, "sgt", "slt") =>
        Scores = Add(new LevelArrayController("scg", Configs.MAX_LEVEL, defaultValue: 0, ProgressData.LevelStep));

    /// <summary>
    /// Only Scores is added here, so item needs no check.
    /// </summary>
    protected override IEnumerable<string> KeysOf(PropertyController item) => Scores.Keys;
}
