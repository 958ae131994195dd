/*
 * Writes a settings file into the player's folder before GameStart.Load and checks that its values
 * reach the feature switches, the season and the preferences. The stage's date, 5 March, lies
 * before the season's end on 9 March, so the event still runs.
 */
using Tesmer;

namespace TootleTown.Tests.Game.App;

public sealed class GameStartTests : GameTest
{
    [Fact]
    public void ThePlayersOwnSettingsSwitchFeaturesAndSeasonsOn()
    {
        Stage.Time.Date = new DateTime(2026, 3, 5);
        Stage.PlayerFolder.Write("settings.json", """{"brainOut_active": true, "event_name": "xmas2020", "xmas_end_time": "9 March 2026", "index_premium_reward": 2}"""u8);
        GameStart.Load();
        Pass(1);
        Assert.True(RemoteConfig.ActiveBrainOut && !SpecialEventManager.EventEnded);
        Assert.Equal((SpecialEventType.Xmas, new DateTime(2026, 3, 9), 2), (SpecialEventManager.CurrentEventType, GamePrefs.XmasEndTime, GamePrefs.IndexPremiumReward));
        Assert.NotNull(GamePrefs.InstallTime);
    }
}
