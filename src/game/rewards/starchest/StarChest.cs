using static Brenvik.PopupSteps;

namespace Tesmer;

/// <summary>The chest that fills with the stars of won levels, at most one a day.</summary>
public static class StarChest
{
    private const int MostFlying = 3;
    private const float BeforeOpenButton = 0.25f;

    static StarChest() => Stage.Closed += () => PreStarNumber = 0;

    /// <summary>The stars that the player has seen in it: at the start of the game all, later new ones come flying.</summary>
    public static int PreStarNumber { get; set; }

    /// <summary>Whether it can be opened now.</summary>
    public static bool IsReady => GamePrefs.IsStarChestActive && GamePrefs.ChestStars >= Configs.CHEST_STAR_REQUIRES;

    /// <summary>The stars that the player can still win, until there are more levels.</summary>
    private static int StarsLeft => Configs.MAX_LEVEL * 3 - GamePrefs.TotalStars;

    /// <summary>Opens it, or tells what is missing.</summary>
    public static void Open()
    {
        int missing = Configs.CHEST_STAR_REQUIRES - GamePrefs.ChestStars;
        if (!GamePrefs.StarChestUnlocked)
            PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.UnlockStarChest);
        else if (!GamePrefs.IsStarChestActive)
            PanelHelper.ShowNoticeMessage(TextID.Text_Message_Star_Chest_Not_Ready);
        else if (missing > StarsLeft)
            PanelHelper.ShowNoticeMessage(TextID.Text_Coming_Soon);
        else if (missing > 0)
            PanelHelper.OnShowNoticeFormat(TextID.Need_Stars_To_Open, missing);
        else
            OpenNext();
    }

    /// <summary>Lets the stars that the last levels have won fly into it. The first full chest is explained.</summary>
    public static IEnumerator<Wait?> CheckCollectNewStars()
    {
        if (!RemoteConfig.ActiveStarChest || !GamePrefs.IsStarChestActive
            || PanelHelper.GetSagaIcon<SideIcon>(typeof(IOpenChest)) is not { Running: true } icon)
            yield break;
        int added = GamePrefs.ChestStars - PreStarNumber;
        // Each that lands counts one; the last stands for all that didn't fly, too.
        if (added > 0)
            yield return For(done => MovingStars.Fly(
                Math.Min(added, MostFlying), icon.Transform, left => Count(left > 0 ? PreStarNumber + 1 : GamePrefs.ChestStars), done));
        Count(GamePrefs.ChestStars);
        if (IsReady && !GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.TutorialStarChest))
            yield return Wait.For(icon.StartRoutine(Teach(icon)));

        void Count(int stars)
        {
            PreStarNumber = stars;
            icon.Refresh();
        }
    }

    private static void OpenNext()
    {
        // The next one counts from the day of this one, however late it is opened.
        GamePrefs.StarChestStartTime = GamePrefs.StarChestStartTime?.AddSeconds(Math.Max(GamePrefs.NumberActiveStarChest, 1) * Configs.NextStarChestSeconds);
        PanelHelper.OpenChest(GamePrefs.CountStarChest++ % ReferenceStorage.StarChestCount, null);
        PreStarNumber = GamePrefs.ChestStars;
    }

    /// <summary>Points at the icon, and then at the chest.</summary>
    private static IEnumerator<Wait?> Teach(SideIcon icon)
    {
        yield return ForPopup(done => PanelHelper.ShowTutorial(TutorialStepID.ButtonStarChest, TextID.Tutorial_Star_Chest, done, isLeft: true, (int)CharacterAnimation.Happy));
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.TutorialStarChest);
        var popup = PanelHelper.GetInstance<IOpenChest>() as PopupOpenChest;
        Spectacle.Begin(icon);
        yield return Wait.Until(() => popup is not { IsOpened: true, IsWaiting: false });
        yield return Wait.Seconds(BeforeOpenButton);
        Spectacle.End(icon);
        if (popup is { IsOpened: true })
            yield return ForPopup(done => PanelHelper.ShowTutorial(TutorialStepID.ButtonOpenChest, TextID.Blank_Text, done, isLeft: false, (int)CharacterAnimation.Happy));
        yield return Wait.Until(() => popup is not { IsOpened: true });
    }
}
