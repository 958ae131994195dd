namespace TootleTown.Engine;

/// <summary>The player's account with the system's games service.</summary>
public interface IAccount
{
    /// <summary>Who is signed in; none when nobody is.</summary>
    string? UserId { get; }

    /// <param name="then">Hears whether the player is signed in now.</param>
    void SignIn(Action<bool> then);
}
