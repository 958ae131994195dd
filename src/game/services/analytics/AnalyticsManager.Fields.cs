using Brenvik.Server;
using QuillmoorServer.Shared.Enum;

namespace Tesmer;

// What many reports have in common, in the order in which the server wants it.
public static partial class AnalyticsManager
{
    /// <summary>Seconds until lives are lost again; negative when that is past.</summary>
    public static int UnlimitedLives => TimeHelper.SecondsFromCurrent(GamePrefs.UnlimitedLivesEndTime);

    /// <summary>One map for all reports, emptied by every call: fill it and hand it over before anybody else asks.</summary>
    public static Dictionary<string, object> SharedDict => Shares.DictStringObject;

    /// <summary>The level that is being played.</summary>
    public static void GetLevelInfo(out LevelType levelType, out int level, out int sublevel) =>
        (levelType, level, sublevel) = (Context.LevelType, Context.Level, Context.Sublevel);

    /// <inheritdoc cref="AddLevelInfo(Dictionary{string, object}, LevelType, int, int, bool)"/>
    public static Dictionary<string, object> AddLevelInfo(this Dictionary<string, object> dict, bool addLoseCount = false)
    {
        GetLevelInfo(out LevelType levelType, out int level, out int sublevel);
        return dict.AddLevelInfo(levelType, level, sublevel, addLoseCount);
    }

    /// <summary>Adds which level it was, and how far the player is.</summary>
    /// <param name="addLoseCount">Tells how often it was lost here, too.</param>
    public static Dictionary<string, object> AddLevelInfo(
        this Dictionary<string, object> dict, LevelType levelType, int level, int sublevel, bool addLoseCount)
    {
        if (!dict.ContainsKey(Keys.MaxLevel))
            dict.WithMaxLevel();
        dict.With(Keys.LevelType, (int)levelType).With(Keys.Level, level).AddParam(Keys.Sublevel, Math.Max(sublevel, 0));
        return addLoseCount && levelType == LevelType.Saga ? dict.AddParam(Keys.LoseCount, LocalPrefs.GetCountLoseAtLevel(level)) : dict;
    }

    /// <summary>Adds what the player owns.</summary>
    public static Dictionary<string, object> AddResources(this Dictionary<string, object> dict)
    {
        foreach ((string key, int value) in ((string, int)[])
        [
            (Keys.Coins, GamePrefs.Coins), (Keys.Lives, GamePrefs.Lives), (Keys.UnlimtedLives, UnlimitedLives), (Keys.Tickets, GamePrefs.Tickets),
            (Keys.BrainOutTickets, GamePrefs.BrainOutTickets),
        ])
            dict.AddParam(key, Math.Max(value, 0));
        int[] boosters = [GamePrefs.Jokers, GamePrefs.Clowns, GamePrefs.PoliceCars];
        return boosters.Any(static count => count > 0) ? dict.With(Keys.Boosters, JsonHelper.JoinItems(boosters, JsonHelper.ItemSeparator)) : dict;
    }

    /// <summary>Adds what is bought, how the player came to it, and what they own.</summary>
    public static Dictionary<string, object> AddLogIAP(this Dictionary<string, object> dict, TypeIAP packageType, PathIDType[] paths)
    {
        dict.With(Keys.Package, packageType.ToString()).With(Keys.Path, GetPath(paths))
            .AddParam(Keys.PackageBuyCount, IAPExtraHelper.GetBoughtCount(packageType)).AddParam(Keys.BuyCount, GamePrefs.BoughtIAPCount)
            .AddParam(Keys.Coins, GamePrefs.Coins).AddParam(Keys.Lives, GamePrefs.Lives).AddParam(Keys.UnlimtedLives, UnlimitedLives)
            .AddParam(Keys.RainbowBuses, GamePrefs.Jokers).AddParam(Keys.TowTrucks, GamePrefs.Clowns)
            .AddParam(Keys.PoliceCars, GamePrefs.PoliceCars).AddParam(Keys.ChangeCars, GamePrefs.ChangeCars)
            .AddParam(Keys.MaxLevel, GamePrefs.MaxLevel).AddParam(Keys.LoseCount, GamePrefs.MaxLevelLoseCount);
        if (MainGame.Instance is { } game)
            dict.With(Keys.LevelType, (int)MainGame.LevelType).With(Keys.Level, game.Level).AddParam(Keys.Sublevel, game.Sublevel);
        else
            dict.With(Keys.Level, GamePrefs.CurrentLevel);
        return dict.AddParam(Keys.Location, Cached.Location).AddParam(Keys.Country, Cached.Country).AddParam(Keys.Currency, Cached.Currency);
    }

    /// <summary>The way of a player to a purchase: "Menu-Shop".</summary>
    public static string GetPath(PathIDType[] paths) => string.Join('-', paths);

    private static Dictionary<string, object> With(this Dictionary<string, object> dict, string key, object value)
    {
        dict.Add(key, value);
        return dict;
    }

    private static Dictionary<string, object> WithMaxLevel(this Dictionary<string, object> dict) => dict.With(Keys.MaxLevel, GamePrefs.MaxLevel);

    /// <summary>Whatever players have written stays a text: only what the game itself has made an object goes in as one.</summary>
    private static string Write(object value) => value is string ? WriteAsText(value) : value.ToString()!;

    private static string WriteAsText(object value) => JsonBody.Quote(value.ToString());
}
