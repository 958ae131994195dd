/*
 * Fills a canvas with buttons that open the popups of the game with sample values. Build loads the
 * game, writes a player's state into GamePrefs, then makes the label, the buttons and a box for
 * the language. Most entries call PanelHelper directly; the ones that need several steps or a
 * delay have a method below. What a popup answers comes back through callbacks made by Tell, which
 * put a word into the shared label, so Build must have run before one of them fires.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The popups of the game. Open them with a click, close them with the mouse, Escape or Enter.</summary>
internal static class PopupsPage
{
    /// <summary>
    /// One goal for the popups about a level, so that they can be compared with each other.
    /// </summary>
    private const TargetType Goal = TargetType.CollectBox;

    /// <summary>
    /// Tell returns a callback. Where a popup passes a value, the entry wraps it in a lambda that
    /// makes the callback and runs it at once, hence the second pair of brackets: for 5 moves the
    /// label reads "5 moves". The two free entries hand the popup that PanelHelper returns on to
    /// ShowFreeTry, which writes 23 * 3600 + 59 * 60 = 86340 seconds as a time on its cost sign,
    /// and does nothing if the popup is null.
    /// </summary>
    private static readonly (string Word, Action Open)[] _popups =
    [
        ("tour: menu", static () => PopupTour.Start(PopupTour.Menu, Tell("all seen"))),
        ("tour: level", static () => PopupTour.Start(PopupTour.Level, Tell("all seen"))),
        ("message", ShowMessage),
        ("to the shop", static () => PanelHelper.ShowPopupNotEnoughtCoin(TextID.Title_Buy_Lives, Tell("shop"), Tell("closed"))),
        ("question", static () => AlertPopup.Show<ConfirmPopup>("", TextManager.GetText(TextID.Text_Content_Restart), static answer => Tell(answer.ToString())())),
        ("one on another", ShowStack),
        ("waiting", static () => Wait(useIcon: false)),
        ("wheel", static () => Wait(useIcon: true)),
        ("language", static () => PanelHelper.OpenPopup<ILanguage>(Tell("closed"))),
        ("name", static () => PanelHelper.ShowInputUserName(Tell("named"), 0, Tell("closed"))),
        ("notice", static () => PanelHelper.ShowUnlockAtLevel(15)),
        ("help", static () => PanelHelper.ShowInfo(TextID.HowToSeeNextCar, Tell("read"))),
        ("settings", static () => PanelHelper.OpenPopup<ISettingInGame>(Tell("closed"))),
        ("goal", static () => PanelHelper.ShowStartLevel(Goal, Tell("gone"))),
        ("level message", static () => PanelHelper.ShowLevelMessage(TextID.Out_Of_Space, Goal, Tell("closed"))),
        ("complete", static () => PanelHelper.ShowLevelComplete(Goal, Tell("gone"))),
        ("failed", static () => PanelHelper.ShowLevelFailed(Goal, Tell("gone"))),
        ("won", static () => PanelHelper.ShowWinLevel(Goal, 3, 12450, 0, true, true, true, Tell("next"), Tell("closed"))),
        ("try again", static () => PanelHelper.ShowRetry(12, true, UIFactory.GetTarget(Goal), static _ => Tell("retry")(), Tell("closed"))),
        ("more moves", static () => PanelHelper.ShowAddMove(0, static moves => Tell($"{moves.ToText()} moves")(), Tell("closed"), true)),
        ("more and help", static () => PanelHelper.ShowAddMoveOption(1, static moves => Tell($"{moves.ToText()} moves")(), Tell("closed"), false)),
        ("help to try", static () => PanelHelper.ShowRetryAndHelp(12, false, UIFactory.GetTarget(Goal), static isBought => Tell(isBought ? "bought" : "retry")(), Tell("closed"))),
        ("try for free", static () => ShowFreeTry(PanelHelper.ShowRetry(12, false, UIFactory.GetTarget(Goal), static _ => Tell("retry")(), Tell("closed")))),
        ("or with help", static () => ShowFreeTry(PanelHelper.ShowRetryAndHelp(12, true, UIFactory.GetTarget(Goal), static _ => Tell("retry")(), Tell("closed")))),
        ("level info", static () => PanelHelper.ShowLevelInfo(60, static level => Tell($"play {level.ToText()}")(), onClose: Tell("closed"))),
        ("special car", static () => PanelHelper.ShowPopupBuyItemByCoin(BuyItemData.Clown, static _ => Tell("bought")(), Tell("closed"))),
        ("rewards", static () => PanelHelper.ShowReward([new(ItemType.Coin, 50), new(ItemType.Joker, 2), new(ItemType.UnlimitedLive, 60), new(ItemType.PoliceCar, 1)], Tell("claimed"))),
        ("lives", static () => PanelHelper.ShowPopupBuyLiveMainMenu(static _ => Tell("refilled")(), Tell("closed"))),
        ("tickets", static () => PanelHelper.ShowPopupBuyTicket(static _ => Tell("refilled")(), Tell("closed"))),
        ("talk", static () => PanelHelper.ShowDialogue(11, LocationDialogue.ingame, true, Tell("heard"), Tell("closed"))),
        ("lesson", ShowLesson),
        ("leave", static () => PanelHelper.ShowConfirmQuitLevel(TextID.Text_Content_Quit_Level, Tell("leave"), Tell("stay"), Tell("closed"))),
        ("start over", static () => PanelHelper.ShowConfirmRestart(TextID.Text_Content_Restart, Tell("restart"), Tell("stay"), Tell("closed"))),
        ("rating", static () => PanelHelper.OpenPopup<IRating>(Tell("closed"))),
        ("profile", static () => PanelHelper.OpenUserProfile(Tell("closed"))),
        ("new name", static () => PanelHelper.OpenPopup<PopupConfimChangeName>(Tell("closed"))),
        ("credits", static () => PanelHelper.OpenPopup<ICredit>(Tell("closed"))),
        ("problem", static () => PanelHelper.OpenPopup<IBugReport>(Tell("closed"))),
        ("not sent", static () => PanelHelper.ShowPopupPath(TextID.Text_Thank_Report_File, "2026-12-24 00-30-12.txt")),
        ("not saved", static () => PanelHelper.ShowPopupPath(TextID.Message_Cant_Save, "/home/somebody/.local/share/TootleTown")),
        ("gift code", static () => PanelHelper.OpenPopup<IGiftCode>(Tell("closed"))),
        ("free code", static () => PanelHelper.ShowFreeGiftCode(true, Tell("accepted"), Tell("closed"))),
        ("no code left", static () => PanelHelper.ShowFreeGiftCode(false, Tell("accepted"), Tell("closed"))),
    ];

    private static Label _told = null!;

    public static void Build()
    {
        GameStart.Load();
        // The state is written after the load and before a button exists, so that a popup opened
        // by the first click already finds these coins, lives, tickets and the level.
        GamePrefs.AddCoins(30);
        GamePrefs.SetMaxLevel(60);
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive, true);
        GamePrefs.AddFreeLives(2);
        GamePrefs.AddFreeTickets(1);
        // The value is dropped; only reading the property matters here.
        _ = PoolManager.Instance;
        Transform canvas = Easel.Canvas("#a2e06e");
        _told = Easel.Text(canvas, "", 0, 860, 1000, 80, 48, outline: "#1b2f86");
        // Three columns at x -340, 0 and 340, with a new row 116 lower after every third entry:
        // entry 4 stands at x 0, y 634. The action is read from the table right here, so no copy
        // of i is needed.
        for (int i = 0; i < _popups.Length; i++)
            Easel.Button(canvas, _popups[i].Word, (i % 3 - 1) * 340, 750 - i / 3 * 116, _popups[i].Open, "blue", "#1b2f86", width: 320);
        // The names before Limit, in the order of their values. The box reports a position, which
        // is cast straight back to LanguageType below, so the values must run from 0 to Limit - 1
        // without gaps; a gap would make a name choose another language.
        string[] languages = [.. Enum.GetNames<LanguageType>().Take((int)LanguageType.Limit)];
        new ComboBox(canvas, "language", languages, 0, -860, 1000, 3, static chosen => TextManager.SetCurrentLanguage((LanguageType)chosen))
            .Show((int)TextManager.CurrentLanguage);
    }

    /// <summary>
    /// Makes a callback that looks up the label only when it runs. That lets the static table
    /// above, filled while _told is still null, hold such callbacks.
    /// </summary>
    private static Callback Tell(string what) => () => _told.Text = what;

    private static void ShowMessage() =>
        PanelHelper.ShowPopupConfirm(TextID.Title_Buy_Lives, TextID.Message_Buy_Lives, Tell("confirmed"), Tell("closed"));

    /// <summary>
    /// The lower popup of the pair that ShowStack opens; it has no button of its own.
    /// </summary>
    private static void ShowQuestion() => PanelHelper.ShowMiniGameQuit(Tell("left"), Tell("stayed"));

    /// <summary>As it is while the player loses no lives.</summary>
    private static void ShowFreeTry(IPopup? popup) =>
        popup?.Object.Get<CostSign>()!.Show(UIFactory.GetSpriteItemRewards(ItemType.UnlimitedLive)!, (23 * 3600f + 59 * 60).ToHMSString());

    /// <summary>
    /// Puts a chest on the canvas just for this lesson, since the tutorial needs something to point
    /// at. The mark on the chest and the call of ShowTutorial carry the same step ID, which ties
    /// the two together, so change both or neither. The chest must stand before the tutorial
    /// starts.
    /// </summary>
    private static void ShowLesson()
    {
        Image chest = Easel.Image(_told.Transform.Parent!, "meta/chest-star", 460, 300, 150, 150);
        chest.Object.Add<CommonButton>().Clicked += () => Tell("opened")();
        chest.Object.Add<MarkingStepTutorial>(mark => (mark.TutorialStepID, mark.FlipHand) = (TutorialStepID.ButtonStarChest, true));
        // The chest is not destroyed inside the tutorial's own callback but handed to
        // CallOnUpdate, so the callback can finish first.
        PanelHelper.ShowTutorial(TutorialStepID.ButtonStarChest, TextID.Tutorial_Star_Chest, () => Manager.Instance.CallOnUpdate(chest.Object.Destroy), true, 1);
    }

    private static void ShowStack()
    {
        ShowQuestion();
        // The message comes 0.6 later, on top of the question if that is still open. The delay is
        // not cancelled when the question is closed earlier; then the message appears alone.
        Manager.Instance.DelayCall(0.6f, ShowMessage);
    }

    /// <summary>
    /// Starts the waiting screen and ends it after a delay of 2. The two calls belong together:
    /// nothing else on this page stops the waiting.
    /// </summary>
    private static void Wait(bool useIcon)
    {
        PanelHelper.StartWaiting(useIcon);
        Manager.Instance.DelayCall(2, PanelHelper.StopWaiting);
    }
}
