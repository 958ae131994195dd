/*
 * Checks how PlayerFolder reads, writes, copies and deletes files below one root, and how
 * FolderClaim lets one holder at a time have that root. Each test works in a temporary folder of
 * its own, and many reach past _folder to the disk to put something in the way or to look at the
 * result. A write goes through a file ending in .new and keeps the state before as .copy; a file
 * set aside gets the ending .damaged and a number. The constructor opens a stage and Dispose
 * closes it before the folder is deleted.
 */
using System.IO.Pipes;
using System.Text;

namespace TootleTown.Tests.Platform;

public sealed class PlayerFolderTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("player-").FullName;
    private readonly PlayerFolder _folder;

    public PlayerFolderTests()
    {
        Stage.Open(1);
        _folder = new PlayerFolder(_root);
    }

    public void Dispose()
    {
        Stage.Close();
        Directory.Delete(_root, recursive: true);
    }

    [Fact]
    public void KeepsTheStateBeforeTheLastOne()
    {
        Assert.Null(_folder.Read("a/b/progress.txt"));
        Assert.True(_folder.Write("a/b/progress.txt", "1"u8));
        Assert.True(_folder.Write("a/b/progress.txt", "2"u8));
        Assert.True(_folder.Write("a/b/progress.txt", "3"u8));

        Assert.Equal("3", Text(_folder.Read("a/b/progress.txt")));
        Assert.Equal("2", Text(_folder.ReadCopy("a/b/progress.txt")));
        // The copy lies in the same folder but isn't listed.
        Assert.Equal(["progress.txt"], _folder.Files("a/b"));
        Assert.Equal(["b"], _folder.Folders("a"));
    }

    /// <summary>Something stands in the way of each step in turn: of the folder, the new file, the copy and the move.</summary>
    [Theory]
    [InlineData("saves", false)]
    [InlineData("saves/game.new", true)]
    [InlineData("saves/game.copy", true)]
    public void AFailedWriteLeavesTheOldState(string obstacle, bool folder)
    {
        // With a folder as the obstacle there must be an old state first. One write makes no copy
        // yet, so both places are still free for it.
        if (folder)
        {
            _folder.Write("saves/game", "old"u8);
            // The subfolder keeps the obstacle from being empty, so a plain delete can't clear it
            // away.
            Directory.CreateDirectory(Path.Combine(_root, obstacle, "full"));
        }
        else
        {
            File.WriteAllText(Path.Combine(_root, obstacle), "old");
        }

        Assert.False(_folder.Write("saves/game", "new"u8));

        // In the first case the obstacle is itself the file with the old content, so it is read
        // under its own name.
        Assert.Equal("old", Text(_folder.Read(folder ? "saves/game" : obstacle)));
    }

    [Fact]
    public void AHalfWrittenNewFileIsNeverRead()
    {
        _folder.Write("game", "whole"u8);
        // What a program leaves behind when it ends in the middle of a write. Reading passes over
        // it and the next write replaces it.
        File.WriteAllText(Path.Combine(_root, "game.new"), "ha");

        Assert.Equal("whole", Text(_folder.Read("game")));
        Assert.True(_folder.Write("game", "next"u8));
        Assert.Equal("next", Text(_folder.Read("game")));
    }

    /// <summary>In a folder that is shared, others can lay links, which lead anywhere on this machine.</summary>
    [Fact]
    public void ALinkInThePlaceOfTheNewFileLeadsNowhere()
    {
        string letter = Path.Combine(_root, "letter");
        File.WriteAllText(letter, "Dear Ann");
        // A write that opened this name as it stands would follow the link and overwrite the
        // letter.
        File.CreateSymbolicLink(Path.Combine(_root, "game.new"), letter);

        Assert.True(_folder.Write("game", "1"u8));
        // The second write also goes through the copying, as there is now an old state to keep.
        Assert.True(_folder.Write("game", "2"u8));

        Assert.Equal(("Dear Ann", "2"), (File.ReadAllText(letter), Text(_folder.Read("game"))));
    }

    /// <summary>What they lead to is neither read nor copied. The folder itself may lie behind one.</summary>
    [Fact]
    public void ALinkIsNoFileOfASharedFolder()
    {
        string letter = Path.Combine(_root, "letter"), shared = Path.Combine(_root, "shared");
        File.WriteAllText(letter, "Dear Ann");
        Directory.CreateDirectory(Path.Combine(_root, "far"));
        // The root may be a link, but the entry "game" inside it may not: the next read gives null
        // instead of the letter.
        Directory.CreateSymbolicLink(shared, Path.Combine(_root, "far"));
        File.CreateSymbolicLink(Path.Combine(shared, "game"), letter);
        var folder = new PlayerFolder(shared);
        Assert.Null(folder.Read("game", 100));

        Assert.True(folder.Write("game", "1"u8));
        // There is no copy after the first write: the letter behind the link wasn't taken for an
        // old state.
        Assert.Equal(("Dear Ann", "1", null), (File.ReadAllText(letter), Text(folder.Read("game", 100)), folder.ReadCopy("game")));
    }

    [Fact]
    public void OtherUsersOfTheMachineSeeNothing()
    {
        var folder = new PlayerFolder(Path.Combine(_root, "player"));
        folder.Write("reports/1", "ann@example.org"u8);
        // The comparison is exact, so any right for the group or for others fails it. The folder
        // "player" is made by PlayerFolder and not by the test. Windows has no such modes to ask
        // for.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(Path.Combine(_root, "player")));
    }

    [Fact]
    public void ADamagedFileSetAsideLeavesTheGoodCopyInPlace()
    {
        _folder.Write("game", "good"u8);
        _folder.Write("game", "damaged"u8);

        Assert.Equal("game.damaged-1", _folder.SetAside("game"));
        // The damaged file has been moved away, so this write finds no old state and leaves the
        // good copy alone. Copying the damaged content first would have lost it.
        _folder.Write("game", "new"u8);

        Assert.Equal("good", Text(_folder.ReadCopy("game")));
        Assert.Equal("damaged", Text(_folder.Read("game.damaged-1")));

        // The copy can be damaged too.
        Assert.Equal("game.damaged-2", _folder.SetAside("game"));
        // The file went with the call before, so this one sets the copy aside.
        Assert.Equal("game.damaged-3", _folder.SetAside("game"));
        Assert.Null(_folder.ReadCopy("game"));
    }

    [Fact]
    public async Task WhatIsWrittenLaterComesInItsTurn()
    {
        Task<bool> first = _folder.WriteLater("game", static () => "1"u8.ToArray());
        Task<bool> second = _folder.WriteLater("game", static () => "2"u8.ToArray());
        // Has to wait for the two writes before it. If it overtook them, the "1" or "2" would
        // replace the "3" afterwards.
        Assert.True(_folder.Write("game", "3"u8));

        Assert.True(await first && await second);
        Assert.Equal(("3", "2"), (Text(_folder.Read("game")), Text(_folder.ReadCopy("game"))));
    }

    /// <summary>A file that another program holds for a moment, and one that it never lets go.</summary>
    [Theory]
    [InlineData(300, true)]
    [InlineData(60_000, false)]
    public void ARecordOutOfReachIsNeverReplaced(int milliseconds, bool comes)
    {
        _folder.Write("game", "old"u8);
        FileStream other = File.Open(Path.Combine(_root, "game"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // Lets go of the file after the given time. The using keeps the timer reachable until the
        // end of the test, as a timer nobody refers to may be collected before it fires.
        using var let = new Timer(_ => other.Dispose(), null, milliseconds, Timeout.Infinite);

        // Load waits out the 300 milliseconds, but gives up long before the 60 seconds are over
        // and then returns null.
        Assert.Equal(comes ? "old" : null, _folder.Load("game", Text));
        other.Dispose();

        Assert.Equal(comes, _folder.OutOfReach == null);
        // The file is free again by now, yet after a failed Load the write is still refused.
        // Otherwise a program that started with defaults would overwrite a record it could not
        // read.
        Assert.Equal(comes, _folder.Write("game", "new"u8));
        Assert.Equal(comes ? "new" : "old", Text(_folder.Read("game")));
        // Out of reach isn't damaged, so nothing is set aside.
        Assert.False(_folder.Exists("game.damaged-1"));
    }

    /// <summary>As Windows refuses it while somebody reads the old state. Elsewhere a folder in its place has to do.</summary>
    [Fact]
    public void ASaveWaitsForWhoHoldsItsPlace()
    {
        string place = Path.Combine(_root, "game");
        Directory.CreateDirectory(place);
        // Until the folder is gone the new file can't take its place, so Write has to keep trying
        // for about 300 milliseconds.
        using var let = new Timer(_ => Directory.Delete(place), null, 300, Timeout.Infinite);
        Assert.True(_folder.Write("game", "new"u8));
        Assert.Equal("new", Text(_folder.Read("game")));
    }

    [Fact]
    public void OneCopyOfTheProgramHasTheFolder()
    {
        using var called = new ManualResetEventSlim();
        using (FolderClaim? first = FolderClaim.Take(_root, called.Set, out _))
        {
            Assert.NotNull(first);
            // The second claim fails, but its attempt reaches the first holder, whose callback
            // sets the event.
            Assert.Null(FolderClaim.Take(_root, () => { }, out bool answered));
            Assert.True(answered && called.IsSet);
        }
        using FolderClaim? next = FolderClaim.Take(_root, () => { }, out _);
        // Leaving the using block above gave the claim back, so the folder can be taken again.
        Assert.NotNull(next);
    }

    [Fact]
    public void ACallerWhoHangsUpDoesntKeepTheNextFromBeingHeard()
    {
        // Declared before the claim and so disposed after it, because the callback of the claim
        // waits on it.
        using var hungUp = new ManualResetEventSlim();
        using FolderClaim? first = FolderClaim.Take(_root, hungUp.Wait, out _);
        using (var caller = new NamedPipeClientStream(".", FolderClaim.PipeOf(_root), PipeDirection.In, PipeOptions.CurrentUserOnly))
            caller.Connect(5000);
        // Set only after the caller has gone, so the holder comes out of its callback with nobody
        // left to answer. It must still serve the next one.
        hungUp.Set();
        Assert.Null(FolderClaim.Take(_root, () => { }, out bool answered));
        Assert.True(answered);
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../game")]
    [InlineData("a/../../game")]
    [InlineData("/etc/passwd")]
    [InlineData("a//b")]
    [InlineData("a/.. /b")]
    [InlineData(@"..\game")]
    [InlineData(@"C:game")]
    [InlineData("game\0")]
    public void RefusesNamesThatLeaveTheFolder(string name)
    {
        // The rules don't depend on the system: backslashes and drive letters are refused even
        // where a file name may contain them. All three methods must refuse alike.
        Assert.Throws<ArgumentException>(() => _folder.Write(name, "x"u8));
        Assert.Throws<ArgumentException>(() => _folder.Read(name));
        Assert.Throws<ArgumentException>(() => _folder.DeleteFolder(name));
    }

    [Fact]
    public void DeletesFilesWithTheirCopies()
    {
        _folder.Write("a/game", "1"u8);
        // The second write makes the copy that Delete has to remove too.
        _folder.Write("a/game", "2"u8);

        Assert.True(_folder.Delete("a/game"));
        // False says that there was nothing left to delete.
        Assert.False(_folder.Delete("a/game"));

        Assert.Null(_folder.ReadCopy("a/game"));
        Assert.True(_folder.DeleteFolder("a"));
        Assert.False(_folder.FolderExists("a"));
    }

    /// <summary>
    /// Passes null on, so a missing file can be told from an empty one. Also serves as the reader
    /// handed to Load.
    /// </summary>
    private static string? Text(byte[]? content) => content == null ? null : Encoding.UTF8.GetString(content);
}
