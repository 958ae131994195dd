/*
 * Gives mini-games their own colour mix, popups and way back after a loss. Init only sets an icon
 * and takes nothing, so a subclass that charges there must override Refund too. LoadLevelData is
 * left to subclasses, since the base returns none. After a loss, ShowLose leads through Retry to a
 * fresh load of the main game.
 */
namespace Tesmer;

/// <summary>The rules of mini-games that are played on the board of a level. Who wins one gets its rewards.</summary>
public abstract class MiniGameController : GameController
{
    public override int MaxSameColor => 2;

    public override int ColorRepeat => 2;

    public override bool RemoveColorEnabled => false;

    public override bool MiniGame => true;

    public override int ExtraMovesByWatchVideo => Configs.MiniGameExtraMovesByWatchVideo;

    public override void Init() => Game.SetIconMiniGame(Stage.Pictures.Get("ui/icon-mini-game"));

    public override void ShowConfirmRestartLevel(Callback yes, Callback no) => PanelHelper.ShowMiniGameRestart(yes, no);

    public override void ShowConfirmQuitLevel(Callback yes, Callback no) => PanelHelper.ShowMiniGameQuit(yes, no);

    public override void ShowNoMoreMoves(int boughtCount, bool videoEnabled, bool isHardLevel)
    {
        Game.OnShowPopup();
        // Both must hold: no video watched yet, and moves to gain from one. With 0 moves
        // configured, the offer without a video opens.
        if (videoEnabled && ExtraMovesByWatchVideo > 0)
            PanelHelper.ShowRushAddMoveOption(boughtCount, Game.OnKeepPlaying, Game.OnWatchAds, Game.OnCloseAddMove, isHardLevel);
        else
            PanelHelper.ShowAddMoveOption(boughtCount, Game.OnKeepPlaying, Game.OnCloseAddMove, isHardLevel);
    }

    /// <summary>
    /// Whatever flag the popup passes is dropped, so every retry takes the same way.
    /// </summary>
    public override void ShowLose(Sprite target) => PanelHelper.ShowRetry(Level, Game.HardLevel, target, static _ => Retry(), MainMenu.Load);

    private static void Retry()
    {
        if (Configs.EnableBeginBooster)
            PanelHelper.ShowLevelInfo(GamePrefs.CurrentLevel, static _ => PanelHelper.LoadMainGame(), viaItem: true, onClose: MainMenu.Load);
        else
            TransitionManager.LoadMainGame();
    }
}
