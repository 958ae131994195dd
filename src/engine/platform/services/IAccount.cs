namespace TootleTown.Engine;

/// <summary>The player's account with the system's games service.</summary>
public interface IAccount
{
    /// <summary>Who is signed in; none when nobody is.</summary>
    string? UserId { get; }

    /// <summary>Whether it is a place of the player's own: it asks them nothing, and whoever plays here is its player.</summary>
    bool IsPlayersOwn => false;

    /// <param name="then">Hears whether the player is signed in now.</param>
    void SignIn(Action<bool> then);
}
