/*
 * Checks which sounds start, wait, pause and stop, using the stage's record instead of real audio.
 * Played grows with each start and is not reduced by a stop, whereas Sources shows what is playing
 * or paused now. SoundTracker spaces out equal sounds and moves on only when Update is called;
 * SoundManager handles single, replayed and looped ones.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class SoundManagerTests : GameTest
{
    [Fact]
    public void SoundsOfOneMomentAreHeardOneAfterAnother()
    {
        // The first sound plays at once and returns -1; the others get numbers by which they can
        // be stopped while waiting.
        int[] waiting = [.. Enumerable.Range(0, 4).Select(_ => SoundTracker.PlaySound("TargetDamaged", 0.25f))];
        Assert.Equal([-1, 1, 2, 3], waiting);

        SoundTracker.StopPlaySound(2);
        List<int> heard = [];
        for (int i = 0; i < 8; i++)
        {
            heard.Add(Stage.Sound.Played.Count);
            Pass(1);
            SoundTracker.Update();
        }
        // Each pass is an eighth of a second. The sound due at 0.25 is heard after the third pass,
        // at 0.375. Number 2 was stopped but its turn stays empty, so number 3, due at 0.75, is
        // heard after the seventh, at 0.875.
        Assert.Equal([1, 1, 1, 2, 2, 2, 2, 3], heard);
        Assert.Equal(-1, SoundTracker.PlaySound("TargetDamaged", 0.25f));
    }

    [Fact]
    public void ASingleSoundNeverOverlapsItselfAndAReplayedOneBeginsAnew()
    {
        SoundManager.PlaySingleSound("ClownMove");
        SoundManager.PlaySingleSound("ClownMove");
        Assert.Single(Stage.Sound.Played);
        // A replay starts the sound again although it is still playing, where PlaySingleSound just
        // did nothing.
        SoundManager.ReplaySound("ClownMove");
        Assert.Equal(2, Stage.Sound.Played.Count);
        SoundManager.StopSound("ClownMove");
        SoundManager.PlaySingleSound("ClownMove");
        Assert.Equal(3, Stage.Sound.Played.Count);
    }

    [Fact]
    public void OnlyLoopsRestWithTheGameAndAllSoundsEndWithAShow()
    {
        SoundManager.PlaySound("Train", loop: true);
        SoundManager.PlaySingleSound("ClownMove");
        SoundManager.SetPaused(true);
        Assert.Equal(["Train"], Stage.Sound.Sources.Where(source => source.Paused).Select(source => source.Clip.Name));
        SoundManager.SetPaused(false);
        Assert.DoesNotContain(Stage.Sound.Sources, source => source.Paused);
        SoundManager.StopAllSounds();
        Assert.DoesNotContain(Stage.Sound.Sources, source => source.Playing);
    }

    [Fact]
    public void OnlyLoopsStopWithALevel()
    {
        SoundManager.PlaySound("Train", loop: true);
        SoundManager.PlaySingleSound("ClownMove");
        SoundManager.StopAllLoopSounds();
        Assert.Equal(["ClownMove"], Stage.Sound.Sources.Where(source => source.Playing).Select(source => source.Clip.Name));
    }

    [Fact]
    public void EveryNumberHasItsSound()
    {
        // Non and Limit only mark the ends of the range and are left out.
        for (SoundID id = SoundID.Non + 1; id < SoundID.Limit; id++)
            Assert.NotNull(id.GetAudioClip());
        SoundID.Non.PlaySound();
        Assert.Empty(Stage.Sound.Played);
        SoundID.ClickButton.PlaySound();
        Assert.Equal("ClickButton", Stage.Sound.Played.Single().Name);
    }
}
