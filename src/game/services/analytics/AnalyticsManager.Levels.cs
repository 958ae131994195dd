/*
 * Reports how levels and side games begin and end, and what is used or bought in them. Each method
 * gives Report one lambda for each server, and Report runs only those whose server is switched on,
 * the protocol before JSON. The JSON lambdas fill SharedDict, which is emptied whenever it is
 * asked for, so each has to fill it and pass it to LogEvent without starting another report in
 * between. Some methods are told the level by their caller; LogUseBeginItem and LogBuyMoreMoves
 * read it from Context and must be called while that level is still the current one.
 */
using Brenvik.Server;
using QuillmoorServer.Models;

namespace Tesmer;

// Levels and side games: how they begin and end, and what is bought in them.
public static partial class AnalyticsManager
{
    /// <summary>
    /// The name is built even while the analytics service is switched off, because it is an
    /// argument and not a lambda. Saga level 12 gives "PlayLevel_12". For a ladder whose highest
    /// level is 10, level 9 goes without its sublevel, while level 10 with sublevel 2 ends in
    /// "_10_2"; BrainOut never names a sublevel.
    /// </summary>
    public static void LogPlayLevel(LevelType levelType, int level, int sublevel) => Report(
        service: GetPlayName(levelType, level, sublevel),
        protocol: () => EventAnalyticsManager.LogEventPlayGame(EventAnalyticsManager.ParseLevelType(levelType), level, sublevel),
        json: () => LogEvent("PlayLevel", SharedDict.AddResources().AddLevelInfo(levelType, level, sublevel, addLoseCount: false)));

    /// <summary>
    /// Takes everything from data, even the highest level, so the report doesn't depend on what
    /// Context and GamePrefs hold by now.
    /// </summary>
    public static void LogEndLevel(EndLevelData data) => Report(
        protocol: () => EventAnalyticsManager.LogEndLevel(data),
        json: () => LogEvent("EndLevel", SharedDict
            .AddParam(Keys.EndType, (int)data.EndType).AddParam(Keys.LevelType, (int)data.LeveType)
            .AddParam(Keys.Level, data.Level).AddParam(Keys.Sublevel, data.Sublevel)
            .AddParam(Keys.Variant, data.Variant).AddParam(Keys.Version, data.Version).AddParam(Keys.MaxLevel, data.MaxLevel)
            .AddParam(Keys.NextCar, data.HasNextCar).AddParam(Keys.AddMoves, data.HasAddMoves).AddParam(Keys.DoubleMana, data.HasDoubleMana)
            .AddParam(Keys.StartMoves, data.StartMoves).AddParam(Keys.ExtraMoves, data.ExtraMoves).AddParam(Keys.UsedMoves, data.UsedMoves)
            .AddParam(Keys.MergedRainbowBuses, data.MergedRainbowBuses).AddParam(Keys.GarageRainbowBuses, data.GarageRainbowBuses)
            .AddParam(Keys.GarageTowTrucks, data.GarageTowTrucks).AddParam(Keys.GaragePoliceCars, data.GaragePoliceCars)
            .AddParam(Keys.UsedRainbowBuses, data.UsedRainbowBuses).AddParam(Keys.UsedTowTrucks, data.UsedTowTrucks)
            .AddParam(Keys.UsedPoliceCars, data.UsedPoliceCars).AddParam(Keys.UsedChangeCars, data.UsedChangeCars)
            .AddParam(Keys.WatchedVideo, data.WatchedVideo).AddParam(Keys.BuyMoreMoves, data.BuyMoreMoves)
            .AddParam(Keys.PlayTime, data.PlayTime).AddParam(Keys.Scores, data.Scores).AddParam(Keys.UsedCoins, data.UsedCoins)));

    /// <summary>A lost level is tried again.</summary>
    public static void LogRetry(LevelType levelType, int level, int sublevel) => Report(
        protocol: () => EventAnalyticsManager.LogEventRetry(GamePrefs.MaxLevel, level),
        json: () => LogEvent("Retry", SharedDict.AddLevelInfo(levelType, level, sublevel, addLoseCount: true)));

