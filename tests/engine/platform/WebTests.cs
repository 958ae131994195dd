/*
 * Sends real requests through the stage's web service to small servers on this machine and checks
 * how each one ends. The constructor puts the service online, which the tests rely on before they
 * send. The private Send hands over a request and then steps the stage until the callback has
 * brought an answer. The servers are given a function from the request's text to the reply's text,
 * so a test can echo what arrived, break off early or say nothing at all.
 */
namespace TootleTown.Tests.Platform;

public sealed class WebTests : StageTest
{
    public WebTests() => Stage.Web.Online = true;

    [Theory]
    [InlineData("GET")]
    [InlineData("POST")]
    [InlineData("PUT")]
    public void SendsBodiesAndHeadersAsTheyAre(string method)
    {
        using var server = new LocalServer(request => LocalServer.Page(request, "404 Not Found"));
        // The é takes two bytes in UTF-8, so a body that was recoded or cut on its way would not
        // end in the same text below.
        var request = new WebRequest(method, server.Address + "a?b=c") { Body = method == "GET" ? null : "{é}"u8.ToArray() };
        request.Headers["X_USER_COUNTRY"] = "Österreich";
        // A line break inside a value must not begin a header of its own. The two signs arrive as
        // one blank, so the server reads "a X-Evil: 1" as a single value.
        request.Headers["X_DEVICE_MODEL"] = "a\r\nX-Evil: 1";
        request.Headers["Content-Type"] = "application/json";

        WebAnswer answer = Send(request);

        // A 404 still counts as Answered, because the server did speak. Only Success tells that
        // the status is a bad one.
        Assert.Equal((WebOutcome.Answered, 404, false), (answer.Outcome, answer.Status, answer.Success));
        Assert.Equal("Zürich", answer.Headers["x-place"]);
        Assert.StartsWith($"{method} /a?b=c HTTP/1.1\r\n", answer.Text);
        // The start of the name is enough here, so Accept-Encoding or Accept-Language added by the
        // client would fail the test too.
        Assert.DoesNotContain("\r\nAccept", answer.Text);
        Assert.Contains("\r\nX_USER_COUNTRY: Österreich\r\n", answer.Text);
        Assert.Contains("\r\nX_DEVICE_MODEL: a X-Evil: 1\r\n", answer.Text);
        Assert.Equal(method != "GET", answer.Text.Contains("\r\nContent-Type: application/json\r\n") && answer.Text.EndsWith("\r\n\r\n{é}"));
    }

    [Fact]
    public void TellsOutcomesApart()
    {
        using var silent = new LocalServer(_ => null);
        // The reply promises 100 bytes but holds only the four of "half". A body that ends too
        // early counts as NoConnection, although a status of 200 was already read.
        using var broken = new LocalServer(_ => $"HTTP/1.1 200 OK\r\n{LocalServer.LastWord}\r\nContent-Length: 100\r\n\r\nhalf");
        var aborted = new WebRequest("GET", silent.Address);
        // Aborted before it is sent at all. Sending it later must still call back, with Aborted,
        // or a caller would wait for ever.
        aborted.Abort();

        Assert.Equal(WebOutcome.TimedOut, Send(new WebRequest("GET", silent.Address) { Timeout = 0.1f }).Outcome);
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", broken.Address)).Outcome);
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", "http://127.0.0.1:1/")).Outcome);
        using var talkative = new LocalServer(_ => LocalServer.Page("too much"));
        // "too much" has eight letters. A limit of 7 refuses it and a limit of 8 lets it pass, so
        // LongestAnswer itself is still allowed.
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", talkative.Address) { LongestAnswer = 7 }).Outcome);
        Assert.Equal("too much", Send(new WebRequest("GET", talkative.Address) { LongestAnswer = 8 }).Text);
        // 2 << 20 is 2,097,152 letters. The request sets no limit of its own, so this shows that
        // the default one refuses such an answer.
        using var endless = new LocalServer(_ => LocalServer.Page(new string('a', 2 << 20)));
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", endless.Address)).Outcome);
        // Addresses that are no web address end like a failed connection: through the callback,
        // without an exception from Send.
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", "file:///etc/passwd")).Outcome);
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", "no address")).Outcome);
        Assert.Equal(WebOutcome.Aborted, Send(aborted).Outcome);
    }

