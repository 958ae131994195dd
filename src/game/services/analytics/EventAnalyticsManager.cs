/*
 * Turns each report into a protobuf message and sends it through a handler made for that kind of
 * message. The methods fill in the request, translate game enums with the Parse methods of the
 * other half of this class, and end in Send, where the handler type decides how the message
 * travels. Some figures come from the caller and others are read from GamePrefs at the moment of
 * the call, so a report should be made when the state it describes holds. Only the engagement
 * report uses the answer. PostUserData goes another way: it asks the service locator for a poster
 * and does nothing if there is none.
 */
using Calvenor.Utils;
using Google.Protobuf;
using QuillmoorNetwork.Request;
using QuillmoorServer.Models;
using QuillmoorServer.Shared.Enum;
using Tesmer.Server;

namespace Tesmer;

/// <summary>
/// Reports as messages to the analytics server: each has its own, and its own place there. Ask <see cref="AnalyticsManager"/> instead, which
/// knows whether anybody wants to hear.
/// </summary>
public static partial class EventAnalyticsManager
{
    /// <summary>Begins with the time that the player spent here last.</summary>
    public static void Init()
    {
        // The switch is looked at only here, for the engagement report; the other methods send
        // whenever they are called.
        if (RemoteConfig.ProtobufLogEventEnabled)
            LogEventEngagement();
    }

    /// <summary>Tells how long the last session was. The server answers with the time that the next start tells it again.</summary>
    public static void LogEventEngagement() => Send<UserEngagementAnalyticAPIHandler>(
        new UserEngegamentAnalyticRequest { StartTime = LocalPrefs.StartTimestamp, EndTime = LocalPrefs.EndTimestamp })
        .AddOnRequestSuccess(static response =>
        {
            // Without a readable answer the old start stays, and the next report begins from that
            // same time again. EndTimestamp is only read here.
            if (response.Unpack<UserEngegamentAnalyticResponse>() is { } answer)
                LocalPrefs.StartTimestamp = answer.StartTime;
        });

    /// <summary>
    /// Sends title and text as given. It doesn't ask whether there are servers, which
    /// EventAnalyticConfigs does before it builds its text.
    /// </summary>
    public static void LogEvent(string title, string value) => Send<LogEventAnalyticAPIHandler>(new LogEventRequest { Title = title, Value = value });

    // Levels

    public static void LogEventPlayGame(LevelTypeProto levelType, int levelId, int subLevel) => Send<PlayGameAnalyticAPIHandler>(
        new PlayGameAnalyticRequest { LevelType = levelType, LevelId = levelId, SubLevel = subLevel });

    public static void LogEndLevel(EndLevelData endLevelData) => Send<LevelAnalyticDataAPIHandler>(CreateRequest(endLevelData));

    /// <summary>
    /// Copies the figures one by one, so a new property of EndLevelData reaches the server only
    /// once it is added here. Some names differ on the two sides: UsedMoves goes out as WinMoves
    /// however the level ended, and the cars the player owned, such as UsedTowTrucks, go out as
    /// boosters. The app version isn't part of the data but is taken from the device.
    /// </summary>
    public static LevelAnalyticDataRequest CreateRequest(EndLevelData data) => new()
    {
        LevelType = data.LeveType.ToLevelTypeProto(),
        Level = data.Level,
        SubLevel = data.Sublevel,
        Variant = data.Variant,
        Version = data.Version,
        AppVersion = Stage.Device.AppVersion,
        HasNextCar = data.HasNextCar,
        HasAddMoves = data.HasAddMoves,
        HasDoubleMana = data.HasDoubleMana,
        StartMoves = data.StartMoves,
        ExtraMoves = data.ExtraMoves,
        WinMoves = data.UsedMoves,
        MergedRainbowBus = data.MergedRainbowBuses,
        GarageRainbowBus = data.GarageRainbowBuses,
        GarageTowtruck = data.GarageTowTrucks,
        GaragePoliceCar = data.GaragePoliceCars,
        BoosterRainbowBus = data.UsedRainbowBuses,
        BoosterTowtruck = data.UsedTowTrucks,
        BoosterPoliceCar = data.UsedPoliceCars,
        ChangeCars = data.UsedChangeCars,
        WatchAds = data.WatchedVideo,
        BuyMoreMoves = data.BuyMoreMoves,
        PlayTime = data.PlayTime,
        Scores = data.Scores,
        UsedCoins = data.UsedCoins,
        EndType = data.EndType.ToEndTypeProto(),
    };

