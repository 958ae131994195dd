using System.Globalization;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Workshop.Journeys;

/// <summary>The world around a game that runs faster than the real one: network, servers and disk keep pace with it.</summary>
internal static class FastWorld
{
    /// <summary>How many seconds the game plays in one of the world's while it awaits an answer. More than one only where none will come.</summary>
    public static float Haste { get; set; } = 1;

    /// <summary>What players see as local time is from now on the time that the stage is told.</summary>
    public static void SetLocalTime()
    {
        Environment.SetEnvironmentVariable("TZ", "UTC");
        TimeZoneInfo.ClearCachedData();
    }

    /// <summary>Opens the stage in a network where nobody is bothered.</summary>
    /// <param name="folder">Where the player's files are. They must lie in no other game.</param>
    /// <param name="date">What the clocks of device and network show, in UTC.</param>
    public static void Open(int chance, string folder, DateTime date)
    {
        Stage.Open(chance, folder);
        Stage.Log.Quiet = true;
        Stage.Time.Date = date;
        (Stage.Web.Online, Stage.Web.Reach, Stage.Web.StandIn) = (true, Reach.Local, Answer);
    }

    /// <summary>Ends the game that runs; the stage stays open.</summary>
    /// <param name="isKilled">The process ended without a word; else the window was closed.</param>
    public static void End(bool isKilled)
    {
        if (isKilled)
            Stage.Preferences.Save(); // They are saved within half a second of the world's time, which is more than such a game takes.
        else
            Stage.Quit();
    }

    /// <summary>Runs one frame.</summary>
    public static void Step(float seconds)
    {
        // Servers and folders live in the world's time.
        if (Stage.Web.Waiting || Stage.Services.Waiting)
            Thread.Sleep(TimeSpan.FromSeconds(seconds / Haste));
        // A slow disk must not decide what a killed game has saved.
        Stage.PlayerFolder.Settle();
        Stage.Step(seconds);
        // A disk is never so slow as this game is fast.
        SpinWait.SpinUntil(static () => !GameDataManager.IsSaving);
    }

    /// <summary>Servers that every game asks are not bothered: time and connection are what the stage says.</summary>
    private static WebAnswer? Answer(WebRequest request)
    {
        if (request.Address != Addresses.Time && request.Address != Addresses.Probe)
            return null;
        return new WebAnswer
        {
            Outcome = WebOutcome.Answered,
            Status = 204,
            Headers = new Dictionary<string, string> { ["date"] = Stage.Time.Date.ToUniversalTime().ToString("r", CultureInfo.InvariantCulture) },
        };
    }
}
