/*
 * Opens the popups around playing a level: its card, goal, result, retry, extra moves and the
 * questions before leaving. Nearly all methods hand Show two things: a lambda that fills the
 * popup, and a callback that takes over when the popup is damaged, so that the waiting game goes
 * on. That second callback is mostly onClose, which the popup also receives for its normal end.
 * Overloads with a TextID look up the words and pass them on to the string versions.
 * Configs.EnableBeginBooster chooses between two families of cards and must be read alike wherever
 * one is opened or its items are used.
 */
using Brenvik;

namespace Tesmer;

// The popups of levels and challenges.
public static partial class PanelHelper
{
    /// <summary>
    /// How long DelayCall waits after the win popup is being filled before LightFireworks looks at
    /// it.
    /// </summary>
    private const float FireworkDelay = 1;

    /// <summary>
    /// Both card types go through the private overload below, which calls SelectLevel. The fallback
    /// depends on viaItem: with viaItem true and an onPlay given, a damaged card for level 12 leads
    /// to onPlay(12); in all other cases it leads to onClose.
    /// </summary>
    public static IPopup? ShowLevelInfo(int level, Callback<int>? onPlay, bool viaItem = false, bool isRush = false, Callback? onClose = null) =>
        Configs.EnableBeginBooster
            ? ShowLevelInfo<INewLevelInfo>(level, onPlay, viaItem, isRush, onClose)
            : ShowLevelInfo<IPopupLevelInfo>(level, onPlay, viaItem, isRush, onClose);

    /// <summary>Goes into the level that was chosen, with what the player takes along.</summary>
    public static void LoadMainGame()
    {
        // The same switch makes ShowLevelInfo open the INewLevelInfo card, so begin items are used
        // only when that kind of card is in play. It happens before the load is asked for.
        if (Configs.EnableBeginBooster)
            MainGame.UseBeginItem();
        TransitionManager.LoadMainGame();
    }

    /// <summary>Says what the level asks for.</summary>
    public static IPopup? ShowStartLevel(TargetType targetType, Callback? onClose) =>
        ShowStartLevel(targetType, Configs.GetTargetDescription(targetType), onClose);

    /// <inheritdoc cref="ShowStartLevel(TargetType, Callback?)"/>
    public static IPopup? ShowStartLevel(TargetType targetType, string description, Callback? onClose) =>
        Show<IStartLevel>(
            popup => popup.OnShow(description, UIFactory.GetTarget(targetType), UIFactory.GetCharacter(targetType), onClose),
            onClose);

    /// <summary>Lets the one who asked for the goal say something.</summary>
    public static void ShowLevelMessage(TextID textMessage, TargetType targetType, Callback? onClose) =>
        ShowLevelMessage(TextManager.GetText(textMessage), targetType, onClose);

    public static void ShowLevelMessage(string textMessage, TargetType targetType, Callback? onClose) =>
        Show<ILevelMessage>(
            popup =>
            {
                // SetCharacter casts the popup to Brenvik.BasePopup and needs a
                // SetCharacterSkeleton beneath its "character" element. Any popup type passed to
                // it, here or below, has to provide both.
                SetCharacter(popup, targetType, CharacterAnimation.Sad);
                popup.OnShow(textMessage, onClose);
            },
            onClose);

    public static void ShowLevelComplete(TargetType targetType, Callback? onClose) =>
        Show<ILevelComplete>(
            popup =>
            {
                SetCharacter(popup, targetType, CharacterAnimation.Win);
                popup.OnShow(onClose);
            },
            onClose);

    public static void ShowLevelFailed(TargetType targetType, Callback? onClose) =>
        Show<ILevelFailed>(
            popup =>
            {
                SetCharacter(popup, targetType, CharacterAnimation.Sad);
                popup.OnShow(onClose);
            },
            onClose);

    /// <param name="reward">The season points that were won.</param>
    public static IPopup? ShowWinLevel(
        TargetType targetType, int starCount, int scores, int reward, bool isHard, bool isShowStars, bool isShowScores, Callback? onNext, Callback? onClose) =>
        Show<IWin>(
            popup =>
            {
                // The wait starts here, before OnShow, and the lambda keeps hold of the popup. The
                // player may have closed it by then, which is why LightFireworks checks again.
                Manager.Instance.DelayCall(FireworkDelay, () => LightFireworks(popup.Object));
                // The menu shows them once more, when they fly to their counter.
                (MainMenu.WinPoints, MainGame.WinPoints) = (MainMenu.WinPoints + reward, 0);
                SetCharacter(popup, targetType, CharacterAnimation.Win);
                ((Brenvik.BasePopup)popup).View.Image("goal picture").Sprite = UIFactory.GetTarget(targetType);
                // The popup gets this level's reward alone, not the sum stored above. With 5
                // points waiting in MainMenu and a reward of 3, MainMenu.WinPoints becomes 8,
                // MainGame.WinPoints 0, and the popup is given 3.
                popup.OnShow(starCount, scores, reward, isHard, isShowStars, isShowScores, onNext, onClose);
            },
            onClose);

