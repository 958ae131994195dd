/*
 * Signs players in through ServerHelper.Init against scripted replies and checks the user ID, the
 * requests sent and the record kept under "lld". Each test sets its replies by path before it
 * signs in, and a path without one gives an empty success. SignIn and FindPlace let time pass so
 * that the replies are handled. Restart begins the game anew in the same folder with the same
 * replies, so only stored values can make a second start differ.
 */
using Brenvik.Server;
using Tesmer;

namespace TootleTown.Tests.Game.Server;

public sealed class SignInTests : ServerTest
{
    private static string Device => Stage.Device.Id;

    [Fact]
    public void ANewDeviceGetsAPlayerWhoIsKnownFromThenOn()
    {
        // An empty list means that no player is known for this device, so /LogDEV2 has to give
        // one. The quotes and the line end around U1 must not get into the ID.
        Answer("/GetUIDs", "[]");
        Answer("/LogDEV2", "\"U1\"\n");
        Assert.Equal((1, "U1"), (SignIn(), ServerHelper.UserID));
        Assert.Equal(
            [
                $$"""/GetUIDs {"did":"{{Device}}"}""",
                $$"""/LogDEV2 {"did":"{{Device}}","plf":"{{Stage.Device.Platform}}","lan":"English"}""",
                $$$"""/SetDevInfo {"did":"{{{Device}}}","kvs":{"UI":"{{{Device}}}","model":"{{{Stage.Device.Model}}}","operatingSystem":"{{{Stage.Device.System}}}"}}""",
                """/SetNation {"uid":"U1","nation":"None"}""",
            ],
            TakeRequests());
        Assert.Equal($$"""{"loginType":2,"loginID":"{{Device}}","userID":"U1"}""", LocalPrefs.GetString("lld"));

        // The stored record spares the second start the search by device: it sends /LogUID alone,
        // and the empty reply to that leaves U1 in place.
        Restart();
        SignIn();
        Assert.Equal(["""/LogUID {"uid":"U1"}"""], TakeRequests());
        Assert.Equal("U1", ServerHelper.UserID);
    }

    [Fact]
    public void APlayerWhomTheServerHasForgottenIsFoundByTheDevice()
    {
        LocalPrefs.SetString("lld", """{"loginType":1,"loginID":"old","userID":"old"}""");
        // The reply #1 refuses every ID sent to /LogUID, first the stored "old", then the one
        // picked from the list, so /LogDEV2 has the last word with "c".
        Answer("/LogUID", "#1");
        Answer("/GetUIDs", """["a","b"]""");
        Answer("/LogDEV2", "c");
        SignIn();
        Assert.Equal(["/LogUID", "/GetUIDs", "/LogUID", "/LogDEV2"], TakeRequests().Take(4).Select(static sent => sent.Split(' ')[0]));
        Assert.Equal("c", ServerHelper.UserID);
    }

    [Theory]
    [InlineData("""["a","b"]""")]
    [InlineData("[a, b]")]
    [InlineData("b")]
    public void OnANewInstallationTheLastPlayerOfTheDeviceGoesOn(string players)
    {
        Answer("/GetUIDs", players);
        SignIn();
        // The request at index 0 is /GetUIDs. The list may be JSON, lack its quotes or be a bare
        // ID, and its last entry is the one used.
        Assert.Equal("""/LogUID {"uid":"b"}""", TakeRequests()[1]);
        Assert.Equal("b", ServerHelper.UserID);
    }

    /// <summary>Ids become names of files and keys.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("\"\"")]
    [InlineData("null")]
    [InlineData("../../other")]
    [InlineData("<html>Please sign in to our network</html>")]
    [InlineData("{\"error\":1}")]
    [InlineData("#65")]
    public void WhateverIsNoIdSignsNobodyIn(string reply)
    {
        Answer("/LogDEV2", reply);
        // The callback still comes once, but with no user ID set and nothing stored for the next
        // start.
        Assert.Equal((1, "", ""), (SignIn(), ServerHelper.UserID, LocalPrefs.GetString("lld")));
    }

    [Fact]
    public void WhoeverAsksMeanwhileWaitsForTheSameSignIn()
    {
        Answer("/LogDEV2", "U1");
        var heard = new List<string>();
        ServerHelper.Init(() => heard.Add($"first {ServerHelper.UserID}"));
        ServerHelper.Init(() => heard.Add($"second {ServerHelper.UserID}"));
        // Init returns before anything is known; both callbacks come later, in the order they were
        // given.
        Assert.Empty(heard);
        Pass(8);
        Assert.Equal(["first U1", "second U1"], heard);
    }

    /// <summary>Rankings go by country: nobody moves because a service is out of order.</summary>
    [Fact]
    public void TheLastKnownPlaceStaysUntilAnotherIsKnown()
    {
        Answer("/LogDEV2", "U1");
        // The first reply sets Norway, and the six after it must leave it alone, even the one that
        // names a country but has no status.
        foreach (string reply in (string[])["""{"status":"success","country":"Norway","lat":59.9}""", """{"status":"fail"}""", """{"\ud83d":1,"country":"Nowhere"}""", "<html>", "{\"country\"", "", "[]"])
            FindPlace(reply);
        Answer("/json", 500);
        DetectLocation.Ask("http://place/json");
        SignIn();
        Assert.Equal("""/SetNation {"uid":"U1","nation":"Norway"}""", TakeRequests()[^1]);

        // A stored place that is cut off must not stop the next start, which signs in without
        // sending /SetNation.
        LocalPrefs.Location = "{\"country";
        Restart();
        Cached.Init();
        SignIn();
        Assert.Equal(["""/LogUID {"uid":"U1"}"""], TakeRequests());
    }

    private void FindPlace(string reply)
    {
        Answer("/json", reply);
        DetectLocation.Ask("http://place/json");
        // Lets this reply be handled before the next one takes its place under the same path.
        Pass(1);
    }

    /// <returns>How often the end was told.</returns>
    private static int SignIn()
    {
        int ends = 0;
        ServerHelper.Init(() => ends++);
        Pass(16);
        return ends;
    }
}
