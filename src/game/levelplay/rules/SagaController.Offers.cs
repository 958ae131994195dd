/*
 * Shows what it costs to leave, restart or lose a level of the map. The questions show either the
 * season points at stake or the life, and the plain ones of the base stand in until lives are
 * unlocked. A lost level runs from ShowLose through a dialogue to the retry popup; from there
 * OnRetry and OnCloseRetry may bring a comfort reward first, and CheckLive restarts the level or
 * offers lives. _popupRetry keeps that popup, so that it can open again when the player leaves the
 * shop without a life.
 */
using Brenvik;

namespace Tesmer;

// What a level of the map costs, and what helps a player who loses it.
public partial class SagaController
{
    /// <summary>From here on nobody needs comfort.</summary>
    private const int LastComfortLevel = 14;

    private IPopup? _popupRetry;

    public override void ShowConfirmRestartLevel(Callback yes, Callback no)
    {
        if (!GamePrefs.LifeUnlocked)
        {
            base.ShowConfirmRestartLevel(yes, no);
            return;
        }
        TextID message = GetWarning(TextID.Text_Confirm_Restart_Level, TextID.Text_Content_Restart, TextID.Text_restart_level_message_has_extra_bonus);
        ShowCost(PanelHelper.ShowConfirmRestart(message, CheckLife, no, no));

        // Runs when the player agrees. A purchase calls yes without a second look at the lives,
        // unlike the retry after a loss, and declining it calls no.
        void CheckLife()
        {
            if (MainGame.HasLife())
            {
                yes();
                return;
            }
            PathTypeIDWrap.InGameRefillLive();
            ShowNoMoreLives(yes, no);
        }
    }

    public override void ShowConfirmQuitLevel(Callback yes, Callback no)
    {
        if (!GamePrefs.LifeUnlocked)
        {
            base.ShowConfirmQuitLevel(yes, no);
            return;
        }
        TextID message = GetWarning(TextID.Text_Confirm_Quit_Level, TextID.Text_Content_Quit_Level, TextID.Text_quit_level_message_has_extra_bonus);
        ShowCost(PanelHelper.ShowConfirmQuitLevel(message, yes, no, no));
    }

    public override void ShowNoMoreMoves(int boughtCount, bool videoEnabled, bool isHardLevel)
    {
        // SellMoves must come first: it opens the offer that GetInstance then looks up, and
        // returns false where the player got no choice.
        if (!SellMoves(boughtCount, isHardLevel) || PanelHelper.GetInstance<IAddMoveOption>() is not { } offer)
            return;
        offer.NeedConfirm = MainGame.ShowConfirmLostFirstWinPoints();
        if (offer.NeedConfirm)
            ShowRewardChange(offer);
    }

    public override void ShowLose(Sprite target) =>
        PanelHelper.ShowDialogue(GamePrefs.CurrentLevel, LocationDialogue.lose, true, () => ShowLoseLevel(target));

    private void ShowLoseLevel(Sprite target)
    {
        LocalPrefs.SetCountLoseAtLevel(Level, isWin: false);
        _popupRetry = GamePrefs.MaxLevel < Unlocks.UnlockRetryAndHelp
            ? PanelHelper.ShowRetry(Level, Game.HardLevel, target, OnRetry, OnCloseRetry)
            : PanelHelper.ShowRetryAndHelp(Level, Game.HardLevel, target, OnRetry, OnCloseRetry);
        ShowLifeCost(_popupRetry);
    }

    private void OnRetry(bool isBought)
    {
        // Noted before CheckLive, which may open the shop for lives.
        if (!isBought)
            PathTypeIDWrap.FullPathIDType = GamePrefs.MaxLevel < Unlocks.UnlockRetryAndHelp ? null : PathTypeIDWrap.InGameBuyLivePath2;
        // Without a purchase the comfort reward comes first, so CheckLive counts the lives only
        // after it.
        if (isBought)
            CheckLive();
        else
            ShowGiveLoseRewardCallback(CheckLive);
    }

    private static void OnCloseRetry() => ShowGiveLoseRewardCallback(MainMenu.Load);

    private void CheckLive()
    {
        if (MainGame.HasLife())
            Game.Restart(isRetry: true);
        else
            ShowNoMoreLives(CheckLiveToRestart, ReopenPopupRetry);
    }

    /// <summary>Lives were bought. Did they come?</summary>
    private void CheckLiveToRestart()
    {
        if (MainGame.HasLife())
            Game.Restart(isRetry: true);
        else
            ReopenPopupRetry();
    }

    private static void ShowNoMoreLives(Callback onSuccess, Callback onCancel) => PanelHelper.ShowPopupBuyLiveIngame(
        item =>
        {
            AnalyticsManager.LogRefillLiveInGame(item);
            onSuccess();
        },
        onCancel);

    private void ReopenPopupRetry() => _popupRetry?.OpenPopup(OnCloseRetry);

    private static void ShowGiveLoseRewardCallback(Callback callback)
    {
        // A highest level of 14 still passes CheckGiveLoseReward, 15 no longer does. The callback
        // is used either way, called at once or handed to the reward popup.
        if (!GamePrefs.GetLoseReward && CheckGiveLoseReward())
            PanelHelper.ShowLoseReward(callback);
        else
            callback();
    }

    /// <summary>A beginner who has lost the same level again and again, and has no life left, gets some.</summary>
    private static bool CheckGiveLoseReward() =>
        GamePrefs.MaxLevel <= LastComfortLevel && IsHighest && GamePrefs.MaxLevelLoseCount >= Configs.CountLoseHardLevelToSendReward
        && GamePrefs.LifeUnlocked && GamePrefs.Lives == 0;

    /// <summary>
    /// Points at stake outrank everything, even unlimited lives. ShowCost asks about them first
    /// too, so text and picture agree.
    /// </summary>
    private static TextID GetWarning(TextID free, TextID costsLife, TextID costsBonus) =>
        MainGame.ShowConfirmLostFirstWinPoints() ? costsBonus : GamePrefs.HasUnlimitedLives ? free : costsLife;

    private void ShowCost(IPopup? popup)
    {
        if (MainGame.ShowConfirmLostFirstWinPoints())
            ShowRewardChange(popup);
        else
            ShowLifeCost(popup);
    }

    /// <summary>Whoever loses no lives sees for how long, as long as the popup is open.</summary>
    private void ShowLifeCost(IPopup? popup)
    {
        if (popup == null)
            return;
        TimeCountdown2 countdown = popup.Object.GetOrAdd<TimeCountdown2>();
        // Cleared because this method runs on the same popup again when the unlimited time ends.
        countdown.FinishTime = null;
        if (!GamePrefs.HasUnlimitedLives)
        {
            // -1 is below 0, so SetCostIcon writes an empty text and only the picture speaks.
            SetCostIcon(popup, Stage.Pictures.Get("ui/icon-life-lost"), -1);
            return;
        }
        countdown.OnCountdown = left => SetCostIcon(popup, UIFactory.GetSpriteItemRewards(ItemType.UnlimitedLive)!, left);
        // Starts over when the time is up: the check above then shows the lost life, or, if
        // unlimited lives still hold, the countdown is set up again.
        countdown.OnFinish = () => ShowLifeCost(popup);
        countdown.Follow(static () => GamePrefs.UnlimitedLivesEndTime);
    }

    private void ShowRewardChange(IPopup? popup) => SetRewardChange(
        popup, SpecialEventManager.GetWinPoints(LevelType.Saga, Level, hasBonus: true), SpecialEventManager.GetWinPoints(LevelType.Saga, Level, hasBonus: false));
}
