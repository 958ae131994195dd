/*
 * Checks how the player's record and its copy in the cloud are brought together. Shelf plays both
 * the account and the cloud, and keeps the copy as plain text that a test can write or alter as
 * another machine would. A typical test sets values in the record, calls Synchronize, and compares
 * the result, the record and the copy. Tests about restarts use Start with a folder of their own,
 * while the shelf and its copy live on. The last ones try FolderCloud with real files.
 */
using System.Diagnostics;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

/// <summary>What becomes of a player's record and the copy that their other machines reach.</summary>
public sealed class CloudTests : GameTest
{
    private readonly Shelf _shelf = new();

    public CloudTests()
    {
        // The game is loaded first and gets the shelf afterwards, so the tests themselves decide
        // when the first synchronization happens.
        GameStart.Load();
        (Stage.Services.Account, Stage.Services.CloudSaves) = (_shelf, _shelf);
    }

    /// <summary>
    /// Asked for anew at each use, because Start loads the game again and a kept reference could
    /// belong to the earlier run.
    /// </summary>
    private static GameData Record => GameDataManager.GameData!;

    [Fact]
    public void AnEmptyPlaceGetsWhatThePlayerHas()
    {
        (Record.Coins.Value, Record.MaxLevel.Value) = (7, 9);
        Assert.Equal(SyncResult.None, Synchronize());
        // The copy carries the player's ID as well, which is how a later synchronization can tell
        // whose it is.
        Assert.Equal(("7", "9", GameDataManager.UserID), (_shelf.Get("a5"), _shelf.Get("e2"), _shelf.Get("id")));
        Assert.Equal(16, GameDataManager.UserID.Length);
    }

    [Fact]
    public void WhoHasOnlyBegunGoesOnWithTheCopy()
    {
        // The record is still fresh, with no coins and level 1, so the copy replaces it together
        // with its ID.
        _shelf.Copy = "[v:24,id:me,a5:40,e2:30]";
        Assert.Equal(SyncResult.CloudSaveFound, Synchronize());
        Assert.Equal((40, 30, "me"), (Record.Coins.Value, Record.MaxLevel.Value, GameDataManager.UserID));
    }

    [Fact]
    public void AnotherPlayersRecordHasNoStarsLeftToShow()
    {
        GamePrefs.Init(Record);
        // Stores a copy under this player's own ID first. Without it the next one would be a first
        // find, CloudSaveFound, and not a change of account.
        Synchronize();
        StarChest.PreStarNumber = GamePrefs.ChestStars = 3;
        _shelf.Copy = "[v:24,id:other,a5:40,e2:30]";
        Assert.Equal(SyncResult.AccountChanged, Synchronize());
        Assert.Equal((0, 0), (GamePrefs.ChestStars, StarChest.PreStarNumber));
    }

    [Fact]
    public void WhoHasComeFurtherKeepsTheirLevelAndTheFullerPurse()
    {
        // The copy is behind, at level 8 against 10. Of each value the larger one stays: 40 coins
        // from the copy, 3 jokers from the record. The ID still becomes that of the copy.
        _shelf.Copy = "[v:24,id:me,a5:40,b4:1,e2:8]";
        (Record.Coins.Value, Record.Jokers.Value, Record.MaxLevel.Value) = (5, 3, 10);
        Assert.Equal(SyncResult.None, Synchronize());
        Assert.Equal((40, 3, 10, "me"), (Record.Coins.Value, Record.Jokers.Value, Record.MaxLevel.Value, GameDataManager.UserID));
        Assert.Equal(("40", "3", "10"), (_shelf.Get("a5"), _shelf.Get("b4"), _shelf.Get("e2")));
        // A local record under the copy's ID with "_2" added must exist afterwards, too.
        Assert.Contains(GameDataManager.GetLocalDatas(), data => data.StartsWith("[id:me_2,"));
    }

    [Fact]
    public void WhatWasEarnedOnTwoMachinesAddsUp()
    {
        // Both sides count from the 100 that were synchronized last: 30 spent here and 50 earned
        // there make 100 - 30 + 50 = 120. Taking the larger value, or the later one, would lose
        // one of the two changes.
        Record.Coins.Value = 100;
        Synchronize();
        Record.Coins.Value = 70;
        // The other machine earned 50 meanwhile.
        _shelf.Copy = _shelf.Copy!.Replace("y:[", "y:[Other:5|a5_50,");
        Assert.Equal(SyncResult.DataChanged, Synchronize());
        Assert.Equal((120, "120"), (Record.Coins.Value, _shelf.Get("a5")));
    }

