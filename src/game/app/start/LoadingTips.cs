namespace Tesmer;

/// <summary>The tips that players read while the game is loaded, as "tables/loading-tips.csv" lists them.</summary>
internal static class LoadingTips
{
    private static List<Tip> All => CSVReader.Read("tables/loading-tips", static row =>
        new Tip(row.GetInt("levelUnlock"), row.GetInt("levelEnd"), $"tips/{row.GetText("sprite")}", row.GetEnum<TextID>("sentence")));

    /// <summary>The picture for a player who has come so far: the one that is new at their level, or any that they know; none without tips.</summary>
    public static Sprite? GetSprite(int level)
    {
        List<Tip> tips = All;
        int known = 0;
        while (known < tips.Count && tips[known].First < level)
            known++;
        bool isNew = known < tips.Count && tips[known].First == level;
        return tips.Get(isNew ? known : Stage.Random.Range(0, known)) is { } tip ? Stage.Pictures.Get(tip.Picture) : null;
    }

    /// <summary>
    /// The next tip that helps a player who has come so far, with the sentence that says it. Those that teach the very first steps end with
    /// them; none comes again before all others were seen.
    /// </summary>
    public static (Sprite Picture, TextID Sentence) GetCard(int level)
    {
        List<Tip> tips = All;
        int known = Math.Max(level, 1);
        int next = tips.FindIndex(Math.Min(LocalPrefs.LastTip + 1, tips.Count), Fits);
        LocalPrefs.LastTip = next = next < 0 ? tips.FindIndex(Fits) : next;
        return (Stage.Pictures.Get(tips[next].Picture), tips[next].Sentence);

        bool Fits(Tip tip) => known >= tip.First && known <= tip.Last;
    }

    /// <param name="First">The first level at which it is shown.</param>
    /// <param name="Last">The last level at which it is of use to anybody.</param>
    private sealed record Tip(int First, int Last, string Picture, TextID Sentence);
}
