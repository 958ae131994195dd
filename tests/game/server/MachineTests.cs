/*
 * Runs a real HTTP server over a temporary folder and lets two machines, each with its own folder,
 * play whole journeys against it under one account. Play starts the game once with the server's
 * address and returns what it wrote; Ask posts a request directly, to read stored values or to
 * tell the server how to behave. All starts share one date that only moves forward. A port from
 * FindPort on which nobody listens stands for a machine without a connection.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Brenvik.Server;
using TootleTown.Workshop.Journeys;
using TootleTown.Workshop.Servers;
using Path = System.IO.Path;

namespace TootleTown.Tests.Game.Server;

/// <summary>Two machines of one player, each playing the whole game, and the server behind HTTP.</summary>
public sealed class MachineTests : StageTest
{
    private const string Account = "u1";

    private readonly string _folder = Directory.CreateTempSubdirectory("machines-").FullName;
    private readonly CancellationTokenSource _stop = new();
    private readonly PlayerFolder _serverFolder;
    private readonly StringWriter _asked = new();
    /// <summary>
    /// Chosen before the constructor's body runs, which hands it to the listener.
    /// </summary>
    private readonly int _port = FindPort();
    private readonly Task _listening;
    private DateTime _date = Journey.FirstDate;

    /// <summary>Seconds that the game waits for an answer.</summary>
    private int _patience = 1;

    public MachineTests()
    {
        _serverFolder = new PlayerFolder(Path.Combine(_folder, "server"));
        var server = new PlayServer(_serverFolder);
        // The account gets its first value straight from the server object, before anything
        // listens.
        server.Answer("/SetUDs2", Encoding.UTF8.GetBytes($$$"""{"uid":"{{{Account}}}","kvs":{"q3":"ann@example.org"}}"""));
        _listening = new ServerCommand(server, _asked).Listen(_port, _stop.Token);
        foreach (string machine in (string[])["a", "b"])
        {
            Directory.CreateDirectory(Path.Combine(_folder, machine));
            string login = new LoginData(LoginType.UserID, Account, Account).Serialize();
            // With the login already in its preferences, each machine plays as the same account
            // from its first start.
            File.WriteAllText(Path.Combine(_folder, machine, "preferences.txt"), $"lld\t{login}\nend\n");
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        // Haste is static and would otherwise reach into later tests.
        FastWorld.Haste = 1;
        _stop.Cancel();
        // The listener must have ended before the folder settles, and the folder must have settled
        // before it is deleted.
        _listening.Wait();
        _serverFolder.Settle();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void CoinsAddUpWhoeverWasAwayForAWeek()
    {
        Play("a", _port, "have Coins 100");
        Assert.Matches("""/SetUDs2 {"uid":"u1","kvs":{"b":"100","y":"[^"]+","cgt":"02/03/2026 10:[\d:]+","clt":"02/03/2026 10:[\d:]+"}}""", _asked.ToString());
        Play("b", _port);
        // Without a connection b goes from 100 to 130, which is 30 more. Later a goes from 100 to
        // 60, 40 less. The server must add both changes: 100 + 30 - 40 = 90, and the last start of
        // a alters nothing.
        Play("b", FindPort(), "have Coins 130");
        _date = _date.AddDays(7);
        Play("a", _port, "have Coins 60");
        Play("b", _port);
        Play("a", _port);
        Assert.Equal("{\"b\":\"90\"}", Ask("/GetUDs", $$"""{"uid":"{{Account}}","keys":["b"]}"""));
        // The prepared login is enough; no start had to sign in by its device.
        Assert.DoesNotContain("/LogDEV2", _asked.ToString());
    }

    [Fact]
    public void CoinsCountOnceWhenTheAnswerWasLostAndAnotherMachinePlayedMeanwhile()
    {
        Play("a", _port, "have Coins 100");
        Play("a", FindPort(), "have Coins 130");
        // The server takes the 130 of a, but a doesn't learn of it. Then b spends 10 of the 130.
        // If a counted its 30 once more, the server would hold 150 instead of 120.
        Ask("/tell", "/SetUDs2 lost");
        Play("a", _port);
        Ask("/tell", "/SetUDs2 yes");
        Play("b", _port, "have Coins 120");
        Play("a", _port);
        Assert.Equal("{\"b\":\"120\"}", Ask("/GetUDs", $$"""{"uid":"{{Account}}","keys":["b"]}"""));
    }

    [Fact]
    public void ASilentServerHoldsNobodyUp()
    {
        Ask("/tell", "* never");
        Assert.Contains("scene Classic_MainGame", Play("a", _port));
        // Who is known here goes on with what is here.
        Play("a", _port, "have SetMaxLevel 16");
        (_patience, FastWorld.Haste) = (20, 20);
        // The range below leaves at most eight seconds for the start itself, its "wait 2"
        // included, although the game may wait twenty for an answer.
        DateTime start = _date;
        Assert.Contains("scene Classic_MainMenu", Play("a", _port));
        // A minute lies between two starts.
        Assert.InRange(_date - start, TimeSpan.FromMinutes(1), TimeSpan.FromSeconds(68));
    }

    /// <summary>Who sends what isn't meant for the server hears so at once, and it goes on.</summary>
    [Theory]
    [InlineData("/SetUD", "{'uid':'u1','key':'a','key':'b'}", HttpStatusCode.BadRequest)]
    [InlineData("/tell", "nothing", HttpStatusCode.BadRequest)]
    [InlineData("/tell", "/SetUD 99999", HttpStatusCode.BadRequest)]
    [InlineData("/SetUD", "{'uid':'u1','key':'a','val':DEEP}", HttpStatusCode.BadRequest)]
    [InlineData("/SetUD", "{'uid':'u1','key':'a','val':['\\ud83d']}", HttpStatusCode.BadRequest)]
    [InlineData("/SetUD", "LONG", HttpStatusCode.RequestEntityTooLarge)]
    [InlineData("/SetUD", "{'uid':'u1','key':'a','val':'1'}", HttpStatusCode.Forbidden, "https://page.example")]
    [InlineData("/SetUD", "{'uid':'u1','key':'a','val':'1'}", HttpStatusCode.OK)]
    public void TheServerRefusesWhatIsNoRequestOfTheGame(string path, string body, HttpStatusCode status, string? origin = null)
    {
        // Single quotes keep the rows readable and become double ones here. DEEP turns into 60
        // arrays inside each other, LONG into 1,048,577 spaces, one more than 1 << 20.
        body = body.Replace('\'', '"').Replace("DEEP", new string('[', 60) + new string(']', 60)).Replace("LONG", new string(' ', (1 << 20) + 1));
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(10) };
        using var request = new HttpRequestMessage(HttpMethod.Post, $"http://127.0.0.1:{_port}{path}") { Content = new StringContent(body) };
        // The last two rows differ only in this header, so it alone turns OK into Forbidden.
        if (origin != null)
            request.Headers.Add("Origin", origin);
        Assert.Equal(status, client.Send(request).StatusCode);
        _serverFolder.Settle();
        // A second server over the same settled folder shows what was stored: the value after OK,
        // and "#4" when a refused request has left nothing.
        Assert.Equal(status == HttpStatusCode.OK ? "\"1\"" : "#4", Encoding.UTF8.GetString(new PlayServer(_serverFolder).Answer("/GetUD", "{\"uid\":\"u1\",\"key\":\"a\"}"u8.ToArray()).Body));
    }

    private string Play(string machine, int port, params string[] lines)
    {
        var output = new StringWriter();
        string address = $"http://127.0.0.1:{port}";
        // The settings precede "start", so they hold from the game's first request on.
        string[] settings = [$"setting user_data_url {address}", "setting get_user_data_enabled true", "setting set_user_data_enabled true", $"setting get_request_timeout {_patience}"];
        var journey = new Journey([.. settings, "start", .. lines, "wait 2", "quit"], output, Path.Combine(_folder, machine), _date);
        journey.Play();
        // The next start, on whichever machine, comes a minute after this one ended.
        _date = journey.Date.AddMinutes(1);
        Assert.DoesNotContain("fault", output.ToString());
        return output.ToString();
    }

    private string Ask(string path, string body)
    {
        using var client = new HttpClient();
        return client.PostAsync($"http://127.0.0.1:{_port}{path}", new StringContent(body, Encoding.UTF8, "application/json")).Result.Content.ReadAsStringAsync().Result;
    }

    /// <summary>One on which nobody listens now.</summary>
    private static int FindPort()
    {
        // Port 0 lets the system pick a free one, and leaving the method closes the listener
        // again.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
