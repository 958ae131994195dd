namespace TootleTown.Engine;

/// <summary>Calls on the player while the game is not running.</summary>
public interface INotifications
{
    /// <summary>Makes ready for reminders, and takes away those that are still to be seen. Called at each start.</summary>
    /// <param name="channels">In which players can switch reminders off, where the system has such a thing.</param>
    /// <returns>Whether anything can be planned.</returns>
    bool Open(IReadOnlyList<ReminderChannel> channels);

    /// <summary>Plans a reminder. It takes the place of an earlier one with the same number.</summary>
    /// <returns>Whether the system will show it.</returns>
    bool Plan(Reminder reminder);

    void Cancel(int number);

    void CancelAll();
}
