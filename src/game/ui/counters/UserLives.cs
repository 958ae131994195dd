/*
 * Feeds SupplyCounter with the lives, their maximum and the time of the next one. Each Refresh of
 * the base calls ShowTime, which shows either the count or, while unlimited lives last, the time
 * until they end.
 */
namespace Tesmer;

/// <summary>Counts the player's lives, or shows for how long none is lost. A tap offers more of them.</summary>
public sealed class UserLives : SupplyCounter
{
    protected override ItemType ItemType => ItemType.Live;

    protected override ItemType[] Collected => [ItemType.Live, ItemType.UnlimitedLive, ItemType.MaxLive];

    protected override EventID Changed => EventID.LivesChanged;

    protected override int Stock => GamePrefs.Lives;

    protected override int Max => GamePrefs.MaxLives;

    protected override DateTime? NextTime => GamePrefs.FreeLifeNextTime;

    public override void ClickButton()
    {
        if (GamePrefs.FullLives)
        {
            PanelHelper.ShowPopupConfirm(TextID.Title_Buy_Lives, TextID.Message_Buy_Lives);
        }
        else
        {
            PathTypeIDWrap.MenuRefillLive();
            PanelHelper.ShowPopupBuyLiveMainMenu(static item => AnalyticsManager.RefillLiveMainMenuSuccess(item, null), onCancel: null);
        }
    }

    /// <summary>Who sees a counter for the first time gets a full set of lives.</summary>
    public override void Construct(Label number, Image icon, Label time)
    {
        // This comes before the base reads Stock, so the first number shown already has the gift
        // in it. The flag keeps it from being given again.
        if (!GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.UnlockLive))
        {
            GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive, true);
            GamePrefs.AddFreeLives(GamePrefs.MaxLives);
        }
        base.Construct(number, icon, time);
    }

    protected override void ShowTime()
    {
        if (GamePrefs.UnlimitedLivesEndTime > TimeHelper.CurrentDateTime)
        {
            ShowUnlimited();
            return;
        }
        // Undoes ShowUnlimited: the icon here, the number and the followed time in the base.
        Icon.Sprite = UIFactory.GetSpriteItemRewards(ItemType.Live);
        base.ShowTime();
    }

    protected override void OnItemChanged(ItemType type, int change)
    {
        // Neither changes the count, so Current stays and only the display is chosen anew;
        // ShowTime reads Max again. Lives go to the base, which adds the change.
        if (type is ItemType.UnlimitedLive or ItemType.MaxLive)
            ShowTime();
        else
            base.OnItemChanged(type, change);
    }

    private void ShowUnlimited()
    {
        HideNumber();
        Icon.Sprite = UIFactory.GetSpriteItemRewards(ItemType.UnlimitedLive);
        Follow(static () => GamePrefs.UnlimitedLivesEndTime);
    }
}
