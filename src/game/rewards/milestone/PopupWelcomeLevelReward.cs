/*
 * Shows the gift for the latest level milestone and records that it was claimed. OnShow fills the
 * view from GamePrefs.MaxLevel and opens it; the claim button then marks, reports and hands out
 * the gift. Both work out the milestone anew from MaxLevel, so they agree only while it stays in
 * the same thousand.
 */
using Brenvik;

namespace Tesmer;

/// <summary>Congratulates the player on each thousand of levels, once.</summary>
public sealed class PopupWelcomeLevelReward : BasePopupHasButton, IWelcomeLevelReward
{
    /// <summary>
    /// Compared with a milestone counted from 0, so the blue outline begins at level 3000: 3000 /
    /// 1000 - 1 = 2.
    /// </summary>
    private const int BluePicture = 2;

    private ItemsCreator _items = null!;

    protected override string ButtonElement => "claim button";

    /// <summary>The number of the thousand, counted from 0.</summary>
    private static int Milestone => GamePrefs.MaxLevel / Configs.LevelHasWelcomeReward - 1;

    private static List<ItemData> Gift => [.. Configs.GetLevelAnniversaryRewardDatas(Milestone)];

    public void OnShow(Callback? onClose)
    {
        View.Image("decoration").Sprite = UIFactory.GetDecoLevelWelcomeReward(Milestone);
        Label level = View.Label("level");
        level.Text = GamePrefs.MaxLevel.ToText();
        if (Milestone >= BluePicture)
            level.Outline = UIFactory.GetTextOutline(ColorType.Blue);
        View.SetText("message", TextID.Text_Welcome_level, GamePrefs.MaxLevel);
        _items.SetDatas(Gift);
        OpenPopup(onClose, canClose: false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _items = View.Items("item", new Vector2(200, 0));
    }

    protected override void OnClickButton() => PlayCloseAnimationCallback(() =>
    {
        GamePrefs.SetClaimedWelcomeLevelReward(Milestone);
        AnalyticsManager.LogGetItems(Gift, GetFromType.WelcomeLevelRewards, GamePrefs.MaxLevel);
        PanelHelper.ShowReward(Gift, () => ClosePopup());
    });
}
