/*
 * Checks the file of live settings and the file of gift codes. Run goes through the settings line
 * by line, collects them by key, and then tests the values that must fit together, among them the
 * gift code, which has to be in the other file. CheckCodes looks at the codes themselves. CheckKey
 * serves the other checks, whose tables name settings; like Run, it asks Find whether the game
 * knows the key.
 */
using System.Text.RegularExpressions;
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Gift codes can be typed in, and every live setting exists and has a value of its kind.</summary>
internal static class SettingsCheck
{
    private const string Codes = "tables/gift-codes.json";
    private const string Settings = "tables/remote-settings.txt";

    /// <summary>Checks a cell that names a live setting.</summary>
    public static void CheckKey(Dictionary<string, object> row, string column, Proof proof) =>
        proof.Holds(Find(row.GetText(column)) != null, $"{row}: there is no setting '{row.GetText(column)}'");

    public static void Run(Proof proof)
    {
        Dictionary<string, string> settings = [];
        string[] lines = Assets.Text(Settings).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "" || lines[i].StartsWith('#'))
                continue;
            // Splits at the first equals sign only, so a value may contain more of them: a=b=c
            // gives a and b=c.
            string[] parts = lines[i].Split('=', 2);
            // The length is tested first, so parts[1] is there when it is read. An unknown key
            // makes Find give null, which isn't true and counts as a fault.
            proof.Holds(parts.Length == 2 && Find(parts[0])?.CanRead(parts[1]) == true, $"{Settings}:{i + 1}: '{lines[i]}': no such setting, or not its kind");
            // parts[^1] is the whole line when there is no equals sign, so such a line is reported
            // above and doesn't end the loop.
            proof.Holds(settings.TryAdd(parts[0], parts[^1]), $"{Settings}:{i + 1}: {parts[0]} twice");
        }
        // A key that isn't in the file gives null and fails like a wrong value; these four have to
        // be written out.
        foreach (string key in new[] { "Active_StarChest", "Active_Safe", "Active_Ranking", "FreeLive_Amount" })
            proof.Holds(settings.GetValueOrDefault(key) == "1", $"{Reading.PlaceOf(Settings, key)}: {key} must be 1");
        proof.Holds(settings.GetInt("FreeLive_Time", 0) > 0, $"{Reading.PlaceOf(Settings, "FreeLive_Time")}: no free life without a pause");
        proof.Holds(!settings.Keys.Any(key => key.EndsWith("end_time") || key == "event_name"), $"{Settings}: seasons stand in a table of their own");
        // Has a Try of its own because it reads the second file: if that can't be read, the check
        // of the weekend below shouldn't be lost.
        proof.Try(() => proof.Holds(ReadCodes().Exists(gift => gift.Code == settings.GetValueOrDefault("gift_code")), $"{Reading.PlaceOf(Settings, "gift_code")}: {Codes} has no such code"));
        (int start, int end) = (settings.GetInt("day_weekend_special_start", 6), settings.GetInt("day_weekend_special_end", 1));
        // Keeps the days strictly between start and end, counted around the week. From 5 to 1 is
        // (1 - 5 + 7) % 7 = 3 days; day 6 has 2 left and day 0 has 1, so both run, while 5 with 3
        // left and 1 with 0 don't.
        int[] days = [.. Enumerable.Range(0, 7).Where(day => (end - day + 7) % 7 is var left && 0 < left && left < (end - start + 7) % 7)];
        proof.Holds(days.SequenceEqual([0, 6]), $"{Reading.PlaceOf(Settings, "day_weekend_special_start")}: the weekend's offer runs on days {string.Join(", ", days)}");
    }

    public static void CheckCodes(Proof proof)
    {
        List<GiftConfig> codes = ReadCodes();
        proof.Holds(codes.DistinctBy(gift => gift.Code).Count() == codes.Count, $"{Codes}: a code twice");
        foreach (GiftConfig gift in codes)
        {
            proof.Holds(Regex.IsMatch(gift.Code, "^[A-Z]{4,12}$") && gift.LimitTime == -1, $"{Reading.PlaceOf(Codes, gift.Code)}: {gift.Code}: four capitals or more, no limit");
            // An empty list must be caught by its count, as TrueForAll is true for it.
            proof.Holds(gift.Items.Count > 0 && gift.Items.TrueForAll(item => Worth.Knows(item.ItemType) && item.Number > 0), $"{Reading.PlaceOf(Codes, gift.Code)}: {gift.Code} gives nothing");
        }
    }

    private static List<GiftConfig> ReadCodes() => GiftConfig.ReadList(Assets.Text(Codes));

    /// <summary>
    /// Gives null for an unknown key, which CheckKey and Run turn into a fault. Upper and lower
    /// case count.
    /// </summary>
    private static RemoteConfig.BaseController? Find(string key) => RemoteConfig.Settings.FirstOrDefault(setting => setting.Key == key);
}
