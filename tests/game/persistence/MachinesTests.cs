using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

/// <summary>One player, several machines, and a copy that comes late, is an old one or gets lost.</summary>
public sealed class MachinesTests : GameTest
{
    private const string New = "[v:24,id:me]";

    /// <summary>However the copies go astray: in the end everybody has what all have earned, and what was changed last.</summary>
    [Theory]
    [InlineData(1, 2, 0)]
    [InlineData(2, 3, 0)]
    [InlineData(3, 3, 0.4f)]
    [InlineData(4, 5, 0.7f)]
    [InlineData(5, 2, 0.9f)]
    public void NothingIsLostAndNothingCountsTwice(int seed, int count, float lateness)
    {
        var chance = new Chance(seed);
        for (int round = 0; round < 40; round++)
        {
            var machines = new Machine[count];
            string copy = New;
            for (int i = 0; i < count; i++)
                machines[i] = new Machine(ref copy);
            List<string> copies = [copy];
            (int coins, int tickets, string name) = (0, 0, "");
            for (int step = 0; step < 30; step++)
            {
                Stage.Time.Date += TimeSpan.FromMinutes(1);
                Machine machine = machines[chance.Range(0, count)];
                // Most play with the latest copy, some with one of those before it, or with none.
                copy = chance.Value >= lateness ? copies[^1] : chance.Range(0, 8) == 0 ? New : copies[chance.Range(0, copies.Count)];
                machine.Meet(ref copy);
                int won = chance.Range(1, 50);
                machine.Record.Coins.Value += won;
                coins += won;
                if (machine.Record.ExtraTickets.Value > 0 && lateness == 0)
                    (machine.Record.ExtraTickets.Value, tickets) = (machine.Record.ExtraTickets.Value - 1, tickets - 1);
                else
                    (machine.Record.ExtraTickets.Value, tickets) = (machine.Record.ExtraTickets.Value + 2, tickets + 2);
                if (chance.Range(0, 4) == 0)
                    machine.Record.UserName.Value = name = $"name {step}";
                machine.Restart();
                machine.Meet(ref copy);
                copies.Add(copy);
            }
            for (int i = 0; i < 2 * count; i++)
                machines[i % count].Meet(ref copy);
            Assert.All(machines, machine => Assert.Equal(
                (coins, tickets, name), (machine.Record.Coins.Value, machine.Record.ExtraTickets.Value, machine.Record.UserName.Value)));
        }
    }

    /// <summary>Both had 10 and spent them, before either heard of the other. What they earn afterwards is theirs.</summary>
    [Fact]
    public void WhatWasSpentTwiceIsForgivenOnce()
    {
        string copy = New;
        var (first, second) = (new Machine(ref copy), new Machine(ref copy));
        first.Record.Coins.Value = 10;
        first.Meet(ref copy);
        second.Meet(ref copy);
        string late = copy;
        first.Record.Coins.Value = 0;
        first.Meet(ref copy);
        second.Record.Coins.Value = 0;
        second.Meet(ref late);
        first.Meet(ref late);
        Assert.Equal(0, first.Record.Coins.Value);
        first.Record.Coins.Value += 3;
        first.Meet(ref late);
        second.Meet(ref late);
        Assert.Equal((3, 3), (first.Record.Coins.Value, second.Record.Coins.Value));
    }

    /// <summary>An old record comes back to its machine and plays on for days before it meets the copy, which knows what was in it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void AnOlderRecordThatComesBackTakesNothingAway(int days)
    {
        string copy = New;
        var first = new Machine("");
        first.Record.Coins.Value = 10;
        first.Meet(ref copy);
        string old = first.Record.Serialize();
        Stage.Time.Date += TimeSpan.FromMinutes(1);
        first.Record.Coins.Value += 100;
        first.Meet(ref copy);
        var second = new Machine(old) { Place = first.Place };
        for (int day = 0; day < days; day++)
        {
            Stage.Time.Date += TimeSpan.FromDays(1);
            second.Record.Coins.Value++;
            second.Restart();
        }
        second.Meet(ref copy);
        first.Meet(ref copy);
        Assert.Equal((110 + days, 110 + days), (first.Record.Coins.Value, second.Record.Coins.Value));
    }

    /// <summary>What is used up stays so, however old the copy is that comes back.</summary>
    [Fact]
    public void AnOldCopyBringsNothingBackThatWasUsedUp()
    {
        string copy = New;
        var (first, second) = (new Machine(ref copy), new Machine(ref copy));
        (first.Record.CountFreeSpin.Value, first.Record.FreeGiftCode.Value) = (2, "CODE");
        first.Meet(ref copy);
        second.Meet(ref copy);
        string old = copy;
        (second.Record.CountFreeSpin.Value, second.Record.FreeGiftCode.Value) = (0, "");
        second.Meet(ref copy);
        first.Meet(ref copy);
        first.Meet(ref old);
        second.Meet(ref old);
        Assert.All([first.Record, second.Record], static record => Assert.Equal((0, ""), (record.CountFreeSpin.Value, record.FreeGiftCode.Value)));
    }

