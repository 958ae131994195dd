using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays the level on show, for pictures and measures.</summary>
internal static class Player
{
    /// <summary>Sends a car when one may be sent.</summary>
    public static void Play()
    {
        if (MainGame.Instance is { } level && Board.Instance is { Interactable: true, Processing: false } board
            && Bot.All[^1].Choose(board, level.CurrentCarType) is { } pad)
            level.Deploy(pad.Row, pad.Column);
    }
}