    /// <summary>At the start the screens are still to come. Afterwards they must be built anew, and the player hears why.</summary>
    [Theory]
    [InlineData(false, SyncResult.None)]
    [InlineData(true, SyncResult.DataChanged)]
    public void WhoSignsInOnlyLaterHearsOfNewerProgress(bool isLater, SyncResult told)
    {
        string folder = Directory.CreateTempSubdirectory("player-").FullName;
        Start(folder);
        Record.Coins.Value = 100;
        Synchronize();
        // Writes the record to the folder, so that the second Start finds the 100 coins and what
        // was synchronized.
        GameDataManager.SaveLocal();
        _shelf.Copy = _shelf.Copy!.Replace("y:[", "y:[Other:5|a5_50,");

        Start(folder);
        // Start signs the player out, so this first attempt has no account. It makes the one below
        // the second of this run, and that one has to tell DataChanged. The coins become 100 + 50
        // in both cases.
        if (isLater)
            GameDataManager.Synchronize(onlySameUserID: false, null);
        Assert.Equal((told, 150), (Synchronize(), Record.Coins.Value));
        Delete(folder);
    }

    /// <summary>Else a name that was golden for a season becomes so again wherever the player goes on.</summary>
    [Fact]
    public void WhatEndsHereEndsInTheCopyToo()
    {
        Record.UserNameType.Value = (int)UserNameType.Golden;
        Synchronize();
        Record.UserNameType.Value = (int)UserNameType.Default;
        Synchronize();
        // Get returns an empty text for a missing key, so "0" proves that the default was written
        // and not left out.
        Assert.Equal("0", _shelf.Get("i11"));
    }

    /// <summary>Wherever it was cut: in the player's name, in their purse, in a list. A system that failed may have left zeros there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACopyThatWasCutTakesNothingAway(bool goesOn)
    {
        (Record.Coins.Value, Record.MaxLevel.Value) = (1000, 20);
        for (int level = 1; level < 20; level++)
            Record.LevelScores[level] = 3;
        Synchronize();
        string whole = _shelf.Copy!;
        // Tries each length, from nothing at all to all but the last character. The cut is made
        // from the whole text each time, not from what the round before left.
        for (int length = 0; length < whole.Length; length++)
        {
            // Another machine wrote it last.
            _shelf.Copy = whole[..length].Replace("[v:", $"[v2:{length + 5},v:");
            // Four zero characters take the place of four lost ones, and the rest follows. Min
            // keeps the start of the rest inside the text for cuts near its end.
            if (goesOn)
                _shelf.Copy += $"\0\0\0\0{whole[Math.Min(length + 4, whole.Length)..]}";
            Synchronize();
            // The length stands on both sides just so that a failure names the cut. The copy is
            // checked, too: the synchronization must have made it whole again.
            Assert.Equal((length, 1000, "1000", 20, 3), (length, Record.Coins.Value, _shelf.Get("a5"), Record.MaxLevel.Value, Record.LevelScores[12]));
        }
    }

    /// <summary>What it says of the clock that wrote it was damaged.</summary>
    [Fact]
    public void ACopyFromTheEndOfTimeIsReadAllTheSame()
    {
        DateTime end = TimeHelper.CurrentDateTime.AddDays(1);
        Record.UnlimitedLivesEndTime.Value = end;
        Synchronize();
        // Puts the latest possible date under t0 and moves the old value to a key t. The 50 coins
        // of the other machine show that the copy is still read, and the end of the unlimited
        // lives must not shift.
        _shelf.Copy = _shelf.Copy!.Replace("t0:", $"t0:{DateTime.MaxValue.ToSaveString()},t:").Replace("y:[", "y:[Other:5|a5_50,");
        Synchronize();
        Assert.Equal((50, end), (Record.Coins.Value, Record.UnlimitedLivesEndTime.Value));
    }

