namespace Tesmer;

/// <summary>The folders and names of this variant of the game.</summary>
public static class VersionConfigs
{
    public const string DefaultFolder = "Classic";
    public const string Folder = DefaultFolder;
    public const string SceneFolder = DefaultFolder;
    public const string SagaParentFolder = DefaultFolder;
    public const string RushParentFolder = DefaultFolder;
    public const string AdventureParentFolder = DefaultFolder;
    public const string BrainOutParentFolder = DefaultFolder;
    public const string LaneDefenseParentFolder = DefaultFolder;
    public const string ResourcePrefix = Folder;
    public const string ScenePrefix = SceneFolder;

    /// <summary>Where the variant's own text of a configuration lies, seen from the folder of all of them.</summary>
    public static string GetResourcePath(Type type) => $"{DefaultFolder}/{type.Name}";
}
