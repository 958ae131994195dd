/*
 * Ends the level on request, won with chosen stars or lost, through the usual win and
 * no-more-moves steps.
 */
namespace Tesmer;

// The end of a level without its moves.
public sealed partial class MainGame : IPlayedLevel
{
    public bool AwaitsPlayer => Playing && !_isEnded && Board.Interactable && !Info.Active;

    public void Win(int stars)
    {
        if (stars > 0)
        {
            // Scores adds points for moves left, which could lift the stars above those asked for.
            RemainingMoves = 0;
            Count((stars switch { 1 => _levelData.Score1, 2 => _levelData.Score2, _ => _levelData.Score3 }) - Score);
        }
        OnWin();
    }

    public void Lose()
    {
        SetInteractable(false);
        SetIdle(false);
        RemainingMoves = 0;
        ShowNoMoreMoves(NoMovesDelay);
    }
}
