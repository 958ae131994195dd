/*
 * Checks that a saved game survives kills, damaged files, a full disk and wrong clocks. Each test
 * works in a folder of its own: SaveWith writes a state, the test may then harm the files, and
 * Start opens the game anew to see which state it finds. Start does not save, so a test that
 * relies on leaving properly calls Stage.Pause or Stage.Quit before it. Two saves in a row leave
 * an older state to fall back on, which is why many tests save 10 coins and then 20.
 */
using System.Diagnostics;
using Tesmer;
using Tesmer.SavedGame;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.Persistence;

public sealed class SavingTests : GameTest
{
    /// <summary>
    /// This is set before the constructor runs, which Start relies on.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("player-").FullName;

    public SavingTests() => Start();

    /// <summary>
    /// The folder goes last, so that it still exists while the base cleans up.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Asked for at each use, because Start loads the game again and a reference from before would
    /// show the old record.
    /// </summary>
    private static GameData Record => GameDataManager.GameData!;

    /// <summary>
    /// The name hides the class of the same name, so that one is written as System.IO.File here.
    /// </summary>
    private string File => Path.Combine(_folder, GameDataManager.Filename);

    /// <summary>Starts the program anew, with what it finds on the disk.</summary>
    /// <param name="date">What the clock shows; none for that of this machine.</param>
    private void Start(DateTime? date = null)
    {
        // The order matters: the stage gives the folder and the clock, and the date must be set
        // before Init reads the saved game.
        Stage.Open(seed: 1, _folder);
        Stage.Log.Strict = true;
        if (date != null)
            Stage.Time.Date = date.Value;
        GameDataManager.Init();
        Manager.Instance.Init(isPassedLevel1: true);
    }

    private static void SaveWith(int coins)
    {
        Record.Coins.Value = coins;
        GameDataManager.SaveLocal();
    }

    /// <summary>Several players at once, each of them started and killed again and again: three hundred times in all.</summary>
    [Fact]
    public void NoKillLosesASavedState()
    {
        // 8 players with 38 kills each make 304. Each has its own folder and its own seed, so they
        // share no files and their waiting times can be repeated.
        System.Threading.Tasks.Parallel.For(0, 8, new ParallelOptions { MaxDegreeOfParallelism = 8 }, player =>
        {
            string folder = Path.Combine(_folder, $"{player}");
            var chance = new Random(player);
            int safe = 0;
            // Each round starts the program on what the last kill left behind. The program goes on
            // only while name and coins fit together, so a mixed state ends it before it prints
            // anything.
            for (int kill = 0; kill < 38; kill++)
            {
                using Process program = Process.Start(new ProcessStartInfo("dotnet", [typeof(RestlessPlayer).Assembly.Location, folder])
                {
                    RedirectStandardOutput = true,
                    // What is killed would leave its pipes for debuggers behind.
                    Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
                })!;
                // Waiting for the first line makes sure that at least one state was saved in this
                // round.
                int first = program.StandardOutput.ReadLine().ToInt(-1);
                // The last state may have been safe already when the program could no longer say so.
                Assert.InRange(first, safe + 1, safe + 2);
                // Up to 8 milliseconds of chance let the kill fall at any point of a save.
                Thread.Sleep(TimeSpan.FromMilliseconds(chance.NextDouble() * 8));
                program.Kill();
                string[] lines = program.StandardOutput.ReadToEnd().Split('\n');
                // What follows the last line break may be a number cut short, so the line before
                // it counts. From "7\n8\n9" that is 8. Without a break no whole line came after
                // the first one.
                safe = lines.Length > 1 ? lines[^2].ToInt(-1) : first;
            }
            // A kill in the middle of a save must not leave a file that a later start has to put
            // aside.
            Assert.DoesNotContain(Directory.GetFiles(folder), file => file.Contains("damaged"));
        });
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(0.999)]
    public void ACutFileLiesAsideAndTheStateBeforeItCounts(double share)
    {
        SaveWith(coins: 10);
        SaveWith(coins: 20);
        // The length is rounded down, so even a share of 0.999 takes at least one byte. The file
        // must be closed before the game opens it.
        using (FileStream file = System.IO.File.OpenWrite(File))
            file.SetLength((long)(file.Length * share));

        Start();
        Assert.Equal(10, Record.Coins.Value);
        Assert.True(System.IO.File.Exists(File + ".damaged-1"));

        // Nothing was saved since: the state before must not be lost now.
        Start();
        // The first start put the damaged file aside, so this one finds the older state without
        // its help.
        Assert.Equal(10, Record.Coins.Value);
        SaveWith(coins: 30);
        Start();
        Assert.Equal(30, Record.Coins.Value);
    }