    /// <summary>
    /// The highest level comes before the level, both as plain numbers, so the compiler won't
    /// notice if a caller swaps them.
    /// </summary>
    public static void LogEventRetry(int maxLevel, int level) =>
        Send<RetryAnalyticAPIHandler>(new RetryAnalyticRequest { Level = level, MaxLevel = maxLevel });

    public static void LogEventUseBeginItem(BeginItemType itemType, LevelType levelType, int level, int sublevel, int remaining) =>
        Send<UseBeginBoosterAnalyticAPIHandler>(new UseBeginBoosterAnalyticRequest
        {
            BeginBoosterID = ParseBeginBoosterType(itemType), LevelType = ParseLevelType(levelType), Level = level, SubLevel = sublevel, RemainingBooster = remaining,
        });

    /// <summary>
    /// The price picks the kind: 19 coins become Buy19, while a price other than 9, 19 or 29 counts
    /// as a video.
    /// </summary>
    public static void LogEventBuyMoreMove(int coin, int maxLevel, int level, bool isRush) => Send<BuyMoreMoveAnalyticAPIHandler>(
        new BuyMoreMoveAnalyticRequest { BuyMoreMoveType = ParseBuyMoreMove(coin), MaxLevel = maxLevel, Level = level, IsRush = isRush });

    public static void LogEventPlayMinigame(TypeGameProto typeGame, int levelId) =>
        Send<PlayMiniGameAnalyticAPIHandler>(new PlayMiniGameAnalyticRequest { TypeGame = typeGame, LevelId = levelId });

    /// <summary>
    /// The caller has already built the message, so nothing is translated or added.
    /// </summary>
    public static void LogEventEndMiniGame(MiniGameDataRequest request) => Send<MiniGameAnalyticAPIHandler>(request);

    // Items

    /// <summary>Special cars were bought. The message tells how many the player has now.</summary>
    public static void LogEventBuyBooster(BoosterType boosterType, int maxLevel, int level) => Send<BuyBoosterAnalyticAPIHandler>(new BuyBoosterAnalyticRequest
    {
        BoosterID = ParseBoosterType(boosterType), Amount = GamePrefs.GetBoosterCount(boosterType), MaxLevel = maxLevel, Level = level,
    });

    /// <summary>
    /// Both levels are read from GamePrefs here, unlike in LogEventBuyBooster, where the caller
    /// gives them.
    /// </summary>
    public static void LogEventRefill(ItemType itemType, SceneID sceneID) => Send<RefillAnalyticsAPIHandler>(new RefillAnalyticRequest
    {
        MaxLevel = GamePrefs.MaxLevel, Level = GamePrefs.CurrentLevel, SceneID = ParseSceneID(sceneID), ItemType = ParseItemType(itemType),
    });

    /// <param name="extraValue">What it was for, such as a level.</param>
    public static void LogEventGetItem(ItemType itemType, int value, GetFromType getFromType, int extraValue) =>
        Send<GetItemAnalyticsAPIHander>(new GetItemAnalyticRequest
        {
            ItemType = ParseItemType(itemType), Value = value, GetFrom = ParseGetFromType(getFromType), MaxLevel = GamePrefs.MaxLevel, ExtraValue = extraValue,
        });

    /// <summary>
    /// The amount only chooses between kinds of reward and isn't sent itself. Two lives become
    /// Live2 and any other number Live1H; one coin becomes Coin and any other number Coin10.
    /// </summary>
    public static void LogEventSpinLuckyWheel(ItemType itemType, int amount, int maxLevel, bool isFree) => Send<SpinLuckyWheelAnalyticAPIHandler>(
        new SpinLuckyWheelAnalyticRequest { RewardID = ParseRewardType(itemType, amount), MaxLevel = maxLevel, IsFree = isFree });

    /// <summary>
    /// Failed attempts are reported as well, with the code as it was given.
    /// </summary>
    public static void LogEventGiftCode(string code, bool isSuccess) =>
        Send<GiftCodeAnalyticAPIHandler>(new GiftCodeAnalyticRequest { Code = code, IsSuccess = isSuccess });

