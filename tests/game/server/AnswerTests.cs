/*
 * Checks what the client makes of the server's replies, and what it refuses to send. A test lays
 * down an answer for a path, makes a call, lets some time pass and compares what the callback
 * heard; the requests are compared where it matters what was sent. The first two theories go
 * through Tell, which sends one value and hands back the code.
 */
using System.Text;
using Brenvik.Server;

namespace TootleTown.Tests.Game.Server;

public sealed class AnswerTests : ServerTest
{
    /// <summary>
    /// A code is a number after #, with or without quotation marks and spaces; # without a number
    /// gives -1. A web page gives 90, the code of a missing connection, and the other replies
    /// without # count as success (0).
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("OK", 0)]
    [InlineData("\"", 0)]
    [InlineData("#4", 4)]
    [InlineData("\"#4\"", 4)]
    [InlineData("# 4 ", 4)]
    [InlineData("#0", 0)]
    [InlineData("#", -1)]
    [InlineData("\"#four\"", -1)]
    [InlineData(" <!DOCTYPE html><title>Hotel</title>", 90)]
    public void AnAnswerMayBeACode(string reply, int code) =>
        Assert.Equal((ErrorCode)code, Tell(new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Body = Encoding.UTF8.GetBytes(reply) }));

    /// <summary>
    /// A timeout gives 408 whatever the status; a missing connection gives its status if there is
    /// one, and 90 otherwise.
    /// </summary>
    [Theory]
    [InlineData(WebOutcome.Answered, 404, 404)]
    [InlineData(WebOutcome.Answered, 204, 0)]
    [InlineData(WebOutcome.TimedOut, 0, 408)]
    [InlineData(WebOutcome.TimedOut, 200, 408)]
    [InlineData(WebOutcome.NoConnection, 0, 90)]
    [InlineData(WebOutcome.NoConnection, 200, 200)]
    public void EveryFailureHasItsCode(WebOutcome outcome, int status, int code) =>
        Assert.Equal((ErrorCode)code, Tell(new WebAnswer { Outcome = outcome, Status = status }));

    [Theory]
    [InlineData("", 0)]
    [InlineData("[]", 0)]
    [InlineData("{\"b\":null}", 0)]
    [InlineData("{\"b\":5}", 1)]
    [InlineData("sorry", null)]
    public void APlayerMayHaveNothingYet(string reply, int? values)
    {
        Answer("/GetUDs", reply);
        // -1 can't be a count and so shows a callback that never came; null is the answer to an
        // unreadable reply.
        int? heard = -1;
        ServerHelper.GetUserData("U1", (answer, _) => heard = answer?.Count);
        Pass(1);
        Assert.Equal(values, heard);
    }

    /// <summary>Who asks for nothing hears so at once.</summary>
    [Fact]
    public void NothingIsSentThatLacksSomething()
    {
        // No time passes here: the callbacks have to run within the calls themselves.
        var codes = new List<ErrorCode>();
        IServer server = ServerHelper.Server;
        server.LoginWithUserID("", (_, code) => codes.Add(code));
        server.GetValues("U1", Array.Empty<string>(), (_, code) => codes.Add(code));
        server.SetValues("U1", new Dictionary<string, string>(), codes.Add);
        server.UpdateSagaRanking("U1", 5, 0, codes.Add);
        server.GetSagaRanking("U1", RankZone.Local, 1, 0, (_, _, code) => codes.Add(code));
        Assert.Equal(
            [ErrorCode.UserIDRequired, ErrorCode.KeysRequired, ErrorCode.KeyValuesRequired, ErrorCode.InvalidValue, ErrorCode.InvalidValue], codes);
        Assert.Empty(Requests);
    }

    [Fact]
    public void SeveralValuesOfSeveralPlayersComeTogether()
    {
        Answer("/GetValues", """[{"id":"U1","a2":"Ann","a3":"4"},{"id":"U2","a2":"Bo"}]""");
        string heard = "";
        // Two keys take two requests; what the reply lacks, as a3 of U2, comes out empty. Since
        // heard is appended to, a second callback would show.
        new BrenvikServer().GetValues(["U1", "U2"], ["a2", "a3"], (users, code) =>
            heard += $"{string.Join(' ', users!.SelectMany(static user => user.Value.Select(pair => $"{user.Key}.{pair.Key}={pair.Value}")))} {code}");
        Pass(2);
        Assert.Equal("U1.a2=Ann U1.a3=4 U2.a2=Bo U2.a3= None", heard);
        Assert.Equal("""/GetValues {"uids":["U1","U2"],"key":"a3"}""", TakeRequests()[1]);
    }

    private ErrorCode? Tell(WebAnswer answer)
    {
        Answer("/SetUD", answer);
        ErrorCode? heard = null;
        ServerHelper.SetUserData("U1", "a2", "Ann", code => heard = code);
        Pass(1);
        Assert.Equal(["""/SetUD {"uid":"U1","key":"a2","val":"Ann"}"""], TakeRequests());
        return heard;
    }
}
