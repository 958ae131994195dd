/*
 * Checks how commands and gifts sent by the server change the player's game and how the server
 * hears that they are done. The constructor prepares remote settings, camera, texts and user; a
 * test lays down the replies, calls Exec, answers popups with keys and compares the game's values
 * and the requests. Where commands run, _heard gets one entry for each finished run: true if the
 * game has to begin anew.
 */
using Brenvik.Server;
using Tesmer;

namespace TootleTown.Tests.Game.Server;

/// <summary>What our server wants done to a player's game.</summary>
public sealed class CommandTests : ServerTest
{
    private readonly List<bool> _heard = [];

    public CommandTests() => Begin();

    [Fact]
    public void GiftsAreClaimedAndTheServerHearsOfIt()
    {
        Answer("/GetCMDs", """[{"cid":"c1","cmd":"0_500,7_2","title":"Hi","msg":"A <b>present</b>"}]""");
        Exec();
        // The tags are shown as text: an invisible U+2060 behind each < keeps them from being read
        // as markup.
        Assert.Equal("A <\u2060b>present<\u2060/b>", PanelHelper.GetInstance<IPopupConfirm>()!.Object.Get<PopupConfirm>()!.View.Label("message").Text);
        Assert.Equal(0, GamePrefs.Coins);
        // It has to be claimed.
        Press(Key.Escape);
        // Still finds the popup, which Escape has not closed, and brings the 500 coins and 2
        // jokers.
        Press(Key.Return);
        Assert.Equal((500, 2), (GamePrefs.Coins, GamePrefs.Jokers));
        Pass(32);
        Press(Key.Return);
        Pass(16);
        Assert.Equal(["""/GetCMDs {"uid":"U1"}""", """/SetCmdExec {"cid":"c1"}"""], TakeRequests());
        Assert.Equal([false], _heard);
    }

    [Fact]
    public void WhatWasGivenIsNotGivenAgainWhenTheServerDidNotHear()
    {
        Answer("/GetCMDs", """[{"cid":"c1","cmd":"0_500","title":"","msg":""},{"cid":"c2","cmd":"23_1","title":"","msg":""}]""");
        // The gifts are given but the report fails, so the game itself has to remember c1 and c2.
        Answer("/SetCmdExec", 500);
        Exec();
        Pass(32);
        Press(Key.Return);
        Pass(16);
        Assert.Equal((500, true), (GamePrefs.Coins, LocalPrefs.SkipVideo));
        Requests.Clear();
        Answer("/SetCmdExec", "");
        // Makes a second giving visible: the next run may repeat only the two reports.
        GamePrefs.Coins = 0;
        Exec();
        Assert.Equal(0, GamePrefs.Coins);
        Assert.Equal(["""/GetCMDs {"uid":"U1"}""", """/SetCmdExec {"cid":"c1"}""", """/SetCmdExec {"cid":"c2"}"""], TakeRequests());
        Assert.Equal([false, false], _heard);
        // Once the server has heard, the game no longer keeps the two IDs.
        Assert.False(GamePrefs.IsCommandExecuted("c1") || GamePrefs.IsCommandExecuted("c2"));
    }

    [Theory]
    // A jump ahead begins the game anew; a jump back does nothing.
    [InlineData("19_40", true, true)]
    [InlineData("19_1", false, true)]
    [InlineData("19_2000000000", true, true)]
    [InlineData("18", false, true)]
    // With full lives there is nothing to give; unknown ones do nothing.
    [InlineData("3", false, true)]
    [InlineData("64_2,-7,100", false, true)]
    [InlineData("", false, false)]
    public void CommandsTellWhetherTheGameBeginsAnew(string command, bool isReloading, bool isDone)
    {
        Answer("/GetCMDs", $$"""[{"cid":"c1","cmd":"{{command}}","title":"","msg":""}]""");
        GamePrefs.ExtraLives = GamePrefs.MaxLives;
        Exec();
        Assert.Equal([isReloading], _heard);
        // The empty command is not reported as done; those that were read and changed nothing are.
        Assert.Equal(isDone, TakeRequests().Contains("""/SetCmdExec {"cid":"c1"}"""));
        // A level beyond the last is cut down to MAX_LEVEL; a jump back and the commands without a
        // level leave it at 1.
        Assert.Equal((command == "19_40" ? 40 : command == "19_2000000000" ? Configs.MAX_LEVEL : 1, command == "18"), (GamePrefs.MaxLevel, GamePrefs.AdsRemoved));
    }

