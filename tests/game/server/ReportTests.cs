/*
 * Checks what the game reports about its players to three receivers: the analytics service, played
 * by Listener, a server of protobuf messages and one that reads JSON. The constructor gives the
 * player fixed numbers, and the expected texts are made of them. A test calls a report and then
 * compares _service.Names, TakeMessages and TakeEvents. The last two read the shared Requests and
 * tell the receivers apart by address.
 */
using Calvenor.NetworkManager;
using Google.Protobuf;
using QuillmoorBusiness.Proto.Request.User;
using QuillmoorNetwork.Request;
using QuillmoorServer.Models;
using QuillmoorServer.Shared.Enum;
using Tesmer;
using TootleTown.Workshop.Journeys;
using Any = Google.Protobuf.WellKnownTypes.Any;

namespace TootleTown.Tests.Game.Server;

public sealed class ReportTests : ServerTest
{
    private readonly Listener _service = new();

    public ReportTests()
    {
        // The listener has to be in place before the service is initialized below.
        Stage.Services.Analytics = _service;
        Switch(messages: true, events: true);
        AnalyticsServiceEvents.InitializeAnalyticsService();
        Brenvik.Server.ServerHelper.UserID = "U1";
        // These numbers come back in the reports: 25 as "maxLevel", 40 as "coins", 5 as "lives",
        // and jokers and police cars as the 2 and the 1 in "2|0|1".
        GamePrefs.SetMaxLevel(25);
        GamePrefs.Coins = 40;
        GamePrefs.ExtraLives = 5;
        GamePrefs.Jokers = 2;
        GamePrefs.PoliceCars = 1;
        // Reports that aren't given a level take it from here, so moves bought are told with level
        // 3 and sublevel 12.
        Context.SetLevel(LevelType.Rush, 3, 12);
        // Whatever the preparation above sent must not count as a report of the test.
        Requests.Clear();
    }

