namespace TootleTown.Engine;

/// <summary>The player's account with a social network: who they are there, and their picture.</summary>
public interface ISocial
{
    bool IsSignedIn { get; }

    /// <summary>Lets the player sign in.</summary>
    /// <param name="then">Hears whether they did, and otherwise what went wrong: nothing for who has changed their mind.</param>
    void SignIn(Action<bool, string> then);

    void SignOut();

    /// <param name="then">Hears what went wrong, else nothing, the player's number and their name.</param>
    void GetProfile(Action<string, string, string> then);

    /// <param name="then">Hears the picture as a file, or none.</param>
    void GetPicture(int size, Action<byte[]?> then);
}
