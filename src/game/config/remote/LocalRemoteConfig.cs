using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Tesmer;

/// <summary>
/// Answers the live settings without a server, at once: from the table of features, from "tables/remote-settings.txt", from the calendar of
/// seasons, and from "settings.json" in the player's folder, an object with one member for each setting. The last one counts.
/// </summary>
public sealed class LocalRemoteConfig : ISettings
{
    internal const string OwnFile = "settings.json";

    private readonly Dictionary<string, string> _values = [];

    static LocalRemoteConfig() => Stage.Closed += static () => Mistake = null;

    /// <summary>The line of the player's own file in which it can't be read any further; none as a rule. Nothing in it counts then.</summary>
    internal static int? Mistake { get; private set; }

    /// <summary>A setting that only the player can make, in their own file: no service may.</summary>
    internal static string GetOwn(string key)
    {
        var config = new LocalRemoteConfig();
        if (Stage.PlayerFolder.Read(OwnFile) is { } own)
            config.TakeOwn(own);
        return config._values.GetValueOrDefault(key, "");
    }

    public void Fetch(Action<bool> then)
    {
        // All of it lies here: nobody has to wait, unless somebody wants it so.
        if (Stage.Services[OutsideService.Settings] == AnswerMode.Yes)
            Answer(true);
        else
            Stage.Services.Answer(OutsideService.Settings, Answer);

        void Answer(bool agrees)
        {
            if (agrees)
                ReadAll();
            then(agrees);
        }
    }

    public string? GetValue(string key) => _values.GetValueOrDefault(key);

    private void ReadAll()
    {
        _values.Clear();
        foreach (Dictionary<string, object> feature in CSVReader.Read(Configs.RESOURCE_LEVELUNLOCKFUNCTION_TABLEASSET))
            if (feature.ContainsKey("setting"))
                _values[feature.GetText("setting")] = feature.GetText("level");
        foreach (string line in Stage.Try(static () => Assets.Text("tables/remote-settings.txt"), "").ToLines())
            if (!line.StartsWith('#') && line.Split('=', 2) is [string key, string value])
                _values[key] = value.Trim();
        TakeSeason(TimeHelper.Now.Date);
        if (Stage.PlayerFolder.Read(OwnFile) is { } own)
            TakeOwn(own);
    }

    /// <summary>Begins the season that has this day. Every season comes each year; one may reach into the next year.</summary>
    private void TakeSeason(DateTime today)
    {
        CSVReader.Read("tables/seasons", season =>
        {
            DateTime last = season.GetDay("last_day", today.Year);
            if (last < today)
                last = season.GetDay("last_day", today.Year + 1);
            DateTime first = season.GetDay("first_day", last.Year);
            if (first > last)
                first = season.GetDay("first_day", last.Year - 1);
            if (today < first)
                return;
            _values["event_name"] = season.GetText("event_name");
            _values[season.GetText("end_time_key")] = last.AddDays(1).ToString(RemoteConfig.DateForm, CultureInfo.InvariantCulture);
        });
    }

    private void TakeOwn(byte[] json)
    {
        try
        {
            // Some editors put a mark before the text.
            ReadOnlyMemory<byte> text = json.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? json.AsMemory(Encoding.UTF8.Preamble.Length) : json;
            using JsonDocument document = JsonDocument.Parse(text);
            foreach (JsonProperty member in document.RootElement.EnumerateObject())
                _values[member.Name] = member.Value.ValueKind == JsonValueKind.Array
                    ? string.Join(RemoteConfig.ItemSeparator, member.Value.EnumerateArray())
                    : member.Value.ToString();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Mistake = (int)((error as JsonException)?.LineNumber ?? 0) + 1;
            Stage.Log.Warn($"'{OwnFile}' is no object of settings: {error.Message}");
        }
    }
}