    /// <summary>Else who stays away would be welcomed back only when that day has come.</summary>
    [Fact]
    public void AStartWithAClockThatWasAheadElsewhereDoesntCount()
    {
        DateTime last = TimeHelper.CurrentDateTime.AddDays(-9);
        Record.LastStartTime.Value = last;
        Synchronize();
        // The copy now claims a start that lies almost a year ahead. Both the record and the copy
        // must end up with the real one, nine days ago.
        _shelf.Copy = _shelf.Copy!.Replace(last.ToSaveString(), last.AddYears(1).ToSaveString()).Replace("]", ",v2:5]");
        Synchronize();
        Assert.Equal((last, last.ToSaveString()), (Record.LastStartTime.Value, _shelf.Get("e60")));
    }

    /// <summary>The copy was written, and the game is killed before it has noted that.</summary>
    [Fact]
    public void WhatTheCopyHasAlreadyIsNotCountedOnceMore()
    {
        string folder = Directory.CreateTempSubdirectory("player-").FullName;
        Start(folder);
        Record.Coins.Value = 100;
        Synchronize();
        Record.Coins.Value = 150;
        // Saved before the synchronization, so the file still holds the 50 new coins as not yet
        // sent, though the copy has them.
        GameDataManager.SaveLocal();
        Synchronize();

        Start(folder);
        Synchronize();
        // Counting the 50 again would give 200.
        Assert.Equal((150, "150"), (Record.Coins.Value, _shelf.Get("a5")));
        Delete(folder);
    }

    [Fact]
    public void ACopyOfANewerGameIsLeftAlone()
    {
        // This game writes version 24. A copy with 25 is neither read nor overwritten, and the
        // record stays at its first values.
        const string Newer = "[v:25,id:me,a5:40,e2:30]";
        _shelf.Copy = Newer;
        Assert.Equal(SyncResult.UnknownVersion, Synchronize());
        Assert.Equal((0, 1, Newer), (Record.Coins.Value, Record.MaxLevel.Value, _shelf.Copy));
    }

    [Theory]
    [InlineData(AnswerMode.No)]
    [InlineData(AnswerMode.Never)]
    public void WithoutAnAnswerEverythingStays(AnswerMode mode)
    {
        Record.Coins.Value = 7;
        Synchronize();
        Assert.True(CloudHelper.IsStored);
        // From here on Load is refused or stays unanswered. The result is None all the same, so
        // IsStored is what shows that the 8 coins did not reach the copy.
        Stage.Services[OutsideService.Games] = mode;
        Record.Coins.Value = 8;
        Assert.Equal(SyncResult.None, Synchronize());
        Assert.Equal((8, "7", false), (Record.Coins.Value, _shelf.Get("a5"), CloudHelper.IsStored));
    }

    /// <summary>It lies on a drive that is far away, and doesn't answer.</summary>
    [Fact]
    public void WhoeverClosesTheGameWaitsForNoFolderThatHangs()
    {
        Synchronize();
        Record.Coins.Value = 7;
        using var answer = new ManualResetEventSlim();
        _shelf.Answer = answer;
        long begun = Stopwatch.GetTimestamp();
        GameDataManager.Quit();
        // Quit gives the cloud a moment, at least half a second, but returns long before the 20
        // seconds for which the shelf would block.
        Assert.InRange(Stopwatch.GetElapsedTime(begun).TotalSeconds, 0.5, 3);
        // Releases the blocked worker and lets it finish, before the event it waits on is disposed
        // at the end of the method.
        answer.Set();
        Stage.Services.Settle(TimeSpan.FromSeconds(5));
    }

    /// <summary>The folder is shared: anything may lie in the copy's place. Results of more levels than this game has are kept, but not of any number.</summary>
    [Fact]
    public void ACopyByAnotherHandFillsNoRecord()
    {
        _shelf.Copy = $"[v:24,id:other,a5:40,e2:30{string.Concat(Enumerable.Range(1, 15_000).Select(static group => $",d{group}:[1]"))}]";
        Assert.Equal(SyncResult.CloudSaveFound, Synchronize());
        // Ten levels share a group, so level 9991 is the first of group 1000 and is kept, while
        // 10,001 is the first of group 1001 and is dropped.
        Assert.Equal((40, 1, 0), (Record.Coins.Value, Record.LevelScores[9991], Record.LevelScores[10_001]));
    }

