using System.Text;
using Tesmer;
using Tesmer.SavedGame;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.Server;

/// <summary>A player whose servers are a script: each path answers what the test says, or nothing, which is fine with most.</summary>
public abstract class ServerTest : PlayerTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("player-").FullName;
    private readonly Dictionary<string, Func<WebAnswer>> _answers = [];

    protected ServerTest() => Restart();

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Ends the game and starts it again on this machine.</summary>
    protected void Restart()
    {
        Stage.Quit();
        Stage.Open(seed: 1, _folder);
        Stage.Log.Strict = true;
        Stage.Time.Date = Start;
        BrenvikSetup.Init();
        GameDataManager.Init();
        GamePrefs.Init(GameDataManager.GameData!);
        TimeHelper.Init();
        SetRemote(("user_data_url", "http://data"), ("analytics_url", "http://events"), ("protocol_business_url", "http://stars"));
        Stage.Web.StandIn = request =>
        {
            Requests.Add((request, Encoding.UTF8.GetString(request.Body ?? [])));
            return _answers.GetValueOrDefault(new Uri(request.Address).AbsolutePath)?.Invoke() ?? new WebAnswer { Outcome = WebOutcome.Answered, Status = 200 };
        };
    }

    /// <summary>Address and body of each request, in their order.</summary>
    protected List<(WebRequest Request, string Body)> Requests { get; } = [];

    /// <summary>The same in short, without addresses, and forgets them.</summary>
    protected List<string> TakeRequests()
    {
        List<string> all = Requests.ConvertAll(sent => $"{new Uri(sent.Request.Address).AbsolutePath} {sent.Body}".TrimEnd());
        Requests.Clear();
        return all;
    }

    protected void Answer(string path, string text) => Answer(path, new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Body = Encoding.UTF8.GetBytes(text) });

    protected void Answer(string path, int status) => Answer(path, new WebAnswer { Outcome = WebOutcome.Answered, Status = status });

    protected void Answer(string path, WebOutcome outcome) => Answer(path, new WebAnswer { Outcome = outcome });

    protected void Answer(string path, WebAnswer answer) => _answers[path] = () => answer;
}
