/*
 * Plays journeys, lists of commands for a simulated player, within the test process and compares
 * the printed story. One theory compares whole stories with expected files; the other tests write
 * their commands inline and look for single lines. Each player name stands for a folder under the
 * test's temporary place: the same name again continues that record, and another name acts as
 * another machine. Tests of shared saves point two such players at one cloud folder and follow the
 * coins printed as got or paid.
 */
using Tesmer;
using TootleTown.Workshop.Journeys;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.App;

/// <summary>Plays every journey in tests/journeys: NAME.txt holds what the player does, NAME.expected what they meet.</summary>
public sealed class JourneyTests : IDisposable
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "journeys");

    private readonly string _place = Directory.CreateTempSubdirectory("journey-").FullName;

    /// <summary>
    /// Sorted, because the order in which GetFiles lists a folder isn't guaranteed.
    /// </summary>
    public static TheoryData<string> Journeys => [.. Directory.GetFiles(_folder, "*.txt").Select(path => Path.GetFileNameWithoutExtension(path)).Order()];

    public void Dispose() => Directory.Delete(_place, recursive: true);

    [Theory]
    [MemberData(nameof(Journeys))]
    public void JourneyGoesAsExpected(string name) =>
        Assert.Equal(File.ReadAllText(Path.Combine(_folder, name + ".expected")), Play(Outcome.Ended, File.ReadAllLines(Path.Combine(_folder, name + ".txt"))));

    [Theory]
    [InlineData("start\ndance", "line 2: 'dance' is no command; there are clock, chance, setting, have, service, start, press, level, type, back, win, lose, wait, show, quit, kill")]
    [InlineData("press", "line 1: 'press' can't be understood: write 'press NAME [N]'")]
    [InlineData("have Dragons 5", "line 1: the player's record has no 'Dragons' that can be written")]
    [InlineData("have Coins many", "line 1: 'many' is no number")]
    [InlineData("setting no_such_key 1", "line 1: there is no setting 'no_such_key'")]
    [InlineData("service shop yes", "line 1: 'shop' is none of store, ads, games, social, backend, server, settings")]
    public void WrongLinesAreNamed(string text, string message) =>
        Assert.Equal(message, Assert.Throws<JourneyException>(() => Play(Outcome.Wrong, text.Split('\n'))).Message);

    [Fact]
    public void WhatThePlayerHasIsWrittenBeforeTheStartAndChangesTheRunningGame()
    {
        string told = Play(Outcome.Ended, "have Coins 50", "have SetMaxLevel 3", "start", "have AddJokers 2", "have Coins 20");
        // Before the start values are written silently. In the running game a new value is told as
        // the difference: 50 coins set to 20 print as 30 paid.
        Assert.EndsWith("> have AddJokers 2\ngot Joker 2\n> have Coins 20\npaid Coin 30\n", told);
    }

    [Fact]
    public void BoxesOfASeasonTellWhatIsInThemOneAfterTheOther()
    {
        string told = Play(
            Outcome.Ended, "clock 2026-10-10 12:00", "have SetMaxLevel 30", "have SeasonStarted true", "start", "back", "back", "press \"season pass\"",
            "press \"cell gift box\" 1", "show", "press \"cell gift box\" 2", "show");
        // What comes before the first "> show" is dropped, which leaves one piece for each of the
        // two boxes.
        Assert.All(told.Split("> show")[1..], static shown => Assert.Contains("  Max\n", shown));
    }

    [Fact]
    public void TwoMachinesShareAFolderForSavedGames()
    {
        string folder = Directory.CreateDirectory(Path.Combine(_place, "cloud")).FullName;
        PlayAs("first", "have SetMaxLevel 16", "have Coins 50", $"setting cloud_folder {folder}", "start", "have AddCoins 5", "quit", "start", "quit");

        string told = PlayAs("second", $"setting cloud_folder {folder}", "start", "press \"Cloud save\"", "press Continue", "show", "have AddCoins 10", "quit", "start", "quit");
        Assert.Contains("got Coin 55", told);
        Assert.Contains("at Classic_MainMenu", told);

        // Meanwhile the first one has spent something: both count.
        Assert.Contains("got Coin 10", PlayAs("first", "have AddCoins -20", "start", "quit"));
        Assert.Contains("paid Coin 20", PlayAs("second", "start", "quit"));
    }

    /// <summary>The player's folder is copied to a new machine, and both play on before they share anything. Nothing of it counts twice.</summary>
    [Fact]
    public void MachinesThatHaveNeverMetBringTheFullerPurse()
    {
        PlayAs("first", "have SetMaxLevel 20", "have LastDayGetDailyRewards 999", "have Coins 50", "start", "quit");
        string copied = Directory.CreateDirectory(Path.Combine(_place, "second")).FullName;
        // The copy is made before either player knows the cloud folder, so the two records have no
        // shared save to measure their changes from.
        foreach (string file in Directory.GetFiles(Path.Combine(_place, "first")))
            File.Copy(file, Path.Combine(copied, Path.GetFileName(file)));
        PlayAs("second", "start", "have AddCoins 7", "quit");
        string share = $"setting cloud_folder {Directory.CreateDirectory(Path.Combine(_place, "cloud")).FullName}";
        PlayAs("first", share, "start", "have AddCoins -20", "quit");
        // The second holds 57 coins and the first has shared 30. With no common state the larger
        // amount stands, so nothing changes here, and the first is raised by 27 to 57 in its next
        // run.
        Assert.DoesNotMatch("(got|paid) Coin", PlayAs("second", share, "start", "quit"));
        Assert.Contains("got Coin 27", PlayAs("first", "start", "quit"));
    }

    /// <summary>What was bought stays, on whichever machine, whatever the program does that carries the folder: it brings an old copy, or none.</summary>
    [Fact]
    public void TwoMachinesTakeTurnsOnAFolderThatIsLate()
    {
        string folder = Directory.CreateDirectory(Path.Combine(_place, "cloud")).FullName, copy = Path.Combine(folder, "SavedGame");
        PlayAs("first", "have SetMaxLevel 20", "have LastDayGetDailyRewards 999", "have Coins 10", $"setting cloud_folder {folder}", "start", "quit");
        // Kept from before the purchase, to be put back later as a copy that arrives too late.
        string old = File.ReadAllText(copy);
        PlayAs("first", "clock 2026-03-02 11:00", "start", "press \"tab shop\"", "press coin_799", "press Collect", "quit");

        // There is nothing yet where the second one looks: its player begins anew, and that makes nobody else of the first one's.
        File.Delete(copy);
        PlayAs("second", $"setting cloud_folder {folder}", "clock 2026-03-02 12:00", "start", "press Start", "wait 5", "win", "press Next", "quit");
        // The second one's new game now lies in the folder. It must not take anything from the
        // first, whose record the second then receives in turn.
        Assert.DoesNotContain("paid", PlayAs("first", "clock 2026-03-02 13:00", "start", "quit"));
        Assert.Contains("got Coin 62", PlayAs("second", "clock 2026-03-02 14:00", "start", "quit"));

        File.WriteAllText(copy, old);
        // The old copy knows nothing of the purchase, yet the second loses nothing by it, and its
        // 5 new coins still reach the first.
        Assert.DoesNotContain("paid", PlayAs("second", "clock 2026-03-02 15:00", "start", "have AddCoins 5", "quit"));
        Assert.Contains("got Coin 5", PlayAs("first", "clock 2026-03-02 16:00", "start", "quit"));
    }

    /// <summary>Who has to go on with the state before, or with the spare file, has met the folder's copy, too.</summary>
    [Theory]
    [InlineData("local.data")]
    [InlineData("local.data*")]
    public void NothingCountsTwiceWhenTheRecordIsDamaged(string damaged)
    {
        string share = $"setting cloud_folder {Directory.CreateDirectory(Path.Combine(_place, "cloud")).FullName}";
        PlayAs("player", "have SetMaxLevel 20", "have LastDayGetDailyRewards 999", "have Coins 50", share, "start", "have AddCoins 7", "quit");
        // The pattern without a star damages only the record itself. With the star it also takes
        // the files beside it whose names begin the same way.
        foreach (string file in Directory.GetFiles(Path.Combine(_place, "player"), damaged))
            File.WriteAllText(file, "?");
        // Silence means that the coins are neither added again from the folder's copy nor taken
        // away.
        Assert.DoesNotMatch("(got|paid) Coin", PlayAs("player", "start", "quit"));
    }

    [Fact]
    public void AFolderThatIsNotThereKeepsNobodyFromPlaying()
    {
        // The path is named but not created. The player tries once more in vain and then starts a
        // new game, which has to lead into a level.
        string told = Play(
            Outcome.Ended, $"setting cloud_folder {Path.Combine(_place, "nowhere")}", "start", "press \"Cloud save\"", "service games never",
            "press \"Try again\"", "press \"New game\"");
        Assert.Contains("close IPopupConfirmOption\nopen IWaiting\nscene Classic_MainGame\n", told);
    }

    [Fact]
    public void WhoCanSaveNothingReadsItOnTheMapOnce()
    {
        PlayAs("poor", "have SetMaxLevel 5");
        string file = Path.Combine(_place, "poor", Tesmer.SavedGame.GameDataManager.Filename);
        // Nothing can be written where a folder lies.
        Directory.CreateDirectory(file + ".new");
        string told = PlayAs("poor", "start", "have AddCoins 5", "wait 5", "show", "press OK", "have AddCoins 5", "wait 10", "show",
            "back", "press Leave", "press \"Try again\"", "press Leave", "show");
        string[] seen = told.Split("> show");
        // The text on the screen may hold zero width spaces, which would break up the path, so
        // they are taken out before the search.
        Assert.Contains(Path.GetDirectoryName(file)!, seen[1].Replace("\u200B", ""));
        // The message was closed with OK after the first look; later saves fail as well but
        // mustn't bring it up again.
        Assert.DoesNotContain("popup IPopupConfirm", seen[2]);
        // Whoever leaves is asked, until it is saved or they don't mind.
        Assert.Equal(3, seen[2].Split("open IPopupConfirmOption").Length - 1);
        Assert.Contains("refused: the game doesn't run", seen[3]);
    }

    [Fact]
    public void AMistakeInThePlayersOwnSettingsIsShown()
    {
        PlayAs("tinkerer", "have SetMaxLevel 5");
        string file = Path.Combine(_place, "tinkerer", "settings.json");
        File.WriteAllText(file, """
            {
              "cloud_folder": "C:\users\me\Cloud"
            }
            """);
        string told = PlayAs("tinkerer", "start", "show", "press OK");
        // The popup breaks its text into lines wherever it fits, so line breaks are turned into
        // spaces before comparing.
        Assert.Contains($"line\u00a02 of this file: {file}", told.Replace("\u200B", "").Replace('\n', ' '));
        // The mistake is shown but doesn't keep the player out: after OK the game goes on to the
        // main menu.
        Assert.EndsWith("close IPopupConfirm\nscene Classic_MainMenu\n", told);
    }

    private string Play(Outcome outcome, params string[] lines) => Play("player", outcome, lines);

    private string PlayAs(string player, params string[] lines) => Play(player, Outcome.Ended, lines);

    /// <summary>With what players take along into levels, which is off in the game.</summary>
    [Fact]
    public void WhoLacksCoinsOnTheWayIntoAChallengeComesBackFromTheShop()
    {
        string[] lines =
        [
            "have SetMaxLevel 40", "have LastDayGetDailyRewards 1", "have Coins 1", "have AddMoveUnlocked true", "start", "back", "press rally", "level 1",
            "press AddMove", "press \"buy button\"", "press coin_799", "press Collect", "press \"shop close\"", "press Collect",
        ];
        var output = new StringWriter();
        // The switch is set through Passed and not by a command. The outcome isn't compared here;
        // the end of the story has to show that all went well.
        new Journey(lines, output, Path.Combine(_place, "player"), Journey.FirstDate) { Passed = static () => Configs.EnableBeginBooster = true }.Play();
        // One coin isn't enough for the moves, which cost 15, so the shop opens. Once it is closed
        // the purchase is completed by itself, and the player is back at the level's start window.
        Assert.EndsWith(
            "> press \"shop close\"\nclose IShopInGame\npaid Coin 15\ngot AddMoves 3\nopen IReward\n> press Collect\nclose IReward\nopen INewLevelInfo\n",
            output.ToString());
    }

    private string Play(string player, Outcome outcome, string[] lines)
    {
        var output = new StringWriter();
        // The outcome is compared before the story is returned, so a journey that ended otherwise
        // fails here and not at a missing line later.
        Assert.Equal(outcome, new Journey(lines, output, Path.Combine(_place, player), Journey.FirstDate).Play());
        return output.ToString();
    }
}
