namespace Tesmer;

/// <summary>Sounds by number. Today whoever wants one plays it by its name.</summary>
public enum SoundID
{
    Non = 0,
    OpenPanel = 1,
    ClosePanel = 2,
    PanelTarget = 3,
    PanelLevelCompleted = 4,
    PanelBooster = 5,
    PanelBuyBooster = 6,
    PanelNextLevel = 7,
    OpenChest = 8,
    DropChest = 9,
    CollectItemReward = 10,
    ShowPopup = 11,
    PanelRetry = 12,
    PanelLose = 13,
    PanelWin = 14,
    ClickItemLevel = 15,
    ClickButton = 16,
    PanelAddMoves = 17,
    MainMenuMusic = 18,
    IngameMusic = 19,
    Score = 20,
    TargetScore = 21,
    RushBGM = 22,
    NewZone = 23,
    ItemReward = 24,

    /// <summary>How many there are.</summary>
    Limit = 25,
}
