using Tesmer;

namespace Brenvik.Server;

/// <summary>The server with the rankings. Nobody can sign in there yet, and it hears nothing of players without an id.</summary>
public static class ServerHelper
{
    public static string UserID => "";

    /// <summary>Signs the player in, once a start. The game goes on when it calls back, whatever came of it.</summary>
    public static void Init(Callback callback) => callback();

    /// <summary>Tells how far the player is in the saga.</summary>
    public static void UpdateSagaRanking(int maxLevel, int totalStars) { }
}
