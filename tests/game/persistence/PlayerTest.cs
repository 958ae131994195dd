using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

/// <summary>A new player at two in the afternoon.</summary>
public abstract class PlayerTest : GameTest
{
    protected static readonly DateTime Start = new(2026, 3, 5, 14, 0, 0, DateTimeKind.Local);

    protected PlayerTest()
    {
        Stage.Time.Date = Start;
        BrenvikSetup.Init();
        Record = new GameData();
        GamePrefs.Init(Record);
        TimeHelper.Init();
    }

    protected GameData Record { get; }

    /// <summary>What was announced, in its order.</summary>
    protected List<string> Heard { get; } = [];

    protected static void PassHours(double hours)
    {
        Stage.Time.Date = TimeHelper.CurrentDateTime.AddHours(hours);
        // As in every frame.
        TimeHelper.FollowClock();
    }

    protected void Listen(params EventID[] events)
    {
        foreach (EventID id in events)
            Messenger.AddListener<int>(id, value => Heard.Add($"{id} {value}"));
    }

    /// <summary>Has the service answer with these settings; all others have their built-in values. No time passes.</summary>
    protected static void SetRemote(params (string Key, string Value)[] settings)
    {
        DateTime now = TimeHelper.CurrentDateTime;
        Stage.Services.Settings = new Answers(settings.ToDictionary(setting => setting.Key, setting => setting.Value));
        RemoteConfig.Init(null, 0);
        Pass(1);
        Stage.Time.Date = now;
    }

    private sealed class Answers(Dictionary<string, string> values) : ISettings
    {
        public void Fetch(Action<bool> callback) => callback(true);

        public string? GetValue(string key) => values.GetValueOrDefault(key);
    }
}
