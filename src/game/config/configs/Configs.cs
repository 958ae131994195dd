namespace Tesmer;

/// <summary>The fixed numbers of the game, in one place, and the tables of its shop, gifts and talks.</summary>
public sealed partial class Configs : SingletonTableAsset<Configs>
{
    /// <summary>Tells old versions from new ones: a server can ask for a younger one.</summary>
    public const int CurrentVersion = 11;

    /// <summary>Another edition of the game, with levels in three grades.</summary>
    public static bool IsSimulation => false;

    /// <summary>Whether boosters can be taken along into a level.</summary>
    public static bool EnableBeginBooster { get; internal set; }

    public static bool IsIOS => false;

    public static bool IsClassic => !IsSimulation;

    // The saga

    /// <summary>How many levels make an area of the town.</summary>
    public const int AMOUNTLEVEL_PERMAP = 15;

    /// <summary>Up to this level, hard levels say that they are hard.</summary>
    public const int MaxLevelShowHardNotice = 30;

    /// <summary>The last level of the saga.</summary>
    public static int MAX_LEVEL => LevelConfig.MaxLevel;

    public static int MaxZone => MAX_LEVEL / AMOUNTLEVEL_PERMAP;

    /// <summary>The area of a level, from 0.</summary>
    public static int GetZoneIndex(int level) => (level - 1) / AMOUNTLEVEL_PERMAP;

    /// <summary>The text that says what a goal asks for.</summary>
    public static DescTextID GetTargetDescriptionID(TargetType targetType) => (DescTextID)((int)targetType + 1);

    /// <summary>What a goal asks for, in the player's language.</summary>
    public static string GetTargetDescription(TargetType targetType) => TextManager2.GetText(GetTargetDescriptionID(targetType));

    // Rankings

    /// <summary>How many of the best players are shown.</summary>
    public const int TopRanking = 100;

    /// <summary>How many are shown around the player.</summary>
    public static int AroundRanking => RemoteConfig.NewRanking ? 100 : 1;

    // What every player has from the start

    public static readonly int FreeUserAvatars = FlagHelper.CreateFlags(
        UserAvatarType.PoliceGirl, UserAvatarType.Mechanic, UserAvatarType.Nurse, UserAvatarType.Pilot, UserAvatarType.PoliceBoy);

    public static readonly int FreeUserAvatarBorders = FlagHelper.CreateFlags(
        UserAvatarBorderType.White, UserAvatarBorderType.Purple, UserAvatarBorderType.Green, UserAvatarBorderType.Blue);
}