    /// <summary>What each report tells the analytics service, the server of messages and the one that reads JSON.</summary>
    public static TheoryData<string, Action, string?, IMessage?, string?> Reports => new()
    {
        {
            "a level begins", static () => AnalyticsManager.LogPlayLevel(LevelType.Rush, 3, 12), "PlayRush_3",
            new PlayGameAnalyticRequest { LevelType = LevelTypeProto.Rush, LevelId = 3, SubLevel = 12 },
            """PlayLevel {"coins":40,"lives":5,"boosters":"2|0|1","maxLevel":25,"levelType":1,"level":3,"sublevel":12}"""
        },
        {
            "the last level of a ladder begins", static () => AnalyticsManager.LogPlayLevel(LevelType.Rush, 15, 7), "PlayRush_15_7",
            new PlayGameAnalyticRequest { LevelType = LevelTypeProto.Rush, LevelId = 15, SubLevel = 7 },
            """PlayLevel {"coins":40,"lives":5,"boosters":"2|0|1","maxLevel":25,"levelType":1,"level":15,"sublevel":7}"""
        },
        {
            "a level is won", static () => AnalyticsManager.LogEndLevel(
                new EndLevelData { LeveType = LevelType.Saga, Level = 25, MaxLevel = 25, StartMoves = 20, UsedMoves = 12, PlayTime = 61, Scores = 4200, HasNextCar = true }),
            null,
            new LevelAnalyticDataRequest
            {
                Level = 25, AppVersion = Stage.Device.AppVersion, StartMoves = 20, WinMoves = 12, PlayTime = 61, Scores = 4200, HasNextCar = true,
            },
            """EndLevel {"level":25,"maxLevel":25,"nextCar":1,"sMoves":20,"uMoves":12,"playTime":61,"scores":4200}"""
        },
        {
            "moves are bought", static () => AnalyticsManager.LogBuyMoreMoves(19), null,
            new BuyMoreMoveAnalyticRequest { BuyMoreMoveType = BuyMoreMoveTypeProto.Buy19, IsRush = true, MaxLevel = 25, Level = 3 },
            """BuyMoreMoves {"coins":19,"maxLevel":25,"levelType":1,"level":3,"sublevel":12}"""
        },
        {
            "time without losing lives is given", static () => AnalyticsManager.LogGetItems([new ItemData(ItemType.Live, -30)], GetFromType.SeasonSilverRewards, 4), null,
            new GetItemAnalyticRequest { ItemType = ItemTypeProto.UnlimitedLive, Value = 30, GetFrom = GetFromTypeProto.SeasonRewards, MaxLevel = 25, ExtraValue = 4 },
            """GetItem {"itemType":6,"amount":30,"from":14,"stage":4,"maxLevel":25}"""
        },
        {
            "special cars are bought", static () => AnalyticsManager.LogBuyBooster(new ItemData(ItemType.Joker, 3)), null,
            new BuyBoosterAnalyticRequest { Amount = 2, MaxLevel = 25, Level = 25 },
            """BuyItem {"itemType":2,"amount":3,"from":1,"maxLevel":25,"levelType":1,"level":3,"sublevel":12}"""
        },
        {
            "a card is turned", static () => AnalyticsManager.LogPickLuckyCard(ItemType.Live, 2, isFree: true), null,
            new SpinLuckyWheelAnalyticRequest { RewardID = RewardTypeProto.Live2, IsFree = true, MaxLevel = 25 },
            """PickLuckyCard {"itemType":1,"amount":2,"free":1,"maxLevel":25}"""
        },
        {
            "a side game is won", static () => AnalyticsManager.LogEndMiniGame(
                MiniGameType.UnblockCar, 9, EndType.Win, [new ItemData(ItemType.Coin, 50), new ItemData(ItemType.Live, 1)]),
            null, new MiniGameDataRequest { LevelId = 9, Rewards = "Coin_50|Live_1" },
            """EndMiniGame {"type":0,"level":9,"endType":0,"rewards":{"Coin":50,"Live":1}}"""
        },
        {
            "a film of the daily gifts is seen", static () =>
            {
                // Set within the action, because it runs only when the test does; it comes back as
                // "days":3.
                Params.Days = 3;
                AnalyticsManager.LogShowRewardedVideo(RewardedVideoFromType.DailyRewards);
            },
            "AdsSdk_Rewarded_Ads_IAP_Daily", new AdsAnalyticRequest { AdsType = AdsTypeProto.RewardsVideoCoin, MaxLevel = 25 },
            """RewardedVideo {"from":0,"maxLevel":25,"days":3}"""
        },
        {
            "a product is wanted", static () => AnalyticsManager.LogStartIAP(TypeIAP.bundle_299, [PathIDType.Menu, PathIDType.Shop]), null,
            new LogEventRequest { Title = "10_StartIAP", Value = "bundle_299|Menu-Shop" },
            """StartIAP {"package":"bundle_299","path":"Menu-Shop","coins":40,"lives":5,"RBs":2,"PCs":1,"maxLevel":25,"level":25,"location":"None","country":"None","currency":"None"}"""
        },
        {
            "a code is typed that looks like JSON", static () => AnalyticsManager.LogGiftCode("{\"a\"}", isFailed: true), "Event_Redem_Code",
            new GiftCodeAnalyticRequest { Code = "{\"a\"}" }, """GiftCode {"code":"{\"a\"}","maxLevel":25,"failed":1}"""
        },
        { "the cloud has the record", static () => AnalyticsManager.LogSyncCloud(true), null, new SyncCloudDataAnalyticRequest { Level = 25, IsSuccess = true }, """SyncCloud {"maxLevel":25}""" },
        { "a number is told as a text", static () => AnalyticsManager.LogEvent("7_X", "12"), null, new LogEventRequest { Title = "7_X", Value = "12" }, """Custom {"title":"7_X","value":"12"}""" },
    };

    /// <summary>
    /// Each row holds an action and the three things expected of it, where null means that this
    /// receiver must hear nothing. Some values change on their way: -30 lives are told as 30 of
    /// UnlimitedLive, SeasonSilverRewards goes to the message server as SeasonRewards, and a
    /// purchase for 19 coins becomes Buy19. The name PlayRush_3 leaves the sublevel out, while the
    /// last level of the ladder gives PlayRush_15_7.
    /// </summary>
    [Theory]
    [MemberData(nameof(Reports))]
    public void EachReportTellsEverybodyWhatTheyWant(string what, Action report, string? name, IMessage? message, string? json)
    {
        // The text only tells the rows apart in the list of tests; nothing is compared with it.
        Assert.NotEmpty(what);
        report();
        Assert.Equal(name == null ? [] : [name], _service.Names);
        // A packed message holds its type as well as its bytes, so one of another kind with the
        // same content would fail too.
        Assert.Equal(message == null ? [] : [Any.Pack(message)], TakeMessages());
        // An event is compared as its name, a space and its values, as in "SyncCloud
        // {"maxLevel":25}"; user, version and time are cut away.
        Assert.Equal(json == null ? [] : [json], TakeEvents());
    }

