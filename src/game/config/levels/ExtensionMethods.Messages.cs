/*
 * Translates the game's enums into those that messages and reports use, mostly by switches whose
 * last arm catches kinds without a counterpart, so that converting doesn't throw.
 */
using QuillmoorServer.Shared.Enum;

namespace Tesmer;

// What the game's words are called in messages and reports.
public static partial class ExtensionMethods
{
    /// <summary>Kinds that messages don't know count as the saga.</summary>
    public static LevelTypeProto ToLevelTypeProto(this LevelType type) => type switch
    {
        LevelType.Rush => LevelTypeProto.Rush,
        LevelType.Adventure => LevelTypeProto.Adventure,
        LevelType.BrainOut => LevelTypeProto.BrainOut,
        _ => LevelTypeProto.Saga,
    };

    /// <summary>
    /// Converts by number without a check, so both enums must keep the same numbers; an unknown one
    /// passes through unnamed.
    /// </summary>
    public static EndTypeProto ToEndTypeProto(this EndType type) => (EndTypeProto)type;

    public static TypeGameProto ToTypeGameProto(this MiniGameType type) => TypeGameProto.Unblock;

    public static SceneType ToSceneType(this SceneID scene) => scene switch
    {
        SceneID.MainMenu => SceneType.Saga,
        SceneID.GamePlay => SceneType.MainGame,
        _ => SceneType.Unknown,
    };

    /// <summary>
    /// The free track has no arm of its own: it arrives at the default.
    /// </summary>
    public static GetFromType ToGetFromType(this SeasonPassType track) => track switch
    {
        SeasonPassType.Silver => GetFromType.SeasonSilverRewards,
        SeasonPassType.Golden => GetFromType.SeasonGoldenRewards,
        _ => GetFromType.SeasonFreeRewards,
    };
}
