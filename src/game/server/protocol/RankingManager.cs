using Quillmoor.Request.User;

namespace Tesmer.Server;

/// <summary>Tells the business server of stars. Those that didn't arrive go with all later ones, for good: the server keeps the best of each level.</summary>
internal static class RankingManager
{
    private const string UnsentKey = "RequestUpdateStarFail";

    public static void UpdateStar(IReadOnlyDictionary<int, int> stars)
    {
        Dictionary<int, int> all = Merge(stars);
        new UpdateStarAPIHandler().Send(new UpdateStarRequestProto { StarAtLevel = { all } }).AddOnHttpRequestCallBack(answer =>
        {
            if (answer.Outcome != WebOutcome.Answered && all.Count > 0)
                LocalPrefs.SetString(UnsentKey, JsonHelper.Serialize(Merge(all).ToDictionary(static pair => pair.Key.ToText(), static pair => pair.Value)));
        });
    }

    /// <summary>The stars together with those that are kept: the higher ones count.</summary>
    private static Dictionary<int, int> Merge(IReadOnlyDictionary<int, int> stars)
    {
        var all = new Dictionary<int, int>();
        KeyValueList.Deserialize(LocalPrefs.GetString(UnsentKey)).Traverse((level, star) => all[level.ToInt(0)] = star.ToInt(0));
        foreach ((int level, int star) in stars)
            all[level] = Math.Max(star, all.GetValueOrDefault(level, star));
        return all;
    }
}
