namespace Tesmer.SavedGame;

// The record and the copy that the player's other machines reach. The copy says whose it is; records of several players may have met here.
public static partial class GameDataManager
{
    private const string IdKey = "id";

    /// <summary>Marks what was kept of a copy whose place a better record took.</summary>
    private const string BackupMark = "_2";

    private const int IdLength = 16;

    /// <summary>What a report of a problem says of the copy.</summary>
    private static readonly string[] _reportedKeys = ["v", "v2", "a5", "a32", "b4", "b5", "b6", "e2", "f1"];

    /// <summary>The start has asked for the copy, whoever answered: what comes from there from now on changes what the player sees.</summary>
    private static bool _hasStarted;

    /// <summary>Brings the record and the copy together. Without a copy there is nothing that the player must know.</summary>
    /// <param name="onlySameUserID">Leaves the copy of another player alone.</param>
    public static void Synchronize(bool onlySameUserID, Callback<SyncResult>? callback)
    {
        // A folder may be there by now.
        if (!CloudHelper.Authenticated && onlySameUserID && CloudHelper.IsPlayersOwn)
            CloudHelper.Authenticate(_ => Load(), timeout: 0);
        else
            Load();

        void Load()
        {
            if (CloudHelper.Authenticated)
                CloudHelper.Load(Meet);
            else
                End(SyncResult.None);
        }

        void Meet(bool isLoaded)
        {
            if (!isLoaded || CloudHelper.Copy is not { } copy)
            {
                End(SyncResult.None);
                return;
            }
            if (FindObstacle(copy, onlySameUserID) is { } obstacle)
            {
                End(obstacle);
                return;
            }
            SyncResult result = SyncCloud(copy);
            NoteSent();
            if (result == SyncResult.DataChanged && onlySameUserID)
                GamePrefs.TellStocks();
            CloudHelper.Save(_ => End(result));
        }

        void End(SyncResult result)
        {
            _hasStarted = true;
            callback?.Invoke(result);
        }
    }

    /// <summary>The same on demand, with a word to the player when another record than theirs was taken.</summary>
    /// <param name="checkDirty">Does it only when something has changed here.</param>
    public static void ForceSyncCloud(bool checkDirty, bool onlySameUserID, Callback<SyncResult>? callback)
    {
        if (checkDirty && GameData is not { Dirty: true })
            callback?.Invoke(SyncResult.None);
        else if (onlySameUserID)
            Synchronize(onlySameUserID, callback);
        else
            Synchronize(onlySameUserID, result => TellResult(result, () => callback?.Invoke(result)));
    }

    /// <summary>The copy's main values, for the report of a problem; none without a copy.</summary>
    public static string? GetCloudData() => CloudHelper.Authenticated && CloudHelper.Copy is { } copy
        ? $"[{IdKey}:{copy.GetString(IdKey, "")}{string.Concat(_reportedKeys.Select(key => $",{key}:{copy.GetLong(key, 0).ToText()}"))}]"
        : null;

    /// <summary>Whether what the player has is safe in the copy. One that a newer game has written gets nothing of this one.</summary>
    public static bool IsInCloud =>
        CloudHelper.Authenticated && CloudHelper.IsStored && GameData is { HasNews: false } && !VersionHandler.IsUnknownVersion(CloudHelper.Copy!);

    /// <summary>What comes of a copy that is left alone; nothing when it needn't be.</summary>
    private static SyncResult? FindObstacle(KeyValueList copy, bool onlySameUserID)
    {
        if (VersionHandler.IsUnknownVersion(copy))
            return SyncResult.UnknownVersion;
        return onlySameUserID && !IsTheirs(copy) ? SyncResult.None : null;
    }

    /// <summary>Whether the copy belongs to the player of this record. An empty place does when there is nobody else in it.</summary>
    private static bool IsTheirs(KeyValueList copy)
    {
        string id = copy.GetString(IdKey, "");
        return id != "" && id == UserID || CloudHelper.IsPlayersOwn && (id == "" || GameData!.Knows(copy));
    }

    private static SyncResult SyncCloud(KeyValueList copy)
    {
        GameData record = GameData!;
        string id = copy.GetString(IdKey, "");
        VersionHandler.UpdateCloudData(copy);
        // What the player has done so far belongs to them, whoever plays on.
        CollectChanges();
        if (id == "")
            return ClaimPlace(record, copy);
        if (IsTheirs(copy))
            return Merge(id, record, copy) && _hasStarted ? SyncResult.DataChanged : SyncResult.None;
        return !CloudHelper.IsPlayersOwn && _userDatas.FindAll(user => user.ID == id).AsEnumerable().Reverse().MaxBy(static user => user.MaxLevel) is { } known
            ? ReturnTo(known, record, copy)
            : Welcome(id, record, copy);
    }

    /// <summary>What the copy gets is on the disk first: a game that ends right after it was written must not count the same coins once more.</summary>
    private static void NoteSent()
    {
        GameData!.Dirty = true;
        SaveLocal();
        // Soon it is written once more: the state before, which counts when the file is damaged, has to know it, too.
        _unsaved = true;
    }