    /// <summary>
    /// A damaged popup counts as closed: onClose runs and onRetry doesn't, so no new try begins
    /// unasked.
    /// </summary>
    public static IPopup? ShowRetry(int level, bool isHard, Sprite targetIcon, Callback<bool>? onRetry, Callback? onClose) =>
        Show<IRetry>(popup => popup.OnShow(level, isHard, targetIcon, onRetry, onClose), onClose);

    /// <summary>The same with a pack to buy, if the store suggests it. A player who can't leave for the map yet has to try again.</summary>
    public static IPopup? ShowRetryAndHelp(int level, bool isHard, Sprite targetIcon, Callback<bool>? onRetry, Callback? onClose)
    {
        // Asked before anything is opened, so that only one of the two retry popups appears.
        if (!ProcessIAPSystem.Suggests(Configs.typeIAPBundleRetry))
            return ShowRetry(level, isHard, targetIcon, onRetry, onClose);
        IPopup? popup = Show<IRetryAndHelp>(popup => popup.OnShow(level, isHard, targetIcon, onRetry, onClose), onClose);
        // If the map unlocks at level 10, a MaxLevel of 9 takes the close button away and 10
        // leaves it. The popup is null when it couldn't be shown, and then there is no button to
        // disable.
        if (GamePrefs.MaxLevel < LevelUnlockFunctionTableAsset.Instance.UnlockSaga)
            popup?.DisableButtonClose();
        return popup;
    }

    /// <summary>
    /// Only the popup can call onKeepPlaying. When it is damaged, onClose runs instead, so play
    /// never continues without the player's choice.
    /// </summary>
    public static void ShowAddMove(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel) =>
        Show<IAddMove>(popup => popup.OnShow(boughtCount, onKeepPlaying, onClose, hardLevel), onClose);

    public static void ShowAddMoveOption(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel) =>
        Show<IAddMoveOption>(popup => popup.OnShow(boughtCount, onKeepPlaying, onClose, hardLevel), onClose);

    public static void ShowRushAddMove(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel) =>
        Show<IRushAddMove>(popup => popup.OnShow(boughtCount, onKeepPlaying, onClose, hardLevel), onClose);

    /// <summary>
    /// Takes two ways to go on, onKeepPlaying and onWatchAds, both before onClose in the argument
    /// order. Neither runs as the fallback.
    /// </summary>
    public static void ShowRushAddMoveOption(int boughtCount, Callback<int>? onKeepPlaying, Callback<int>? onWatchAds, Callback? onClose, bool hardLevel) =>
        Show<IRushAddMoveOption>(popup => popup.OnShow(boughtCount, onKeepPlaying, onWatchAds, onClose, hardLevel), onClose);

    /// <summary>Asks whether to begin the level anew.</summary>
    public static IPopup? ShowConfirmRestart(TextID message, Callback? onClickButtonNegative, Callback? onClickButtonPositive, Callback? onClose = null) =>
        ShowConfirmQuitOrRestart(
            TextManager.GetText(TextID.Title_Restart), TextManager.GetText(message), onClickButtonNegative, onClickButtonPositive,
            TextManager.GetText(TextID.Text_Button_Restart), TextManager.GetText(TextID.Text_Button_Play_On), onClose, ColorType.Orange);

    /// <summary>Asks whether to leave the level.</summary>
    public static IPopup? ShowConfirmQuitLevel(TextID message, Callback? onClickButtonNegative, Callback? onClickButtonPositive, Callback? onClose = null) =>
        ShowConfirmQuitOrRestart(
            TextManager.GetText(TextID.Title_Quit_Level), TextManager.GetText(message), onClickButtonNegative, onClickButtonPositive,
            TextManager.GetText(TextID.Text_Button_Quit), TextManager.GetText(TextID.Text_Button_Play_On), onClose);

