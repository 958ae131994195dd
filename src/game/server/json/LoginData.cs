using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

/// <summary>How somebody signed in, and who that is.</summary>
public sealed record LoginData(LoginType LoginType, string LoginID, string UserID)
{
    public string Serialize() =>
        new JsonBody().Add("loginType", (int)LoginType).Add("loginID", LoginID).Add("userID", UserID).ToString();

    /// <summary>None for an empty text and for one that is damaged.</summary>
    public static LoginData? Deserialize(string text)
    {
        if (text.Length == 0)
            return null;
        try
        {
            Dictionary<string, string> members = Reply.ToDictionary(text);
            string Get(string name) => members.GetValueOrDefault(name, "");
            return new LoginData((LoginType)Get("loginType").ToInt(0), Get("loginID"), Get("userID"));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
