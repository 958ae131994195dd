namespace Tesmer.Server;

/// <summary>The player as our server knows them. Nobody can sign in there yet: the id is empty, and what is told stays here.</summary>
public static class ServerHelper
{
    private static readonly Dictionary<int, int> _stars = [];

    static ServerHelper() => Stage.Closed += () =>
    {
        (UserID, UserName, UserAvatarId, UserAvatarBorderId, MaxLevel) = ("", "", "", 0, 0);
        _stars.Clear();
    };

    /// <summary>Empty before the player has signed in.</summary>
    public static string UserID { get; internal set; } = "";

    public static string UserName { get; set; } = "";

    public static string UserAvatarId { get; set; } = "";

    public static int UserAvatarBorderId { get; set; }

    public static int MaxLevel { get; private set; }

    public static IReadOnlyDictionary<int, int> Stars => _stars;

    public static void UpdateStar(int level, int star) => UpdateStars(new Dictionary<int, int> { [level] = star }, MaxLevel);

    /// <param name="stars">By their levels.</param>
    public static void UpdateStars(Dictionary<int, int> stars, int maxLevel)
    {
        foreach ((int level, int star) in stars)
            _stars[level] = star;
        MaxLevel = Math.Max(MaxLevel, maxLevel);
    }
}
