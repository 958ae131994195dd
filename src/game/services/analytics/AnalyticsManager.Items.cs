namespace Tesmer;

// What players buy for coins, and what they are given.
public static partial class AnalyticsManager
{
    /// <summary>Lives or tickets were bought.</summary>
    public static void LogRefillItem(ItemData itemData, SceneID sceneID) => Report(
        protocol: () => EventAnalyticsManager.LogEventRefill(itemData.ItemType, sceneID),
        json: () => LogBuyItem(itemData.ItemType, itemData.Number, sceneID));

    public static void RefillLiveMainMenuSuccess(ItemData itemData, Callback? callback)
    {
        LogRefillItem(itemData, SceneID.MainMenu);
        callback?.Invoke();
    }

    public static void RefillTicketMainMenuSuccess(ItemData itemData, Callback? callback) => RefillLiveMainMenuSuccess(itemData, callback);

    public static void LogRefillBrainOutTicketMainMenu(ItemData itemData) => LogRefillItem(itemData, SceneID.MainMenu);

    public static void LogRefillLiveInGame(ItemData itemData) => LogRefillItem(itemData, SceneID.GamePlay);

    public static void LogRefillTicketInGame(ItemData itemData) => LogRefillItem(itemData, SceneID.GamePlay);

    public static void LogRefillBrainOutTicketInGame(ItemData itemData) => LogRefillItem(itemData, SceneID.GamePlay);

    /// <summary>Special cars were bought in a level.</summary>
    public static void LogBuyBooster(ItemData itemData) => Report(
        protocol: () => EventAnalyticsManager.LogEventBuyBooster(itemData.ItemType.ToBoosterType(), GamePrefs.MaxLevel, GamePrefs.CurrentLevel),
        json: () => LogBuyItem(itemData.ItemType, itemData.Number, SceneID.GamePlay));

    /// <summary>Something to take along was bought. The protocol has no message for it.</summary>
    public static void LogBuyBeginBooster(ItemData itemData) => Report(
        json: () => LogBuyItem(itemData.ItemType, itemData.Number, MainGame.Active ? SceneID.GamePlay : SceneID.MainMenu));

    /// <summary>Tells the server that reads JSON, whether it wants to know or not.</summary>
    public static void LogBuyItem(ItemType itemType, int amount, SceneID sceneID) => LogEvent("BuyItem", SharedDict
        .With(Keys.ItemType, (int)itemType).With(Keys.Amount, amount).With(Keys.From, (int)sceneID.ToSceneType()).WithMaxLevel()
        .With(Keys.LevelType, (int)Context.LevelType).AddParam(Keys.Level, Context.Level).AddParam(Keys.Sublevel, Context.Sublevel));

    /// <summary>The player was given something.</summary>
    public static void LogGetItem(ItemType itemType, int value, GetFromType getFromType) => LogGetItem(new ItemData(itemType, value), getFromType);

    public static void LogGetItem(ItemData itemData, GetFromType getFromType) => LogGetItems([itemData], getFromType);

    /// <summary>The player was given several things at once.</summary>
    /// <param name="extraValues">What they were for, such as a level.</param>
    public static void LogGetItems(IReadOnlyList<ItemData> itemDatas, GetFromType getFromType, params int[] extraValues)
    {
        int? extra = extraValues.Length > 0 ? extraValues[0] : null;
        foreach (ItemData itemData in itemDatas)
        {
            // Less than no lives is time in which none are lost.
            ItemData item = itemData is { ItemType: ItemType.Live, Number: < 0 } ? new ItemData(ItemType.UnlimitedLive, -itemData.Number) : itemData;
            Report(
                protocol: () => EventAnalyticsManager.LogEventGetItem(item.ItemType, item.Number, getFromType, extra ?? 0),
                json: () =>
                {
                    Dictionary<string, object> dict = SharedDict
                        .With(Keys.ItemType, (int)item.ItemType).With(Keys.Amount, item.Number).With(Keys.From, (int)getFromType);
                    if (extra is { } value && GetExtraKey(getFromType) is { } key)
                        dict.With(key, value);
                    LogEvent("GetItem", dict.WithMaxLevel());
                });
        }
    }