    /// <summary>Something that was taken along into the level that begins.</summary>
    public static void LogUseBeginItem(BeginItemType beginItemType)
    {
        // These three serve the protocol alone; the JSON report lets AddLevelInfo read Context
        // again.
        GetLevelInfo(out LevelType levelType, out int level, out int sublevel);
        // Read once, so that both servers hear the same number. Whether the item just used is
        // still counted in it depends on whether the caller has taken it off before this call.
        int remaining = GamePrefs.GetBeginItemCount(beginItemType);
        Report(
            protocol: () => EventAnalyticsManager.LogEventUseBeginItem(beginItemType, levelType, level, sublevel, remaining),
            json: () => LogEvent(
                "UseBeginItem", SharedDict.With(Keys.BeginItemType, (int)beginItemType).With(Keys.Remaining, remaining).AddLevelInfo(addLoseCount: true)));
    }

    /// <param name="coins">0 for moves that were earned by watching a video.</param>
    public static void LogBuyMoreMoves(int coins) => Report(
        protocol: () => EventAnalyticsManager.LogEventBuyMoreMove(coins, GamePrefs.MaxLevel, Context.Level, Context.LevelType.IsChallenge()),
        json: () => LogEvent("BuyMoreMoves", SharedDict.With(Keys.Coins, coins).AddLevelInfo(addLoseCount: true)));

    /// <summary>
    /// The protocol gets the game translated by ToTypeGameProto, JSON the bare number of the enum:
    /// renumbering MiniGameType would change what that server reads.
    /// </summary>
    public static void LogPlayMiniGame(MiniGameType miniGameType, int level) => Report(
        protocol: () => EventAnalyticsManager.LogEventPlayMinigame(miniGameType.ToTypeGameProto(), level),
        json: () => LogEvent("PlayMiniGame", SharedDict.With(Keys.Type, (int)miniGameType).With(Keys.Level, level).WithMaxLevel()));

    /// <param name="rewards">What a win brings; nobody hears of it otherwise.</param>
    public static void LogEndMiniGame(MiniGameType miniGameType, int level, EndType endType, List<ItemData> rewards) => Report(
        protocol: () => EventAnalyticsManager.LogEventEndMiniGame(new MiniGameDataRequest
        {
            TypeGame = miniGameType.ToTypeGameProto(),
            LevelId = level,
            EndType = endType.ToEndTypeProto(),
            Rewards = endType == EndType.Win
                ? JsonHelper.JoinItems(rewards, static item => $"{item.ItemType}_{item.Number.ToText()}", JsonHelper.ItemSeparator)
                : "",
        }),
        json: () =>
        {
            Dictionary<string, object> dict = SharedDict.With(Keys.Type, (int)miniGameType).With(Keys.Level, level).With(Keys.EndType, (int)endType);
            // Without a win the key is missing from the JSON report, whereas the protocol message
            // carries an empty text.
            if (endType == EndType.Win)
                dict.With(Keys.Rewards, ToJson(rewards));
            LogEvent("EndMiniGame", dict);
        });

    /// <summary>The last level of a ladder tells which of its boards was played.</summary>
    private static string GetPlayName(LevelType levelType, int level, int sublevel) => levelType switch
    {
        LevelType.Saga => $"PlayLevel_{level.ToText()}",
        _ when levelType == LevelType.BrainOut || level < levelType.GetMaxLevel() => $"Play{levelType.GetLogEventName()}_{level.ToText()}",
        _ => $"Play{levelType.GetLogEventName()}_{level.ToText()}_{sublevel.ToText()}",
    };

    /// <summary>
    /// Gives one entry for each reward, its type as the name: a single Live with number 5 becomes
    /// Live with 5.
    /// </summary>
    private static JsonBody ToJson(List<ItemData> items)
    {
        var json = new JsonBody();
        foreach (ItemData item in items)
            json.Add(item.ItemType.ToString(), item.Number);
        // Stays a JsonBody because Write puts only strings in quotes; turned into a string here,
        // the rewards would arrive as text instead of an object.
        return json;
    }
}
