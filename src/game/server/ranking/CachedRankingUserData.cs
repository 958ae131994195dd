/*
 * Keeps the data of ranked players in memory and in a file, and answers requests for them from
 * there. Init must run first: it loads the file and hooks up Update, which sends the collected ids
 * in one request, and Save, which writes on pause and quit. Players that aren't known wait in two
 * lists, the ids to ask for and the callbacks to call. OnGetRankingFinished fills an empty cache,
 * or refreshes names, before it lets the ranking go on.
 */
using Tesmer;

namespace Brenvik.Server;

/// <summary>Remembers what is seen of other players, and asks for those who are new, all of them at once.</summary>
internal static class CachedRankingUserData
{
    private const string Filename = "RankingUserDatas.data";
    /// <summary>
    /// Separates the records in the file, one player to each.
    /// </summary>
    private const char Line = '\n';

    /// <summary>Seconds until the server is asked again that didn't answer.</summary>
    private const float RetryDelay = 60;
    private const float MaxRetryDelay = 600;

    private static readonly Dictionary<string, RankingUserData> _users = [];
    /// <summary>
    /// One entry for each request, so a player can stand here several times, while _pending holds
    /// each id once.
    /// </summary>
    private static readonly List<(string UserID, Callback<RankingUserData> Callback)> _waiting = [];
    private static readonly List<string> _pending = [];

    /// <summary>Whom the server doesn't know: it isn't asked for them again before the next start.</summary>
    private static readonly HashSet<string> _unknown = [];

    private static Countdown _countdown = MakeCountdown();
    private static bool _isInited;
    /// <summary>
    /// Set while the first ranking loads its players, so that Update doesn't send a request of its
    /// own meanwhile.
    /// </summary>
    private static bool _isPaused;
    private static bool _isFetching;
    private static bool _isDirty;
    /// <summary>
    /// Set once the server has answered a request for names; after that, no ranking asks for them
    /// again until the stage closes.
    /// </summary>
    private static bool _areNamesFresh;

    static CachedRankingUserData() => Stage.Closed += static () =>
    {
        _users.Clear();
        _waiting.Clear();
        _pending.Clear();
        _unknown.Clear();
        _countdown = MakeCountdown();
        _isInited = false;
        _isPaused = false;
        _isFetching = false;
        _isDirty = false;
        _areNamesFresh = false;
    };

    public static void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        // A missing file gives no lines, and a line without a usable id is skipped.
        foreach (string line in FileHelper.LoadBinary(Filename)?.Split(Line) ?? [])
            if (RankingUserData.Deserialize(line) is { UserID.Length: > 0 } user)
                _users[user.UserID] = user;
        Manager.onUpdate += Update;
        Manager.onApplicationPause += Save;
        Manager.onApplicationQuit += Save;
        InternetChecker.onConnectionChanged += OnConnectionChanged;
    }

    /// <summary>
    /// Calls back at once for a known player, otherwise when a fetch brings them. For an invalid or
    /// unknown id, or after ClearCallbacks, the callback is never called.
    /// </summary>
    public static void GetRankingUserData(string userID, Callback<RankingUserData> callback)
    {
        if (_users.TryGetValue(userID, out RankingUserData? user))
        {
            callback(user);
            return;
        }
        if (!userID.IsId() || _unknown.Contains(userID))
            return;
        if (!_pending.Contains(userID))
            _pending.Add(userID);
        _waiting.Add((userID, callback));
    }

    /// <summary>Nobody waits any longer. What was asked for still comes, for the next time.</summary>
    public static void ClearCallbacks() => _waiting.Clear();

    /// <summary>A new ranking has come: most of its players should be known before it is shown.</summary>
    public static void OnGetRankingFinished(List<SagaRankingResult> tops, List<SagaRankingResult> arounds, Callback callback)
    {
        // A player who is in both lists is named twice here.
        List<string> ids = [.. tops.Concat(arounds).Select(static place => place.UserID).Where(static id => id.IsId())];
        if (_users.Count == 0 && ids.Count > 0)
        {
            _isPaused = true;
            ServerHelper.Server.GetRankingUserDatas(ids, (users, _) =>
            {
                _isPaused = false;
                // TryAdd keeps an entry that has come in the meantime. The |= runs it for each
                // user, where || would stop adding after the first success.
                foreach (RankingUserData user in users ?? [])
                    _isDirty |= _users.TryAdd(user.UserID, user);
                callback();
            });
        }
        else if (!_areNamesFresh && ids.FindAll(_users.ContainsKey) is { Count: > 0 } known)
        {
            ServerHelper.Server.GetValues(known, "a2", (names, _) =>
            {
                TakeNames(names);
                callback();
            });
        }
        else
        {
            callback();
        }
    }

    /// <summary>
    /// Takes over names that aren't empty and differ from the known ones. Null means that no answer
    /// came, so the next ranking asks again.
    /// </summary>
    private static void TakeNames(Dictionary<string, string>? names)
    {
        foreach ((string id, string name) in names ?? [])
            if (name != "" && _users.TryGetValue(id, out RankingUserData? user) && user with { UserName = name } is var renamed && renamed != user)
                (_users[id], _isDirty) = (renamed, true);
        _areNamesFresh |= names != null;
    }

    private static void Update()
    {
        if (_isPaused || _isFetching)
            return;
        _countdown.Update();
        // Sends a copy, because _pending can grow while the request is under way.
        if (!_countdown.Running && _pending.Count > 0)
            Fetch([.. _pending]);
    }

    private static void Fetch(List<string> asked)
    {
        _isFetching = true;
        ServerHelper.Server.GetRankingUserDatas(asked, (users, _) =>
        {
            _isFetching = false;
            if (users == null)
            {
                // The ids stay pending, and Update asks again when the countdown has run out.
                _countdown.Next();
                return;
            }
            _countdown.Stop();
            foreach (RankingUserData user in users)
                Take(user);
            // Take has removed everyone who came, so whoever was asked for and is still pending is
            // unknown. If A, B and C were asked for, A and C came and D was added meanwhile, B
            // becomes unknown and only D stays pending.
            _unknown.UnionWith(asked.Where(_pending.Contains));
            _pending.RemoveAll(_unknown.Contains);
        });
    }

    private static void Take(RankingUserData user)
    {
        _users[user.UserID] = user;
        _isDirty = true;
        _pending.Remove(user.UserID);
        // FindAll gives a list of its own, so entries can be removed, and callbacks can add new
        // ones, during the loop. The user is stored before that, so a callback that asks again is
        // answered at once.
        foreach ((string userID, Callback<RankingUserData> callback) in _waiting.FindAll(waiting => waiting.UserID == user.UserID))
        {
            _waiting.Remove((userID, callback));
            callback(user);
        }
    }

    private static void OnConnectionChanged()
    {
        // Ends the wait after a failure, so the next Update can ask right away.
        if (InternetChecker.HasConnection)
            _countdown.Stop();
    }

    private static void Save()
    {
        // Stays dirty when SaveBinary returns false, so the next pause or quit tries again.
        if (_isDirty)
            _isDirty = !FileHelper.SaveBinary(string.Join(Line, _users.Values.Select(static user => user.Serialize())), Filename);
    }

    /// <summary>The first failure waits for a minute, each further one for a minute more.</summary>
    private static Countdown MakeCountdown()
    {
        var countdown = new Countdown(0, RetryDelay, RetryDelay, MaxRetryDelay);
        // Stopped from the start, so the first fetch doesn't wait.
        countdown.Stop();
        return countdown;
    }
}
