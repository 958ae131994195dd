using System.Globalization;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Workshop.Journeys;

/// <summary>The world around a game that runs faster than the real one: network, servers and disk keep pace with it.</summary>
internal static class FastWorld
{
    /// <summary>Puts the stage that was just opened into a network where nobody is bothered.</summary>
    public static void Connect() => (Stage.Web.Online, Stage.Web.Reach, Stage.Web.StandIn) = (true, Reach.Local, Answer);

    /// <summary>Runs one frame.</summary>
    public static void Step(float seconds)
    {
        // Servers and folders live in the world's time.
        if (Stage.Web.Waiting || Stage.Services.Waiting)
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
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
