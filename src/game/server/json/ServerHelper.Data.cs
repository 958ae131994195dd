using Tesmer;

namespace Brenvik.Server;

// What the server keeps of a player, and what it wants done.
public static partial class ServerHelper
{
    /// <summary>Answers everything that the player has there.</summary>
    public static void GetUserData(string userID, Callback<Dictionary<string, string>?, ErrorCode>? callback) => Server.GetValues(userID, callback);

    /// <param name="keys">An array in JSON; empty for everything.</param>
    public static void GetUserData(string userID, string keys, Callback<Dictionary<string, string>?, ErrorCode>? callback)
    {
        if (keys.Length == 0)
            Server.GetValues(userID, callback);
        else
            Server.GetValues(userID, keys, callback);
    }

    /// <param name="keys">None, or no key, for everything.</param>
    public static void GetUserData(string userID, IReadOnlyCollection<string>? keys, Callback<Dictionary<string, string>?, ErrorCode>? callback)
    {
        if (keys is not { Count: > 0 })
            Server.GetValues(userID, callback);
        else
            Server.GetValues(userID, keys, callback);
    }

    public static void SetUserData(string userID, string key, string value, Callback<ErrorCode>? callback) => Server.SetValue(userID, key, value, callback);

    /// <param name="keys">Which of the values are sent.</param>
    public static void SetUserData(
        string userID, IReadOnlyDictionary<string, string> keyValues, IReadOnlyCollection<string> keys, Callback<ErrorCode>? callback) =>
        Server.SetValues(userID, keyValues, keys, callback);

    public static void SetUserData(string userID, IReadOnlyDictionary<string, string> keyValues, Callback<ErrorCode>? callback) =>
        Server.SetValues(userID, keyValues, callback);

    public static void RemoveUserData(string userID, IReadOnlyCollection<string> keys, Callback<ErrorCode>? callback) =>
        Server.DeleteKeys(userID, keys, callback);

    public static void ClearUserData(string userID, Callback<ErrorCode>? callback) => Server.DeleteAllKeys(userID, callback);

    public static void GetCountry(string userID, Callback<string?, ErrorCode>? callback) => Server.GetValue(userID, "nation", callback);

    public static void SetCountry(string userID, string country, Callback<ErrorCode>? callback) => Server.SetValue(userID, "nation", country, callback);

    public static void LinkFacebook(FacebookInfo facebookInfo, Callback<ErrorCode>? callback) => Server.LinkFacebook(UserID, facebookInfo, callback);

    public static void GetFacebookInfo(string facebookID, Callback<FacebookInfo?, ErrorCode>? callback) => Server.GetFacebookInfo(facebookID, callback);

    /// <summary>Answers what is to be done to the player's game; none when there is nothing, or nobody can tell.</summary>
    public static void GetCommands(Callback<List<RemoteCommandData>?> callback)
    {
        if (UserID == "")
            callback(null);
        else
            Server.GetCommands(UserID, (commands, _) => callback(commands is { Count: > 0 } ? commands : null));
    }

    /// <param name="callback">Hears whether the server knows it now.</param>
    public static void SetCommandExecuted(string commandID, Callback<ErrorCode>? callback = null) => Server.SetCommandExecuted(commandID, callback);
}
