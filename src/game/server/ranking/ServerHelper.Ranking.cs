using Tesmer;

namespace Brenvik.Server;

// Rankings: fetched, and kept so that there is always something to see.
public static partial class ServerHelper
{
    private const string GlobalRankingFile = "GlobalRanking.data";
    private const string LocalRankingFile = "LocalRanking.data";

    private static RankingSaveData _globalRanking = new(GlobalRankingFile);
    private static RankingSaveData _localRanking = new(LocalRankingFile);

    /// <summary>Who is marked in rankings: also the last player, as long as nobody has signed in.</summary>
    public static string RankingUserID => UserID == "" ? LastUserID : UserID;

    /// <summary>Tells how far the player is in the saga.</summary>
    public static void UpdateSagaRanking(int maxLevel, int totalStars)
    {
        if (UserID != "")
            Server.UpdateSagaRanking(UserID, maxLevel, totalStars, null);
    }

    /// <summary>Fetches a ranking: the best, and those around the player. Both are none when that fails.</summary>
    public static void GetSagaRanking(RankZone zone, int top, int around, Callback<List<SagaRankingResult>?, List<SagaRankingResult>?> callback) =>
        Server.GetSagaRanking(RankingUserID, zone, top, around, (tops, arounds, _) =>
        {
            if (tops == null || arounds == null)
            {
                callback(null, null);
                return;
            }
            GetCache(zone).Update(tops, arounds);
            SetCurrentUser(tops, arounds);
            CachedRankingUserData.OnGetRankingFinished(tops, arounds, () => callback(tops, arounds));
        });

    /// <summary>Answers at once what the last fetch brought; nothing when the player isn't in it.</summary>
    public static void GetLastSagaRanking(RankZone zone, Callback<List<SagaRankingResult>?, List<SagaRankingResult>?> callback)
    {
        (List<SagaRankingResult> tops, List<SagaRankingResult> arounds) = GetCache(zone).GetCopy();
        if (SetCurrentUser(tops, arounds))
            callback(tops, arounds);
        else
            callback(null, null);
    }

    /// <summary>Marks the player's place, the first that is theirs.</summary>
    public static bool SetCurrentUser(List<SagaRankingResult> tops, List<SagaRankingResult> arounds)
    {
        bool isFound = false;
        foreach (SagaRankingResult place in tops.Concat(arounds))
            isFound |= place.IsCurrentUser = !isFound && place.UserID == RankingUserID;
        return isFound;
    }

    /// <summary>Tells what is seen of another player: at once, or when the server has told it.</summary>
    public static void GetRankingUserData(string userID, Callback<RankingUserData> callback) => CachedRankingUserData.GetRankingUserData(userID, callback);

    public static void ClearGetRankingUserDataCallbacks() => CachedRankingUserData.ClearCallbacks();

    private static void InitRanking()
    {
        _globalRanking.LoadLocal();
        _localRanking.LoadLocal();
        CachedRankingUserData.Init();
    }

    private static void ForgetRankings() =>
        (_globalRanking, _localRanking) = (new RankingSaveData(GlobalRankingFile), new RankingSaveData(LocalRankingFile));

    private static RankingSaveData GetCache(RankZone zone) => zone == RankZone.Global ? _globalRanking : _localRanking;
}
