using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>How far the player is, and the stars on the way.</summary>
internal sealed class ProgressData : UserDataGroup
{
    public readonly StarController Stars;

    public ProgressData() : base("Progress", GroupFlags.Progress, "pgt", "plt")
    {
        Number("p2", merge: Larger, otherwise: 1); // MaxLevel
        Number("p3", otherwise: 1); // CurrentLevel
        Stars = Add(new StarController("stg", Configs.MAX_LEVEL, LevelStep));
    }

    /// <summary>As many levels share a key.</summary>
    internal const int LevelStep = 100;

    protected override IEnumerable<string> KeysOf(PropertyController item) => item == Stars ? [StarController.TotalKey, .. Stars.Keys] : [item.Key];
}
