using Brenvik.Server;
using Tesmer;

namespace TootleTown.Tests.Game.Server;

public sealed class EventTests : ServerTest
{
    private const string Rest = ""","pla":PLATFORM,"ver":"VERSION","eid":"Win","pvs":{"level":5},"ltm":"05/03/2026 14:00:00"}""";

    private static string Report(string user = "U1", string more = "") =>
        $"{{\"uid\":\"{user}\"{Rest.Replace("PLATFORM", $"{(int)Stage.Device.Platform}").Replace("VERSION", Stage.Device.AppVersion)[..^1]}{more}}}";

    [Fact]
    public void WhatHappensBeforeTheFirstSignInWaitsForIt()
    {
        Log();
        Restart();
        RepostEventHelperStarts();
        Assert.Empty(TakeRequests());
        RepostEventHelper.OnLoginSuccess("U7");
        Pass(2);
        Assert.Equal([$"/RePostEvent3 {Report("U7", ",\"err\":81")}"], TakeRequests());
        Pass(40);
        Assert.Empty(TakeRequests());
    }

    [Fact]
    public void WhatDidNotArriveIsSentAgainAfterEverLongerPausesAndARestart()
    {
        ServerHelper.UserID = "U1";
        RepostEventHelperStarts();
        Answer("/PostEvent3", WebOutcome.TimedOut);
        Answer("/RePostEvent3", 503);
        Log();
        Pass(2);
        Assert.Equal([$"/PostEvent3 {Report()}", $"/RePostEvent3 {Report(more: ",\"err\":408")}"], TakeRequests());
        // Three seconds, six, nine.
        foreach (int pause in (int[])[3, 6, 9])
        {
            Pass(pause * 8 - 3);
            Assert.Empty(TakeRequests());
            Pass(4);
            Assert.Single(TakeRequests());
        }

        Restart();
        Answer("/RePostEvent3", "");
        RepostEventHelperStarts();
        Assert.Equal([$"/RePostEvent3 {Report(more: ",\"err\":408")}"], TakeRequests());
        Restart();
        RepostEventHelperStarts();
        Assert.Empty(TakeRequests());
    }

    [Fact]
    public void WhatHadNoAnswerWhenTheGameEndedIsSentOnceMore()
    {
        ServerHelper.UserID = "U1";
        Log();
        // Some report that the player leaves.
        Manager.onApplicationQuit += static () => Log();
        for (int start = 0; start < 2; start++)
        {
            Restart();
            TakeRequests();
            RepostEventHelperStarts();
            Pass(8);
            string again = $"/RePostEvent3 {Report(more: ",\"err\":408")}";
            Assert.Equal(start == 0 ? [again, again] : [], TakeRequests());
        }
    }

    [Fact]
    public void OneThatIsNeverTakenHoldsTheOthersUpForAWhileOnly()
    {
        ServerHelper.UserID = "U1";
        RepostEventHelperStarts();
        Answer("/PostEvent3", WebOutcome.NoConnection);
        Answer("/RePostEvent3", "#65");
        Log("Bad");
        Log("Good");
        Pass(8 * 60);
        Answer("/RePostEvent3", "");
        Pass(8 * 20);
        Assert.Equal("Good", TakeRequests().Last(sent => sent.StartsWith("/RePost")).Split("\"eid\":\"")[1][..4]);
        Pass(8 * 60);
        Assert.Empty(TakeRequests());
    }

    [Fact]
    public void WhatTheServerRefusesAtOnceIsForgotten()
    {
        ServerHelper.UserID = "U1";
        RepostEventHelperStarts();
        Answer("/PostEvent3", "#65");
        Log();
        Pass(80);
        Assert.Single(TakeRequests());
    }

    /// <summary>A player's words stay one text, whatever they look like; harmless ones go out as they were typed.</summary>
    [Theory]
    [InlineData("Zoë & Bo 🚗", """{"text":"Zoë & Bo 🚗"}""")]
    [InlineData("a\",\"b\":\"9", """{"text":"a\",\"b\":\"9"}""")]
    [InlineData("two\nlines \\o/", """{"text":"two\nlines \\o/"}""")]
    [InlineData("[ABC] Ann", """{"text":"[ABC] Ann"}""")]
    public void WordsOfPlayersChangeNothingAroundThem(string words, string expected)
    {
        ServerHelper.UserID = "U1";
        ServerHelper.LogEvent("Mail", ("text", words));
        Assert.Contains($"\"pvs\":{expected},", Assert.Single(TakeRequests()));
    }

    private static void Log(string name = "Win") => ServerHelper.LogEvent(name, ("level", 5));

    private static void RepostEventHelperStarts()
    {
        _ = Manager.Instance;
        RepostEventHelper.Init();
        Pass(3);
    }
}