    /// <summary>Of two who have played alone each keeps what they have reached and bought, and of each purse the fuller one.</summary>
    [Theory]
    [InlineData(30, 12)]
    [InlineData(12, 30)]
    public void WhoHasPlayedAloneKeepsTheFullerPurse(int here, int there)
    {
        var (record, other) = (new GameData(), new GameData());
        (record.MaxLevel.Value, record.Coins.Value, record.Jokers.Value) = (here, 100, 1);
        (other.MaxLevel.Value, other.Coins.Value, other.Jokers.Value) = (there, 40, 5);
        record.DayReceivedMembershipRewards.Value = 3;
        other.UserName.Value = "Molly";
        KeyValueList copy = KeyValueList.Deserialize(New);
        other.CheckWriteCloud(copy);
        record.Join(copy);
        record.CheckWriteCloud(copy);
        other.SyncCloud(copy);
        Assert.All([record, other], static player => Assert.Equal(
            (30, 100, 5, 3, "Molly"),
            (player.MaxLevel.Value, player.Coins.Value, player.Jokers.Value, player.DayReceivedMembershipRewards.Value, player.UserName.Value)));
    }

    /// <summary>Both name the same folder on one evening, and each finds the other's copy in place of its own.</summary>
    [Fact]
    public void TwoWhoFindEachOtherAtOnceKeepTheFullerPurse()
    {
        var (first, second) = (new Machine(""), new Machine(""));
        (first.Record.Coins.Value, second.Record.Coins.Value) = (40, 70);
        (string copy, string other) = (New, New);
        first.Meet(ref copy);
        second.Meet(ref other);
        second.Join(ref copy);
        first.Join(ref other);
        first.Record.Coins.Value += 3;
        second.Record.Coins.Value += 5;
        foreach (Machine machine in (Machine[])[first, second, first])
            machine.Meet(ref copy);
        Assert.Equal((78, 78), (first.Record.Coins.Value, second.Record.Coins.Value));
    }

    /// <summary>
    /// One has handed out the last gifts, and may have gone on to the next season. The other comes back with a pass that was paid for: its gifts are still to
    /// come, and only those.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APassThatComesLateStillBringsItsGifts(bool isNextSeason)
    {
        DateTime end = Stage.Time.Date.AddDays(-1);
        string copy = New;
        var (first, second) = (new Machine(ref copy), new Machine(ref copy));
        first.Record.Seasons.GoTo(end);
        first.Record.SeasonSaveData.Points.Value = 20;
        first.Meet(ref copy);
        second.Meet(ref copy);
        second.Record.SeasonSaveData.SetOn(SeasonFlags.BoughtGold, true);
        first.Record.SeasonSaveData.ClaimedFreeRewards.Value = 15;
        if (isNextSeason)
        {
            first.Record.Seasons.GoTo(end.AddDays(40));
            first.Record.SeasonSaveData.Points.Value = 3;
        }
        first.Meet(ref copy);
        second.Meet(ref copy);
        first.Meet(ref copy);
        foreach (Machine machine in (Machine[])[first, second])
        {
            machine.Restart();
            machine.Record.Seasons.GoTo(end.AddDays(40));
            Assert.Equal(isNextSeason ? 3 : 0, machine.Record.SeasonSaveData.Points.Value);
            SeasonSaveData season = Assert.Single(machine.Record.Seasons.Others);
            Assert.Equal((20, 15), (season.Points.Value, season.ClaimedFreeRewards.Value));
            Assert.Equal([0, 1, 2, 3], SeasonTrack.All[(int)SeasonPassType.Golden].FindGifts(season));
            Assert.Empty(SeasonTrack.All[(int)SeasonPassType.Free].FindGifts(season));
        }
    }

    /// <summary>The clock of one is wrong for a start. The other one has paid for a day without losing lives.</summary>
    [Theory]
    [InlineData(-72)]
    [InlineData(-6)]
    [InlineData(72)]
    public void AWrongClockElsewhereTakesNoGoodTime(int hours)
    {
        string copy = New;
        var (first, second) = (new Machine(ref copy), new Machine(ref copy));
        DateTime now = Stage.Time.Date;
        first.Record.UnlimitedLivesEndTime.Value = now.AddDays(1);
        first.Meet(ref copy);
        Stage.Time.Date = now.AddHours(hours);
        second.Restart();
        second.Record.Coins.Value = 1;
        second.Meet(ref copy);
        Stage.Time.Date = now;
        first.Meet(ref copy);
        Assert.Equal(now.AddDays(1), first.Record.UnlimitedLivesEndTime.Value);
    }

