namespace Tesmer.SavedGame;

// The season on several machines, when each has something that the other doesn't know. They go from season to season by themselves and hand out what is left
// of the last one: what was bought or reached elsewhere must still come, and what was handed out must not come again.
public sealed partial class GameData
{
    private bool IsOfSeason(PropertyController item) => item == _season || item == LeftSeasons || item == ClaimedSeasonLastRewards;

    /// <summary>Whether the season here goes on, though the copy has left it: a clock elsewhere was ahead. What was handed out there doesn't come again.</summary>
    private bool KeepsSeason(KeyValueList copy)
    {
        var other = new SeasonSaveData();
        other.Deserialize(copy.GetValue(_season.Key));
        return other.EndTime.Value != null && SeasonSaveData.EndTime.Value != null && !SeasonSaveData.IsSame(other) && SeasonSaveData.Prevails(other);
    }

    /// <returns>Whether this record took something from the copy.</returns>
    private bool MeetSeason(KeyValueList copy)
    {
        var other = new SeasonSaveData();
        other.Deserialize(copy.GetValue(_season.Key));
        List<SeasonSaveData> left = SeasonSaveData.ReadLeft(LeftSeasons.Value);
        SeasonSaveData.ReadLeft(copy.GetValue(LeftSeasons.Key)).ForEach(Leave);
        bool changed = false, isTheirs = false;
        if (other.EndTime.Value != null && SeasonSaveData.EndTime.Value != null && !SeasonSaveData.IsSame(other))
        {
            // When it is theirs, the game goes over to it by itself, and finds it as it was left there.
            isTheirs = !SeasonSaveData.Prevails(other);
            Leave(other);
        }
        else
        {
            // Who has handed out the last gifts didn't know of everything: the rest is still to come.
            ClaimedSeasonLastRewards.Value = ClaimedSeasonLastRewards.Value && !other.HasMoreThan(SeasonSaveData)
                || copy.GetBool(ClaimedSeasonLastRewards.Key, defaultValue: false) && !SeasonSaveData.HasMoreThan(other);
            changed = SeasonSaveData.Add(other);
        }
        if (left.Find(SeasonSaveData.IsSame) is { } known)
            changed |= SeasonSaveData.Add(known);
        LeftSeasons.Value = SeasonSaveData.WriteLeft(left);
        LeftSeasons.WriteCloud(copy);
        if (isTheirs)
            return changed;
        _season.WriteCloud(copy);
        ClaimedSeasonLastRewards.WriteCloud(copy);
        return changed;

        void Leave(SeasonSaveData season)
        {
            if (left.Find(season.IsSame) is { } known)
                known.Add(season);
            else
                left.Add(season);
        }
    }
}
