using System.Text.Json.Nodes;
using Tesmer;

namespace Brenvik.Server;

/// <summary>Made-up drivers of all countries, so that nobody races alone. All about them follows from their number.</summary>
internal static class League
{
    private const string Prefix = "driver-";

    /// <summary>The best has this part of all levels; a higher power leaves more drivers at the beginning, where new players come in.</summary>
    private const double BestPart = 0.94;
    private const double Power = 2.6;

    private const double LeastStars = 2.1;
    private const double MostStars = 2.95;

    // Drawn without the game's own chance: the league is the same everywhere.
    private static readonly Lazy<Driver[]> _drivers = new(static () =>
    {
        string[] names = [.. Helper.UserNames.Where(static group => group.Key is not ("group" or "Ranking")).SelectMany(static group => group).Distinct()];
        var chance = new Random(names.Length);
        chance.Shuffle(names);
        return [.. names.Select((name, place) => Make(name, place, (double)place / names.Length, chance))];
    });

    /// <summary>The best first.</summary>
    public static IReadOnlyList<Driver> Drivers => _drivers.Value;

    /// <summary>Those who live in the player's country: their names are of the player's language.</summary>
    public static IEnumerable<Driver> Neighbours
    {
        get
        {
            HashSet<string> names = [.. Helper.LocalUserNames];
            return Drivers.Where(driver => names.Contains(driver.Name));
        }
    }

    public static Driver? Find(string id) =>
        id.StartsWith(Prefix, StringComparison.Ordinal) && id[Prefix.Length..].ToInt(0) is var number && number > 0 && number <= Drivers.Count
            ? Drivers[number - 1]
            : null;

    private static Driver Make(string name, int place, double part, Random chance)
    {
        int level = 2 + (int)(Configs.MAX_LEVEL * BestPart * Math.Pow(1 - part, Power));
        // Who is further up has more of them: a list where they jump up and down looks wrong.
        int stars = (int)((level - 1) * (MostStars - (MostStars - LeastStars) * part));
        var profile = new JsonObject
        {
            ["a2"] = name,
            ["a3"] = chance.Next((int)UserAvatarType.Limit).ToText(),
            ["a4"] = chance.Next((int)UserAvatarBorderType.Silver).ToText(),
        };
        return new Driver($"{Prefix}{(place + 1).ToText()}", name, level, stars, profile);
    }

    /// <param name="Profile">What others see of them, by the keys of players' data.</param>
    public sealed record Driver(string ID, string Name, int Level, int Stars, JsonObject Profile);
}
