using Brenvik.Server;
using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// The account's data: what the player has, by short keys, in three files of this machine and on our server. Every account has a folder of its
/// own; who plays without one has another.
/// </summary>
public sealed partial class UserData : IUserData
{
    private const string Root = "UserDatas/";
    private const string NoAccount = "Default";

    /// <summary>The account that last played on this machine.</summary>
    private const string LastUserKey = "luid";

    /// <summary>The data was kept up to date in the last start.</summary>
    private const string WrittenKey = "udw";

    private readonly ProgressData _progress = new();
    private readonly ScoreData _score = new();
    private readonly UserDataGroup[] _groups;
    private string _userID;

    private UserData(string userID)
    {
        _groups = [new CommonData(), _progress, _score];
        _userID = userID;
    }

    public int TotalStars => _progress.Stars.Total;

    private string Folder => FolderOf(_userID);

    /// <summary>Opens the player's data, once a start, and brings it together with the server's.</summary>
    /// <param name="userID">Who has signed in at our server; empty when nobody could.</param>
    public static void Init(string userID, Callback<SyncCloudResult> callback)
    {
        if (userID == "" && LocalPrefs.GetString(LastUserKey) is var last && last.IsId() && FileHelper.ExistsFolder(FolderOf(last)))
            userID = last;
        var data = new UserData(userID);
        data.Open();
        LocalPrefs.SetString(LastUserKey, userID);
        GamePrefs.UserData = data;
        Manager.onUpdate += data.Update;
        Manager.onApplicationPause += () => data.Save();
        Manager.onApplicationQuit += () => data.Save();
        InternetChecker.onConnectionChanged += data._retry.Stop;
        if (ServerHelper.UserID != "")
        {
            data.SyncCloud(GroupFlags.All, callback);
            return;
        }
        // Who signs in later meets the server then.
        Array.ForEach(data._groups, static group => group.IsCloudDirty = true);
        callback(SyncCloudResult.None);
    }

    public bool Save()
    {
        foreach (UserDataGroup group in _groups)
            group.Save(Folder);
        return !Array.Exists(_groups, static group => group.IsDirty);
    }

    public T Get<T>(string key) => Find<T>(key).Value;

    public void Set<T>(string key, T value) => Find<T>(key).Value = value;

    public int GetStar(int level) => _progress.Stars[level];

    public void SetStar(int level, int star) => _progress.Stars[level] = star;

    public int GetScores(int level) => _score.Scores[level];

    public void SetScores(int level, int scores) => _score.Scores[level] = scores;

    private GenericController<T> Find<T>(string key)
    {
        foreach (UserDataGroup group in _groups)
            if (group.Find(key) is { } item)
                return (GenericController<T>)item;
        throw new ArgumentException($"the account's data has no '{key}'");
    }

    private void Open()
    {
        bool isNew = !FileHelper.ExistsFolder(Folder);
        // Whoever played without an account takes along what they have.
        string start = isNew && _userID != "" ? FolderOf("") : Folder;
        UserDataGroup[] missing = Array.FindAll(_groups, group => !group.Load(start));
        TakeRecord(missing);
        Append("q2", Server.ServerHelper.UserID);
        Append("q4", Helper.DeviceID);
        if (JsonHelper.SplitItems(Get<string>("q5"), JsonHelper.ItemSeparator).GetLast() != Stage.Device.AppVersion)
            Set("q5", Join(Get<string>("q5"), Stage.Device.AppVersion));
        if (start == Folder)
            Save();
        else
            MoveFrom(start);
    }

    /// <summary>Takes what the record of this machine has, when this data doesn't know it yet, or has lost a part of it.</summary>
    private void TakeRecord(UserDataGroup[] missing)
    {
        // From now on each part has a file.
        Array.ForEach(missing, static group => group.IsDirty = true);
        bool wasWritten = LocalPrefs.GetBool(WrittenKey);
        LocalPrefs.SetBool(WrittenKey, RemoteConfig.SetUserDataEnabled);
        if (GameDataManager.GameData is not { } record)
            return;
        bool isUpToDate = record.CopiedData && missing.Length == 0 && (wasWritten || !RemoteConfig.SetUserDataEnabled);
        if (record.CopiedData && missing.Length < _groups.Length && (!isUpToDate || GameDataManager.DamagedFile != null))
            GamePrefs.TakeEarned(this);
        if (isUpToDate)
            return;
        GamePrefs.CopyTo(this);
        Append("q", CloudHelper.UserID);
        // What another account has taken already is no earnings of this one: the server knows better. What this one won while only the record was written is.
        if (record.CopiedData)
            foreach (UserDataGroup group in missing)
                group.Disown();
        record.CopiedData = true;
    }

    /// <summary>
    /// Somebody who played without an account has got one: what they have goes into its folder. One that has been here waits for the next start.
    /// </summary>
    private void TakeAccount(string userID)
    {
        _staysHere = FileHelper.ExistsFolder(FolderOf(userID));
        if (_staysHere)
            return;
        string old = Folder;
        _userID = userID;
        MoveFrom(old);
        LocalPrefs.SetString(LastUserKey, userID);
    }

    /// <summary>The old folder goes once every part is in the new one, also those that haven't changed.</summary>
    private void MoveFrom(string old)
    {
        Array.ForEach(_groups, static group => group.IsDirty = true);
        if (Save())
            FileHelper.DeleteDirectory(old);
    }

    private void Append(string key, string item)
    {
        string items = Get<string>(key);
        if (item != "" && !JsonHelper.SplitItems(items, JsonHelper.ItemSeparator).Contains(item))
            Set(key, Join(items, item));
    }

    private static string Join(string items, string item) => items == "" ? item : $"{items}{JsonHelper.ItemSeparator}{item}";

    private static string FolderOf(string userID) => Root + (userID == "" ? NoAccount : userID);
}
