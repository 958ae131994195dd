namespace Tesmer;

/// <summary>The card with the moves, as popups that sell some see it: they lift it above themselves.</summary>
public interface IShowMoves
{
    void OnUp();

    void OnDown();
}
