using System.Globalization;

namespace TootleTown.Engine;

/// <summary>Keeps messages that are planned where no system shows them: a list on this machine. How they would look is not kept.</summary>
public sealed class ReminderList : INotifications
{
    private const string Key = "reminders";
    private const char Line = '\n', Column = '\t';

    /// <summary>What is planned, by its numbers.</summary>
    public IReadOnlyList<Reminder> Planned =>
    [
        .. Stage.Preferences.GetText(Key)
            .Split(Line, StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(Column))
            .Select(static parts => new Reminder(
                int.Parse(parts[0], CultureInfo.InvariantCulture), DateTime.Parse(parts[1], CultureInfo.InvariantCulture), parts[2], parts[3])),
    ];

    public bool Open(IReadOnlyList<ReminderChannel> channels) => true;

    public bool Plan(Reminder reminder)
    {
        Write([.. Others(reminder.Number), reminder]);
        return true;
    }

    public void Cancel(int number) => Write(Others(number));

    public void CancelAll() => Write([]);

    private static void Write(IEnumerable<Reminder> reminders) => Stage.Preferences.Set(Key, string.Join(Line, reminders
        .OrderBy(static reminder => reminder.Number)
        .Select(static reminder => string.Join(
            Column, reminder.Number.ToString(CultureInfo.InvariantCulture), reminder.When.ToString("s", CultureInfo.InvariantCulture), reminder.Title, reminder.Text))));

    private IEnumerable<Reminder> Others(int number) => Planned.Where(reminder => reminder.Number != number);
}
