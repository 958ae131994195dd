/*
 * Applies the ticket rules to the riddle levels. Init writes the sign and takes one ticket, and
 * Refund returns it if the level can't begin. The TicketGate built in the constructor checks for a
 * ticket, and offers some where there is none, before a restart or a retry, but takes none itself.
 * A win stores the next level and asks for a cloud sync, and OnGoOn tells the menu whether the
 * player goes on.
 */
using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>The riddles: one after another, each try for a ticket of its own.</summary>
public sealed class BrainOutController : GameController
{
    private const float RainbowBusChance = 0.9f;

    private readonly TicketGate _gate;

    public BrainOutController() => _gate = new TicketGate(this, ItemType.BrainOutTicket, BrainOutConfig.Instance.TicketPerPlay)
    {
        HasTicket = static () => GamePrefs.HasBrainOutTicket,
        Sell = static (onBought, onClose) => PanelHelper.ShowPopupBuyItemByCoin(
            BuyItemData.BrainOutTicket,
            item =>
            {
                AnalyticsManager.LogRefillBrainOutTicketInGame(item);
                onBought();
            },
            onClose),
        NoteRestart = PathTypeIDWrap.InGameRefillBrainOutTicket,
        NoteRetry = static () => PathTypeIDWrap.FullPathIDType = PathTypeIDWrap.InGameRefillBrainOutTicketPath2,
        CountsBoughtRetry = false,
    };

    /// <summary>
    /// Draws a new number at each read, so two reads in the same level may disagree.
    /// </summary>
    public override bool ForceSetGarageRainbowBus => Stage.Random.Value < RainbowBusChance;

    public override LevelData? LoadLevelData() => LevelData.LoadBrainOut(Level);

    public override void Init()
    {
        Game.SetLevelLabel(TextID.Maingame_Text_BrainOut);
        Game.SetLevelText(Level.ToString("00"));
        GamePrefs.BrainOutTickets--;
    }

    public override void Refund() => GamePrefs.BrainOutTickets++;

    /// <summary>
    /// Who has no ticket and buys none plays on, just as if they had answered no.
    /// </summary>
    public override void ShowConfirmRestartLevel(Callback yes, Callback no) => _gate.ConfirmRestart(yes, no, refused: no);

    public override void ShowNoMoreMoves(int boughtCount, bool videoEnabled, bool isHardLevel) => SellMoves(boughtCount, isHardLevel);

    /// <summary>
    /// The popup hands back the level for the replay, so the level given here isn't used.
    /// </summary>
    public override void ShowLevelInfo(LevelType levelType, int level, int sublevel, bool isRetry) => PanelHelper.ShowBrainOut(
        shown => Replay(levelType, shown, sublevel, isRetry),
        static () =>
        {
            MainGame.LevelType = LevelType.Saga;
            MainMenu.Load();
        });

    public override void OnWin()
    {
        GamePrefs.BrainOutMaxLevel = Level + 1;
        GameDataManager.ForceSyncCloud(false, true, null);
    }

    public override void OnGoOn(bool goesOn) => MainMenu.NewBrainOutLevel = goesOn;

    public override void ShowLose(Sprite target) => _gate.OfferRetry(
        onRetry => GamePrefs.MaxLevel < Unlocks.UnlockRetryAndHelp
            ? PanelHelper.ShowRetry(Level, Game.HardLevel, target, onRetry, MainMenu.Load)
            : PanelHelper.ShowRetryAndHelp(Level, Game.HardLevel, target, onRetry, MainMenu.Load),
        ColorType.Orange);
}
