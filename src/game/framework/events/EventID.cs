namespace Tesmer;

/// <summary>What the parts of the program tell each other across rooms. Each event has fixed arguments; without a word here it has none.</summary>
public enum EventID
{
    /// <summary>Int: the new coin total.</summary>
    CoinsChanged = 0,
    /// <summary>Int: the total of lives.</summary>
    LivesChanged = 1,
    /// <summary>Int: the total of tickets.</summary>
    TicketsChanged = 2,
    /// <summary>Int.</summary>
    BrainOutTicketsChanged = 3,
    /// <summary>Int.</summary>
    PumpkinsChanged = 4,
    TurkeysChanged = 5,
    /// <summary>Int: the new count.</summary>
    JokersChanged = 6,
    /// <summary>Int: the new count.</summary>
    ClownsChanged = 7,
    /// <summary>Int: the new count.</summary>
    PoliceCarsChanged = 8,
    /// <summary>Int: the new count.</summary>
    ChangeCarsChanged = 9,
    /// <summary>PopupBehaviour: the popup.</summary>
    ShowPopup = 10,
    /// <summary>PopupBehaviour: the popup.</summary>
    HidePopupFinished = 11,
    OpenPanel = 12,
    /// <summary>PanelID: always OpenChest.</summary>
    ClosePanel = 13,
    /// <summary>MainPanelID: the page.</summary>
    OpenMainPanel = 14,
    SelectLevel = 15,
    ShowSaga = 16,
    ShowRewards = 17,
    OpenChest = 18,
    TimeController = 19,
    SetTime = 20,
    MovingItemRewardCompleted = 21,
    LoginFB = 22,
    UpdateStarCollect = 23,
    /// <summary>ItemData, three-float position of the item.</summary>
    CollectReward = 24,
    /// <summary>AnimationState: the finished state.</summary>
    EndAnimationDB = 25,
    /// <summary>ItemType, int: the amount added.</summary>
    ItemChanged = 26,
    RewardRushEnd = 27,
    NewRewardRushAppear = 28,
    BuySuperBundlePack = 29,
    /// <summary>Bool: true when the social-network picture has arrived, false for a login result or an avatar picked in the profile.</summary>
    LoadAvatarUser = 30,
    ShowReward = 31,
    ReOpenLuckyWheel = 32,
    StartLoadScene = 33,
    UpdateLiveInfinity = 34,
    /// <summary>Bool: always true.</summary>
    ChangeLanguage = 35,
    SetActivePanelHome = 36,
    GotoMaxLevel = 37,
    ResetBundlePack = 38,
    /// <summary>UnlockFunctionType, three-float position of the icon.</summary>
    UnlockFunction = 39,
    /// <summary>TutorialStepID.</summary>
    SetTutorialStep = 40,
    /// <summary>Bool: always true.</summary>
    IAPRemoveAds = 41,
    ShowCurrentCoin = 42,
    CloudAccountChanged = 43,
    ShowUnlockFunction = 44,
    StartPlayGame = 45,
    BuyPiggyPack = 46,
    /// <summary>Int: the gift, 0 or 1; bool: true when it was claimed, false when a purchase has brought a new one.</summary>
    ClaimedPiggyRewards = 47,
    ChangeAvatarBorder = 48,
    /// <summary>Int: the new count.</summary>
    NextCarChanged = 49,
    /// <summary>Int: the new count.</summary>
    AddMovesChanged = 50,
    /// <summary>Int: the new count.</summary>
    DoubleManaChanged = 51,
    /// <summary>String: the new name.</summary>
    ChangeUserName = 52,
    BuyLimitedOffer = 53,
    SettingQuit = 54,
    SettingRestart = 55,
}
