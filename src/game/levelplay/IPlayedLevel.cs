namespace Tesmer;

/// <summary>A level of any kind that can be ended at once, for who wants to see what comes after it.</summary>
public interface IPlayedLevel
{
    /// <summary>Whether it is the player's turn: only then it can be ended.</summary>
    bool AwaitsPlayer { get; }

    /// <summary>As if the goal had just been reached.</summary>
    /// <param name="stars">With so many stars, and no move left; 0 for those that the points are worth by now.</param>
    void Win(int stars);

    /// <summary>As if the last move had just been made.</summary>
    void Lose();
}
