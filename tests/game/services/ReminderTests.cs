/*
 * Tests which reminders the game plans, for what time and with what looks. The constructor sets
 * the list and a fixed clock, on which the expected times rest. A test then calls Start, or pauses
 * the stage as if the player left, and looks the reminders up by number. Pickup replaces the list
 * where the channels and icons matter.
 */
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Services;

/// <summary>Which reminders are planned, and when.</summary>
public sealed class ReminderTests : PopupTest
{
    private readonly ReminderList _list = new();

    public ReminderTests()
    {
        Stage.Services.Notifications = _list;
        Stage.Time.Date = new DateTime(2026, 3, 2, 15, 0, 0);
    }

    [Fact]
    public void WeeksArePlannedOnceADay()
    {
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive);
        GamePrefs.RushEndTime = null;
        Start();
        // The second argument of Range is a count, so the numbers run from 100 to 107 and from 113
        // to 122. The order is compared too.
        Assert.Equal(
            [1, 10, 11, 12, 13, .. Enumerable.Range(100, 8), .. Enumerable.Range(113, 10)], _list.Planned.Select(static reminder => reminder.Number));
        Assert.Equal(new DateTime(2026, 3, 3, 20, 0, 0), Find(1).When);
        Assert.Equal(new DateTime(2026, 3, 16, 10, 0, 0), Find(13).When);
        Assert.Equal(new DateTime(2026, 5, 5, 12, 0, 0), Find(122).When);

        _list.Cancel(1);
        Start();
        // A second start on the same day plans nothing anew, so the cancelled reminder stays away.
        // It returns once the clock has moved on a day, for eight in the evening of the day after.
        Assert.DoesNotContain(_list.Planned, static reminder => reminder.Number == 1);
        GamePrefs.RushEndTime = Stage.Time.Date;
        Stage.Time.Date = Stage.Time.Date.AddDays(1);
        Start();
        Assert.Equal(new DateTime(2026, 3, 6, 6, 0, 0), Find(20).When);
        Assert.Equal(new DateTime(2026, 3, 4, 20, 0, 0), Find(1).When);
    }

    [Fact]
    public void WhoLeavesIsCalledBackInHours()
    {
        LocalPrefs.NewUser = true;
        Start();
        Stage.Pause(true);
        // Leaving plans 4, 5 and 6 for 8, 6 and 2 hours later. Rounding allows for small
        // differences.
        Assert.Equal([8, 6, 2], new[] { 4, 5, 6 }.Select(number => (int)Math.Round((Find(number).When - Stage.Time.Date).TotalHours)));
        Assert.Contains("1", Find(6).Text);
        Stage.Pause(false);
        Assert.True(LocalPrefs.NewUser);

        GamePrefs.SetMaxLevel(Configs.MAX_LEVEL);
        Stage.Pause(true);
        // The whole list is searched, so the 5 and 6 planned by the first pause must be gone as
        // well.
        Assert.DoesNotContain(_list.Planned, static reminder => reminder.Number is 5 or 6);
    }

    [Fact]
    public void AServiceHearsHowTheyAreToLook()
    {
        var service = new Pickup();
        Stage.Services.Notifications = service;
        Start();
        Assert.Equal(["game_channel0", "news_channel2", "reminder_channel1"], service.Channels.Select(static channel => channel.Id));
        Assert.All(service.Planned, static reminder => Assert.Equal(("game_channel0", "icon_0", "#3F98F1"), (reminder.Channel, reminder.SmallIcon, reminder.Color)));
        Assert.All(service.Planned, static reminder => Assert.Equal(reminder.Number is >= 10 and < 14 ? "icon_chest" : "icon_live", reminder.LargeIcon));
        // Assert.All is content with an empty list, so this line makes the two checks above count.
        Assert.NotEmpty(service.Planned);
    }

    /// <summary>Neither a text of several lines nor a list that such a text has damaged may end the game.</summary>
    [Fact]
    public void TheListBearsTextsOfSeveralLines()
    {
        // The line breaks in the text split one tab-separated entry into pieces that can't be read
        // as entries. Planning has to get past them, and it turns the tab and the line break of
        // the new reminder into spaces.
        Stage.Preferences.Set("reminders", "1\t2026-03-02T15:00:00\tLives\t\n\nAre full");
        _list.Plan(new Reminder(2, Stage.Time.Date, "Lives\tagain", "All\nof them"));
        Assert.Equal(("Lives again", "All of them"), (Find(2).Title, Find(2).Text));
    }

    private static void Start() => NotificationConsole.InitNotification();

    /// <summary>
    /// Single throws if the number is missing or planned twice, so each lookup also checks that
    /// there is exactly one.
    /// </summary>
    private Reminder Find(int number) => _list.Planned.Single(reminder => reminder.Number == number);

    private sealed class Pickup : INotifications
    {
        public IReadOnlyList<ReminderChannel> Channels { get; private set; } = [];

        public List<Reminder> Planned { get; } = [];

        public bool Open(IReadOnlyList<ReminderChannel> channels)
        {
            Channels = channels;
            return true;
        }

        public bool Plan(Reminder reminder)
        {
            Planned.Add(reminder);
            return true;
        }

        public void Cancel(int number) { }

        public void CancelAll() { }
    }
}
