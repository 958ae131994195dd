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

    /// <summary>Any tip that a player who has come so far knows, with a sentence that says it.</summary>
    public static (Sprite Picture, TextID Sentence) GetCard(int level)
    {
        List<Dictionary<string, object>> tips = CSVReader.Read("tables/loading-tips").FindAll(
            tip => tip.GetText("sentence") != nameof(TextID.Blank_Text) && tip.GetInt("levelUnlock") <= Math.Max(level, 1));
        Dictionary<string, object> tip = tips[Stage.Random.Range(0, tips.Count)];
        return (Stage.Pictures.Get("tips/" + tip.GetText("sprite")), tip.GetEnum<TextID>("sentence"));
    }
}
