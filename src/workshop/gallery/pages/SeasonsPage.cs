using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>A level at Halloween, then a popup at Christmas.</summary>
internal static class SeasonsPage
{
    private const int Level = 48;

    public static void BuildHalloween() => Celebrate(new DateTime(2026, 10, 20), LevelScene.Build);

    public static void BuildChristmas() => Celebrate(new DateTime(2026, 12, 20), static () =>
    {
        LevelScene.Build();
        Manager.Instance.DelayCall(2, static () => PanelHelper.ShowConfirmQuitLevel(TextID.Text_Content_Quit_Level, null, null));
    });

    private static void Celebrate(DateTime day, Action build)
    {
        Stage.Time.Date = day;
        GameStart.Load();
        GamePrefs.SetMaxLevel(Level);
        GamePrefs.CurrentLevel = Level;
        // The season comes with the live settings.
        Manager.Instance.DelayCall(0.1f, () => build());
    }
}