    /// <summary>The file and the copy beside it: then something older counts, and the player hears of it in any case.</summary>
    [Theory]
    [InlineData(false, 20)]
    [InlineData(true, 0)]
    public void ARecordThatIsDamagedWithItsCopyIsNotForgotten(bool isSpareDamaged, int coins)
    {
        SaveWith(coins: 10);
        SaveWith(coins: 20);
        // Leaving the game brings the 20 coins into a spare whose name does not begin like that of
        // the record. The narrow pattern below leaves it whole, the wide one reaches it too, and
        // the player then starts from 0.
        Stage.Quit();
        foreach (string file in Directory.GetFiles(_folder, isSpareDamaged ? "*.data*" : GameDataManager.Filename + "*"))
            System.IO.File.WriteAllText(file, "?");

        Start();
        Assert.Equal(coins, Record.Coins.Value);
        Assert.Equal("?", System.IO.File.ReadAllText(GameDataManager.DamagedFile!));

        SaveWith(coins: 30);
        Start();
        // Once a good state is saved, the next start no longer reports the damage.
        Assert.Equal((30, null), (Record.Coins.Value, GameDataManager.DamagedFile));
    }

    /// <summary>A machine without a battery for its clock and without a network, which tells the time at last while the game runs.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void AGoodTimeOutlivesAClockThatIsBehindForSomeStarts(int starts)
    {
        var date = new DateTime(2026, 3, 5, 14, 0, 0);
        Start(date);
        SaveWith(coins: 10);
        for (int start = 0; start < starts; start++)
        {
            // The clock is nine years behind at each of these starts, and every save could carry
            // its time into the files. Several starts make sure that the good time is not lost
            // with the older copies.
            Start(date.AddYears(-9).AddHours(start));
            SaveWith(coins: 20 + start);
        }
        Record.UnlimitedLivesEndTime.Value = TimeHelper.GetNextDateTime(48 * 3600);
        Stage.Time.Date = date.AddHours(5);
        // The end was set while the clock was behind. When the clock is right again, the 48 hours
        // must still lie ahead and not have passed in the leap.
        Record.FollowClock();
        Assert.Equal(48, (Record.UnlimitedLivesEndTime.Value - TimeHelper.CurrentDateTime)!.Value.TotalHours, 0.1);
    }

    [Fact]
    public void AChangedByteIsNoticed()
    {
        SaveWith(coins: 10);
        SaveWith(coins: 20);
        // The text is as long as before and can still be read, so nothing but the seal of the file
        // can tell the change.
        System.IO.File.WriteAllText(File, System.IO.File.ReadAllText(File).Replace("a5:0,_a5:20", "a5:0,_a5:90"));
        Start();
        Assert.Equal(10, Record.Coins.Value);
    }

    /// <summary>Each is whole, but none of them the player's record.</summary>
    [Theory]
    [InlineData]
    [InlineData("b", "40", "d", "[1,2]")]
    [InlineData("ann", "[v:24,a5:0,_a5:90]", "b", "40")]
    public void AnotherFileInThePlaceOfTheRecordIsNoticed(params string[] texts)
    {
        SaveWith(coins: 10);
        SaveWith(coins: 20);
        // Join gives the texts a valid seal, so it's their content that must be judged. The third
        // row even holds a record with 90 coins, but the pair after it is none, and the file is
        // refused as a whole.
        System.IO.File.WriteAllText(File, SealedText.Join(texts));
        Start();
        Assert.Equal(10, Record.Coins.Value);
    }