    /// <summary>What is sent is for nobody but the server that was meant.</summary>
    [Theory]
    [InlineData("GET", "127.0.0.1", 200)]
    [InlineData("GET", "localhost", 200)]
    [InlineData("POST", "127.0.0.1", 200)]
    [InlineData("POST", "localhost", 307)]
    public void NothingIsSentOnToAnotherHost(string method, string host, int status)
    {
        using var other = new LocalServer(request => LocalServer.Page(request));
        string place = other.Address.Replace("127.0.0.1", host);
        using var server = new LocalServer(_ => $"HTTP/1.1 307 Temporary Redirect\r\nLocation: {place}\r\nContent-Length: 0\r\n{LocalServer.LastWord}\r\n\r\n");
        WebAnswer answer = Send(new WebRequest(method, server.Address) { Body = method == "GET" ? null : "secret"u8.ToArray() });
        // The other server echoes the request, so the text ends in "secret" only if the body was
        // passed on. A POST to another host isn't followed, and its caller gets the 307 itself.
        Assert.Equal((status, status == 200 && method == "POST"), (answer.Status, answer.Text.EndsWith("secret")));
    }

    /// <summary>It may do so in the moment in which it is asked again.</summary>
    [Fact]
    public void AServerMayEndItsConnectionsWithoutAWord()
    {
        using var server = new LocalServer(_ => "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nOK");
        // The second round asks a server that has already answered once, so it can meet a
        // connection left from the first.
        for (int i = 0; i < 2; i++)
            Assert.Equal("OK", Send(new WebRequest("POST", server.Address) { Body = [1] }).Text);
    }

    [Fact]
    public void AnswersComeInTheOrderInWhichTheyArrive()
    {
        using var released = new ManualResetEventSlim();
        using var server = new LocalServer(request =>
        {
            // The wait ends after five seconds by itself, so a failing test doesn't hold the
            // server's thread for ever.
            if (request.StartsWith("GET /slow"))
                released.Wait(5000);
            return LocalServer.Page("");
        });
        var heard = new List<string>();
        Stage.Web.Send(new WebRequest("GET", server.Address + "slow"), _ => heard.Add("slow"));
        Stage.Web.Send(new WebRequest("GET", server.Address + "quick"), _ =>
        {
            heard.Add("quick");
            // The slow answer is let go only once the quick one was heard. A service that kept to
            // the order of sending would hear "slow" first, after the five seconds.
            released.Set();
        });

        Assert.True(StepUntil(() => heard.Count == 2));
        Assert.Equal(["quick", "slow"], heard);
    }

    [Fact]
    public void LetsNothingOutWithoutAWindow()
    {
        using var server = new LocalServer(_ => LocalServer.Page(""));
        // Online isn't set again after this call, so the request must fail although the server is
        // running and could answer.
        Stage.Open(1);
        Assert.Equal(WebOutcome.NoConnection, Send(new WebRequest("GET", server.Address)).Outcome);
    }

    /// <summary>Sends a request and steps the stage until it has ended.</summary>
    private static WebAnswer Send(WebRequest request)
    {
        WebAnswer? answer = null;
        Stage.Web.Send(request, got => answer = got);
        // No answer may come from within Send, not even for an aborted request or a bad address.
        // Callers can rely on the callback coming with a later step.
        Assert.Null(answer);
        Assert.True(StepUntil(() => answer != null));
        return answer!;
    }

    /// <summary>
    /// The steps pass no stage time, so only real time brings a request forward. After 10,000
    /// milliseconds this gives up and returns false, which the callers assert on.
    /// </summary>
    private static bool StepUntil(Func<bool> done) => SpinWait.SpinUntil(() =>
    {
        Stage.Step(0);
        return done();
    }, 10_000);
}