    /// <summary>Numbered titles, and figures with strokes between them.</summary>
    public static TheoryData<Action, string> Offers => new()
    {
        { static () => EventAnalyticConfigs.LogEventShowWeekend(2), "2_Show_weekend_offer 2_$15_$40_Lvlmax.25" },
        { static () => EventAnalyticConfigs.LogEventPurchased(TypeIAP.bundle_299), "3_Purchased bundle_299|25|40|15|5|40|2|0|1|25" },
        { static () => EventAnalyticConfigs.LogEventClaimMemebership(12), "5_ClaimMembership 12_|25|40|5|40|2|0|1|0|0|0|0" },
        { static () => EventAnalyticConfigs.LogEventClaimPremiumReward(1), "8_ClaimPremiumReward 1|3||25|40|15|5|40|2|0|1|25" },
        {
            static () => EventAnalyticConfigs.LogEventBougthCoin(TypeIAP.coin_799),
            "9_BoughtCoin coin_799|25|40|15|5|40|2|0|1|25|bundle_299|NonOffer|NonOffer|NonOffer|NonOffer|0|0|0|0"
        },
        { static () => EventAnalyticConfigs.LogEventShowOffer(TypeIAP.bundle_299), "12_ShowOffer bundle_299|25|40|15|5|40|2|0|1|25|0|0|2|0" },
    };

    /// <summary>
    /// The long rows follow one order. In "25|40|15|5|40|2|0|1|25" the highest level comes first,
    /// then the two sums spent, the lives, the coins, the jokers, and after a 0 the police cars and
    /// the level.
    /// </summary>
    [Theory]
    [MemberData(nameof(Offers))]
    public void OffersTellWhatTheirPlayersHave(Action report, string expected)
    {
        GamePrefs.SumUserBuy = 40;
        // Differs from the whole sum, so the two can't be mixed up unnoticed: the weekend offer
        // must say "$15_$40".
        GamePrefs.SumUserBuyToShowWeekend = 15;
        // Appears as the 3 in "1|3||25", behind the number that the caller gave.
        GamePrefs.IndexPremiumReward = 3;
        // Appears as the 2 near the end of the offer's row.
        MainMenu.CountShowOffer = 2;
        report();
        // Each of these reports must send exactly one message.
        LogEventRequest told = Assert.Single(TakeMessages()).Unpack<LogEventRequest>();
        Assert.Equal(expected, $"{told.Title} {told.Value}");
    }

    /// <summary>Those for faithful buyers come with a purchase, which counts.</summary>
    [Fact]
    public void ExtraCoinsTellWhatWasSpentWithThem()
    {
        ObedientServices.Install();
        // Buy only leaves the purchases with the store, as its callback does nothing here.
        // DeliverUnconfirmed hands them over and causes the reports.
        foreach (TypeIAP product in (TypeIAP[])[TypeIAP.coin_399, TypeIAP.coin_399, TypeIAP.coin_399, TypeIAP.coin_799])
            Stage.Services.Store.Buy(Configs.GetClassicTypeIAP(product), static _ => { });
        ProcessIAPSystem.DeliverUnconfirmed(static () => { });
        // Other messages come with the purchases, so they are sorted out by type first and by
        // title second. Single also proves that four purchases bring this report just once.
        LogEventRequest told = TakeMessages().Where(static packed => packed.Is(LogEventRequest.Descriptor)).Select(static packed => packed.Unpack<LogEventRequest>())
            .Single(static told => told.Title == EventAnalyticConfigs.BoughtExtralCoin);
        // Neither sum was set in this test, so both 20s stem from the four purchases.
        Assert.Equal("coin_799|25|20|20|5|40|2|0|1|25|13", told.Value);
    }

