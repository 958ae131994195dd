using Brenvik.Server;
using Tesmer.SavedGame;

namespace Tesmer;

// The account's data and its copy on our server, which the player's other machines change too.
public sealed partial class UserData
{
    /// <summary>The form of the data. Who meets a newer one leaves it alone.</summary>
    private const int CurrentVersion = 0;

    private const string RequiredVersionKey = "rv";

    /// <summary>Seconds until a failed attempt is repeated: at first, how many more each time, and at most.</summary>
    private const float RetryDelay = 60;
    private const float MaxRetryDelay = 600;

    private readonly Countdown _retry = new(0, RetryDelay, RetryDelay, MaxRetryDelay);
    private bool _isSyncing;

    /// <summary>The server's data as this machine left it.</summary>
    private ServerCopy _copy = new([]);

    /// <summary>Nothing more is said to the server until the next start.</summary>
    private bool _staysHere;

    /// <summary>Once a frame: saves what has changed, and tells the server.</summary>
    private void Update()
    {
        foreach (UserDataGroup group in _groups)
        {
            if (group is not { IsDirty: true, IsSaving: false })
                continue;
            group.SaveLater(Folder);
            // A killed game must leave the same purse in both places: the service may let the next one read the other.
            GameDataManager.SaveSoon();
        }
        _retry.Update();
        if (_isSyncing || _staysHere || _retry.Running || ServerHelper.UserID == "")
            return;
        if (_userID == "")
            TakeAccount(ServerHelper.UserID);
        if (_userID != ServerHelper.UserID)
            return;
        var changed = GroupFlags.None;
        foreach (UserDataGroup group in _groups)
            changed |= group.IsCloudDirty ? group.Part : GroupFlags.None;
        if (changed != GroupFlags.None)
            SyncCloud(changed, null);
    }

    private void SyncCloud(GroupFlags flags, Callback<SyncCloudResult>? callback)
    {
        _isSyncing = true;
        UserDataGroup[] groups = Array.FindAll(_groups, group => flags.Contains(group.Part));
        string keys = flags == GroupFlags.All ? "" : JsonBody.ToArrayJson(groups.SelectMany(static group => group.Keys));
        ServerHelper.GetUserData(_userID, keys, (values, code) =>
        {
            if (values == null)
                End(code.ToLoadCloudResult().ToSyncCloudResult());
            else if (values.GetValueOrDefault(RequiredVersionKey).ToInt(0) > CurrentVersion)
                End(SyncCloudResult.RequireUpdateVersion);
            // Another machine has been there. What it has counted comes only with everything.
            else if (flags != GroupFlags.All && values.Any(value => _copy.GetValue(value.Key) != value.Value))
                SyncCloud(GroupFlags.All, callback);
            else if (Meet(groups, flags == GroupFlags.All ? new ServerCopy(values) : _copy) is { Count: > 0 } news)
                Manager.Instance.StartRoutine(Send(groups, news, End));
            else
                End(SyncCloudResult.None);
        });

        void End(SyncCloudResult result)
        {
            (_isSyncing, _staysHere) = (false, result == SyncCloudResult.RequireUpdateVersion);
            if (result == SyncCloudResult.Failed)
            {
                _retry.Next();
                // Nobody knows what has arrived.
                _copy = new([]);
                Array.ForEach(groups, static group => group.IsCloudDirty = true);
            }
            else
            {
                _retry.Stop();
            }
            callback?.Invoke(result);
        }
    }

    /// <summary>Brings both together and answers what the server doesn't know yet.</summary>
    private Dictionary<string, string> Meet(UserDataGroup[] groups, ServerCopy copy)
    {
        _copy = copy;
        copy.News.Clear();
        (int coins, bool knewLives) = (GamePrefs.Coins, GamePrefs.LifeUnlocked);
        foreach (UserDataGroup group in groups)
        {
            group.Meet(copy);
            group.IsCloudDirty = false;
        }
        // The server may answer when the player is on the map already.
        if (GamePrefs.Coins != coins)
            Messenger.Broadcast(EventID.CoinsChanged, GamePrefs.Coins);
        // Lives stay on their machines: here the player gets all of them.
        if (!knewLives && GamePrefs.LifeUnlocked)
            GamePrefs.AddFreeLives(GamePrefs.LivesToFull, broadcast: true);
        return copy.News.ToDictionary(static key => key, key => copy.GetValue(key)!);
    }

    /// <summary>What is sent is noted on this machine first: a game that ends meanwhile must know of it.</summary>
    private IEnumerator<Wait?> Send(UserDataGroup[] groups, Dictionary<string, string> news, Callback<SyncCloudResult> then)
    {
        yield return Wait.Until(() => !Array.Exists(groups, static group => group.IsDirty || group.IsSaving));
        ServerHelper.SetUserData(_userID, news, news.Keys, code => then(code.ToSaveCloudResult().ToSyncCloudResult()));
    }
}
