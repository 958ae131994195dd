/*
 * Checks the turns, stages, gifts and times of the challenges through the static state of
 * RushManager and GamePrefs. Each test calls Start first, which sets the clock, writes the
 * settings and loads the game; then it puts the counters where it wants them and reads what
 * follows. Time is taken from Stage.Time.Date, which the tests move by hand.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Meta;

/// <summary>The ladders of the challenges: whose turn it is, where a stage begins, and that what was won is given once. Journeys tell the rest.</summary>
public sealed class ChallengeTests : GameTest
{
    private static readonly DateTime _day = new(2026, 3, 2, 10, 0, 0);

    /// <param name="runs">The first letters of the challenges, a day each.</param>
    [Theory]
    [InlineData(30, 1, 1, "RRRR")]
    [InlineData(40, 1, 1, "RARA")]
    [InlineData(40, 2, 1, "RRARRA")]
    [InlineData(40, 1, 0, "RRR")]
    [InlineData(40, 0, 1, "AAA")]
    public void ChallengesTakeTurns(int level, int rushes, int adventures, string runs)
    {
        // The counts say how many runs of a kind follow each other: 2 and 1 give R, R, A and
        // again. A count of 0 leaves its kind out, and at level 30 only rushes come, although
        // adventures have a count of 1.
        Start($$"""{"rush_count": "{{rushes}}", "adventure_count": "{{adventures}}"}""");
        GamePrefs.MaxLevel = level;
        string played = "";
        foreach (char _ in runs)
        {
            RushManager.StartRush(static () => { });
            played += RushManager.ChallengeType.ToString()[0];
        }
        Assert.Equal(runs, played);
    }

    [Theory]
    [InlineData(ChallengeType.Rush, 7, 6, 10, 2)]
    [InlineData(ChallengeType.Rush, 10, 6, 10, 2)]
    [InlineData(ChallengeType.Rush, 16, 11, 15, 3)]
    [InlineData(ChallengeType.Adventure, 7, 7, 9, 3)]
    [InlineData(ChallengeType.Adventure, 10, 7, 9, 3)]
    public void AClimbedLadderEndsInItsLastStage(ChallengeType type, int level, int first, int last, int stage)
    {
        // A rush has stages of five levels, so 7 and 10 lie in 6 to 10. Rush level 16 and
        // adventure level 10 are one beyond the last level and must stay in stage 3 instead of
        // opening a fourth.
        Start();
        GamePrefs.CurrentChallengeType = type;
        RushManager.CurrentLevel = RushManager.NextLevel = level;
        Assert.Equal((first, last, stage), (RushManager.StartLevel, RushManager.EndLevel, RushManager.CurrentZone));
    }

    /// <param name="key">Return takes the gifts, Escape leaves them where that is allowed.</param>
    [Theory]
    [InlineData(typeof(IRewardRush), Key.Escape, "")]
    [InlineData(typeof(IRewardRush), Key.Return, "claimed")]
    [InlineData(typeof(PopupWinRushCongrate), Key.Escape, "left")]
    [InlineData(typeof(PopupWinRushCongrate), Key.Return, "claimed")]
    public void AWonStageAsksForOneAnswer(Type popup, Key key, string answer)
    {
        Start();
        List<string> heard = [];
        ((IRewardRush)Brenvik.PoolManager.Instance.GetInstance(popup)!).OnShow(() => heard.Add("claimed"), () => heard.Add("left"));
        Pass(16);
        Press(key);
        // Joining the answers shows a doubled one too, as "claimed, claimed".
        Assert.Equal(answer, string.Join(", ", heard));
    }

    /// <param name="next">One beyond the last won level.</param>
    /// <param name="coins">From the stages that were won and not claimed yet.</param>
    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(6, 0, 3)]
    [InlineData(6, 1, 0)]
    [InlineData(11, 1, 4)]
    [InlineData(16, 0, 13)]
    public void TheNextRunBeginsWithWhatTheLastOneLeft(int next, int claimed, int coins)
    {
        Start();
        GamePrefs.StartChallenge(ChallengeType.Rush);
        // Set as if all levels below were won. At 5 the first stage is not finished and pays
        // nothing; at 6 it pays 3. At 11 with the first claimed, the second pays 4. At 16 all
        // three pay 13, so the third is worth 6.
        RushManager.NextLevel = next;
        for (int stage = 1; stage <= claimed; stage++)
            GamePrefs.SetClaimedChallengeReward(ChallengeType.Rush, stage, true);
        RushManager.StartRush(static () => { });
        Assert.Equal((coins, 1, false), (GamePrefs.Coins, RushManager.NextLevel, RushManager.HasReward));
        // The first start has put the run back to level 1, so a second one finds nothing more to
        // pay.
        RushManager.StartRush(static () => { });
        Assert.Equal(coins, GamePrefs.Coins);
    }

    /// <param name="days">By which the clock is put forward before the run begins, and back again.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(400)]
    public void ARunLastsADayWhateverTheClockDoes(int days)
    {
        Start();
        GamePrefs.RushUnlocked = true;
        // The run begins with the clock put forward, and the clock then returns to _day while it
        // lasts.
        Stage.Time.Date = _day.AddDays(days);
        new StageObject("menu").Add<RushManager>();
        Pass(1);
        Assert.False(RushManager.IsRushEnded);
        Stage.Time.Date = _day;
        Pass(1);
        // The end is held against the returned clock: a run begun 400 days ahead must still end
        // within a day from now, not in 401.
        Assert.InRange(RushManager.EndTime!.Value, _day.AddHours(23), _day.AddHours(24).AddSeconds(1));
        DateTime end = RushManager.EndTime.Value;
        // Half a second past the end is enough to close the run; after some more time the next one
        // is under way.
        Stage.Time.Date = end.AddSeconds(0.5);
        Pass(1);
        Assert.True(RushManager.IsRushEnded);
        Pass(8);
        Assert.False(RushManager.IsRushEnded);
    }

    [Theory]
    [InlineData(TargetType.CollectPhoneBox, EntityType.PhoneBox, TargetType.CollectTree)]
    [InlineData(TargetType.HelpTrain, EntityType.PhoneBox, TargetType.HelpTrain)]
    public void LevelsAskForOtherThingsInASeason(TargetType usual, EntityType thing, TargetType inSeason)
    {
        // The season ends in 2030 and the clock stands in 2026, so it is on.
        Start("""{"event_name": "xmas2020", "xmas_end_time": "1 January 2030"}""");
        (ChallengeType type, int level, int sublevel) = FindLevel(usual);
        int[] sublevels = new int[type.GetMaxLevel()];
        // Levels count from 1 and the array from 0. This makes the challenge load just the
        // sublevel that FindLevel found.
        sublevels[level - 1] = sublevel;
        GamePrefs.SetChallengeSublevels(type, sublevels);
        LevelData data = ChallengeController.LoadLevelData(type, level)!;
        int left = 0;
        // The filter only counts: ++left is at least 1, so the answer is false and nothing is
        // replaced. HelpTrain keeps its goal, but its phone boxes must be gone too.
        data.Replace(found => found == thing && ++left < 0, static (_, _) => "");
        Assert.Equal((inSeason, 0), (data.TargetType, left));
    }

    /// <summary>
    /// The settings file has to be written before the game loads, and the date set before anything
    /// asks for it.
    /// </summary>
    private static void Start(string settings = "{}")
    {
        Stage.Time.Date = _day;
        Stage.PlayerFolder.Write("settings.json", System.Text.Encoding.UTF8.GetBytes(settings));
        GameStart.Load();
        new StageObject("camera").Add<Camera>();
        // The settings come a moment later.
        Pass(1);
    }

    /// <summary>The first level of a challenge with a goal.</summary>
    private static (ChallengeType Type, int Level, int Sublevel) FindLevel(TargetType goal) =>
        (from type in Enum.GetValues<ChallengeType>()
         from level in Enumerable.Range(1, type.GetMaxLevel())
         from sublevel in Enumerable.Range(1, type.GetSublevelCountFunc()(level))
         where LevelData.LoadChallenge(type, level, sublevel)?.TargetType == goal
         select (type, level, sublevel)).First();
}