    /// <summary>They knew nothing of machines: one number for all, and a counter of changes.</summary>
    [Fact]
    public void RecordsAndCopiesOfOlderGamesOpenWithAllThatIsInThem()
    {
        string copy = "[v:24,id:me,v2:57,a5:490,e2:20]";
        var first = new Machine("[v:24,id:me,v2:57,a5:490,_a5:10,e2:21]");
        first.Meet(ref copy);
        Assert.Equal(500, first.Record.Coins.Value);
        var second = new Machine("[v:24,id:me,v2:57,a5:490,_a5:0,e2:20]");
        second.Meet(ref copy);
        Assert.Equal((500, 21), (second.Record.Coins.Value, second.Record.MaxLevel.Value));
    }

    /// <summary>An older game that has met a copy of this one knows only the sum, with what others have counted in it. Then its machine gets this game, too.</summary>
    [Fact]
    public void WhatAnOlderGameTookFromACopyIsNotCountedOnceMore()
    {
        string copy = "[v:24,id:me,v2:57,a5:490]";
        var first = new Machine("[v:24,id:me,v2:57,a5:490]");
        first.Meet(ref copy);
        first.Record.Coins.Value += 30;
        first.Meet(ref copy);
        long version = KeyValueList.Deserialize(copy).GetLong("v2", 0);
        var second = new Machine($"[v:24,id:me,v2:{version},a5:520,_a5:7]");
        first.Record.Coins.Value += 2;
        first.Meet(ref copy);
        second.Meet(ref copy);
        first.Meet(ref copy);
        Assert.Equal((529, 529), (first.Record.Coins.Value, second.Record.Coins.Value));
    }

    /// <summary>Somebody sets up a second machine with the player's folder of the first, and neither sees what the other has written since.</summary>
    [Fact]
    public void TwoMachinesWithOnePlayersFolderCountForThemselves()
    {
        string copy = New;
        var first = new Machine(ref copy);
        first.Record.Coins.Value = 10;
        first.Meet(ref copy);
        string late = copy;
        string record = first.Record.Serialize();
        first.Record.Coins.Value += 20;
        first.Meet(ref copy);
        var second = new Machine(record);
        second.Record.Coins.Value += 5;
        second.Meet(ref late);
        second.Restart();
        second.Meet(ref copy);
        first.Meet(ref copy);
        Assert.Equal((35, 35), (first.Record.Coins.Value, second.Record.Coins.Value));
    }

    /// <summary>Some machines are called otherwise in each network. They don't become more and more.</summary>
    [Fact]
    public void AMachineThatChangesItsNameStaysTheSame()
    {
        string copy = New;
        var machine = new Machine("") { Place = "here" };
        for (int day = 1; day <= 6; day++)
        {
            machine.Record.Coins.Value += 10;
            machine.Record.ExtraTickets.Value = day % 2;
            if (day % 3 > 0)
                machine.Meet(ref copy);
            machine.Place = day % 2 == 0 ? "here" : "there";
            machine.Restart();
        }
        machine.Meet(ref copy);
        Assert.Equal((60, 0), (machine.Record.Coins.Value, machine.Record.ExtraTickets.Value));
        Assert.Equal(2, KeyValueList.Deserialize(KeyValueList.Deserialize(copy).GetValue("y")).Count);
    }

    private sealed class OtherDevice(string place) : Device
    {
        public override string Place => place;
    }

    private sealed class Machine
    {
        private static int _number;

        /// <summary>One on which the player goes on with a copy.</summary>
        public Machine(ref string copy)
        {
            Record.ReadCloud(KeyValueList.Deserialize(copy));
            Meet(ref copy);
        }

        public Machine(string record) => Record.Deserialize(record);

        public GameData Record { get; private set; } = new();

        /// <summary>Each plays on a machine of its own.</summary>
        public string Place { get; set; } = $"m{++_number}x";

        public void Meet(ref string copy)
        {
            Stage.Device = new OtherDevice(Place);
            var values = KeyValueList.Deserialize(copy);
            Record.SyncCloud(values);
            copy = values.Serialize();
        }

        /// <summary>The copy is that of somebody whom this machine doesn't know.</summary>
        public void Join(ref string copy)
        {
            Stage.Device = new OtherDevice(Place);
            var values = KeyValueList.Deserialize(copy);
            Record.Join(values);
            Record.CheckWriteCloud(values);
            copy = values.Serialize();
        }

        public void Restart()
        {
            Stage.Device = new OtherDevice(Place);
            string text = Record.Serialize();
            Record = new GameData();
            Record.Deserialize(text);
        }
    }
}
