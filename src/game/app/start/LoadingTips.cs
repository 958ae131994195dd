namespace Tesmer;

/// <summary>The tips that players read while the game is loaded, as "tables/loading-tips.csv" lists them.</summary>
internal static class LoadingTips
{
    /// <summary>The picture for a player who has come so far: the one that is new at their level, or any that they know.</summary>
    public static Sprite GetSprite(int level)
    {
        List<Dictionary<string, object>> tips = CSVReader.Read("tables/loading-tips");
        int known = 0;
        while (known < tips.Count && tips[known].GetInt("levelUnlock") < level)
            known++;
        bool isNew = known < tips.Count && tips[known].GetInt("levelUnlock") == level;
        return Stage.Pictures.Get("tips/" + tips[isNew ? known : Stage.Random.Range(0, known)].GetText("sprite"));
    }

    /// <summary>
    /// The next tip that helps a player who has come so far, with the sentence that says it. Those that teach the very first steps end with
    /// them; none comes again before all others were seen.
    /// </summary>
    public static (Sprite Picture, TextID Sentence) GetCard(int level)
    {
        List<Dictionary<string, object>> tips = CSVReader.Read("tables/loading-tips");
        int known = Math.Max(level, 1);
        int next = tips.FindIndex(Math.Min(LocalPrefs.LastTip + 1, tips.Count), Fits);
        LocalPrefs.LastTip = next = next < 0 ? tips.FindIndex(Fits) : next;
        return (Stage.Pictures.Get("tips/" + tips[next].GetText("sprite")), tips[next].GetEnum<TextID>("sentence"));

        bool Fits(Dictionary<string, object> tip) => known >= tip.GetInt("levelUnlock") && known <= tip.GetInt("levelEnd");
    }
}
