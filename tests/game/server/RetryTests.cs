/*
 * Loses a BrainOut level on purpose, presses Return until another game has replaced it, and checks
 * whether a Retry event was sent.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Server;

/// <summary>Reports of riddles that players try once more.</summary>
public sealed class RetryTests : ServerTest
{
    /// <summary>
    /// With 1 the player starts with 2 tickets and the event must be sent; with 0 he starts with 1
    /// and it must not.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void ATicketThatHadToBeBoughtMakesItANewTry(int tickets, bool isRetry)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(81);
        (GamePrefs.Coins, GamePrefs.BrainOutTickets, MainGame.LevelType) = (100, tickets + 1, LevelType.BrainOut);
        SetRemote(("analytics_url", "http://events"), ("brv_log_event_enabled_2", "true"), ("protobuf_log_event_enabled", "false"));
        Brenvik.Server.ServerHelper.UserID = "U1";
        LevelScene.Build();
        Pass(40);
        // Forgets what loading and play have sent, so the last check sees only requests made after
        // the loss.
        TakeRequests();
        MainGame first = MainGame.Instance!;
        first.GameController.ShowLose(UIFactory.GetTarget(first.TargetType));
        for (int i = 0; i < 10 && MainGame.Instance == first; i++)
        {
            Pass(16);
            Press(Key.Return);
        }
        Assert.NotSame(first, MainGame.Instance);
        Assert.Equal(isRetry, TakeRequests().Exists(static sent => sent.Contains("\"eid\":\"Retry\"")));
        Assert.Equal(PathTypeIDWrap.InGameRefillBrainOutTicketPath2, PathTypeIDWrap.FullPathIDType);
    }
}
