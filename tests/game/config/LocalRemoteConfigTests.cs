using Tesmer;

namespace TootleTown.Tests.Game.Config;

public sealed class LocalRemoteConfigTests : GameTest
{
    [Theory]
    [InlineData("2026-10-05", null, null)]
    [InlineData("2026-10-06", "halloween2021", "halloween_end_time=4 November 2026")]
    [InlineData("2026-11-03", "halloween2021", "halloween_end_time=4 November 2026")]
    [InlineData("2026-11-04", null, null)]
    [InlineData("2026-12-31", "xmas2020", "xmas_end_time=7 January 2027")]
    [InlineData("2027-01-06", "xmas2020", "xmas_end_time=7 January 2027")]
    public void SeasonsComeEveryYear(string day, string? season, string? end)
    {
        Stage.Time.Date = DateTime.Parse(day);
        LocalRemoteConfig config = Fetch();
        Assert.Equal(season, config.GetValue("event_name"));
        if (end?.Split('=') is [string key, string date])
            Assert.Equal(date, config.GetValue(key));
    }

    [Fact]
    public void ThePlayersOwnSettingsComeLast()
    {
        Assert.Equal("30", Fetch().GetValue("lvl_unlock_ranking"));
        Stage.PlayerFolder.Write("settings.json", """﻿{"lvl_unlock_ranking": 7, "brainOut_active": true, "track_lose_levels": [3, 5], "event_name": "xmas2020"}"""u8);
        LocalRemoteConfig config = Fetch();
        Assert.Equal(("7", "3,5", "xmas2020"), (config.GetValue("lvl_unlock_ranking"), config.GetValue("track_lose_levels"), config.GetValue("event_name")));
        Assert.Equal("1", config.GetValue("Active_StarChest"));

        RemoteConfig.Init(null, 0);
        Pass(1);
        Assert.True(RemoteConfig.ActiveBrainOut && RemoteConfig.TrackLoseLevel(5));
    }

    [Theory]
    [InlineData("[1]")]
    [InlineData("{\"a\":")]
    [InlineData("")]
    public void DamagedSettingsAreLeftOut(string json)
    {
        Stage.PlayerFolder.Write("settings.json", System.Text.Encoding.UTF8.GetBytes(json));
        Assert.Equal("30", Fetch().GetValue("lvl_unlock_ranking"));
    }

    private static LocalRemoteConfig Fetch()
    {
        var config = new LocalRemoteConfig();
        bool answered = false;
        config.Fetch(fetched => answered = fetched);
        Assert.True(answered);
        return config;
    }
}
