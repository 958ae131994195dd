namespace Tesmer;

/// <summary>The milestones of the season pass.</summary>
/// <param name="MileStone">The points that each takes, on top of those before it.</param>
public sealed record MileStonePass(string Name, List<int> MileStone)
{
    /// <summary>How many milestones so many points pay for.</summary>
    public int GetSeasonMaxStage(int seasonPoints)
    {
        int stage = 0;
        while (stage < MileStone.Count && seasonPoints >= MileStone[stage])
            seasonPoints -= MileStone[stage++];
        return stage;
    }
}
