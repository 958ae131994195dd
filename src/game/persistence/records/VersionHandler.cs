namespace Tesmer.SavedGame;

/// <summary>Knows the versions of the player's record.</summary>
public static class VersionHandler
{
    public const int Version = 24;
}
