/*
 * Sends stars and ranking requests through BaseAPIHandler classes and unpacks the typed answers
 * for the caller. Stars have a store of their own besides the one in NetworkManager: a failed
 * update is saved through ISaver, and each later update is merged with it before it is sent.
 */
using Calvenor.Data;
using Calvenor.Utils;
using Quillmoor.Model.User;
using Quillmoor.Model.User.Enum;
using Quillmoor.Request.User;
using QuillmoorBusiness.Proto.Request.Ranking;

namespace Tesmer.Server;

/// <summary>Tells the business server of stars. Those that didn't arrive go with all later ones, for good: the server keeps the best of each level.</summary>
internal sealed class RankingManager : IRankingManager
{
    private const string UnsentKey = "RequestUpdateStarFail";

    private static ISaver? Saver => ServiceLocator.SharedInstance.Resolve<ISaver>();

    /// <summary>
    /// onFailure hears only a refusal with a code. When no answer comes, or one of another type,
    /// neither callback is called.
    /// </summary>
    public void UpdateStar(IReadOnlyDictionary<int, int> starMap, Callback<UserDataModelProto>? onSuccess, Callback<int, string>? onFailure)
    {
        Dictionary<int, int> all = Merge(starMap);
        BaseAPIHandler handler = new UpdateStarAPIHandler().Send(new UpdateStarRequestProto { StarAtLevel = { all } })
            .AddOnHttpRequestCallBack(answer =>
            {
                // Merges once more, since another update may have failed and been saved while this
                // one was under way.
                if (answer.Outcome != WebOutcome.Answered && all.Count > 0)
                    Saver?.Save(UnsentKey, Merge(all));
            })
            .AddOnRequestSuccess(response =>
            {
                if (response.Unpack<UpdateStarResponseProto>() is { } stars)
                    onSuccess?.Invoke(stars.UserData);
            });
        if (onFailure != null)
            handler.AddOnRequestFailure(onFailure);
    }

    public void GetRanking(
        int topN, int topAround, Callback<List<RankingModelProto>, List<RankingModelProto>> onSuccess, Callback<int, string>? onFailure, RankZone rankZone)
    {
        BaseAPIHandler handler = new GetRankingAPIHandler().Send(new GetRankingRequestProto { Top = topN, Around = topAround, RankZone = rankZone })
            .AddOnRequestSuccess(response =>
            {
                // The spreads give the caller lists of its own, apart from the response.
                if (response.Unpack<GetRankingResponseProto>() is { } ranking)
                    onSuccess([.. ranking.TopTen], [.. ranking.UserSegment]);
            });
        if (onFailure != null)
            handler.AddOnRequestFailure(onFailure);
    }

    /// <summary>The stars together with those that are kept: the higher ones count.</summary>
    private static Dictionary<int, int> Merge(IReadOnlyDictionary<int, int> stars)
    {
        // With {5: 2} kept and {5: 1, 6: 3} given, the result is {5: 2, 6: 3}. A level that isn't
        // kept falls back to the given star itself, so Math.Max leaves it unchanged.
        Dictionary<int, int> all = Saver?.Load<Dictionary<int, int>>(UnsentKey) ?? [];
        foreach ((int level, int star) in stars)
            all[level] = Math.Max(star, all.GetValueOrDefault(level, star));
        return all;
    }
}
