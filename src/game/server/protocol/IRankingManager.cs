using QuillmoorBusiness.Proto.Request.Ranking;
using Quillmoor.Model.User;
using Quillmoor.Model.User.Enum;

namespace Tesmer.Server;

/// <summary>Stars and rankings at the business server.</summary>
public interface IRankingManager
{
    /// <param name="starMap">Stars by their levels.</param>
    /// <param name="onSuccess">Hears how the server knows the player now.</param>
    void UpdateStar(IReadOnlyDictionary<int, int> starMap, Callback<UserDataModelProto>? onSuccess = null, Callback<int, string>? onFailure = null);

    /// <param name="onSuccess">Hears of the best players and of those around this one.</param>
    void GetRanking(
        int topN, int topAround, Callback<List<RankingModelProto>, List<RankingModelProto>> onSuccess, Callback<int, string>? onFailure, RankZone rankZone);
}
