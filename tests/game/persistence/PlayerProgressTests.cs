/*
 * Checks how far a player has come: levels, stars, the star chest, challenges and mini-games.
 * SetMaxLevel moves the player on with all that follows from it, while writing MaxLevel only puts
 * a test at its starting point. UpdateStar and UpdateScores take a result only if it is better,
 * and new stars also count for the chest. Challenges and mini-games measure their time from the
 * clock, so those tests compare with Start or move on with PassHours.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Persistence;

public sealed class PlayerProgressTests : PlayerTest
{
    [Fact]
    public void AJumpAheadFillsTheLevelsBetween()
    {
        GamePrefs.MaxLevel = 10;
        (GamePrefs.MaxLevelLoseCount, GamePrefs.MaxLevelLoseCount2) = (2, 3);
        GamePrefs.UpdateStar(10, 2);

        GamePrefs.SetMaxLevel(13);

        Assert.Equal((13, 13, 0, 0), (GamePrefs.MaxLevel, GamePrefs.CurrentLevel, GamePrefs.MaxLevelLoseCount, GamePrefs.MaxLevelLoseCount2));
        // Level 10 keeps its own 2 stars, the skipped levels 11 and 12 get the full 3, and 13 has
        // not been played, which reads as -1.
        Assert.Equal((2, 3, 3, -1), (GamePrefs.GetStar(10), GamePrefs.GetStar(11), GamePrefs.GetStar(12), GamePrefs.GetStar(13)));
        Assert.Equal(LevelHelper.GetScore3(12), GamePrefs.GetScores(12));
        // 2 + 3 + 3: the levels below 10 have no stars, because writing MaxLevel above filled none
        // in.
        Assert.Equal(8, GamePrefs.TotalStars);

        // A lower level is ignored, so progress is not taken back.
        GamePrefs.SetMaxLevel(5);
        Assert.Equal(13, GamePrefs.MaxLevel);
    }

    /// <summary>Boosters open when their level is reached, announced features when it was passed.</summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, true, true)]
    public void WhatOpensOnTheWayIsOpen(int beyond, bool clown, bool rush)
    {
        int level = LevelUnlockFunctionTableAsset.Instance.GetUnlockFunctionData(UnlockFunctionType.Rush).Level;
        // Both open at the same level, and that is what lets one number show the two rules: the
        // clown needs the level reached, Rush needs one more. If the table changes, this line
        // fails first.
        Assert.Equal(level, LevelUnlockFunctionTableAsset.Instance.UnlockClown);
        GamePrefs.SetMaxLevel(level + beyond);
        Assert.Equal((clown, rush), (GamePrefs.ClownUnlocked, GamePrefs.IsFunctionUnlocked(UnlockFunctionType.Rush)));
        Assert.False(GamePrefs.PoliceCarUnlocked);
    }

    [Fact]
    public void OnlyBetterResultsCount()
    {
        GamePrefs.UpdateStar(7, 1);
        GamePrefs.UpdateStar(7, 3);
        GamePrefs.UpdateStar(7, 2);
        GamePrefs.UpdateScores(7, 900);
        GamePrefs.UpdateScores(7, 800);
        // The total follows the best result of a level: 3, not 1 + 3 + 2 = 6.
        Assert.Equal((3, 900, 3), (GamePrefs.GetStar(7), GamePrefs.GetScores(7), GamePrefs.TotalStars));
        Assert.Equal((DifficultyType.Hard, DifficultyType.Normal), (GamePrefs.GetDifficulty(7), GamePrefs.GetDifficulty(8)));
    }

    [Fact]
    public void StarsFillOneChestADay()
    {
        SetRemote(("Active_StarChest", "1"));
        GamePrefs.MaxLevel = 60;
        // The chest is still locked here, so these stars are not kept for it. A fresh level is
        // used for each result in this test, because a repeated one would bring no new stars.
        GamePrefs.UpdateStar(1, 3);
        Assert.Equal(0, GamePrefs.ChestStars);
        Assert.Null(GamePrefs.StarChestStartTime);

        GamePrefs.StarChestUnlocked = true;
        GamePrefs.UpdateStar(2, 3);
        Assert.Equal((3, Start.AddMinutes(-1)), (GamePrefs.ChestStars, GamePrefs.StarChestStartTime));

        GamePrefs.ChestStars = 20;
        // At 20 the chest of this day is full and the 3 new stars are dropped.
        GamePrefs.UpdateStar(3, 3);
        Assert.Equal(20, GamePrefs.ChestStars);
        PassHours(24);
        GamePrefs.ChestStars = 39;
        // A day later stars count again, but only up to the next full chest: 39 + 3 stops at 40.
        GamePrefs.UpdateStar(4, 3);
        Assert.Equal(40, GamePrefs.ChestStars);
        Assert.False(GamePrefs.CanEarnStarChest);
    }

    [Fact]
    public void ANewRunForgetsTheOldOne()
    {
        Assert.True(GamePrefs.ChallengeEnded(ChallengeType.Rush));
        GamePrefs.MaxLevel = 50;
        GamePrefs.StartChallenge(ChallengeType.Rush);
        GamePrefs.CurrentChallengeStarted = true;
        GamePrefs.CurrentChallengeLevel = 5;
        GamePrefs.SetWinLevel(ChallengeType.Rush, 15, true);
        GamePrefs.SetClaimedChallengeReward(ChallengeType.Rush, 3, true);
        GamePrefs.IncreaseChallengeWinCount(ChallengeType.Rush);
        // Bit 0 is the start, bit 3 the reward of stage 3 and bit 19 the win of level 15, so a
        // level's bit is its number plus 4. These bits are saved, so moving one would change the
        // meaning of existing records.
        Assert.Equal(1 << 0 | 1 << 3 | 1 << 19, Record.RushSaveData.Flags.Value);
        Assert.True(GamePrefs.ClaimedChallengeReward(ChallengeType.Rush, 5));
        Assert.Contains("flags=\"Started | ClaimedStage3Rewards | WinLevel15\"", Record.RushSaveData.ToString());
        Assert.False(GamePrefs.ChallengeStarted(ChallengeType.Adventure));

        // Starting again clears the level and all flags, but the count of wins stays.
        GamePrefs.StartChallenge(ChallengeType.Rush);

        Assert.Equal((1, 1, 0, 1), (GamePrefs.CurrentChallengeLevel, GamePrefs.CurrentChallengeNextLevel,
            Record.RushSaveData.Flags.Value, GamePrefs.GetChallengeWinCount(ChallengeType.Rush)));
        Assert.Equal(Start.AddDays(1), GamePrefs.RushEndTime);
        Assert.Equal(RushConfig.MaxLevel, GamePrefs.GetChallengeSublevels(ChallengeType.Rush).Length);
        // A number past the last level gets the sublevel of the last one.
        Assert.Equal(GamePrefs.GetChallengeSublevel(ChallengeType.Rush, 15), GamePrefs.GetChallengeSublevel(ChallengeType.Rush, 99));
        Assert.Equal(1, GamePrefs.GetChallengeSublevel(ChallengeType.Adventure, 1));
        // The run ends a day after its start; 0.001 hours are 3.6 seconds beyond it.
        PassHours(24.001);
        Assert.True(GamePrefs.CurrentChallengeEnded);
    }

    [Fact]
    public void TheOddLadderRewardsEachLevelOnce()
    {
        Assert.False(GamePrefs.HasBrainOutWinRewards || GamePrefs.CanPlayBrainOut);
        GamePrefs.BrainOutMaxLevel = 3;
        Assert.True(GamePrefs.HasBrainOutWinRewards);
        GamePrefs.SetClaimedBrainOutWinRewards();
        Assert.False(GamePrefs.HasBrainOutWinRewards);
    }

    /// <summary>Hours since the last game ended, and until the next one does: 6 hours and a second lie between two of them.</summary>
    [Theory]
    [InlineData(null, 6.000278)]
    [InlineData(0.0, 6.000278)]
    [InlineData(10.0, 2.000556)]
    [InlineData(17_532_000.0, 0.9)]
    public void MiniGamesKeepTheirRhythm(double? hoursAgo, double hoursToEnd)
    {
        // Games follow each other without gaps even while nobody plays. If the last one ended 10
        // hours ago, one ended 6.000278 hours later, 3.999722 hours ago, and the current one ends
        // in 2.000556 hours.
        GamePrefs.MiniGameEndTime = hoursAgo is { } hours ? Start.AddHours(-hours) : null;
        GamePrefs.IsWonMiniGame = true;
        GamePrefs.GetCurrentMiniGame(out _, out int level);

        GamePrefs.NextMiniGame();

        double left = (GamePrefs.MiniGameEndTime!.Value - Start).TotalHours;
        // 17,532,000 hours are 2000 years. After so many rounds only the range is checked, not the
        // number in the row. A null compares as false here and takes the exact check.
        Assert.True(hoursAgo > 1000 ? left is >= 0 and < 6.001 : Math.Abs(left - hoursToEnd) < 0.0001, $"{left} hours");
        Assert.False(GamePrefs.IsWonMiniGame);
        GamePrefs.GetCurrentMiniGame(out _, out int next);
        Assert.NotEqual(level, next);
    }

    [Fact]
    public void AllMiniGameLevelsComeBeforeOneComesAgain()
    {
        var played = new List<int>();
        for (int game = 0; game < 60; game++)
        {
            // The level is read before NextMiniGame moves on, so the first game counts too.
            GamePrefs.GetCurrentMiniGame(out MiniGameType type, out int level);
            Assert.Equal(MiniGameType.UnblockCar, type);
            played.Add(level);
            GamePrefs.NextMiniGame();
        }
        // The order within a round is left open, so the levels are sorted before comparing. The
        // second round starts only when all 30 were played.
        Assert.Equal(Enumerable.Range(1, 30), played[..30].Order());
        Assert.Equal(Enumerable.Range(1, 30), played[30..].Order());
        // Where two rounds meet, the same level could come twice in a row, which must not happen.
        Assert.NotEqual(played[29], played[30]);
        Assert.StartsWith("[a:0,0:0_", GamePrefs.MiniGamesSaveData.Serialize());
    }
}
