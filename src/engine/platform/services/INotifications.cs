namespace TootleTown.Engine;

/// <summary>Calls on the player while the game is not running.</summary>
public interface INotifications
{
    /// <summary>Plans a message. It takes the place of an earlier one with the same number.</summary>
    /// <returns>Whether the system will show it.</returns>
    bool Plan(int number, string title, string text, DateTime when);

    void Cancel(int number);

    void CancelAll();
}
