using Brenvik;

namespace Tesmer;

// What a mode asks and shows the player.
public partial class GameController
{
    /// <summary>Asks whether to begin the level anew.</summary>
    /// <param name="no">Play on. Also called when the question is closed.</param>
    public virtual void ShowConfirmRestartLevel(Callback yes, Callback no) => PanelHelper.ShowPopupConfirmOption(
        TextID.Title_Restart, TextID.Text_Confirm_Restart_Level, yes, no, TextID.Text_Button_Restart, TextID.Text_Button_Play_On, no);

    /// <summary>Asks whether to leave the level.</summary>
    /// <inheritdoc cref="ShowConfirmRestartLevel"/>
    public virtual void ShowConfirmQuitLevel(Callback yes, Callback no) => PanelHelper.ShowPopupConfirmOption(
        TextID.Title_Quit_Level, TextID.Text_Confirm_Quit_Level, yes, no, TextID.Text_Button_Quit, TextID.Text_Button_Play_On, no);

    /// <summary>Sells more moves to those who have come far enough to know coins: at first for a price, later with a choice.</summary>
    /// <returns>Whether they have that choice.</returns>
    protected static bool SellMoves(int boughtCount, bool isHardLevel)
    {
        if (GamePrefs.MaxLevel < Unlocks.UnlockNoMoreMoveBuyCoin)
        {
            Game.OnShowNoMoreMovesCallback();
            return false;
        }
        Game.OnShowPopup();
        bool canChoose = GamePrefs.MaxLevel >= Unlocks.UnlockNoMoreMoveOffer;
        if (canChoose)
            PanelHelper.ShowAddMoveOption(boughtCount, Game.OnKeepPlaying, Game.OnCloseAddMove, isHardLevel);
        else
            PanelHelper.ShowAddMove(boughtCount, Game.OnKeepPlaying, Game.OnCloseAddMove, isHardLevel);
        return canChoose;
    }

    /// <summary>Shows what the level asks for once more, before it begins anew.</summary>
    public virtual void ShowLevelInfo(LevelType levelType, int level, int sublevel, bool isRetry) => PanelHelper.ShowLevelInfo(
        level, _ => Replay(levelType, level, sublevel, isRetry), viaItem: true, levelType.IsChallenge(), MainMenu.Load);

    public virtual void Replay(LevelType levelType, int level, int sublevel, bool isRetry)
    {
        if (isRetry)
            AnalyticsManager.LogRetry(levelType, level, sublevel);
        PanelHelper.LoadMainGame();
    }

    /// <summary>Shows on a popup what the player's wish costs.</summary>
    /// <param name="value">Less than 0 for a picture that says it all.</param>
    public virtual void SetCostIcon(IPopup? popup, Sprite icon, int value) =>
        SetCostIcon(popup, icon, value < 0 ? "" : string.Format(Configs.FORMAT_USE_ITEM, value.ToText()));

    /// <inheritdoc cref="SetCostIcon(IPopup?, Sprite, int)"/>
    public virtual void SetCostIcon(IPopup? popup, Sprite icon, string? value) => popup?.Object.Get<CostSign>()?.Show(icon, value);

    /// <summary>Shows on a popup how many season points a win would have brought, and how many it will bring after this.</summary>
    public virtual void SetRewardChange(IPopup? popup, int higher, int lower) => popup?.Object.Get<RewardChangeSign>()?.Show(higher, lower);
}
