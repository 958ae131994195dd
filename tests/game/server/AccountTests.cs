/*
 * Plays one account on several simulated machines against one server that runs in the same
 * process, and checks what is merged, kept or given up. Each call of Play is one whole start: it
 * opens the machine's folder, moves the shared date on, loads and synchronises the data, runs the
 * test's steps and lets them be sent. What a start leaves in its folder and at the server is where
 * the next one begins, so the order of the calls is the scenario. Tests steer the connection
 * through _manner and the service's switch through _isSwitchedOn.
 */
using System.Text;
using Brenvik.Server;
using Tesmer;
using Tesmer.SavedGame;
using TootleTown.Tests.Game.Persistence;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.Server;

/// <summary>One account on several machines, which play in turns against the same server.</summary>
public sealed class AccountTests : PlayerTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("account-").FullName;
    private readonly PlayerFolder _serverFolder;
    private readonly PlayServer _server;
    /// <summary>
    /// Shared by the machines and moved on five hours by each Play; a test shifts it to give a
    /// start a wrong clock.
    /// </summary>
    private DateTime _date = Start;
    /// <summary>
    /// Read again at each request, so a change inside a running start counts from the next request
    /// on.
    /// </summary>
    private Manner _manner;
    /// <summary>
    /// Read once as a start begins: a change made within the steps of a Play would count only from
    /// the next one.
    /// </summary>
    private bool _isSwitchedOn = true;

    public AccountTests()
    {
        _serverFolder = new PlayerFolder(Path.Combine(_folder, "server"));
        _server = new PlayServer(_serverFolder);
    }

    private enum Manner
    {
        Answers,
        /// <summary>
        /// The request doesn't reach the server, so nothing is stored there; Play also begins such
        /// a start without a user ID.
        /// </summary>
        IsAway,

        /// <summary>Does what it is asked, and the answer gets lost.</summary>
        LosesAnswers,
    }

    public override void Dispose()
    {
        base.Dispose();
        _serverFolder.Settle();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void NothingIsLostOrCountedTwiceWhoeverComesBackFirst()
    {
        Play("a", () => (GamePrefs.Coins, GamePrefs.Jokers) = (100, 3));
        Play("b", () => Assert.Equal((100, 3), (GamePrefs.Coins, GamePrefs.Jokers)));

        // One of them is away for a week.
        _manner = Manner.IsAway;
        Play("b", () =>
        {
            (GamePrefs.Coins, GamePrefs.Jokers, GamePrefs.MaxLevel) = (GamePrefs.Coins + 30, GamePrefs.Jokers - 1, 9);
            GamePrefs.SetStar(8, 1);
            GamePrefs.SetScores(8, 900);
        });
        Play("b", () => GamePrefs.Coins += 1);
        _manner = Manner.Answers;
        Play("a", () =>
        {
            (GamePrefs.Coins, GamePrefs.MaxLevel) = (GamePrefs.Coins - 50, 12);
            GamePrefs.SetStar(8, 3);
            GamePrefs.SetStar(11, 2);
            GamePrefs.SetScores(8, 700);
        });

        // Coins and jokers add up their changes: 100 + 30 + 1 - 50 = 81 and 3 - 1 = 2. Level,
        // stars and score keep the better side: 12 over 9, 3 over 1, 900 over 700. The 5 stars are
        // 3 + 2. The second turn of b would show changes that were counted twice.
        foreach (string machine in (string[])["b", "a", "b"])
            Play(machine, () => Assert.Equal(
                (81, 2, 12, 3, 2, 900, 5),
                (GamePrefs.Coins, GamePrefs.Jokers, GamePrefs.MaxLevel, GamePrefs.GetStar(8), GamePrefs.GetStar(11), GamePrefs.GetScores(8), GamePrefs.TotalStars)));
    }

    /// <summary>Also when the game is killed before it can try again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnAnswerThatGotLostPaysNobodyTwice(bool quits)
    {
        Play("a", () => GamePrefs.Coins = 100);
        Play("a", () =>
        {
            // Set after the start has synchronised, so the server stores the 20 more while the
            // game hears of a timeout. The next start finds 120 there and its own 20 still
            // unconfirmed; adding them again would give 140.
            _manner = Manner.LosesAnswers;
            GamePrefs.Coins += 20;
        }, quits: quits);
        _manner = Manner.Answers;
        Play("a", () => Assert.Equal(120, GamePrefs.Coins));
        Play("b", () => Assert.Equal(120, GamePrefs.Coins));
    }

    /// <summary>Both games are open. Each sends its part while the other one goes on.</summary>
    [Fact]
    public void WhatIsEarnedOnTwoMachinesAtOnceAddsUp()
    {
        Play("a", () => GamePrefs.Coins = 40);
        Play("b", () =>
        {
            // Taken before the 7 coins are sent. The write below builds on this older list, as
            // another machine would that hadn't seen them, and puts 45 (40 + 5) over the server's
            // number.
            string list = Ask("y");
            GamePrefs.Coins += 7;
            Settle();
            _server.Answer("/SetUDs2", Encoding.UTF8.GetBytes($$$"""{"uid":"U1","kvs":{"b":"45","y":"{{{list[..^1]}}},Other:5|b_5]"}}"""));
            GamePrefs.Coins += 1;
            Settle();
            // The game has to bring its overwritten 7 back and take the other's 5: 40 + 7 + 5 + 1
            // = 53, here and at the server.
            Assert.Equal((53, "53"), (GamePrefs.Coins, Ask("b")));
        });

        // A reply with one key, such as {"b":"53"}, falls into pieces at its quotation marks, and
        // the fourth is the value.
        string Ask(string key) => _server.Answer("/GetUDs", Encoding.UTF8.GetBytes($$"""{"uid":"U1","keys":["{{key}}"]}""")).Text.Split('"')[3];
    }

    [Fact]
    public void WhoSignsInLateMeetsTheServerThen()
    {
        Play("a", () => GamePrefs.Coins = 40);
        Play("b", static () => { });
        Play("a", () => GamePrefs.Coins = 70);
        _manner = Manner.IsAway;
        Play("b", () =>
        {
            Assert.Equal(40, GamePrefs.Coins);
            int shown = 0;
            Messenger.AddListener<int>(EventID.CoinsChanged, coins => shown = coins);
            (_manner, ServerHelper.UserID) = (Manner.Answers, "U1");
            Settle();
            Assert.Equal((70, 70), (GamePrefs.Coins, shown));
        });
    }

    [Fact]
    public void WhoBeginsWithoutAConnectionTakesEverythingAlong()
    {
        _manner = Manner.IsAway;
        Play("a", () => GamePrefs.Coins = 40, account: "");
        Play("b", () =>
        {
            (_manner, ServerHelper.UserID) = (Manner.Answers, "U1");
            Settle();
        }, account: "");
        Play("a", () => Assert.Equal(40, GamePrefs.Coins));
        Play("b", () => Assert.Equal(40, GamePrefs.Coins));
    }

    /// <summary>The server knows who they are, and then says nothing more.</summary>
    [Fact]
    public void WhoGetsAnAccountTakesAlongWhatHasNotChangedSince()
    {
        _manner = Manner.IsAway;
        Play("a", () => GamePrefs.SetStar(9, 3), account: "");
        // The first start with the account changes nothing, so the third finds the stars only if
        // they were carried over from the data without an account.
        Play("a", static () => { });
        Play("a", () => Assert.Equal(3, GamePrefs.GetStar(9)));
    }

    /// <summary>Our service may switch the account's data off for some days.</summary>
    [Fact]
    public void WhatWasWonWhileOnlyTheRecordWasWrittenIsKept()
    {
        Play("a", () => (GamePrefs.Coins, GamePrefs.Jokers) = (100, 2));
        _isSwitchedOn = false;
        // Earned while the account's data is neither read nor written: it still holds 100 and 2
        // when it is switched on again, and these must not win over the 150 and 3.
        Play("a", () => (GamePrefs.Coins, GamePrefs.Jokers) = (150, 3));
        _isSwitchedOn = true;
        foreach (string machine in (string[])["a", "b"])
            Play(machine, () => Assert.Equal((150, 3), (GamePrefs.Coins, GamePrefs.Jokers)));
    }

    [Fact]
    public void WhatWasSpentMeanwhileComesBackForGoodOrNotAtAll()
    {
        Play("a", () => GamePrefs.Coins = 100);
        _isSwitchedOn = false;
        Play("a", () => GamePrefs.Coins -= 30);
        // Either 70 or 100 would do in the third start. The fourth goes without the account's data
        // again and has to show the same number.
        int coins = 0;
        _isSwitchedOn = true;
        Play("a", () => coins = GamePrefs.Coins);
        _isSwitchedOn = false;
        Play("a", () => Assert.Equal(coins, GamePrefs.Coins));
    }

    /// <summary>The record knows what a damaged part of the data held, also when the server is away.</summary>
    [Theory]
    [InlineData("Common.data")]
    [InlineData("Progress.data")]
    public void ADamagedPartComesBackFromTheRecord(string part)
    {
        Play("a", () =>
        {
            GamePrefs.SetMaxLevel(12);
            (GamePrefs.Coins, GamePrefs.UserName) = (100, "Ann");
        });
        // The pattern also takes names that go on after .data, in the folders of the machines and
        // of the server, so no copy under such a name helps out.
        foreach (string file in Directory.GetFiles(_folder, $"{part}*", SearchOption.AllDirectories))
            File.WriteAllText(file, "?");
        _manner = Manner.IsAway;
        Play("a", Look);
        _manner = Manner.Answers;
        foreach (string machine in (string[])["a", "b", "a"])
            Play(machine, Look);

        static void Look() => Assert.Equal((100, "Ann", 12, 33), (GamePrefs.Coins, GamePrefs.UserName, GamePrefs.MaxLevel, GamePrefs.TotalStars));
    }

    /// <summary>Our service may have switched the reading of the account's data off since.</summary>
    [Fact]
    public void ALostRecordTakesWhatWasEarnedFromTheAccount()
    {
        Play("a", () =>
        {
            GamePrefs.SetMaxLevel(12);
            GamePrefs.Coins = 100;
        });
        // Without a search option only the top of a's folder is searched; deeper folders and the
        // server's files stay whole.
        foreach (string file in Directory.GetFiles(Path.Combine(_folder, "a"), "*.data*"))
            File.WriteAllText(file, "?");
        _isSwitchedOn = false;
        Play("a", () => Assert.Equal((100, 12, 33), (GamePrefs.Coins, GamePrefs.MaxLevel, GamePrefs.TotalStars)));
    }

    /// <summary>Whichever of the two places the next start reads.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AKilledGameLeavesTheSamePurseInBothPlaces(bool isSwitchedOn)
    {
        Play("a", () => GamePrefs.Coins = 100);
        Play("a", () =>
        {
            // The record has just had its turn: the next one would come too late.
            Pass(5);
            GamePrefs.Coins -= 30;
        }, quits: false);
        // Decides whether the next start reads the account's data. Had the loss of 30 reached one
        // place only, one of the two cases would show 100.
        _isSwitchedOn = isSwitchedOn;
        Play("a", () => Assert.Equal(70, GamePrefs.Coins));
    }

    /// <summary>What everybody begins with is no change of anything.</summary>
    [Fact]
    public void ANewMachineTakesTheAccountAsItIs()
    {
        Play("a", () => (GamePrefs.AvatarID, GamePrefs.DayOfDailyRewards) = (4, 5));
        // b goes first: were its starting values sent as changes, a would no longer find 4 and 5.
        foreach (string machine in (string[])["b", "a"])
            Play(machine, () => Assert.Equal((4, 5), (GamePrefs.AvatarID, GamePrefs.DayOfDailyRewards)));
    }

    [Fact]
    public void ANewMachineHasAllLives()
    {
        Play("a", static () => GamePrefs.SetMaxLevel(20));
        Play("b", static () => Assert.Equal(5, GamePrefs.Lives));
    }

    /// <summary>
    /// Unescaped, the first name would end its own string and set b, the key of the coins, to
    /// 99999; so the coins are compared, too.
    /// </summary>
    [Theory]
    [InlineData("x\",\"b\":\"99999")]
    [InlineData("{Zoë}\\n[🚗]")]
    [InlineData("two\nlines, a:b|c")]
    public void ANameArrivesAsItWasTyped(string name)
    {
        Play("a", () => (GamePrefs.UserName, GamePrefs.Coins) = (name, 5));
        Play("b", () => Assert.Equal((name, 5), (GamePrefs.UserName, GamePrefs.Coins)));
        Play("b", () => Assert.Equal(name, GamePrefs.UserName));
    }

    [Fact]
    public void WhoeverThinksAgainWithinASecondIsHeard()
    {
        Play("a", () =>
        {
            foreach (string name in (string[])["Ann", "Bo", "Cleo"])
            {
                GamePrefs.UserName = name;
                // Three names within 0.3 seconds: an answer to an earlier one must not put it
                // back.
                PassMoment();
            }
            Assert.Equal("Cleo", GamePrefs.UserName);
        });
        Play("b", () => Assert.Equal("Cleo", GamePrefs.UserName));
    }

    /// <summary>The first car of its kind, bought in the same second in which something else has arrived.</summary>
    [Fact]
    public void WhatDidNotArriveIsSentOnceMore()
    {
        Play("a", () =>
        {
            GamePrefs.Coins = 40;
            PassMoment();
            // Kept in a local because the new handler passes the other requests on to it; reading
            // the property there would make it call itself.
            Func<WebRequest, WebAnswer?> answers = Stage.Web.StandIn!;
            Stage.Web.StandIn = request =>
                request.Address.EndsWith("/SetUDs2", StringComparison.Ordinal) ? new WebAnswer { Outcome = WebOutcome.TimedOut } : answers(request);
            GamePrefs.Jokers = 1;
            PassMoment();
            Stage.Web.StandIn = answers;
            // It is tried again after a minute.
            Pass(600);
            Settle();
            Assert.Equal("{\"e\":\"1\"}", _server.Answer("/GetUDs", "{\"uid\":\"U1\",\"keys\":[\"e\"]}"u8.ToArray()).Text);
        });
    }

    /// <summary>The account knows one season only: that in which the player was last, on whichever machine.</summary>
    [Fact]
    public void TheNextSeasonTakesThePlaceOfTheOneBefore()
    {
        DateTime end = Start.AddDays(1);
        Play("a", () =>
        {
            GamePrefs.GoToSeason(end);
            GamePrefs.SeasonPoints = 20;
        });
        Play("b", () =>
        {
            Assert.Equal(20, GamePrefs.SeasonPoints);
            // A later season replaces the points rather than adding to them or keeping the larger
            // number: a has to show 3, not 23 or 20.
            GamePrefs.GoToSeason(end.AddDays(40));
            GamePrefs.SeasonPoints = 3;
        });
        Play("a", () => Assert.Equal((end.AddDays(40), 3), (GamePrefs.SeasonEndTime, GamePrefs.SeasonPoints)));
    }

    /// <summary>Nobody else has been at the server since: what this machine says counts, though it was there last at a later time.</summary>
    [Fact]
    public void AClockThatWasAheadForAStartTakesNoPass()
    {
        DateTime end = Start.AddDays(10);
        Play("a", () =>
        {
            GamePrefs.GoToSeason(end);
            GamePrefs.BoughtSeasonGold = true;
        });
        _date = _date.AddDays(30);
        Play("a", () => GamePrefs.GoToSeason(end.AddDays(40)));
        // The next Play is back at 15 hours after Start, while the server was last visited on day
        // 30.
        _date = _date.AddDays(-30);
        Play("a", () =>
        {
            GamePrefs.GoToSeason(end);
            Settle();
            Assert.Equal((end, true), (GamePrefs.SeasonEndTime, GamePrefs.BoughtSeasonGold));
        });
    }

    [Fact]
    public void DataOfANewerGameIsLeftAlone()
    {
        Play("a", () => GamePrefs.Coins = 7);
        _server.Answer("/SetUDs2", "{\"uid\":\"U1\",\"kvs\":{\"rv\":\"1\"}}"u8.ToArray());
        SyncCloudResult result = Play("a", () => GamePrefs.Coins = 9);
        Assert.Equal(SyncCloudResult.RequireUpdateVersion, result);
        Assert.Contains("\"b\":\"7\"", _server.Answer("/GetUDs", "{\"uid\":\"U1\",\"keys\":[\"b\"]}"u8.ToArray()).Text);
    }

    /// <summary>A server that has lost its mind must not take the player's coins with it.</summary>
    [Theory]
    [InlineData("\"no number\"")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("2147483647")]
    public void WhateverTheServerSaysOfCoinsTheyStay(string there)
    {
        Play("a", () => GamePrefs.Coins = 100);
        _manner = Manner.IsAway;
        Play("a", () => GamePrefs.Coins += 7);
        _manner = Manner.Answers;
        // Puts the case in without further quotation marks, so it arrives as text, null, object or
        // number. Adding 7 to 2147483647 would overflow an int.
        _server.Answer("/SetUDs2", Encoding.UTF8.GetBytes($$$"""{"uid":"U1","kvs":{"b":{{{there}}}}}"""));
        foreach (string machine in (string[])["a", "b", "a"])
            Play(machine, () => Assert.Equal(107, GamePrefs.Coins));
    }

    /// <summary>A whole start on a machine: it meets the server, somebody plays, and it ends.</summary>
    private SyncCloudResult Play(string machine, Action play, string account = "U1", bool quits = true)
    {
        Stage.Open(seed: 1, Path.Combine(_folder, machine));
        Stage.Log.Strict = true;
        Stage.Time.Date = _date = _date.AddHours(5);
        GameDataManager.Init();
        GamePrefs.Init(GameDataManager.GameData!);
        TimeHelper.Init();
        string isOn = _isSwitchedOn ? "true" : "false";
        SetRemote(("user_data_url", "http://data"), ("get_user_data_enabled", isOn), ("set_user_data_enabled", isOn));
        Stage.Web.StandIn = request =>
        {
            if (_manner == Manner.IsAway)
                return new WebAnswer { Outcome = WebOutcome.NoConnection };
            // Asked before the answer is chosen, so with LosesAnswers the server has done its work
            // when the timeout is reported.
            WebAnswer answer = _server.Answer(new Uri(request.Address).AbsolutePath, request.Body!);
            return _manner == Manner.Answers ? answer : new WebAnswer { Outcome = WebOutcome.TimedOut };
        };
        // Empty while the server is away, even if the test names an account; tests set the ID
        // themselves when the connection is back.
        ServerHelper.UserID = _manner == Manner.IsAway ? "" : account;
        var result = SyncCloudResult.NotReady;
        // The callback may come during Settle; if it doesn't come at all, NotReady is returned.
        UserData.Init(account, synced => result = synced);
        Settle();
        play();
        // Gives the changes of the steps time to be sent, also when the game is then left without
        // Stage.Quit.
        Settle();
        if (quits)
            Stage.Quit();
        return result;
    }

    /// <summary>Less than a second, in which the game talks with the server.</summary>
    private static void PassMoment()
    {
        for (int i = 0; i < 10; i++)
        {
            Stage.PlayerFolder.Settle();
            Stage.Step(0.01f);
        }
    }

    private static void Settle()
    {
        // 20 passes of an eighth of a second are 2.5 seconds; the folder is settled before each.
        for (int i = 0; i < 20; i++)
        {
            Stage.PlayerFolder.Settle();
            Pass(1);
        }
    }
}
