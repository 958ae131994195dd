namespace Tesmer;

/// <summary>Which edition's levels are played.</summary>
public static class GameConfig
{
    public static LevelGroup CurrentLevelGroup { get; set; } = Configs.IsSimulation ? LevelGroup.Simulation : LevelGroup.Classic;
}
