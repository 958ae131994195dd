namespace Tesmer;

/// <summary>The chest that fills with the stars of won levels, at most one a day.</summary>
public static class StarChest
{
    /// <summary>Whether it can be opened now.</summary>
    public static bool IsReady => GamePrefs.IsStarChestActive && GamePrefs.ChestStars >= Configs.CHEST_STAR_REQUIRES;

    /// <summary>Opens it, or tells what is missing.</summary>
    public static void Open()
    {
        int missing = Configs.CHEST_STAR_REQUIRES - GamePrefs.ChestStars;
        if (!GamePrefs.StarChestUnlocked)
            PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.UnlockStarChest);
        else if (!GamePrefs.IsStarChestActive)
            PanelHelper.ShowNoticeMessage(TextID.Text_Message_Star_Chest_Not_Ready);
        else if (missing > 0)
            PanelHelper.OnShowNoticeFormat(TextID.Need_Stars_To_Open, missing);
        else
            OpenNext();
    }

    private static void OpenNext()
    {
        // The next one counts from the day of this one, however late it is opened.
        GamePrefs.StarChestStartTime = GamePrefs.StarChestStartTime?.AddSeconds(Math.Max(GamePrefs.NumberActiveStarChest, 1) * Configs.NextStarChestSeconds);
        PanelHelper.OpenChest(GamePrefs.CountStarChest++ % ReferenceStorage.StarChestCount, null);
    }
}
