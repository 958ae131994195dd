namespace Tesmer;

/// <summary>
/// Three who race for the best score of a level: made-up drivers, and the player once they are good enough. The drivers are drawn when the level is
/// first shown, and stay.
/// </summary>
internal static class LevelRivals
{
    public const int Places = 3;

    private static readonly string[] _keys = ["a", "b", "c"];

    /// <summary>The group as it stands now, the best first.</summary>
    public static OtherScore[] Get(int level)
    {
        if (!LocalPrefs.HasKey(Configs.KEY_GEN_LEVEL1_DATA_SCORE))
        {
            // Everybody meets the same three first.
            LocalPrefs.SetInt(Configs.KEY_GEN_LEVEL1_DATA_SCORE, 0);
            Save(1, Draw(1, first: 1));
        }
        OtherScore[] group = Load(level) ?? Draw(level, Stage.Random.Range(0, UIFactory.OtherAvatarCount));
        Place(group, GamePrefs.GetScores(level));
        Save(level, group);
        return group;
    }

    /// <summary>Puts the player before the first whom they have reached. Whoever was last falls out.</summary>
    internal static void Place(OtherScore[] group, int score)
    {
        int old = Array.FindIndex(group, static entry => entry.IsPlayer);
        if (score < 1 || old >= 0 && group[old].Score >= score)
            return;
        int last = old < 0 ? group.Length - 1 : old;
        int place = Array.FindIndex(group, 0, last + 1, entry => entry.Score <= score);
        if (place < 0)
            return;
        Array.Copy(group, place, group, place + 1, last - place);
        group[place] = OtherScore.OfPlayer(score);
    }

    private static OtherScore[] Draw(int level, int first)
    {
        int[] scores = LevelHelper.GetScores(level);
        return [.. Enumerable.Range(0, Places).Select(place =>
        {
            int driver = (first + place) % UIFactory.OtherAvatarCount;
            return new OtherScore(driver, driver, scores[place] / 10 * 10);
        })];
    }

    private static string KeyOf(int level) => string.Format(Configs.FORMAT_KEY_GROUP_USER_RANKING, level.ToText());

    private static void Save(int level, OtherScore[] group)
    {
        var record = new KeyValueList();
        for (int i = 0; i < Places; i++)
            record.Add(_keys[i], JsonHelper.Join([group[i].IdName, group[i].IdAvatar, group[i].Score]));
        LocalPrefs.SetString(KeyOf(level), record.Serialize());
    }

    /// <summary>None when there is no whole group.</summary>
    private static OtherScore[]? Load(int level)
    {
        KeyValueList record = KeyValueList.Deserialize(LocalPrefs.GetString(KeyOf(level)));
        int[][] entries = Array.ConvertAll(_keys, key => JsonHelper.SplitArray(record.GetValue(key)) ?? []);
        return Array.TrueForAll(entries, static entry => entry.Length == 3)
            ? Array.ConvertAll(entries, static entry => new OtherScore(entry[0], entry[1], entry[2]))
            : null;
    }
}
