namespace Tesmer;

// The season pass: its milestones, and the gifts of its three tracks.
public sealed partial class Configs
{
    /// <summary>The first row holds the points, each further one a track. A cell holds several gifts with "_" between them.</summary>
    private static readonly Lazy<List<Dictionary<string, object>>> _seasonPass = new(() => CSVReader.Read(RESOURCE_SUPER_PASS_TABLEASSET));

    private static readonly Lazy<MileStonePass> _mileStonePass = new(() =>
        new MileStonePass(_seasonPass.Value[0].GetText(CSV_IAP_PACK_NAME), [.. MilesOf(_seasonPass.Value[0]).Select(_seasonPass.Value[0].GetInt)]));

    private static readonly Lazy<IReadOnlyList<ItemData>[][]> _mileStonePassDatas = new(() => [.. _seasonPass.Value.Skip(1)
        .Select(track => MilesOf(track).Select(column => (IReadOnlyList<ItemData>)[.. track.GetItems(column)]).ToArray())]);

    private static readonly Lazy<bool> _hasSeasonPass = new(static () => Stage.Try(
        static () => _mileStonePassDatas.Value.Length == SeasonTrack.All.Count
            && Array.TrueForAll(_mileStonePassDatas.Value, static track => track.Length == GetMileStonePass().MileStone.Count),
        otherwise: false));

    /// <summary>Whether the pass can be read. A season with a damaged one has none.</summary>
    public static bool HasSeasonPass => _hasSeasonPass.Value;

    public static MileStonePass GetMileStonePass() => _mileStonePass.Value;

    /// <summary>How many milestones so many points pay for.</summary>
    public static int GetSeasonMaxStage(int points) => GetMileStonePass().GetSeasonMaxStage(points);

    /// <summary>The points for a milestone, with all before it.</summary>
    public static int GetItemRequire(List<int> milestones, int current) => milestones.Take(current + 1).Sum();

    /// <summary>Whether the points open the next milestone. The first one is always open.</summary>
    public static bool HasUnlockMilestoneSeasonPass(int current, int points)
    {
        List<int> milestones = GetMileStonePass().MileStone;
        int next = Math.Max(current, 1);
        return SpecialEventManager.DuringSeasonPass && next < milestones.Count && points >= GetItemRequire(milestones, next);
    }

    /// <summary>The free track, the silver one and the golden one.</summary>
    public static IReadOnlyList<ItemData>[][] GetMileStonePassDatas() => _mileStonePassDatas.Value;

    /// <summary>The gifts of the free track, one list for each milestone.</summary>
    public static IReadOnlyList<ItemData>[] GetDataMileStonePassFree() => _mileStonePassDatas.Value.ForceGet(0);

    /// <summary>The gifts of the silver track.</summary>
    public static IReadOnlyList<ItemData>[] GetDataMileStonePassVIP1() => _mileStonePassDatas.Value.ForceGet(1);

    /// <summary>The gifts of the golden track.</summary>
    public static IReadOnlyList<ItemData>[] GetDataMileStonePassVIP2() => _mileStonePassDatas.Value.ForceGet(2);

    /// <summary>What the golden pass brings at once.</summary>
    public static IReadOnlyList<ItemData> GetGoldenPassReward() => GetDataMileStonePassVIP2()[0];

    private static IEnumerable<string> MilesOf(Dictionary<string, object> row) => row.Keys.Where(column => column.Contains(CSV_MILE));
}
