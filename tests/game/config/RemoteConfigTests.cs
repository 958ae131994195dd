/*
 * Checks how RemoteConfig takes over settings from a service and what it falls back on without
 * them. Service stands in for the real one: RemoteConfig.Init hands it a callback, and the test
 * decides when Answer calls it and with what result. After that a test lets time pass before it
 * reads the values from RemoteConfig, Configs or LocalPrefs. The outcome told to the caller of
 * Init ends up in _answers.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Config;

public sealed class RemoteConfigTests : GameTest
{
    private readonly Service _service = new();
    /// <summary>
    /// Holds one entry for each time the callback given to Init is called, so a second call would
    /// show as a second entry.
    /// </summary>
    private readonly List<bool> _answers = [];

    /// <summary>
    /// xUnit makes a new instance for each test, so the service is in place before the test's first
    /// Fetch.
    /// </summary>
    public RemoteConfigTests() => Stage.Services.Settings = _service;

    [Fact]
    public void BeforeAnyAnswerTheBuiltInValuesCount()
    {
        Assert.False(RemoteConfig.IsForceUpdate(0));
        Assert.Equal((SpecialEventType.None, 15, 0, 80), (RemoteConfig.CurrentEventType, RemoteConfig.LevelUnlockPremiumReward, RemoteConfig.ValueWeekend1, RemoteConfig.ValueWeekend3));
        Assert.Equal((518400, 21600, false), (RemoteConfig.NextSafeWaitTime, Configs.TimePlayMiniGame, RemoteConfig.FreeLifeVideoEnabled));
    }

    [Fact]
    public void AnAnswerCountsAndIsRememberedForAStartWithoutConnection()
    {
        _service.Values = new() { ["rush_count"] = "4", ["offer_60"] = "true", ["gift_code"] = "HELLO", ["levels_claim_premium"] = "7,,x" };
        Fetch();
        _service.Answer(true);
        Pass(1);
        Assert.Equal([true], _answers);
        Assert.Equal((4, true, "HELLO"), (RemoteConfig.RushCount, RemoteConfig.SuperOfferUnder60, RemoteConfig.GiftCode));
        // The list had three pieces, one of them empty and one no number. Two numbers remain, so a
        // badly written list does not make the whole answer fail.
        Assert.Equal([7, 0], RemoteConfig.LevelUnlockPremiumRewards);
        Assert.Equal(("HELLO", true), (LocalPrefs.FreeGiftCode, LocalPrefs.ActiveBannerGiftCode));
        // The answer did not contain this setting, and nothing is stored for it.
        Assert.False(LocalPrefs.HasKey("adventure_count"));

        Fetch();
        // The fetch fails although Service still holds the values. RushCount stays at the
        // remembered 4, but the gift code is emptied.
        _service.Answer(false);
        Pass(1);
        Assert.Equal([true, false], _answers);
        Assert.Equal((4, 15, ""), (RemoteConfig.RushCount, RemoteConfig.LevelUnlockPremiumReward, LocalPrefs.FreeGiftCode));
    }

    [Fact]
    public void ALateAnswerStillCountsButNobodyIsCalledTwice()
    {
        _service.Values = new() { ["rush_count"] = "4" };
        // A timeout of 1 is not taken literally: the caller is still waiting after 7 and has been
        // told false after 9.
        Fetch(timeout: 1);
        Pass(7);
        Assert.Empty(_answers);
        Pass(2);
        Assert.Equal([false], _answers);
        Assert.Equal(1, RemoteConfig.RushCount);
        // The late answer comes from another thread. Join makes sure that it has been handed over
        // before time passes; the value then counts, but _answers gets no second entry.
        var thread = new Thread(() => _service.Answer(true));
        thread.Start();
        thread.Join();
        Pass(2);
        Assert.Equal([false], _answers);
        Assert.Equal(4, RemoteConfig.RushCount);
    }

    /// <summary>
    /// A version must be exchanged if it is below the required one and also listed; an empty list
    /// stands for all older versions. So 115 must go, 112 is not listed, and 120 is listed but not
    /// too old.
    /// </summary>
    [Theory]
    [InlineData("120", "110,115", 115, true)]
    [InlineData("120", "110,115", 112, false)]
    [InlineData("120", "110,115,120", 120, false)]
    [InlineData("120", "", 119, true)]
    public void OldVersionsMustBeExchanged(string required, string listed, int version, bool must)
    {
        _service.Values = new() { ["required_version"] = required, ["force_update_versions"] = listed };
        Fetch();
        _service.Answer(true);
        Pass(1);
        Assert.Equal(must, RemoteConfig.IsForceUpdate(version));
    }

    /// <summary>
    /// A season needs an end that can be read and has not passed. An empty or unreadable end
    /// switches it off just like a past one. The year in the event's name does not keep it from
    /// being recognised.
    /// </summary>
    [Theory]
    [InlineData("", SpecialEventType.None)]
    [InlineData("5 November 2021", SpecialEventType.None)]
    [InlineData("31 December 9998", SpecialEventType.Halloween)]
    [InlineData("soon", SpecialEventType.None)]
    public void ASeasonThatIsOverIsSwitchedOff(string end, SpecialEventType season)
    {
        _service.Values = new() { ["event_name"] = "halloween2021", ["halloween_end_time"] = end };
        Fetch();
        _service.Answer(true);
        Pass(1);
        Assert.Equal(season, RemoteConfig.CurrentEventType);
    }

    [Fact]
    public void TheWeekendLiesBetweenItsTwoDays()
    {
        Assert.Equal([DayOfWeek.Sunday], Enum.GetValues<DayOfWeek>().Where(Configs.IsWeekend));
        _service.Values = new() { ["day_weekend_special_start"] = "5", ["day_weekend_special_end"] = "2" };
        Fetch();
        _service.Answer(true);
        Pass(1);
        // The two days themselves do not belong to the weekend, and the span runs across the end
        // of the week: between 5 (Friday) and 2 (Tuesday) lie 6, 0 and 1.
        Assert.Equal([DayOfWeek.Sunday, DayOfWeek.Monday, DayOfWeek.Saturday], Enum.GetValues<DayOfWeek>().Where(Configs.IsWeekend));
        // A spending equal to a limit belongs to the higher group: 19 is in group 1, 20 in group
        // 2, and 80, the built-in ValueWeekend3, in group 3.
        Assert.Equal([1, 2, 3], new[] { 19, 20, 80 }.Select(spend => Configs.GetIndexWeekendGroup(spend)));
    }

    private void Fetch(float timeout = 0) => RemoteConfig.Init(_answers.Add, timeout);

    /// <summary>
    /// Keeps the callback instead of calling it, so that a test can answer late, from another
    /// thread or not at all.
    /// </summary>
    private sealed class Service : ISettings
    {
        /// <summary>
        /// Null until Fetch has run, so Answer must come after it. A new Fetch replaces the
        /// callback before.
        /// </summary>
        private Action<bool>? _callback;

        public Dictionary<string, string> Values { get; set; } = [];

        public void Fetch(Action<bool> callback) => _callback = callback;

        /// <summary>
        /// Gives null for a missing key, which is how RemoteConfig learns that a setting did not
        /// come.
        /// </summary>
        public string? GetValue(string key) => Values.GetValueOrDefault(key);

        public void Answer(bool fetched) => _callback!(fetched);
    }
}
