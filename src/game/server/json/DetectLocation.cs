using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

/// <summary>Asks once a start where the player is. The answer also serves the next starts.</summary>
internal static class DetectLocation
{
    /// <summary>Seconds. Nobody waits for it.</summary>
    private const float Timeout = 30;

    public static void DetectCountry()
    {
        if (Configs.IP_API is { Length: > 0 } address)
            Ask(address);
    }

    internal static void Ask(string address) =>
        Stage.Web.Send(new WebRequest("GET", address) { Timeout = Timeout }, static answer =>
        {
            if (answer.Outcome != WebOutcome.Answered)
                Stage.Log.Warn("Network error");
            if (!answer.Success || !IsPlace(answer.Text))
                return;
            LocalPrefs.Location = answer.Text;
            Cached.SetLocation(answer.Text);
        });

    /// <summary>A service that knows nothing says so: then the last place is better.</summary>
    private static bool IsPlace(string json)
    {
        try
        {
            Dictionary<string, string> place = Reply.ToDictionary(json);
            return place.ContainsKey("country") && place.GetValueOrDefault("status", "success") == "success";
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return false;
        }
    }
}
