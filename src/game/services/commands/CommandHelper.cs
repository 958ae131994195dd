namespace Tesmer;

/// <summary>What our servers ask for one player: gifts, repairs. No server sends any yet.</summary>
public static class CommandHelper
{
    /// <param name="callback">Told whether the game has to begin anew.</param>
    public static void ExecRemoteCommands(Callback<bool> callback) => callback(false);
}
