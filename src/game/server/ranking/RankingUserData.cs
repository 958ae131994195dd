using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

/// <summary>What players see of one another.</summary>
/// <param name="AvatarID">Below 0 for the picture of their social network.</param>
public sealed record RankingUserData(
    string UserID, string UserName, UserNameType UserNameType, int AvatarID, int AvatarBorderID, int PreviewAvatarBorderID, string FacebookID, string Country)
{
    /// <summary>Whoever has more letters wrote them by other means, to keep us busy.</summary>
    private const int LongestText = 64;

    public string UserName { get; init => field = ToName(value); } = ToName(UserName);

    // Each key stands for the same everywhere: in the server's answers, in the file, and in a player's own data.
    internal static RankingUserData Read(JsonElement row) => Read(key => row.GetString(key), key => row.GetInt(key));

    public string Serialize()
    {
        var record = new KeyValueList();
        record.CheckAdd("id", UserID);
        record.CheckAddQuoted("a2", UserName);
        record.CheckAdd("a21", (int)UserNameType);
        record.CheckAdd("a3", AvatarID);
        record.CheckAdd("a4", AvatarBorderID);
        record.CheckAdd("a42", PreviewAvatarBorderID);
        record.CheckAddQuoted("a9", FacebookID);
        record.CheckAddQuoted("nation", Country);
        return record.Serialize();
    }

    public static RankingUserData Deserialize(string text)
    {
        KeyValueList record = KeyValueList.Deserialize(text);
        return Read(key => record.GetString(key, ""), key => record.GetInt(key, 0));
    }

    private static RankingUserData Read(Func<string, string> text, Func<string, int> number) => new(
        text("id"), text("a2"), (UserNameType)number("a21"), number("a3"), number("a4"), number("a42"), ToLine(text("a9")), ToLine(text("nation")));

    /// <summary>As long as the game lets players type it: there is no room for more.</summary>
    private static string ToName(string text) => ToLine(text).Cut(Configs.MaxCharacterUserName);

    /// <summary>Somebody else has written it: nothing in it may begin a new line here.</summary>
    private static string ToLine(string text) => string.Concat(text.Where(static letter => !char.IsControl(letter)).Take(LongestText));
}
