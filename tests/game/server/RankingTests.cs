/*
 * Checks the saga ranking and the data of the players in it: what is asked of the server, what is
 * kept for the next start, and how odd names and broken answers are borne. SignIn starts the game
 * as U1 and drops the requests of the start, so that TakeRequests shows only what a test caused.
 * Hear and Write turn rankings into short texts in _heard, with a star before the current user.
 * Restart between two rounds shows what comes from storage.
 */
using Brenvik.Server;
using Tesmer;
using TootleTown.Workshop.Measures;

namespace TootleTown.Tests.Game.Server;

public sealed class RankingTests : ServerTest
{
    /// <summary>
    /// U2 has nothing but an id, so its rank, level and stars are read as 0.
    /// </summary>
    private const string Ranking = """{"TOP":[{"id":"U9","rank":1,"maxLevel":900,"stars":2600}],"AR":[{"id":"U1","rank":512,"maxLevel":42,"stars":117},{"id":"U2"}]}""";

    private readonly List<string> _heard = [];

    [Fact]
    public void TheLastRankingIsThereAtOnceInTheNextStart()
    {
        Answer("/GetSR", Ranking);
        SignIn();
        ServerHelper.GetSagaRanking(RankZone.Global, 100, 50, Hear);
        Pass(4);
        // The ranking is followed by one request for the data of all its players, not one for
        // each.
        Assert.Equal(["""/GetSR {"uid":"U1","zne":0,"top":100,"ard":50}""", """/GetSRUD {"uids":["U9","U1","U2"]}"""], TakeRequests());
        Assert.Equal(["U9 1 900 2600 | *U1 512 42 117, U2 0 0 0"], _heard);

        Restart();
        SignIn();
        ServerHelper.GetLastSagaRanking(RankZone.Global, Hear);
        ServerHelper.GetLastSagaRanking(RankZone.Local, Hear);
        // The Global ranking comes back without a new question. Local was never asked for, so
        // there is nothing to give.
        Assert.Equal([_heard[0], "nothing"], _heard[1..]);
    }

    [Fact]
    public void WhoHasNoCountryYetTellsItAndAsksOnceMore()
    {
        Answer("/GetSR", "#6");
        SignIn();
        ServerHelper.GetSagaRanking(RankZone.Local, 1, 1, Hear);
        Pass(8);
        const string Question = """/GetSR {"uid":"U1","zne":1,"top":1,"ard":1}""";
        // "#6" makes the game send its country and repeat the question. The second "#6" ends it
        // with "nothing" instead of another round.
        Assert.Equal([Question, """/SetNation {"uid":"U1","nation":"None"}""", Question], TakeRequests());
        Assert.Equal(["nothing"], _heard);
    }

    [Fact]
    public void PlayersWhomTheServerLeavesOutAreAskedForOnce()
    {
        Answer("/GetSRUD", """[{"id":"U2","a2":"Bo"}]""");
        SignIn();
        foreach (string id in (string[])["U2", "U3", "U3"])
        {
            ServerHelper.GetRankingUserData(id, user => _heard.Add(user.UserName));
            // No pass lies between U2 and the first U3, so both share a request. The second U3
            // comes a second later and isn't asked for again, though the server left it out.
            Pass(id == "U2" ? 0 : 8);
        }
        Assert.Equal(["""/GetSRUD {"uids":["U2","U3"]}"""], TakeRequests());
        Assert.Equal(["Bo"], _heard);
    }