    /// <summary>An empty place belongs to nobody yet: it gets what the player has.</summary>
    private static SyncResult ClaimPlace(GameData record, KeyValueList copy)
    {
        string id = UserID != "" ? UserID : GenUserID();
        copy.SetString(IdKey, id);
        SetCurrent(new UserData(id, _userDatas[^1].Json), replaces: _userDatas[^1]);
        record.CheckWriteCloud(copy);
        return SyncResult.None;
    }

    /// <summary>The copy is that of somebody who has played here before.</summary>
    private static SyncResult ReturnTo(UserData known, GameData record, KeyValueList copy)
    {
        SetCurrent(known, replaces: known);
        Take(known, record);
        Merge(known.ID, record, copy);
        return _hasStarted ? TellAccountChanged() : SyncResult.None;
    }

    /// <summary>The copy is that of somebody who is new here.</summary>
    private static SyncResult Welcome(string id, GameData record, KeyValueList copy)
    {
        bool hasJustBegun = !_hasStarted || UserID == "" && record.CurrentLevel.Value == 1 && record.MaxLevel.Value == 2;
        UserData local = _userDatas[^1];
        bool isSamePlayer = local.ID == "" || CloudHelper.IsPlayersOwn;
        if (isSamePlayer && local.MaxLevel > copy.GetInt(record.MaxLevel.Key, 0))
        {
            KeepLocal(local, record, copy, id);
            return SyncResult.None;
        }
        var here = new KeyValueList();
        record.WriteCloud(here);
        record.ReadCloud(copy);
        if (isSamePlayer)
        {
            record.Join(here);
            record.CheckWriteCloud(copy);
        }
        SetCurrent(new UserData(id, record.Serialize()), replaces: null);
        LocalPrefs.NewUser = false;
        if (_hasStarted)
            TellAccountChanged();
        return hasJustBegun ? SyncResult.CloudSaveFound : SyncResult.AccountChanged;
    }

    /// <returns>Whether the player's record took something from the copy.</returns>
    private static bool Merge(string id, GameData record, KeyValueList copy)
    {
        bool changed = record.SyncCloud(copy);
        if (id != UserID)
            SetCurrent(new UserData(id, record.Serialize()), replaces: _userDatas[^1]);
        if (changed)
            LocalPrefs.NewUser = false;
        return changed;
    }

    /// <summary>Who has played here has come further than the copy: they go on, with the fuller purse, and the copy is set aside.</summary>
    private static void KeepLocal(UserData local, GameData record, KeyValueList copy, string id)
    {
        var other = new GameData();
        other.ReadCloud(copy);
        _userDatas.RemoveAll(user => user.ID == id + BackupMark);
        _userDatas.Insert(0, new UserData(id + BackupMark, other.Serialize()));
        record.Join(copy);
        record.CheckWriteCloud(copy);
        SetCurrent(new UserData(id, record.Serialize()), replaces: local);
    }

    private static SyncResult TellAccountChanged()
    {
        EventID.CloudAccountChanged.Broadcast();
        Manager.Instance.OnChangeUser();
        return SyncResult.AccountChanged;
    }

    /// <summary>The last record is the one that plays.</summary>
    private static void SetCurrent(UserData user, UserData? replaces)
    {
        if (replaces != null)
            _userDatas.Remove(replaces);
        _userDatas.Add(user);
        _unsaved = true;
    }

    /// <summary>The service's name for the player, or one that nobody else has.</summary>
    private static string GenUserID()
    {
        if (CloudHelper.UserID != "")
            return CloudHelper.UserID;
        var id = new char[IdLength];
        id[0] = 'a';
        for (int i = 1; i < IdLength; i++)
            id[i] = Stage.Random.Range(0, 3) switch
            {
                0 => (char)Stage.Random.Range('0', '9' + 1),
                1 => (char)Stage.Random.Range('a', 'z' + 1),
                _ => (char)Stage.Random.Range('A', 'Z' + 1),
            };
        return new string(id);
    }

    /// <summary>Every screen is built anew from the changed record.</summary>
    private static void TellResult(SyncResult result, Callback then)
    {
        (TextID Title, TextID Message)? words = result switch
        {
            SyncResult.DataChanged => (TextID.Cloud_Data_Changed_Title, TextID.Cloud_Data_Changed_Message),
            SyncResult.AccountChanged => (TextID.Cloud_Account_Changed_Title, TextID.Cloud_Account_Changed_Message),
            _ => null,
        };
        if (words is not { } told)
        {
            then();
            return;
        }
        // Whoever asked waits for the player now, who must be able to answer.
        PanelHelper.StopWaiting();
        PanelHelper.ShowPopupConfirm(told.Title, told.Message, TextID.Cloud_Reload_Button, () =>
        {
            then();
            MainMenu.Load();
        })?.DisableButtonClose();
    }
}