    /// <summary>A lucky card was turned, or the wheel has stopped.</summary>
    public static void LogPickLuckyCard(ItemType itemType, int amount, bool isFree) => Report(
        // Whoever reads JSON knows more than the name says.
        service: BrenvikLogEventEnabled ? null : string.Format(Configs.LOG_EVENT_LUCKY_CARDS, $"{itemType}_{amount.ToText()}"),
        protocol: () => EventAnalyticsManager.LogEventSpinLuckyWheel(itemType, amount, GamePrefs.MaxLevel, isFree),
        json: () => LogEvent(
            "PickLuckyCard", SharedDict.With(Keys.ItemType, (int)itemType).With(Keys.Amount, amount).AddParam(Keys.Free, isFree).WithMaxLevel()));

    public static void LogGiftCode(string code, bool isFailed) => Report(
        service: Configs.LOG_EVENT_REDEM_CODE,
        protocol: () => EventAnalyticsManager.LogEventGiftCode(code, !isFailed),
        json: () => LogEvent("GiftCode", SharedDict.With(Keys.Code, code).WithMaxLevel().AddParam(Keys.Failed, isFailed)));

    /// <summary>A gift of a season was taken for what is collected in it.</summary>
    /// <param name="current">How much of that the player had.</param>
    public static void LogRedeemGift(EventItemType eventItemType, int current, ItemType itemType, int amount) => Report(
        protocol: () => EventAnalyticsManager.LogRedeemEventGift(eventItemType, current, itemType),
        json: () => LogEvent("RedeemGift", SharedDict
            .With(Keys.EventItemType, (int)eventItemType).With(Keys.Current, current).With(Keys.ItemType, (int)itemType).With(Keys.Amount, amount)));

    /// <summary>The player wanted to see other gifts of a season.</summary>
    /// <param name="itemsJson">Those that they didn't want.</param>
    public static void LogRefreshGift(EventItemType eventItemType, int current, string itemsJson) => Report(
        protocol: () => EventAnalyticsManager.LogRefreshEventGift(eventItemType, current, itemsJson),
        json: () => LogEvent(
            "RefreshGift", SharedDict.With(Keys.EventItemType, (int)eventItemType).With(Keys.Current, current).With(Keys.Items, itemsJson)));

    public static void LogClaimSeasonRewards(SeasonPassType passType, int stage, List<ItemData> rewards)
    {
        Report(
            protocol: () => EventAnalyticsManager.LogClaimSeasonRewards(passType, stage),
            json: () => LogEvent("ClaimSeasonRewards", SharedDict.With(Keys.Type, (int)passType).With(Keys.Stage, stage).WithMaxLevel()));
        LogGetItems(rewards, passType.ToGetFromType(), stage);
    }

    public static void LogBuySeasonPass(SeasonPassType seasonPassType) => Report(
        json: () => LogEvent("BuySeasonPass", SharedDict
            .With(Keys.Type, (int)seasonPassType).With(Keys.MaxStage, Configs.GetSeasonMaxStage(GamePrefs.SeasonPoints)).WithMaxLevel()));

    /// <summary>What the number behind a gift stands for.</summary>
    private static string? GetExtraKey(GetFromType getFromType) => getFromType switch
    {
        GetFromType.RushStageRewards or GetFromType.AdventureStageRewards or GetFromType.SeasonFreeRewards or GetFromType.SeasonSilverRewards
            or GetFromType.SeasonGoldenRewards => Keys.Stage,
        GetFromType.WelcomeLevelRewards or GetFromType.ZoneRewards or GetFromType.BrainOutRewards => Keys.Level,
        _ => null,
    };
}