    [Theory]
    [InlineData(Key.Return, "101", true, 2)]
    [InlineData(Key.Escape, "101", false, 1)]
    [InlineData(Key.Return, "100_U2", false, 1)]
    public void WhatCantBeTakenBackIsAskedFirst(Key key, string command, bool isReloading, int requests)
    {
        Answer("/GetCMDs", $$"""[{"cid":"c1","cmd":"{{command}}","title":"Sure?","msg":""}]""");
        Exec();
        Assert.Empty(_heard);
        Press(key);
        Pass(8);
        Assert.Equal([isReloading], _heard);
        // Two requests mean that the command was fetched and reported; one means that it stays
        // unreported, as after Escape.
        Assert.Equal(requests, TakeRequests().Count);
    }

    [Theory]
    [InlineData(true, WebOutcome.NoConnection)]
    [InlineData(true, WebOutcome.TimedOut)]
    [InlineData(false, WebOutcome.Answered)]
    public void TheMenuGoesOnWithoutTheServer(bool isEnabled, WebOutcome outcome)
    {
        // The constructor has already switched commands on; this sets the case's own value over
        // it. Switched off, not even the list is asked for.
        Begin(isEnabled);
        Answer("/GetCMDs", outcome);
        Exec();
        Assert.Equal([false], _heard);
        Assert.Equal(isEnabled ? 1 : 0, Requests.Count);
    }

    [Fact]
    public void TheServerToPlayWithAsksForWhatLiesInItsFolder()
    {
        Stage.PlayerFolder.Write("server/commands.json", """[{"cid":"c1","cmd":"0_5","title":"","msg":""},{"cid":"c2","cmd":"0_6"}]"""u8.ToArray());
        var server = new PlayServer(Stage.PlayerFolder);
        string Ask(string path, string body) => server.Answer(path, System.Text.Encoding.UTF8.GetBytes(body)).Text;
        // Reporting c1 takes it off the list, so the following request gets c2 alone.
        Assert.Equal("", Ask("/SetCmdExec", """{"cid":"c1"}"""));
        Assert.Equal("""[{"cid":"c2","cmd":"0_6"}]""", Ask("/GetCMDs", """{"uid":"U1"}"""));
        Stage.PlayerFolder.Write("server/gifts.json", "nonsense"u8.ToArray());
        Stage.Log.Strict = false;
        Assert.Equal("[]", Ask("/GetFreeGifts", ""));
    }

    /// <summary>Gifts for everybody: each once, and only for whom they are meant.</summary>
    [Fact]
    public void GiftsForEverybodyAreGivenOnce()
    {
        SetRemote(("user_data_url", "http://data"), ("remote_gift_enabled", "true"));
        Answer("/GetFreeGifts", """
            [{"giftCode":"G1","title":"","msg":"","rewards":"0_100,5_1","conditions":""},
             {"giftCode":"G2","title":"","msg":"","rewards":"0_900","conditions":"2_50"},
             {"giftCode":"G3","title":"","msg":"","rewards":"99_1","conditions":"1_0.5,2_1"}]
            """);
        GiftHelper.GetFreeGifts(() => _heard.Add(true));
        Pass(48);
        Press(Key.Return);
        Pass(16);
        GiftHelper.GetFreeGifts(() => _heard.Add(false));
        Pass(16);
        // In gifts 5_1 brings a joker, while in commands 7_2 brings two: the two number their
        // rewards differently. The second call gets the same reply and gives nothing more.
        Assert.Equal((100, 1), (GamePrefs.Coins, GamePrefs.Jokers));
        Assert.Equal(["/GetFreeGifts", """/RedeemGift {"giftCode":"G1"}""", "/GetFreeGifts"], TakeRequests());
        Assert.Equal([true, false], _heard);
    }

    private static void Begin(bool isEnabled = true)
    {
        SetRemote(("user_data_url", "http://data"), ("remote_command_enabled", $"{isEnabled}"));
        new StageObject("camera").Add<Camera>();
        TextManager.Init();
        ServerHelper.UserID = "U1";
    }

    private void Exec()
    {
        // Two seconds for request and popup; a gift or question may still be open afterwards, and
        // then this run has put nothing into _heard yet.
        CommandHelper.ExecRemoteCommands(_heard.Add);
        Pass(16);
    }
}
