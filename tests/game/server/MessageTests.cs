/*
 * Follows the protobuf messages that the game sends, mostly through UpdateStarAPIHandler, and what
 * becomes of those that didn't arrive. Answer sets what the server replies, Post sends a message
 * marked with a number, and TakeLevels turns each request into the numbers it carried, so "12" is
 * one request with messages 1 and 2. The handlers' callbacks write into _heard in the order they
 * come.
 */
using System.Text;
using Calvenor.NetworkManager;
using Google.Protobuf;
using Quillmoor.Model.User;
using Quillmoor.Request.User;
using Tesmer.Server;
using Any = Google.Protobuf.WellKnownTypes.Any;

namespace TootleTown.Tests.Game.Server;

public sealed class MessageTests : ServerTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void WhatDidNotArriveGoesWithTheNextOfItsKindOnce()
    {
        Answer("/b100002", WebOutcome.TimedOut);
        Assert.Equal("1", Send(1));
        Assert.Equal("12", Send(2));
        Restart();
        Answer("/b100002", 500);
        // After the restart 1 and 2 are still waiting and go along. The 500 keeps them waiting but
        // doesn't keep 3, so the next request is "124".
        Assert.Equal("123", Send(3));
        Answer("/b100002", "");
        Assert.Equal("124", Send(4));
        Assert.Equal("5", Send(5));
        // The two time-outs and the two successes are heard; the 500 calls none of the three
        // handlers.
        Assert.Equal(["late", "late", "done", "done"], _heard);
        // Nobody hears any more whether this one arrives.
        Post(6);
        Restart();
        Requests.Clear();
        // 6 was still without an answer at the restart and so goes with 7. That request arrives,
        // so 8 goes alone.
        Assert.Equal("67", Send(7));
        Assert.Equal("8", Send(8));
    }

    [Theory]
    [InlineData(200, "\uFEFF\n<!DOCTYPE html><title>Hotel</title>")]
    [InlineData(200, "<HTML>Please sign in")]
    [InlineData(302, "")]
    public void WhatAHotelAnswersDidNotArrive(int status, string page)
    {
        // A page in place of a message counts as not arrived even with status 200, also behind a
        // byte order mark and a line break or in capitals. So does a redirection.
        Answer("/b100002", new WebAnswer { Outcome = WebOutcome.Answered, Status = status, Body = Encoding.UTF8.GetBytes(page) });
        Assert.Equal("1", Send(1));
        Answer("/b100002", "");
        Assert.Equal("12", Send(2));
    }

    [Fact]
    public void TwoAtATimeTakeNothingAlongTwice()
    {
        Answer("/b100002", WebOutcome.NoConnection);
        Send(1);
        Answer("/b100002", new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Body = new BaseResponsePack { Code = 7, Message = "no" }.ToByteArray() });
        Post(2);
        // 2 has taken 1 along and has no answer yet, so 3 must go alone.
        Post(3);
        Pass(2);
        Assert.Equal(["12", "3"], TakeLevels());
        // An answer with an error code has still arrived: its messages are told "7 no" and aren't
        // sent again.
        Assert.Equal("4", Send(4));
        Assert.Equal(["7 no", "7 no", "7 no"], _heard);
    }

    [Fact]
    public void EachMessageTellsFromWhereItComes()
    {
        new UpdateStarAPIHandler().Send(new UpdateStarRequestProto());
        Assert.Equal("http://stars/b100002", Requests[0].Request.Address);
        Assert.Equal(3, Requests[0].Request.Timeout);
        string device = Stage.Device.Id;
        Assert.Equal(
            [
                ("X_APP_VERSION", Stage.Device.AppVersion), ("X_USER_ID", device), ("X_PLATFORM", $"{Stage.Device.Platform}"), ("X_DEVICE_MODEL", Stage.Device.Model),
                ("X_DEVICE_ID", device), ("X_ENVIRONTMENT", "Live"), ("X_USER_UNIQUE_ID", ""),
            ],
            Requests[0].Request.Headers.Select(static header => (header.Key, header.Value)));
        // Only this way adds the country; the plain handler above sent exactly the seven headers
        // listed.
        ServerHelper.UpdateStar(1, 2);
        Assert.Equal("None", Requests[1].Request.Headers["X_USER_COUNTRY"]);
    }

    [Fact]
    public void TheBestStarsThatDidNotArriveAreToldAgain()
    {
        Answer("/b100002", WebOutcome.TimedOut);
        ServerHelper.UpdateStar(3, 2);
        Pass(1);
        Answer("/b100002", "");
        ServerHelper.UpdateStars(new Dictionary<int, int> { [3] = 1, [4] = 3 }, 4);
        UpdateStarRequestProto last = Unpack(Requests[^1].Request)[^1];
        // Level 3 keeps the better of 2, which timed out, and 1, which came later. The pairs are
        // sorted because a map promises no order.
        Assert.Equal([(3, 2), (4, 3)], last.StarAtLevel.Select(static star => (star.Key, star.Value)).Order());
    }

    [Fact]
    public void WhoSignsInIsKnownInTheNextStart()
    {
        var refused = new BaseResponsePack { Code = 3, Message = "unknown" };
        var known = new BaseResponsePack { ResponseData = Any.Pack(new UserLoginResponseProto { UserData = new UserDataModelProto { UserId = "B1", Star = { [4] = 2 } } }) };
        // The type is the right one, but the single byte 0xFF is no valid message, so unpacking
        // fails.
        var damaged = new BaseResponsePack { ResponseData = new Any { TypeUrl = known.ResponseData.TypeUrl, Value = ByteString.CopyFrom(0xFF) } };
        foreach (BaseResponsePack answer in (BaseResponsePack[])[refused, damaged, known])
        {
            Answer("/b001", new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Body = answer.ToByteArray() });
            ServerHelper.LoginWithFacebook("F7", isIn => _heard.Add($"{isIn} {ServerHelper.UserID} {ServerHelper.GetTotalStars()}"));
            Pass(2);
        }
        Assert.Equal(["False  0", "False  0", "True B1 2"], _heard);
        Restart();
        // The id outlives the restart; the sign-in and the stars don't.
        Assert.Equal((false, "B1", 0), (ServerHelper.LoggedIn, ServerHelper.UserID, ServerHelper.GetTotalStars()));
    }

    /// <summary>Sends a message with a number and answers the numbers that went out.</summary>
    private string Send(int number)
    {
        Post(number);
        Pass(2);
        // Fails unless exactly one request went out, so what was waiting must travel inside the
        // new one.
        return Assert.Single(TakeLevels());
    }

    /// <summary>
    /// The number becomes the level in StarAtLevel, by which the request later shows which messages
    /// it holds.
    /// </summary>
    private void Post(int number) => new UpdateStarAPIHandler().Send(new UpdateStarRequestProto { StarAtLevel = { [number] = 1 } })
        .AddOnRequestSuccess(_ => _heard.Add("done")).AddOnRequestFailure((code, message) => _heard.Add($"{code} {message}"))
        .AddOnHttpRequestTimeout(() => _heard.Add("late"));

    private List<string> TakeLevels()
    {
        // The numbers are joined without a separator, which stays readable as long as they have
        // one digit.
        List<string> levels = Requests.ConvertAll(sent => string.Concat(Unpack(sent.Request).SelectMany(static stars => stars.StarAtLevel.Keys)));
        Requests.Clear();
        return levels;
    }

    private static List<UpdateStarRequestProto> Unpack(WebRequest request) =>
        [.. BaseRequestPack.Parser.ParseFrom(request.Body).RequestData.Select(static packed => packed.Unpack<UpdateStarRequestProto>())];
}
