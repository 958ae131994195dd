namespace Tesmer;

/// <summary>What all cards tell that stand before a level: its goal, and what a win brings.</summary>
internal static class LevelInfoHelper
{
    /// <summary>Shows what a level asks for, and who asks. From now on it is the level that everybody speaks of.</summary>
    public static void ShowGoal(this Brenvik.BasePopup card, LevelData levelData)
    {
        LevelHelper.AddScores(levelData);
        Context.SetLevel(levelData);
        card.View.SetText("goal text", Configs.GetTargetDescription(levelData.TargetType));
        card.View.Image("goal picture").Sprite = UIFactory.GetTarget(levelData.TargetType);
        PanelHelper.SetCharacter(card, levelData.TargetType, CharacterAnimation.Happy);
    }

    /// <summary>Shows the season points that a win brings; nothing when it brings none.</summary>
    public static void ShowWinPoints(this LayoutView view, int points, bool isDouble)
    {
        foreach (StageObject part in view.Elements("extra line"))
            part.SetActive(points > 0);
        view.Image("extra line, picture").Sprite = Stage.Pictures.Get(isDouble ? "ui/icon-event-item-double" : "ui/icon-event-item");
        view.SetText("extra line, points", PanelHelper.FormatNumberReward(isDouble ? 2 * points : points));
    }
}
