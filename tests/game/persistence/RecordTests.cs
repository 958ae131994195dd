/*
 * Checks how a record turns into text and back, and how it is merged with a copy from another
 * machine. Sample declares one field for each kind of value and merge rule, so the tests need none
 * of the real game data. Serialize and Deserialize work on text such as "[a:1,b:2]", while
 * SyncCloud changes the record and the KeyValueList it is given until both agree. Values without a
 * merge rule stay on their machine.
 */
using System.Globalization;
using Tesmer;
using Tesmer.SavedGame;
using static Tesmer.SavedGame.SyncFuncs;
using IntController = Tesmer.SavedGame.IntController;

namespace TootleTown.Tests.Game.Persistence;

public sealed class RecordTests : GameTest
{
    /// <summary>
    /// The 123 milliseconds show whether a date is written in full.
    /// </summary>
    private static readonly DateTime _noon = new(2026, 3, 5, 12, 0, 0, 123, DateTimeKind.Local);

    /// <summary>
    /// The constructor registers each field under its key in the text. The name lies between the
    /// coins and the level, so a name that breaks the text also spoils the values around it.
    /// </summary>
    private sealed class Sample : SaveData
    {
        public readonly ResourceIntController Coins;
        public readonly StringController Name;
        public readonly IntController Level, Flags, Lives, Since;
        public readonly DateTimeController End;
        public readonly LevelArrayController Stars;

        public Sample()
        {
            Coins = Count("a");
            Name = Text("n", merge: Latest);
            Level = Number("l", merge: Larger, otherwise: 1);
            Flags = Number("f", merge: Union);
            // Without a merge rule this value is left out of the exchange with a copy.
            Lives = Number("h");
            Since = Number("s", merge: Smaller, otherwise: 24);
            End = Date("e", merge: Larger);
            // There are 25 levels, and -1 is read for one without stars or outside the array. In
            // the text the stars lie in pieces under keys such as c1.
            Stars = Add(new LevelArrayController("c", 25, -1));
            Add(new Machines("y", [Coins]));
        }
    }

    /// <summary>Cultures with signs of their own; nobody's settings may reach the files.</summary>
    public static TheoryData<string, string> Signs => new() { { ".", "-" }, { ",", "-" }, { "٫", "−" } };

    [Theory, MemberData(nameof(Signs))]
    public void ReadsBackWhatItWroteInEveryCulture(string point, string minus)
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            // The invariant culture cannot be changed, but its clone can.
            var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
            (culture.NumberFormat.NumberDecimalSeparator, culture.NumberFormat.NegativeSign) = (point, minus);
            CultureInfo.CurrentCulture = culture;
            var written = new Sample();
            written.Coins.Value = -7;
            written.Name.Value = "1,5";
            written.End.Value = _noon;
            written.Stars[12] = 3;

            var read = new Sample();
            read.Deserialize(written.Serialize());