    /// <summary>
    /// The callers above put the drastic answer, restart or quit, on the negative side and playing
    /// on on the positive one. A damaged popup gives neither answer, only onClose.
    /// </summary>
    public static IPopup? ShowConfirmQuitOrRestart(
        string title, string message, Callback? onClickButtonNegative, Callback? onClickButtonPositive,
        string buttonNegative, string buttonPositive, Callback? onClose = null, ColorType negativeColor = ColorType.Red) =>
        Show<IConfirmRestart>(
            popup =>
            {
                popup.OnShowPopup(title, message, onClickButtonNegative, onClickButtonPositive, buttonNegative, buttonPositive, onClose);
                // The positive button is green for all callers; the negative one is red unless the
                // caller says otherwise, as ShowConfirmRestart does with orange.
                popup.SetButtonColors(negativeColor, ColorType.Green);
            },
            onClose);

    /// <summary>
    /// There is a single way out, so the same callback serves the button's popup and the fallback.
    /// </summary>
    public static void ShowInfo(TextID text, Callback? callback = null) =>
        Show<IInfoPopup>(popup => popup.OnShow(TextManager.GetText(text), TextManager.GetText(TextID.Text_Button_Ok), callback), callback);

    /// <summary>The ranking of a level, inside another popup.</summary>
    public static StageObject? ShowRankingGroup(int level, Transform parent)
    {
        // Bypasses Show, so there is no fallback callback: without a ranking the method returns
        // null and the caller has to cope with that.
        var ranking = GetInstance<ILevelRanking>(parent);
        ranking?.Show(level);
        return ranking?.Object;
    }

    /// <summary>
    /// With autoSpawn off, a ranking that doesn't exist isn't built merely to be hidden.
    /// </summary>
    public static void HideRanking() => GetInstance<ILevelRanking>(autoSpawn: false)?.Hide();

    /// <summary>A side game is won: somebody cheers, then the player sees what they were given by <see cref="BaseGiftBox.Take"/>.</summary>
    public static void ShowMiniGameRewards(List<ItemData> rewards, Callback? callback) =>
        ShowLevelComplete(TargetType.HelpAmbulance, () => ShowGiven(rewards, callback));

    public static void ShowRushLose(int level, Sprite target, Callback? onAccept, Callback? onClose) =>
        Show<IRushLose>(popup => popup.OnShow(level, target, onAccept, onClose), onClose);

    /// <summary>
    /// When the popup is damaged, the rush isn't started; onClose runs as if the player had
    /// declined.
    /// </summary>
    public static void ShowStartRush(Callback? onPlay, Callback? onClose) => Show<IStartRush>(popup => popup.OnShow(onPlay, onClose), onClose);

    public static void ShowRewardRush(Callback? claimReward, Callback? onClose) => Show<IRewardRush>(popup => popup.OnShow(claimReward, onClose), onClose);

    public static void ShowBrainOut(Callback<int>? onPlay, Callback? onClose)
    {
        // Follows the same switch as ShowLevelInfo, with the same arguments and fallback for
        // either popup.
        if (Configs.EnableBeginBooster)
            Show<IPopupBrainOutNew>(popup => popup.OnShow(onPlay, onClose), onClose);
        else
            Show<IPopupBrainOut>(popup => popup.OnShow(onPlay, onClose), onClose);
    }

    public static void ShowBrainOutReward(Callback? onClose) => Show<IPopupBrainOutReward>(popup => popup.OnShow(onClose), onClose);

    /// <summary>Puts the person who asked for the goal in the place of the popup's character.</summary>
    internal static void SetCharacter(IPopup popup, TargetType targetType, CharacterAnimation status) =>
        ((Brenvik.BasePopup)popup).View["character"].GetInChildren<SetCharacterSkeleton>()!.SetCharacterStatus(UIFactory.GetCharacterType(targetType), status);

    /// <summary>Whoever has asked for the level plays it without its card, if that is damaged.</summary>
    private static IPopup? ShowLevelInfo<T>(int level, Callback<int>? onPlay, bool viaItem, bool isRush, Callback? onClose) where T : class, IPopupLevelInfo =>
        Show<T>(popup => popup.SelectLevel(level, onPlay, viaItem, isRush, onClose), viaItem && onPlay != null ? () => onPlay(level) : onClose);

    private static void LightFireworks(StageObject popup)
    {
        // The pattern fails for null as well as for a popup that is switched off, so a popup
        // closed during the delay gets no fireworks. GetOrAdd keeps a popup that is shown again
        // from collecting a second PopupFireworks.
        if (popup.OrNone() is { ActiveSelf: true })
            popup.GetOrAdd<PopupFireworks>().Light();
    }
}
