namespace Tesmer;

/// <summary>What this machine remembers of each player who has signed in at our server: where they were last.</summary>
public sealed class UserLocalData(string userID)
{
    // Ids come from the server: none may be the name of something else.
    private const string Prefix = "user ";

    public string UserID { get; } = userID;

    /// <summary>Empty before it is known.</summary>
    public string Country { get; set; } = "";

    public static UserLocalData Get(string userID)
    {
        var data = new UserLocalData(userID);
        data.Deserialize(LocalPrefs.GetString(Prefix + userID));
        return data;
    }

    /// <summary>The player's country: the one that is kept, else where they are now.</summary>
    public static string GetCountry(string userID)
    {
        UserLocalData data = Get(userID);
        if (data.Country == "" && Cached.Country != "")
        {
            data.Country = Cached.Country;
            data.Save();
        }
        return data.Country;
    }

    public string Serialize()
    {
        var record = new KeyValueList();
        record.CheckAdd("a", Country);
        return record.Serialize();
    }

    public void Deserialize(string text) => Country = KeyValueList.Deserialize(text).GetString("a", "");

    public void Save() => LocalPrefs.SetString(Prefix + UserID, Serialize());
}