            Assert.Equal((-7, "1,5", _noon, 3), (read.Coins.Value, read.Name.Value, read.End.Value, read.Stars[12]));
        }
        finally
        {
            // The culture belongs to the thread and would otherwise reach whatever test runs there
            // next.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Theory]
    [InlineData("Ann")]
    [InlineData("a]b,c:d")]
    [InlineData("[open")]
    [InlineData("{\"name\":1}")]
    [InlineData("\"quoted\"")]
    [InlineData("half \" quote, and more")]
    [InlineData("  blanks  ")]
    [InlineData("100%0022")]
    [InlineData("line\nline\r\t\0")]
    [InlineData("[a:1,b:2]")]
    [InlineData("}")]
    [InlineData("名前 🚗 שם")]
    [InlineData("cut in half \ud83d")]
    public void NoNameHarmsARecord(string name)
    {
        var written = new Sample();
        (written.Coins.Value, written.Name.Value, written.Level.Value) = (5, name, 9);
        var read = new Sample();
        read.Deserialize(written.Serialize());
        Assert.Equal((5, name, 9), (read.Coins.Value, read.Name.Value, read.Level.Value));
        // A record stays on one line, so line breaks in names must be written in another way.
        Assert.DoesNotContain('\n', written.Serialize());
    }

    [Fact]
    public void NoNameOfAnyCharactersHarmsARecord()
    {
        // These are the signs with a meaning in the text, and both halves of a pair of surrogates,
        // which can so come alone or in the wrong order.
        const string Troubles = "[]{}\",:%_| \\\n0a\ud83d\ude97";
        for (int i = 0; i < 2000; i++)
        {
            char[] name = new char[Stage.Random.Range(0, 9)];
            for (int at = 0; at < name.Length; at++)
                name[at] = Troubles[Stage.Random.Range(0, Troubles.Length)];
            NoNameHarmsARecord(new string(name));
        }
    }

    /// <summary>
    /// Two machines that had agreed on a record, and what each holds after they meet: the value here, in the copy and the one
    /// that both have then.
    /// </summary>
    [Theory]
    [InlineData("l", "7", "9", "9")]
    [InlineData("l", "9", "7", "9")]
    [InlineData("f", "5", "6", "7")]
    [InlineData("s", "20", "22", "20")]
    [InlineData("s", "22", "20", "20")]
    [InlineData("n", "here", "there", "here")]
    [InlineData("n", "", "there", "there")]
    [InlineData("n", "here", "", "here")]
    [InlineData("c1", "[3,1]", "[2,2,1]", "[3,2,1]")]
    public void EachValueMeetsItsCopyByItsRule(string key, string here, string there, string both)
    {
        var record = new Sample();
        record.Deserialize($"[{key}:{here}]");
        var copy = KeyValueList.Deserialize($"[{key}:{there}]");

        // The result tells whether this record changed, not the copy. With 9 here and 7 there it
        // is false, though the copy is raised to 9.
        bool changed = record.SyncCloud(copy, localLatest: true);

        Assert.Equal(here != both, changed);
        // Flags are joined bit by bit: 5 | 6 = 7. Stars take the better result for each level, and
        // the longer list gives the length. The latest name wins, but an empty one gives way.
        Assert.Equal(both, copy.GetString(key, ""));
        Assert.Equal(both, KeyValueList.Deserialize(record.Serialize()).GetString(key, ""));
    }

    [Fact]
    public void WhatStaysOnThisMachineMeetsNoCopy()
    {
        var record = new Sample();
        record.Lives.Value = 4;
        var copy = KeyValueList.Deserialize("[h:2]");
        record.SyncCloud(copy, localLatest: false);
        record.WriteCloud(copy);
        Assert.Equal((4, "2"), (record.Lives.Value, copy.GetString("h", "")));
        // Reading a copy replaces the whole record, and as this value is not taken from there, it
        // becomes 0 and not 2.
        record.ReadCloud(copy);
        Assert.Equal(0, record.Lives.Value);
    }

    [Fact]
    public void CoinsOfTwoMachinesAddUpAndAreNeverLost()
    {
        var record = new Sample();
        record.Deserialize("[a:100,_a:0]");
        // The text keeps the sum last agreed on under "a" and what has changed since under "_a":
        // here 100 and -30.
        record.Coins.Value = 70;

        // The copy gets the new sum, but is lost on its way. What is there then is still the old one.
        record.SyncCloud(KeyValueList.Deserialize("[a:150]"), localLatest: true);
        Assert.Equal(120, record.Coins.Value);
        var copy = KeyValueList.Deserialize("[a:150]");
        // The old sum of 150 comes again, and the 30 that were spent must be taken from it once
        // more: 120. Taking them from the new sum would give 90.
        record.SyncCloud(copy, localLatest: true);
        Assert.Equal((120, 120), (record.Coins.Value, copy.GetInt("a", 0)));

        // This time it arrives, while the player earns 5 more.
        record.Coins.Value += 5;
        // Now that 120 has come back from the copy, it is the agreed sum, and only the 5 earned
        // since are open.
        Assert.StartsWith("[a:120,_a:5,", record.Serialize());
        record.SyncCloud(copy, localLatest: true);
        Assert.Equal((125, 125), (record.Coins.Value, copy.GetInt("a", 0)));
    }

    [Fact]
    public void ACopyThatKnowsNoCoinsTakesNone()
    {
        var record = new Sample();
        record.Deserialize("[a:100,_a:0]");
        var copy = new KeyValueList();
        // A missing value is not a zero: otherwise the 100 coins agreed on before would be lost.
        record.SyncCloud(copy, localLatest: true);
        Assert.Equal((100, 100), (record.Coins.Value, copy.GetInt("a", 0)));
    }

    [Fact]
    public void KeepsTheStarsOfLevelsThatAreGone()
    {
        var record = new Sample();
        record.Deserialize("[c4:[3,2],c5:[1]]");
        // Both pieces lie beyond the 25 levels of the Sample and are still written back as they
        // were read.
        Assert.Contains("c4:[3,2],c5:[1]", record.Serialize());
    }

    [Fact]
    public void TellsOfRealChangesOnly()
    {
        int changes = 0;
        var record = new Sample { ChangedCallback = () => changes++ };
        record.End.Value = _noon;
        // A difference of 0.4 seconds is too small to count as a change.
        record.End.Value = _noon.AddSeconds(0.4);
        record.Stars[31] = 3;
        // The level is 1 from the start, and level 31 does not exist, so neither of these two
        // writes is a change. Only the first date counts.
        record.Level.Value = 1;
        Assert.Equal(1, changes);
        Assert.Equal(-1, record.Stars[31]);
    }
}
