using Brenvik;

using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays the levels on show, for pictures and measures.</summary>
internal static class Player
{
    private static bool _isPressed;

    /// <summary>Sends a car when one may be sent, and goes on with Enter when a popup waits.</summary>
    /// <param name="wantsToLose">Presses the pads that lead to nothing, and leaves popups to others.</param>
    public static void Play(bool wantsToLose = false)
    {
        if (MainGame.Instance is not { } level || Board.Instance is not { } board)
            return;
        if (!wantsToLose && (_isPressed || PoolManager.Instance.IsAnyOpen))
            Stage.Input.ReportKey(Key.Return, _isPressed = !_isPressed);
        else if (board is { Interactable: true, Processing: false } && Bot.All[^1].Choose(board, level.CurrentCarType, wantsToLose) is { } pad)
            level.Deploy(pad.Row, pad.Column);
    }
}
