using System.Text.Json;

namespace Tesmer;

/// <summary>Where the player is, as the location service told it; "None" before it did.</summary>
public static class Cached
{
    private const string Unknown = "None";

    private static bool _isInited;

    static Cached() => Stage.Closed += () =>
    {
        Location = Unknown;
        Country = Unknown;
        Currency = Unknown;
        _isInited = false;
    };

    /// <summary>Postal code, city and region, with commas between them.</summary>
    public static string Location { get; private set; } = Unknown;

    public static string Country { get; private set; } = Unknown;

    public static string Currency { get; private set; } = Unknown;

    /// <summary>The service has told where the player is, now or in an earlier start.</summary>
    public static bool HasCountry => Country != Unknown;

    /// <summary>The material of sprites that are made while the game runs.</summary>
    public static Material SpritesDefault => Material.Default;

    /// <summary>Takes what the service told last time. Only the first call counts.</summary>
    public static void Init()
    {
        if (!_isInited)
            SetLocation(LocalPrefs.Location);
        _isInited = true;
    }

    /// <summary>Takes an answer of the service. One that tells no country changes nothing.</summary>
    public static void SetLocation(string? json)
    {
        if (string.IsNullOrEmpty(json))
            return;
        try
        {
            using JsonDocument answer = JsonDocument.Parse(json);
            JsonElement place = answer.RootElement;
            if (!place.TryGetProperty("country", out _))
                return;
            string Get(string name) => place.TryGetProperty(name, out JsonElement value) ? value.ToString().WithoutMarks() : Unknown;
            (Location, Country, Currency) = ($"{Get("zip")},{Get("city")},{Get("regionName")}", Get("country"), Get("currency"));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Stage.Log.Warn("the answer of the location service can't be read");
        }
    }
}
