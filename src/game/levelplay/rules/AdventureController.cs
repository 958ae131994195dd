/*
 * Plays the adventure as a challenge that takes tickets. Init takes one as a try begins and Refund
 * gives it back, both once tickets are unlocked. Restart, replay and retry go through the one
 * TicketGate made in the constructor, which is told there how to look for a ticket and how to sell
 * one; the challenge itself stays with the base.
 */
namespace Tesmer;

/// <summary>The adventure. Each try costs a ticket, won or lost.</summary>
public sealed class AdventureController : ChallengeController
{
    private readonly TicketGate _gate;

    /// <summary>
    /// HasTicket and IsClosed are functions and not values, so the gate sees the state at the
    /// moment it asks.
    /// </summary>
    public AdventureController() => _gate = new TicketGate(this, ItemType.Ticket, AdventureConfig.Instance.TicketPerPlay)
    {
        HasTicket = static () => GamePrefs.HasTicket,
        IsClosed = static () => GamePrefs.CurrentChallengeEnded,
        Sell = static (onBought, onClose) => PanelHelper.ShowPopupBuyTicket(
            item =>
            {
                AnalyticsManager.LogRefillTicketInGame(item);
                onBought();
            },
            onClose),
        NoteRestart = PathTypeIDWrap.InGameRefillTicket,
        NoteRetry = static () => PathTypeIDWrap.FullPathIDType = PathTypeIDWrap.InGameRefillTicketPath2,
    };

    protected override ChallengeType ChallengeType => ChallengeType.Adventure;

    protected override TextID LevelLabelTextID => TextID.MainGame_Text_Adventure;

    public override void Init()
    {
        base.Init();
        if (GamePrefs.TicketUnlocked)
            GamePrefs.RemoveTicket();
    }

    public override void Refund()
    {
        if (GamePrefs.TicketUnlocked)
            GamePrefs.RefundTicket();
    }

    /// <summary>Whoever buys no ticket is asked again. One may have come by itself meanwhile.</summary>
    public override void ShowConfirmRestartLevel(Callback yes, Callback no) => _gate.ConfirmRestart(yes, no, refused: () =>
    {
        // Looked up anew: if a ticket has come, the restart goes ahead; if not, the same question
        // returns with the same callbacks.
        if (GamePrefs.HasTicket)
            yes();
        else
            ShowConfirmRestartLevel(yes, no);
    });

    /// <summary>
    /// The last two callbacks are both no, so closing the question counts as staying.
    /// </summary>
    public override void ShowConfirmQuitLevel(Callback yes, Callback no) =>
        _gate.ShowCost(PanelHelper.ShowConfirmQuitLevel(TextID.Text_Content_Quit_Level_adventure, yes, no, no));

    /// <summary>
    /// The gate gets both ways on: the base's replay, or the level's info card with the same
    /// arguments.
    /// </summary>
    public override void Replay(LevelType levelType, int level, int sublevel, bool isRetry) =>
        _gate.Enter(() => base.Replay(levelType, level, sublevel, isRetry), () => ShowLevelInfo(levelType, level, sublevel, isRetry));

    /// <summary>
    /// The gate supplies the onRetry that the popup calls, so a retry passes through it; closing
    /// the popup loads the main menu.
    /// </summary>
    public override void ShowLose(Sprite target) =>
        _gate.OfferRetry(onRetry => PanelHelper.ShowRetryAndHelp(Level, false, target, onRetry, MainMenu.Load));
}
