using System.Globalization;

namespace TootleTown.Engine;

/// <summary>Keeps messages that are planned where no system shows them: a list on this machine. How they would look is not kept.</summary>
public sealed class ReminderList : INotifications
{
    private const string Key = "reminders";
    private const char Line = '\n', Column = '\t';

    /// <summary>What is planned, by its numbers.</summary>
    public IReadOnlyList<Reminder> Planned => [.. Stage.Preferences.GetText(Key).Split(Line).Select(Read).OfType<Reminder>()];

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
            Column, reminder.Number.ToString(CultureInfo.InvariantCulture), reminder.When.ToString("s", CultureInfo.InvariantCulture),
            Flatten(reminder.Title), Flatten(reminder.Text)))));

    /// <summary>Texts may have several lines; here each has a part of one.</summary>
    private static string Flatten(string text) => text.Replace(Line, ' ').Replace(Column, ' ');

    /// <returns>None when the line is damaged.</returns>
    private static Reminder? Read(string line) =>
        line.Split(Column) is [var number, var when, var title, var text]
        && int.TryParse(number, CultureInfo.InvariantCulture, out int id) && DateTime.TryParse(when, CultureInfo.InvariantCulture, out DateTime date)
            ? new Reminder(id, date, title, text)
            : null;

    private IEnumerable<Reminder> Others(int number) => Planned.Where(reminder => reminder.Number != number);
}
