using System.Diagnostics;

namespace Tesmer.SavedGame;

/// <summary>Loads the player's record and keeps it safe on this machine: soon after each change, and when the player leaves.</summary>
/// <remarks>The file holds the record of every account that has played here. The last one is the one that plays.</remarks>
public static partial class GameDataManager
{
    public const string Filename = "local.data";

    /// <summary>Seconds after which a change is on the disk: what changes together is written together.</summary>
    public const float CheckDataInterval = 3;

    /// <summary>The same, minutes old at most: for the day on which something damages the file and the copy beside it.</summary>
    internal const string SpareFilename = "spare.data";

    private const float SpareInterval = 300;

    /// <summary>Nobody waits longer for the game to close.</summary>
    private static readonly TimeSpan _longestQuit = TimeSpan.FromSeconds(2);

    private static readonly List<UserData> _userDatas = [];
    private static Task<bool>? _saving;
    private static bool _unsaved;
    private static float _time;
    private static float _spareTime = SpareInterval;
    private static bool _isSpareOld;

    static GameDataManager() => Stage.Closed += () =>
    {
        GameData = null;
        _userDatas.Clear();
        _saving = null;
        _unsaved = false;
        _hasWarned = false;
        _hasAsked = false;
        _time = 0;
        _hasStarted = false;
        (_spareTime, _isSpareOld, DamagedFile) = (SpareInterval, false, null);
    };

    /// <summary>The one record of the program; none before <see cref="Init"/>.</summary>
    public static GameData? GameData { get; private set; }

    /// <summary>The account that plays; empty when the player never signed in.</summary>
    public static string UserID => _userDatas.GetLast()?.ID ?? "";

    /// <summary>Where the record is kept that was damaged together with its copy; none as a rule. The player goes on with an older one, or anew.</summary>
    public static string? DamagedFile { get; private set; }

    /// <summary>Loads the record of this machine, the first time.</summary>
    public static void Init()
    {
        if (GameData != null)
            return;
        GameData = new GameData();
        LoadLocal(GameData);
        Manager.onApplicationPause += Leave;
        Manager.onApplicationQuit += Leave;
        Stage.MayQuit = CheckSaved;
    }

    /// <summary>The program ends, and everybody has noted what they had to: their other machines get it, too.</summary>
    public static void Quit()
    {
        if (CloudHelper.CloudSupported && !IsInCloud)
        {
            long begun = Stopwatch.GetTimestamp();
            // A copy that is on its way is written first.
            Stage.Services.Settle(_longestQuit / 2);
            Synchronize(onlySameUserID: true, null);
            Stage.Services.Settle(_longestQuit - Stopwatch.GetElapsedTime(begun));
        }
        // The spare file, too, has to know what the copy has got by now.
        Leave();
    }

    /// <summary>Writes what has changed, now.</summary>
    /// <returns>Whether everything is on the disk.</returns>
    public static bool SaveLocal()
    {
        // The purse may lie in the account's data: it comes before the marks that say what is in it.
        bool isAccountSafe = GamePrefs.UserData?.Save() != false;
        CollectChanges();
        if (!_unsaved)
            return isAccountSafe;
        _unsaved = !FileHelper.SaveBinary(Write(_userDatas), Filename);
        _isSpareOld = true;
        return isAccountSafe && !_unsaved;
    }

    /// <summary>What was won doesn't wait with other changes: it is written from the next frame on, while the game goes on.</summary>
    public static void SaveSoon() => _time = CheckDataInterval;

    /// <summary>Whether the disk is still busy with the last changes.</summary>
    internal static bool IsSaving => _saving is { IsCompleted: false };

    /// <summary>Once a frame: writes changes every few seconds, while the game goes on. What can't be written is tried again.</summary>
    public static void Update()
    {
        _time += Stage.Time.Delta;
        _spareTime += Stage.Time.Delta;
        if (_time < CheckDataInterval || IsSaving)
            return;
        _time = 0;
        Warn();
        CollectChanges();
        if (!_unsaved)
            return;
        _unsaved = false;
        _saving = SaveLater([.. _userDatas], Filename);
        _isSpareOld = _spareTime < SpareInterval;
        if (_isSpareOld)
            return;
        _spareTime = 0;
        SaveLater([.. _userDatas], SpareFilename);
    }

    /// <summary>All records of this machine, for the report of a problem.</summary>
    public static string[] GetLocalDatas() => [.. _userDatas.Select(user => $"[id:{user.ID}, json:{user.Json}]")];

    private static void Leave()
    {
        SaveLocal();
        if (_isSpareOld)
            _isSpareOld = !FileHelper.SaveBinary(Write(_userDatas), SpareFilename);
    }

    private static void LoadLocal(GameData gameData)
    {
        List<UserData>? written = FileHelper.LoadBinary(Filename, Read);
        if (written == null)
        {
            DamagedFile = Stage.PlayerFolder.Damaged.Find(static path => path.Contains(Filename));
            written = FileHelper.LoadBinary(SpareFilename, Read);
        }
        _userDatas.AddRange(written ?? [new UserData("", "")]);

        // Of several records of the account the one that got furthest counts, the youngest among equals.
        string id = UserID;
        UserData best = _userDatas.FindAll(user => user.ID == id).AsEnumerable().Reverse().MaxBy(user => user.MaxLevel)!;
        _unsaved = _userDatas.RemoveAll(user => user.ID == id) > 1;
        _userDatas.Add(best);
        Take(best, gameData);
        // What the account's data has is better than what begins anew.
        gameData.CopiedData |= written == null && DamagedFile != null;
    }

    private static void Take(UserData user, GameData gameData)
    {
        var record = KeyValueList.Deserialize(user.Json);
        record.SetString(IdKey, user.ID);
        bool updated = VersionHandler.UpdateLocalData(record);
        gameData.Deserialize(record);
        gameData.Dirty = updated;
    }

    private static void CollectChanges()
    {
        // Waits for a file that is being written.
        _unsaved |= _saving is { Result: false };
        _saving = null;
        if (GameData is not { Dirty: true })
            return;
        string json = GameData.Serialize();
        _unsaved |= _userDatas[^1].Json != json;
        _userDatas[^1] = new UserData(UserID, json);
        GameData.Dirty = false;
    }

    /// <summary>Apart from its caller, which would make the call's object in every frame.</summary>
    private static Task<bool> SaveLater(UserData[] users, string name) => FileHelper.SaveBinaryLater(() => Write(users), name);

    private static string Write(IEnumerable<UserData> users) => SealedText.Join([.. users.SelectMany(user => new[] { user.ID, user.Json })]);

    /// <summary>The records; none when the text holds anything else. Other files of the player can lie in this one's place, and are as whole.</summary>
    private static List<UserData>? Read(string text)
    {
        List<UserData>? users = SealedText.Split(text)?.Chunk(2).Select(user => new UserData(user[0], user[1])).ToList();
        return users?.FindAll(static user => user.Json != "") is { Count: > 0 } written
            && written.TrueForAll(static user => VersionHandler.IsRecord(KeyValueList.Deserialize(user.Json))) ? users : null;
    }

    /// <summary>The record of an account as it is written; not what the account has on our server, <see cref="Tesmer.UserData"/>.</summary>
    private sealed record UserData(string ID, string Json)
    {
        public int MaxLevel => KeyValueList.Deserialize(Json).GetInt("e2", 0);
    }
}
