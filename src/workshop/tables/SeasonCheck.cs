/*
 * Checks the season pass, the calendar of seasons, and that avatars and borders can be won. Run
 * takes the gift texts from the table but the milestones and tracks from Configs, so it judges
 * what the game makes of the file. CheckCalendar reads a table of its own and shares only the
 * Proof. At the end the gifts of the pass and of the riddles are put together and compared with
 * the avatars and borders that need a source.
 */
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>The season pass is whole, seasons don't meet, and whatever can be worn can be won.</summary>
internal static class SeasonCheck
{
    public static void Run(Proof proof)
    {
        var pass = new Table("season-pass", @"PackName(,Mile\d+)+", proof);
        // The first row holds no gifts and is skipped, as is the first column. A cell may hold
        // several gifts: Coin|50_Joker|1 is split and checked as two.
        foreach (Dictionary<string, object> track in pass.Rows.Skip(1))
            foreach (string gift in track.Keys.Skip(1).SelectMany(column => track.GetText(column).Split('_')))
                pass.CheckGift(gift, track);
        List<int> miles = Configs.GetMileStonePass().MileStone;
        IReadOnlyList<ItemData>[][] tracks = [Configs.GetDataMileStonePassFree(), Configs.GetDataMileStonePassVIP1(), Configs.GetDataMileStonePassVIP2()];
        // The fourth row is the one without gifts that was skipped above.
        pass.Holds(pass.Rows.Count == 4 && miles.Count <= 32 && tracks.All(track => track.Length == miles.Count), "three full tracks, 32 milestones at most");
        // Two milestones may ask for the same number of miles, but none for fewer than the one
        // before.
        pass.Holds(miles[0] == 0 && Table.IsRising(miles, strictly: false), "the first milestone is free, the others rise");
        pass.Holds(tracks.Select(track => track.SelectMany(gifts => gifts).Count(gift => gift.ItemType == ItemType.MaxLive)).SequenceEqual([0, 1, 1]),
            "one more life on each paid track, none on the free one");
        // Together with the count above, this makes the first gift of a paid track its only
        // MaxLive.
        pass.Holds(tracks.Skip(1).All(track => track[0][0].ItemType == ItemType.MaxLive), "a pass opens with its own perk");
        pass.Holds(Table.IsRising(tracks.Select(track => track.Sum(Worth.Of))), "tracks rise in worth");
        CheckCalendar(proof);

        // Gifts are compared as text, type and number together, so one avatar doesn't stand in for
        // another.
        string[] won = [.. tracks.SelectMany(track => track).SelectMany(gifts => gifts)
            .Concat(new Table("brain-out-rewards", $"level,{Table.ItemColumns}", proof).Rows.SelectMany(row => row.GetItems()))
            .Select(gift => gift.ToCSV())];
        // Those before are everybody's, or come with a season.
        IEnumerable<string> wanted = Enumerable.Range((int)UserAvatarType.Dog, UserAvatarType.Limit - UserAvatarType.Dog)
            .Select(avatar => $"Avatar|{avatar}").Concat(["AvatarBorder|4", "AvatarBorder|5"]);
        // The avatars run from Dog to the one before Limit; one added between them is asked for
        // here without a change to this check.
        pass.Holds(!wanted.Except(won).Any(), $"can't be won anywhere: {string.Join(", ", wanted.Except(won))}");
    }

    private static void CheckCalendar(Proof proof)
    {
        var seasons = new Table("seasons", "event_name,first_day,last_day,end_time_key", proof);
        foreach (Dictionary<string, object> row in seasons.Rows)
        {
            proof.Holds(RemoteConfig.GetEventType(row.GetText("event_name")) != SpecialEventType.None, $"{row}: there is no season '{row.GetText("event_name")}'");
            SettingsCheck.CheckKey(row, "end_time_key", proof);
        }
        // Lays first and last days in one row: first, last, first, last. Taking them in 2025,
        // which is no leap year, keeps the numbers between 1 and 365.
        int[] days = [.. seasons.Rows.SelectMany(row => new[] { row.GetDay("first_day", 2025).DayOfYear, row.GetDay("last_day", 2025).DayOfYear })];
        // The last season must run over New Year and end before the first begins. 50, 80, 290,
        // 320, 340, 10 passes: it rises up to 340, and 10 is less than 50.
        seasons.Holds(Table.IsRising(days[..^1]) && days[^1] < days[0], "seasons overlap");
        // Adding 365 carries a season over New Year: from 340 to 10 is (10 - 340 + 365) % 365 = 35
        // days. Within one year the remainder takes it off again.
        seasons.Holds(days.Chunk(2).All(season => (season[1] - season[0] + 365) % 365 >= 20), "too short for a season pass");
    }
}