    /// <summary>Who scrolls on meets new players while others are still on their way, or unknown to the server.</summary>
    [Fact]
    public void NobodyWaitsForPlayersWhoWereAskedForEarlier()
    {
        SignIn();
        // Answers only for those of U2, U4 and U5 that the request names; U3 stays unknown.
        Stage.Web.StandIn = static request => new WebAnswer
        {
            Outcome = WebOutcome.Answered,
            Status = 200,
            Body = System.Text.Encoding.UTF8.GetBytes($"[{string.Join(',', new[] { 2, 4, 5 }.Select(static id => $"U{id}")
                .Where(System.Text.Encoding.UTF8.GetString(request.Body!).Contains).Select(static id => $$"""{"id":"{{id}}","a2":"{{id}}!"}"""))}]"),
        };
        foreach (string id in (string[])["U2", "U3", "U4", "U5"])
        {
            ServerHelper.GetRankingUserData(id, user => _heard.Add(user.UserName));
            // One frame between two calls lets new players come while earlier ones are still being
            // asked for.
            Stage.Step(1 / 60f);
        }
        Pass(8);
        Assert.Equal(["U2!", "U4!", "U5!"], _heard);
    }

    /// <summary>Whatever strangers are called, they are called so in the next start, and nobody else's name suffers.</summary>
    [Theory]
    [InlineData("a]b,c:{d}")]
    [InlineData("[ABC] Ann")]
    [InlineData("<b>Bo</b> 🚗")]
    [InlineData("\"Bo\"")]
    public void NamesOfStrangersHarmNobody(string name)
    {
        // The line break after the first name must be gone when it is heard. The second name ends
        // in half of a surrogate pair, which becomes U+FFFD, and has avatar 7, while U2 without
        // "a3" gets 0.
        Answer("/GetSRUD", $"[{new JsonBody().Add("id", "U2").Add("a2", name + "\n")},{new JsonBody().Add("id", "U3").AddJson("a2", "\"Cy\\\"\\ud83d\"").Add("a3", "7")}]");
        for (int start = 0; start < 2; start++)
        {
            SignIn();
            foreach (string id in (string[])["U2", "U3"])
                ServerHelper.GetRankingUserData(id, user => _heard.Add($"{user.UserName} {user.AvatarID}"));
            Pass(4);
            Restart();
            // From now on the server knows nobody, so the second round can take its names only
            // from what the first has kept.
            Answer("/GetSRUD", "[]");
        }
        Assert.Equal([$"{name} 0", "Cy\"\ufffd 7", $"{name} 0", "Cy\"\ufffd 7"], _heard);
    }

    /// <summary>Each of these is a megabyte in which no object can be read.</summary>
    [Theory]
    [InlineData("{")]
    [InlineData("{x}")]
    public void ABrokenAnswerHoldsNobodyUp(string part)
    {
        // "{" gives 1,048,576 parts, "{x}" 349,525. A reader that searched to the end from each
        // single brace would need about half a trillion steps.
        Answer("/GetSRUD", string.Concat(Enumerable.Repeat(part, (1 << 20) / part.Length)));
        SignIn();
        ServerHelper.GetRankingUserData("U2", user => _heard.Add(user.UserName));
        double start = ThreadTime.Now;
        Pass(8);
        Assert.InRange(ThreadTime.Now - start, 0, 2000);
    }

    /// <summary>Strangers can write more to the server than this game lets them type.</summary>
    [Fact]
    public void WhatStrangersCallThemselvesLaterHarmsNobodyEither()
    {
        // Looks like an entry of its own for U1. If it were taken for one, U1 would be called "Me"
        // instead of "Al".
        const string Trap = "\n[id:U1,a2:Me]\n";
        // The id of the third player now carries marks that could end an entry early; the ranking
        // is expected to show it without an id and with zeros.
        Answer("/GetSR", Ranking.Replace("U2", "U2,rank:1]"));
        Answer("/GetSRUD", $$"""[{{new JsonBody().Add("id", "U9").Add("a2", "Ann").Add("a9", Trap)}},{"id":"U1","a2":"Al"},{"id":"U1]"}]""");
        Answer("/GetValues", $"[{new JsonBody().Add("id", "U9").Add("a2", "Eve" + Trap + new string('e', 5000))}]");
        for (int start = 0; start < 3; start++)
        {
            SignIn();
            ServerHelper.GetLastSagaRanking(RankZone.Global, Hear);
            ServerHelper.GetSagaRanking(RankZone.Global, 1, 1, (_, _) => { });
            Pass(4);
            // An id that ends in "]" would leave these characters at the end of a list of ids, so
            // such ids are never asked for.
            Assert.DoesNotContain("]\"]", string.Join('\n', TakeRequests()));
            // The ranking has already brought the data of U9 and U1, so these calls send nothing.
            // For the id without characters nobody is heard.
            foreach (string id in (string[])["U9", "U1", ""])
                ServerHelper.GetRankingUserData(id, user => _heard.Add($"{user.UserName[..2]} {user.UserName.Length <= 16}"));
            Pass(4);
            Assert.Empty(TakeRequests());
            Restart();
        }
        const string Places = "U9 1 900 2600 | *U1 512 42 117,  0 0 0";
        // U9 is Ann in the first start and Eve from the second on, when the newer name has been
        // fetched. Of its more than 5000 characters at most 16 remain.
        Assert.Equal(["nothing", "An True", "Al True", Places, "Ev True", "Al True", Places, "Ev True", "Al True"], _heard);
    }

    [Fact]
    public void ANameThatBreaksTheAnswerCostsOnlyItsOwner()
    {
        // The quotation mark within the name of U2 makes the whole answer invalid JSON. U3 must
        // still be read from it, while the callback for U2 isn't called.
        Answer("/GetSRUD", """[{"id":"U2","a2":"A"nn"},{"id":"U3","a2":"Bo"}]""");
        SignIn();
        foreach (string id in (string[])["U2", "U3"])
            ServerHelper.GetRankingUserData(id, user => _heard.Add(user.UserName));
        Pass(4);
        Assert.Equal(["Bo"], _heard);
    }

    private void SignIn()
    {
        // The server answers the sign-in of the device with the bare id.
        Answer("/LogDEV2", "U1");
        ServerHelper.Init(() => { });
        Pass(8);
        TakeRequests();
    }

    /// <summary>
    /// A missing ranking arrives as null in the first list; the second is read only when the first
    /// is there.
    /// </summary>
    private void Hear(List<SagaRankingResult>? tops, List<SagaRankingResult>? arounds) =>
        _heard.Add(tops == null ? "nothing" : $"{Write(tops)} | {Write(arounds!)}");

    private static string Write(List<SagaRankingResult> places) =>
        string.Join(", ", places.Select(static place => $"{(place.IsCurrentUser ? "*" : "")}{place.UserID} {place.Rank} {place.MaxLevel} {place.TotalStars}"));
}
