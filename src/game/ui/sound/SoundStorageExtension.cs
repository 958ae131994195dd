/*
 * Turns a SoundID into a clip by way of a table of clip names, and plays it through SoundManager.
 * The name is looked up in Stage.Sound at each call, so no clip is held here.
 */
namespace Tesmer;

/// <summary>Finds and plays sounds by the numbers that popups once stored.</summary>
public static class SoundStorageExtension
{
    /// <summary>
    /// Non and Limit have no entry, so GetAudioClip gives null for them. Different ids may share a
    /// clip: PanelLevelCompleted and PanelWin both lead to "LevelComplete".
    /// </summary>
    private static readonly Dictionary<SoundID, string> _names = new()
    {
        [SoundID.OpenPanel] = "ShowPopupCommon",
        [SoundID.ClosePanel] = "ShowPopup",
        [SoundID.PanelTarget] = "panelTarget",
        [SoundID.PanelLevelCompleted] = "LevelComplete",
        [SoundID.PanelBooster] = "panelBooster",
        [SoundID.PanelBuyBooster] = "panelBuyBooster",
        [SoundID.PanelNextLevel] = "panelNextLevel",
        [SoundID.OpenChest] = "OpenChest",
        [SoundID.DropChest] = "DropChest",
        [SoundID.CollectItemReward] = "CollectItemReward",
        [SoundID.ShowPopup] = "ShowPopup",
        [SoundID.PanelRetry] = "panelRetry",
        [SoundID.PanelLose] = "popupLevelFailed",
        [SoundID.PanelWin] = "LevelComplete",
        [SoundID.ClickItemLevel] = "ClickButtonLevel",
        [SoundID.ClickButton] = "ClickButton",
        [SoundID.PanelAddMoves] = "addMovesBuyed",
        [SoundID.MainMenuMusic] = "MainMenuBGM",
        [SoundID.IngameMusic] = "MainGameBGM",
        [SoundID.Score] = "score",
        [SoundID.TargetScore] = "scoreTarget",
        [SoundID.RushBGM] = "MainGameChallengeBGM",
        [SoundID.NewZone] = "UnlockZone",
        [SoundID.ItemReward] = "CollectItemReward",
    };

    /// <summary>None for a number without a sound.</summary>
    public static SoundClip? GetAudioClip(this SoundID soundID) => _names.TryGetValue(soundID, out string? name) ? Stage.Sound.Find(name) : null;

    /// <summary>
    /// Leaves loop at false, so even MainMenuMusic is played as a single effect and not through the
    /// music player.
    /// </summary>
    public static void PlaySound(this SoundID soundID) => SoundManager.PlaySound(soundID.GetAudioClip());
}
