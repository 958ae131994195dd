using Brenvik;

using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays the levels on show, for pictures and measures.</summary>
internal static class Player
{
    private static Key? _pressed;
    private static Vector2? _touched;

    /// <summary>Sends a car when one may be sent, does what a lesson asks, and goes on with Enter when a popup waits. It buys nothing.</summary>
    /// <param name="wantsToLose">Presses the pads that lead to nothing, and leaves popups to others.</param>
    /// <param name="choose">Chooses a launch pad; without it a bot does, which doesn't think ahead.</param>
    public static void Play(bool wantsToLose = false, Func<MainGame, Cell?>? choose = null)
    {
        if (_pressed is { } key)
        {
            Stage.Input.ReportKey(key, false);
            _pressed = null;
            return;
        }
        if (Info.Active)
        {
            Stage.Input.ReportKey((_pressed = Key.Escape).Value, true);
            return;
        }
        // On the map, too: from there it goes on to the next level.
        if (!wantsToLose && PoolManager.Instance.IsAnyOpen)
        {
            Stage.Input.ReportKey((_pressed = IsToBeClosed() ? Key.Escape : Key.Return).Value, true);
            return;
        }
        if (MainGame.Instance is not { } level || Board.Instance is not { } board)
            return;
        if (_touched is { } place)
        {
            Stage.Input.ReportTouch(0, place, TouchPhase.Ended);
            _touched = null;
        }
        else if (level.Tutorial != null && TutorialPopup.Showing && !board.Interactable)
            Stage.Input.ReportKey((_pressed = Key.Escape).Value, true);
        else if (level.PlayingTutorial)
        {
            if (board.Interactable && level.Tutorial!.Asked is { } asked)
                Stage.Input.ReportTouch(0, (_touched = Camera.Main!.WorldToScreen(new Vector2(asked.X, asked.Y))).Value, TouchPhase.Began);
        }
        else if (board is { Interactable: true, IsSettled: true } && (choose == null ? Bot.All[^1].Choose(board, level.CurrentCarType, wantsToLose) : choose(level)) is { } pad)
            level.Deploy(pad.Row, pad.Column);
    }

    /// <summary>Forgets what it held in another game.</summary>
    public static void Reset() => (_pressed, _touched) = (null, null);

    /// <summary>Offers, and the settings, which Enter doesn't leave.</summary>
    private static bool IsToBeClosed() =>
        IsShown<IAddMove>() || IsShown<IAddMoveOption>() || IsShown<IRushAddMove>() || IsShown<IRushAddMoveOption>() || IsShown<IBuyItemByCoin>() || IsShown<ISettingInGame>() || IsShown<IShopInGame>()
        || (IsShown<IRetry>() || IsShown<IRetryAndHelp>()) && !HasEntry();

    /// <summary>Whether the player could begin the level once more.</summary>
    public static bool HasEntry() => MainGame.LevelType.GetEntryType() switch
    {
        EntryType.Ticket => GamePrefs.HasTicket,
        EntryType.BrainOutTicket => GamePrefs.HasBrainOutTicket,
        EntryType.Life => MainGame.HasLife(),
        _ => true,
    };

    private static bool IsShown<T>() => PanelHelper.GetPopup<T>(autoSpawn: false) is { Object.ActiveInTree: true };
}