    public static void LogRedeemEventGift(EventItemType eventItemType, int current, ItemType itemType) => Send<RedeemEventGiftAnalyticAPIHandler>(
        new RedeemEventGiftAnalyticRequest { EventItemType = ToProtoType(eventItemType), CurrentItem = current, ItemType = ParseItemType(itemType) });

    public static void LogRefreshEventGift(EventItemType eventItemType, int current, string itemJson) => Send<RefreshEventGiftAnalyticAPIHandler>(
        new RefreshEventGiftAnalyticRequest { EventItemType = ToProtoType(eventItemType), CurrentItem = current, ItemJson = itemJson });

    /// <summary>
    /// Silver and golden passes stay apart here, whereas ParseGetFromType puts the rewards of both
    /// under SeasonRewards.
    /// </summary>
    public static void LogClaimSeasonRewards(SeasonPassType passType, int stage) =>
        Send<ClaimSeasonRewardsAnalyticAPIHandler>(new ClaimSeasonRewardsRequest { PassType = PassToProtoType(passType), Stage = stage });

    // Purchases, films, and what players do outside of the game

    /// <param name="secsFromStart">Seconds of play in this run.</param>
    /// <param name="secsFromFirstOpen">Seconds of play in all.</param>
    public static void LogBuyIAP(TypeIAP packageType, PathIDType[] paths, long secsFromStart, long secsFromFirstOpen, int daysFromFirstOpen, bool failed) =>
        Send<IAPAnalyticsAPIHander>(new IAPAnalyticRequest
        {
            PackageId = Configs.GetClassicTypeIAP(packageType),
            PathIDs = { paths },
            BuyCount = GamePrefs.BoughtIAPCount,
            MaxLevel = GamePrefs.MaxLevel,
            StartTime = secsFromStart,
            Live = GamePrefs.Lives,
            Coin = GamePrefs.Coins,
            Rainbow = GamePrefs.Jokers,
            Towtruck = GamePrefs.Clowns,
            Police = GamePrefs.PoliceCars,
            Level = GamePrefs.CurrentLevel,
            AmountLose = LocalPrefs.GetCountLoseAtLevel(GamePrefs.CurrentLevel),
            TimeFromStart = secsFromFirstOpen,
            DayFromStart = daysFromFirstOpen,
            Location = Cached.Location,
            Country = Cached.Country,
            Currency = Cached.Currency,
            Invalid = failed,
        });

    public static void LogEventAds(AdsTypeProto adsType) =>
        Send<AdsAnalyticAPIHandler>(new AdsAnalyticRequest { AdsType = adsType, MaxLevel = GamePrefs.MaxLevel });

    public static void LogEventLoginFB(int maxLevel, bool isSuccess) =>
        Send<LoginFBAnalyticAPIHandler>(new LoginFacebookAnalyticRequest { MaxLevel = maxLevel, IsSuccess = isSuccess });

    /// <summary>
    /// Level holds the highest level reached, not the one being played.
    /// </summary>
    public static void LogEventRateUs(SceneID sceneID) =>
        Send<RateUsAnalyticAPIHandler>(new RateUsAnalyticRequest { SceneID = ParseSceneID(sceneID), Level = GamePrefs.MaxLevel });

    public static void LogEventSyncCloud(bool isSuccess) =>
        Send<SyncCloudAnalyticAPIHandler>(new SyncCloudDataAnalyticRequest { Level = GamePrefs.MaxLevel, IsSuccess = isSuccess });

    /// <summary>A player's word to us, with their records.</summary>
    public static void PostUserData(TrackUserData userData) => ServiceLocator.SharedInstance.Resolve<IPostLocalUserData>()?.Post(userData);

    /// <summary>
    /// Makes a new handler for each message and returns it, so that a caller can still attach
    /// something to the answer, as LogEventEngagement does. Message and handler type are not tied
    /// together by the compiler: T accepts any handler with any message, so a new report has to
    /// pair them correctly itself.
    /// </summary>
    private static BaseAPIHandler Send<T>(IMessage message) where T : BaseAPIHandler, new() => new T().Send(message);
}
