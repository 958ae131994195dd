namespace Tesmer;

/// <summary>The names of the scenes.</summary>
public static class Scenes
{
    /// <summary>The first one, for who has never played here.</summary>
    public const string Intro = VersionConfigs.ScenePrefix + "_Intro";

    public const string Loading = VersionConfigs.ScenePrefix + "_Loading";
    public const string MainMenu = VersionConfigs.ScenePrefix + "_MainMenu";

    /// <summary>Stands between all others and a level.</summary>
    public const string Transition = VersionConfigs.ScenePrefix + "_Transition";

    public const string MainGame = VersionConfigs.ScenePrefix + "_MainGame";
    public const string UnblockCar = "UnblockCar";
}
