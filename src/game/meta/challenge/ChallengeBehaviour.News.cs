namespace Tesmer;

// What has happened since the player was here: his picture goes on, or back, and finished stages bring their gifts.
public abstract partial class ChallengeBehaviour
{
    /// <summary>The player finds his picture before it moves.</summary>
    private const float AvatarPause = 1;

    /// <summary>The same when he is about to hear that a stage is won.</summary>
    private const float StagePause = 0.5f;

    private const float LookTime = 0.6f;

    /// <summary>The player sees what has become of the level before he is told about it.</summary>
    private const float LevelPause = 0.5f;

    /// <summary>The map is on show: brings it up to date before the player's eyes.</summary>
    public void OnJumpAvatar() => StartRoutine(ShowNews());

    private static IEnumerator<Wait?> Pause(float seconds)
    {
        // In a season the points of the level have just been shown: that was pause enough.
        if (!GamePrefs.HasChallengeRewardLevel(RushManager.ChallengeType))
            yield return Wait.Seconds(seconds);
    }

    private IEnumerator<Wait?> ShowNews()
    {
        Spectacle.Begin(this);
        (int current, int next, bool isOver) = (RushManager.CurrentLevel, RushManager.NextLevel, RushManager.IsRushEnded);
        bool goesOn = next > current && !isOver && MainMenu.ChallengeNewLevel;
        MainMenu.ChallengeNewLevel = false;
        if (RushManager.HasChangeLevel)
            yield return Wait.For(StartRoutine(isOver ? EndRun() : next > current ? GoOn(current, next) : GoBack(current, next)));
        for (int stage = 0; stage < _chests.Count; stage++)
            if (RushManager.HasFreeReward(stage))
                yield return Claim(stage);
        if (goesOn)
            yield return Wait.Seconds(LevelPause);
        Spectacle.End(this);
        if (goesOn)
            ShowLevelInfo(RushManager.CurrentLevel, viaItem: false);
    }

    /// <summary>The ladder is climbed, or the time is up. A stage that was won last is still celebrated.</summary>
    private IEnumerator<Wait?> EndRun()
    {
        int stage = RushManager.CurrentZone - 1;
        if (RushManager.HasFreeReward(stage))
        {
            yield return Wait.Seconds(AvatarPause);
            yield return Congratulate();
            yield return Claim(stage);
        }
        RushManager.CurrentLevel = RushManager.NextLevel;
    }

    private IEnumerator<Wait?> GoOn(int from, int to)
    {
        int stage = RushManager.CurrentZone - 1;
        bool leavesStage = RushManager.IsWinStage;
        bool hasReward = RushManager.HasFreeReward(stage);
        yield return Wait.For(StartRoutine(Pause(hasReward ? StagePause : AvatarPause)));
        if (hasReward)
        {
            yield return Congratulate();
            yield return Claim(stage);
        }
        RushManager.CurrentLevel = to;
        GetButton(from).SetLockLevel(isComplete: true);
        LookAt(to, LookTime);
        if (leavesStage)
            yield return Wait.For(StartRoutine(_avatar.MoveTo(GetButton(to))));
        else
            yield return _avatar.JumpTo(GetButton(to));
        Arrive(to);
    }

    /// <summary>A lost level of the rally costs its stage: the picture jumps back, level by level.</summary>
    private IEnumerator<Wait?> GoBack(int from, int to)
    {
        yield return Wait.Seconds(AvatarPause);
        RushManager.CurrentLevel = to;
        LookAt(to, LookTime);
        for (int level = from; level > to; level--)
        {
            GetButton(level).SetLockLevel(isComplete: false);
            yield return _avatar.JumpTo(GetButton(level - 1));
        }
        Arrive(to);
    }

    private void Arrive(int level)
    {
        Stage.Sound.Play("DropItemMap");
        GetButton(level).SetUnlockLevel();
        CallToChest();
    }

    /// <summary>Tells the player that a stage is won.</summary>
    private Wait Congratulate() => Ask(static done => PanelHelper.ShowRewardRush(done, done));

    private Wait Claim(int stage)
    {
        _chests[stage].Leave();
        return Ask(done => RushManager.ClaimFreeReward(stage, done));
    }

    /// <summary>Opens something that the player has to answer, and keeps him from everything else again afterwards.</summary>
    private Wait Ask(Action<Callback> open)
    {
        Spectacle.End(this);
        return For(done => open(() =>
        {
            if (Running)
                Spectacle.Begin(this);
            done();
        }));
    }
}