    /// <summary>The game ended before the store had answered: the next start gives the goods.</summary>
    [Fact]
    public void ASaleIsToldOnceWhoeverGivesTheGoods()
    {
        ObedientServices.Install();
        // The callback drops the answer, which leaves the purchase unconfirmed, as if the game had
        // ended before.
        Stage.Services.Store.Buy(Configs.GetClassicTypeIAP(TypeIAP.bundle_299), static _ => { });
        ProcessIAPSystem.DeliverUnconfirmed(static () => { });
        // The second delivery finds the purchase already handled; a further message or name would
        // break the checks below.
        ProcessIAPSystem.DeliverUnconfirmed(static () => { });
        Assert.Equal("ombrel_vintrel_bundle_299", Assert.Single(TakeMessages(), static packed => packed.Is(IAPAnalyticRequest.Descriptor)).Unpack<IAPAnalyticRequest>().PackageId);
        Assert.Single(_service.Names, "IAP_bundle_299");
    }

    /// <summary>Whoever has five lives and is lent one more has six.</summary>
    [Fact]
    public void GiftsOfASeasonAreToldAlikeOneByOneAndAllAtOnce()
    {
        // The end of the event and the address for JSON must be known before
        // SpecialEventManager.Init reads them.
        SetRemote(("analytics_url", "http://events"), ("brv_log_event_enabled_2", "true"), ("event_name", "halloween2021"), ("halloween_end_time", "1 April 2026"));
        SpecialEventManager.Init();
        // Lifts the player to the level at which the event opens, which is why the expected text
        // says 28 and not 25.
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        GamePrefs.BoughtSeasonSilver = true;
        SeasonTrack silver = SeasonTrack.All[(int)SeasonPassType.Silver];
        // Drops what the start of the event has sent, so that the next events belong to the claim
        // alone.
        Requests.Clear();
        silver.Claim(0);
        List<string> one = TakeEvents();
        // Makes the first gift claimable again; otherwise ClaimAll would have nothing left to
        // give.
        GamePrefs.SetClaimedSeasonSilverRewards(0, false);
        // TakeEvents leaves the requests in the list, so the events of the first claim would be
        // counted twice without this.
        Requests.Clear();
        silver.ClaimAll();
        Assert.Equal(one, TakeEvents());
        // Gift 0 is told as stage 1, since stages count from one.
        Assert.Contains("""GetItem {"itemType":18,"amount":6,"from":14,"stage":1,"maxLevel":28}""", one);
    }

    [Fact]
    public void PurchasesTellTheServiceHowFarTheirPlayersAre()
    {
        PurchaseAnalyticsEvent.LogEventIAP(TypeIAP.bundle_299);
        // Listener writes a report with values as its name followed by "key=value" pairs, in the
        // order in which they are given.
        Assert.Equal(["bundle_299 time=0 current_level=25 max_level=25 scene=MainMenu version=" + Stage.Device.AppVersion], _service.Names);
    }

    [Fact]
    public void WordsOfAPlayerStayWhatTheyAre()
    {
        AnalyticsManager.SendUserData("", "It \"sings\", ä!", null, ["[one]", "two"]);
        // The message holds the local data as a list, while the JSON event joins it to one text
        // with "#". In both, the quotation marks are escaped and the "ä" stays as typed.
        Assert.Equal(
            $$"""{"message":"It \"sings\", ä!","email":"","userID":"{{Stage.Device.Id}}","cloudData":"","localDatas":["[one]","two"]}""",
            Assert.Single(TakeMessages()).Unpack<PostUserLocalDataRequestProto>().RequestValue);
        Assert.Equal(["""SendUserData {"message":"It \"sings\", ä!","localJsons":"[one]#two"}"""], TakeEvents());
    }

    [Fact]
    public void WhoIsSwitchedOffHearsNothingAndNothingWaitsForThem()
    {
        // Turns off both servers but not the analytics service, which must still hear of the card.
        Switch(messages: false, events: false);
        AnalyticsManager.LogRateUs(SceneID.MainMenu);
        AnalyticsManager.LogPickLuckyCard(ItemType.Coin, 100, isFree: false);
        // Gives reports that are sent with a delay the time to show up.
        Pass(3);
        Assert.Equal(["Event_LuckyCard_Coin_100"], _service.Names);
        Assert.Empty(Requests);
        // A report to a server that is switched off isn't kept either, or it would go out when the
        // server is switched on again.
        Assert.Empty(Brenvik.Server.Unsent.Get("API_FAIL_RateUsAnalyticAPIHandler"));
    }