    [Fact]
    public void AFullDiskKeepsTheOldStateUntilThereIsRoom()
    {
        SaveWith(coins: 10);
        // Nothing can be written where a folder lies.
        Directory.CreateDirectory(File + ".new");
        Record.Coins.Value = 20;
        // The coins change only once, so each further attempt must come from the save that failed
        // before.
        for (int i = 0; i < 4; i++)
        {
            PassToNextSave();
            Stage.PlayerFolder.Settle();
            // After the failed attempt the old file must still be in its place, with its 10 coins.
            if (i == 0)
                Assert.Contains("a5:0,_a5:10", System.IO.File.ReadAllText(File));
        }

        Directory.Delete(File + ".new");
        PassToNextSave();
        Stage.Quit();
        Start();
        Assert.Equal(20, Record.Coins.Value);
    }

    [Fact]
    public void ChangesAreSavedByThemselvesAndWhenThePlayerLeaves()
    {
        Record.Coins.Value = 10;
        PassToNextSave();
        Start();
        Assert.Equal(10, Record.Coins.Value);

        Record.Coins.Value = 20;
        // Pausing has to save at once, because a paused game may be ended without another word.
        Stage.Pause(true);
        Start();
        Assert.Equal(20, Record.Coins.Value);

        Record.Coins.Value = 30;
        Stage.Quit();
        Start();
        Assert.Equal(30, Record.Coins.Value);
    }

    [Fact]
    public void NeitherNamesNorClocksDisturbWhatWasSaved()
    {
        const string Name = "\"[a]\", {b}:\n\0 \ud83d";
        // The clock stands in 2030 for the save and in 2020 after the next start. The 4 lives are
        // fewer than the limit, so a wrong step in time could show in them.
        Stage.Time.Date = new DateTime(2030, 1, 1);
        GamePrefs.Init(Record);
        (GamePrefs.UserName, GamePrefs.MaxLevel, GamePrefs.Coins) = (Name, 10, 7);
        GamePrefs.AddFreeLives(4);
        SaveWith(coins: 8);

        Start();
        Stage.Time.Date = new DateTime(2020, 1, 1);
        TimeHelper.Init();
        GamePrefs.Init(Record);
        Assert.Equal((Name, 10, 8, 4), (GamePrefs.UserName, GamePrefs.MaxLevel, GamePrefs.Coins, GamePrefs.Lives));
    }

    [Fact]
    public void NothingIsWrittenWhileNothingChanges()
    {
        SaveWith(coins: 10);
        // With the file gone, any write would be seen, as it would create it again. Waiting,
        // pausing and quitting are the three occasions for a save.
        System.IO.File.Delete(File);
        PassToNextSave();
        Stage.Pause(true);
        Stage.Quit();
        Assert.False(System.IO.File.Exists(File));
    }

    /// <summary>Accounts keep their records; of several records of the one that plays the furthest counts.</summary>
    [Fact]
    public void TheFurthestRecordOfTheLastAccountPlays()
    {
        // The texts come in pairs of account and record. The last pair names bob, so ann's level
        // 50 does not count. Of bob's three records two have reached level 9, and the one with 2
        // coins is expected.
        FileHelper.SaveBinary(SealedText.Join(
            "ann", "[v:24,e2:50]", "bob", "[v:24,e2:9,a5:1]", "ann", "[v:24,e2:7]", "bob", "[v:24,e2:9,a5:2]", "bob", "[v:24,e2:3]"), GameDataManager.Filename);
        Start();
        Assert.Equal(("bob", 9, 2), (GameDataManager.UserID, Record.MaxLevel.Value, Record.Coins.Value));
        Assert.Equal(3, GameDataManager.GetLocalDatas().Length);
        SaveWith(coins: 5);
        Start();
        Assert.Equal(("bob", 5), (GameDataManager.UserID, Record.Coins.Value));
    }

    /// <summary>
    /// Time passes in steps of 0.125 seconds. One step is added because the cast rounds down and
    /// the interval must be over.
    /// </summary>
    private static void PassToNextSave() => Pass((int)(GameDataManager.CheckDataInterval / 0.125f) + 1);
}