    /// <summary>
    /// The limit is 1,048,576 bytes. A file of just that size is still read, and one byte more
    /// makes it count as not found, with no content.
    /// </summary>
    [Theory]
    [InlineData(1 << 20, true)]
    [InlineData((1 << 20) + 1, false)]
    public void AMonstrousCopyIsLeftAlone(int size, bool isRead)
    {
        string folder = Directory.CreateTempSubdirectory("cloud-").FullName;
        string copy = System.IO.Path.Combine(folder, "game");
        File.WriteAllBytes(copy, new byte[size]);
        (bool Found, byte[]? Content)? heard = null;
        new FolderCloud(folder).Load("game", (found, content) => heard = (found, content));
        // Passes at least 300 frames, and more for as long as a service is at work.
        for (int frame = 0; frame < 300 || Stage.Services.Waiting; frame++)
            Pass(1);
        Assert.Equal((isRead, isRead ? size : null), (heard!.Value.Found, heard.Value.Content?.Length));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ACopyThatIsHeldUpReplacesNoNewerOne()
    {
        string folder = Directory.CreateTempSubdirectory("cloud-").FullName;
        var cloud = new FolderCloud(folder);
        Stage.Services[OutsideService.Games] = AnswerMode.Late;
        // This save is held up, and the one with "new" overtakes it. When its turn comes it must
        // not write, or the older content would win.
        cloud.Save("game", "old"u8.ToArray(), static _ => { });
        Stage.Services[OutsideService.Games] = AnswerMode.Yes;
        bool? isKept = null;
        cloud.Save("game", "new"u8.ToArray(), kept => isKept = kept);
        // Another file is no newer copy of this one.
        cloud.Save("map", [], static _ => { });
        for (int frame = 0; frame < 300 || Stage.Services.Waiting; frame++)
            Pass(1);
        Assert.True(isKept);
        Assert.Equal("new", File.ReadAllText(System.IO.Path.Combine(folder, "game")));
        Directory.Delete(folder, recursive: true);
    }

    private void Start(string folder)
    {
        Stage.Open(seed: 1, folder);
        GameStart.Load();
        // The shelf outlives the restart and would still be signed in. Signing out makes the new
        // run begin like a real one, while the copy stays.
        _shelf.SignOut();
        (Stage.Services.Account, Stage.Services.CloudSaves) = (_shelf, _shelf);
    }

    /// <summary>Services may still be writing there.</summary>
    private static void Delete(string folder) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            try
            {
                Directory.Delete(folder, recursive: true);
                return true;
            }
            catch (IOException)
            {
                // False makes SpinUntil try again, for up to five seconds. Other exceptions are
                // not caught and fail the test at once.
                return false;
            }
        },
        TimeSpan.FromSeconds(5)));

    private static SyncResult Synchronize()
    {
        SyncResult? told = null;
        // Synchronizes whatever the sign-in answers. The result arrives by callback, so frames
        // must pass until it is there. After 200 frames without one, Value throws and the test
        // fails.
        CloudHelper.Authenticate(_ => GameDataManager.Synchronize(onlySameUserID: false, result => told = result), timeout: 5);
        for (int frame = 0; frame < 200 && told == null; frame++)
            Pass(1);
        return told!.Value;
    }

    /// <summary>A place for one saved game.</summary>
    private sealed class Shelf : IAccount, ICloudSaves
    {
        public string? Copy { get; set; }

        public string? UserId { get; private set; }

        public string Get(string key) => KeyValueList.Deserialize(Copy).GetString(key, "");

        public void SignIn(Action<bool> then)
        {
            UserId = "";
            then(true);
        }

        public void SignOut() => UserId = null;

        /// <summary>Where it is set, nothing is found before.</summary>
        public ManualResetEventSlim? Answer { get; set; }

        /// <summary>
        /// The answer goes through the stage's services, so AnswerMode applies to it. With Answer
        /// set, a worker waits for that event instead and then delivers no content. Before the
        /// first save the content is null, too.
        /// </summary>
        public void Load(string name, Action<bool, byte[]?> then) => Stage.Services.Answer(OutsideService.Games, agrees =>
        {
            if (Answer is { } answer)
                Stage.Services.Work(() => answer.Wait(TimeSpan.FromSeconds(20)), found => then(found, null));
            else
                then(agrees, Copy == null ? null : System.Text.Encoding.UTF8.GetBytes(Copy));
        });

        public void Save(string name, byte[] content, Action<bool> then)
        {
            // Stored at once and without asking the services, so AnswerMode has no effect on
            // saving here.
            Copy = System.Text.Encoding.UTF8.GetString(content);
            then(true);
        }
    }
}
