using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays a level of our own in the place of one of the map.</summary>
internal sealed class GivenLevel(LevelData level) : SagaController
{
    public override LevelData LoadLevelData() => level;
}
