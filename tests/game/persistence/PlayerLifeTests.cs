/*
 * Checks how lives and tickets run out, come back with time and are announced. The tests set the
 * clock and the fields of Record, act through GamePrefs and read the result there, so a count
 * depends on the time at which it is read. Lives count only once MaxLevel is high enough, so the
 * tests that need them set it first. PassHours moves the clock, and Heard collects the events that
 * the constructor listens to.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Persistence;

public sealed class PlayerLifeTests : PlayerTest
{
    /// <summary>
    /// The base constructor has set up the player by now, so Heard starts with what the test itself
    /// does.
    /// </summary>
    public PlayerLifeTests() => Listen(EventID.LivesChanged, EventID.TicketsChanged);

    /// <summary>Free and extra lives, seconds since the next one was due (none: no time is set), and what a look at them finds.</summary>
    [Theory]
    [InlineData(2, 0, null, 2, 1800)]
    [InlineData(1, 0, -10.0, 1, 10)]
    [InlineData(1, 0, 0.0, 2, 1800)]
    [InlineData(1, 0, 3700.0, 4, 1700)]
    [InlineData(2, 0, 3700.0, 5, null)]
    [InlineData(0, 0, 4e9, 5, null)]
    [InlineData(3, 2, null, 5, null)]
    [InlineData(7, 0, 100.0, 7, null)]
    public void FreeLivesComeBackInTheirTime(int free, int extra, double? late, int lives, int? secondsToNext)
    {
        // A free life takes 1800 seconds. With one life and a time that was due 3700 seconds ago,
        // lives came 3700, 1900 and 100 seconds ago: that makes 4, and the next is 1800 - 100 =
        // 1700 seconds away. From five on no time is set, and 7 stay 7.
        GamePrefs.MaxLevel = 10;
        (Record.FreeLives.Value, Record.ExtraLives.Value) = (free, extra);
        // A positive number puts the due time in the past, a negative one in the future. Seconds
        // are a double because 4e9 of them, some 126 years, are more than an int holds.
        Record.FreeLifeNextTime.Value = late is { } seconds ? Start.AddSeconds(-seconds) : null;
        Assert.Equal(lives, GamePrefs.Lives);
        Assert.Equal(secondsToNext is { } next ? Start.AddSeconds(next) : null, GamePrefs.FreeLifeNextTime);
        Assert.Equal(5 - lives, GamePrefs.LivesToFull);
    }

    [Fact]
    public void NothingComesBackBeforeLivesCount()
    {
        Assert.Equal(0, GamePrefs.Lives);
        Assert.Null(GamePrefs.FreeLifeNextTime);
    }

    [Fact]
    public void AClockThatIsPutBackTakesNoLife()
    {
        GamePrefs.MaxLevel = 10;
        GamePrefs.AddFreeLives(3);
        PassHours(-1);
        // The wait starts anew from the clock that now shows 13:00, so the next life is due at
        // 13:30 and not at 14:30.
        Assert.Equal((3, Start.AddHours(-0.5)), (GamePrefs.Lives, GamePrefs.FreeLifeNextTime));

        // From a date years ahead, lives come as if nothing had been.
        PassHours(-24 * 400);
        Assert.Equal(3, GamePrefs.Lives);
        PassHours(0.5);
        Assert.Equal(4, GamePrefs.Lives);
    }

    [Fact]
    public void AWonLevelGivesItsLifeBackOnce()
    {
        GamePrefs.MaxLevel = 10;
        (Record.FreeLives.Value, Record.ExtraLives.Value) = (4, 1);
        // The extra life goes first, and the refund puts it back among the extra ones. The second
        // refund finds nothing owed, so it neither adds nor announces a life.
        GamePrefs.RemoveLife();
        Assert.Equal((4, 0), (GamePrefs.FreeLives, GamePrefs.ExtraLives));
        GamePrefs.RefundLife();
        GamePrefs.RefundLife();
        Assert.Equal((4, 1), (GamePrefs.FreeLives, GamePrefs.ExtraLives));
        Assert.Equal(["LivesChanged 4", "LivesChanged 5"], Heard);
    }

    [Fact]
    public void ALifeThatCameBackMeanwhileIsNotGivenTwice()
    {
        GamePrefs.MaxLevel = 10;
        Record.FreeLives.Value = 5;
        GamePrefs.RemoveLife();
        PassHours(1);
        // The hour has already filled the one gap, so the refund must not make it 6.
        GamePrefs.RefundLife();
        Assert.Equal(5, GamePrefs.Lives);

        Record.FreeLives.Value = 0;
        Heard.Clear();
        // Without a life there is none to take, so the refund after it has nothing to return.
        GamePrefs.RemoveLife();
        GamePrefs.RefundLife();
        Assert.Equal(0, GamePrefs.Lives);
        Assert.Empty(Heard);
    }

    [Fact]
    public void UnlimitedLivesFillTheOthersAndAddUp()
    {
        GamePrefs.MaxLevel = 10;
        GamePrefs.AddUnlimitedLives(1800);
        Assert.Equal(["LivesChanged 5"], Heard);
        GamePrefs.AddUnlimitedLives(3600);
        Assert.Equal("1h 30m", GamePrefs.UnlimitedLivesValue);
        // 1800 and 3600 seconds add up to 1.5 hours. The last moment still counts, and 3.6 seconds
        // later the end time reads as null.
        PassHours(1.5);
        Assert.True(GamePrefs.HasUnlimitedLives && GamePrefs.FullLives);
        PassHours(0.001);
        Assert.False(GamePrefs.HasUnlimitedLives);
        Assert.Null(GamePrefs.UnlimitedLivesEndTime);
    }

    [Fact]
    public void TheSeasonPassLiftsTheLimitWhileTheSeasonLasts()
    {
        SetRemote(("event_name", "halloween2021"), ("halloween_end_time", "7 March 2026"));
        SpecialEventManager.Init();
        GamePrefs.MaxLevel = 30;
        GamePrefs.ExtraMaxLives = 3;
        Assert.Equal((8, 8), (GamePrefs.MaxLives, GamePrefs.Lives));
        // Start is 5 March at 14:00, so 48 hours lead past the beginning of 7 March, and the 3
        // extra places are gone.
        PassHours(48);
        Assert.Equal(5, GamePrefs.MaxLives);
    }

    [Fact]
    public void TicketsFollowTheSameRules()
    {
        GamePrefs.MaxLevel = 35;
        GamePrefs.AddExtraTickets(1, broadcast: true);
        GamePrefs.RemoveTicket();
        GamePrefs.RefundTicket();
        Assert.Equal(["TicketsChanged 1", "TicketsChanged 0", "TicketsChanged 1"], Heard);
        PassHours(2.3);
        Assert.Equal((3, 1), (GamePrefs.FreeTickets, GamePrefs.ExtraTickets));

        // A count below zero is taken as zero before the addition: the result is 2, not -1.
        Record.ExtraTickets.Value = -3;
        GamePrefs.AddExtraTickets(2);
        Assert.Equal(2, GamePrefs.ExtraTickets);
    }

    [Fact]
    public void AVideoHelpsOutOfTheLastLife()
    {
        SetRemote(("FreeLive_Amount", "1"), ("FreeLive_Time", "3600"));
        GamePrefs.MaxLevel = 10;
        Assert.True(GamePrefs.FreeLifeVideoEnabled);
        GamePrefs.FreeLifeVideoNextTime = Start.AddHours(0.1);
        Assert.False(GamePrefs.FreeLifeVideoEnabled);
        // This is past the time of the next video but short of the half hour that a free life
        // takes, so the player still has none.
        PassHours(0.2);
        Assert.True(GamePrefs.FreeLifeVideoEnabled);
        GamePrefs.AddExtraLives(1);
        Assert.False(GamePrefs.FreeLifeVideoEnabled);
    }
}