    [Fact]
    public void TheServiceHearsWhatCameBeforeItStarted()
    {
        Restart();
        // The restarted game gets the same listener, so its list of names goes on.
        Stage.Services.Analytics = _service;
        AnalyticsServiceEvents.LogEvent("first");
        AnalyticsServiceEvents.Init();
        AnalyticsServiceEvents.LogEvent("second");
        // "second" comes after Init, yet it waits like "first": the service counts as started only
        // after some passes. Then both are handed on in their order, ahead of "third".
        Assert.Empty(_service.Names);
        Pass(2);
        AnalyticsServiceEvents.LogEvent("third");
        Assert.Equal(["first", "second", "third"], _service.Names);
    }

    [Fact]
    public void TheServerRemembersWhenTheLastStartWas()
    {
        // The first start knows no earlier one and sends -1. The server's answer gives it 77,
        // which the second start must send back.
        Answer("/100006", new WebAnswer
        {
            Outcome = WebOutcome.Answered, Status = 200, Body = new BaseResponsePack { ResponseData = Any.Pack(new UserEngegamentAnalyticResponse { StartTime = 77 }) }.ToByteArray(),
        });
        EventAnalyticsManager.Init();
        Pass(2);
        // The second answer has no content, and the last check shows that it doesn't wipe out the
        // 77.
        Answer("/100006", "");
        EventAnalyticsManager.Init();
        Pass(2);
        Assert.Equal(
            [new UserEngegamentAnalyticRequest { StartTime = -1, EndTime = -1 }, new UserEngegamentAnalyticRequest { StartTime = 77, EndTime = -1 }],
            TakeMessages().Select(static packed => packed.Unpack<UserEngegamentAnalyticRequest>()));
        Assert.Equal(77, LocalPrefs.StartTimestamp);
    }

    /// <summary>
    /// Three different hosts, so that the address of a request tells whom it was meant for. Both
    /// flags go out as "True" or "False", the way C# writes them.
    /// </summary>
    private static void Switch(bool messages, bool events) => SetRemote(
        ("user_data_url", "http://data"), ("analytics_url", "http://events"), ("protocol_analytics_url", "http://messages"),
        ("protobuf_log_event_enabled", $"{messages}"), ("brv_log_event_enabled_2", $"{events}"));

    /// <summary>
    /// One request can carry several messages, which are put into one list here. Despite the name,
    /// the requests stay in Requests, so a test that looks twice has to clear them in between.
    /// </summary>
    private List<Any> TakeMessages() =>
        [.. Requests.Where(static sent => sent.Request.Address.StartsWith("http://messages")).SelectMany(static sent => BaseRequestPack.Parser.ParseFrom(sent.Request.Body).RequestData)];

    /// <summary>Name and content of each event.</summary>
    private List<string> TakeEvents() =>
        [.. Requests.Where(static sent => sent.Request.Address.StartsWith("http://events"))
            .Select(static sent => sent.Body.Split("\"eid\":\"")[1].Replace("\",\"pvs\":", " ").Split(",\"ltm\"")[0])];

    /// <summary>
    /// Plays the analytics service and only remembers what was logged; the user and the length of
    /// sessions are ignored.
    /// </summary>
    private sealed class Listener : IAnalytics
    {
        public List<string> Names { get; } = [];

        /// <summary>
        /// Calls back from another thread but returns only when the call has ended, so no answer is
        /// still open afterwards. With null as the answer the service goes on to start.
        /// </summary>
        public void Check(Action<string?> then) => Task.Run(() => then(null)).Wait();

        public void SetUser(string id)
        {
        }

        public void Collect(TimeSpan session)
        {
        }

        public void Log(string name) => Names.Add(name);

        /// <summary>
        /// Puts name and values into one text, so that a single comparison covers both and their
        /// order.
        /// </summary>
        public void Log(string name, IReadOnlyDictionary<string, object> values) =>
            Names.Add(string.Join(' ', values.Select(static value => $"{value.Key}={value.Value}").Prepend(name)));
    }
}
