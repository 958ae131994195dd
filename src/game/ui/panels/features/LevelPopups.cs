using Brenvik;

namespace Tesmer;

// The popups of levels and challenges, by their interfaces. One that has no row in PoolFactory yet counts as closed at once.

/// <summary>What a level asks for, before it begins.</summary>
public interface IPopupLevelInfo : IPopup
{
    void SelectLevel(int level, Callback<int>? onPlay, bool viaItem, bool isRush, Callback? onClose);
}

/// <summary>The same, with helpers to take along.</summary>
public interface INewLevelInfo : IPopupLevelInfo;

/// <summary>The goal, over the board, when a level begins.</summary>
public interface IStartLevel : IPopup
{
    void OnShow(string targetDescription, Sprite iconTarget, Sprite character, Callback? onClose);
}

/// <summary>Somebody says something during a level.</summary>
public interface ILevelMessage : IPopup
{
    void OnShow(string message, Callback? onClose);
}

public interface ILevelComplete : IPopup
{
    void OnShow(Callback? onClose);
}

public interface ILevelFailed : IPopup
{
    void OnShow(Callback? onClose);
}

public interface IWin : IPopup
{
    void OnShow(int starCount, int scores, int reward, bool isHard, bool isShowStars, bool isShowScores, Callback? onNext, Callback? onClose);
}

/// <summary>After a lost level: once more?</summary>
public interface IRetry : IPopup
{
    void OnShow(int level, bool isHard, Sprite targetIcon, Callback<bool>? onRetry, Callback? onClose);
}

/// <summary>The same with a pack of helpers to buy.</summary>
public interface IRetryAndHelp : IRetry;

/// <summary>More moves for coins.</summary>
public interface IAddMove : IPopup
{
    void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel);
}

/// <summary>More moves, with helpers or without.</summary>
public interface IAddMoveOption : IAddMove
{
    /// <summary>Whether giving up costs season points: then the player is told so first. Set it when the popup is shown.</summary>
    bool NeedConfirm { get; set; }
}

/// <summary>More moves in a challenge.</summary>
public interface IRushAddMove : IAddMove;

/// <summary>More moves in a challenge, for coins or for a video.</summary>
public interface IRushAddMoveOption : IPopup
{
    void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback<int>? onWatchAds, Callback? onClose, bool hardLevel);
}

/// <summary>Leave the level, or begin it anew? It says what that costs.</summary>
public interface IConfirmRestart : IPopupConfirmOption;

/// <summary>Giving up costs the first-try bonus: does the player want that?</summary>
public interface IPopupConfirmLoseBonus : IPopup
{
    void OnShow(Callback? onConfirm, Callback? onClose);
}

/// <summary>A word of help that slides in while the level goes on.</summary>
public interface IInfoPopup : IPopup
{
    /// <param name="callback">Called when it has gone, however it was closed.</param>
    void OnShow(string text, string buttonText, Callback? callback);
}

/// <summary>The best players of a level.</summary>
public interface ILevelRanking : IPopup
{
    void Show(int level);

    void Hide();
}

/// <summary>Sounds, music, and the ways out of a level. It only tells what the player wishes; the level's rules decide.</summary>
public interface ISettingInGame : IPopup;

/// <summary>Giving up costs more than the level: does the player want that?</summary>
public interface IConfirmCloseRushAddMove : IPopup
{
    void ShowConfirm(Callback? onAccept, Callback? onClose);
}

/// <summary>A level of the rally is lost.</summary>
public interface IRushLose : IPopup
{
    void OnShow(int level, Sprite target, Callback? onAccept, Callback? onClose);
}

/// <summary>Invites to the rally, as long as it goes on.</summary>
public interface IStartRush : IPopup
{
    void OnShow(Callback? onPlay, Callback? onClose);
}

/// <summary>A stage of a challenge is won.</summary>
public interface IRewardRush : IPopup
{
    void OnShow(Callback? onClaim, Callback? onClose);
}

/// <summary>The ladder of riddles.</summary>
public interface IPopupBrainOut : IPopup
{
    void OnShow(Callback<int>? onPlay, Callback? onClose);
}

/// <summary>The same, with helpers to take along.</summary>
public interface IPopupBrainOutNew : IPopupBrainOut;

public interface IPopupBrainOutReward : IPopup
{
    void OnShow(Callback? onClose);
}
