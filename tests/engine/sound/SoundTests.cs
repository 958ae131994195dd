/*
 * Plays clips by name through the stage's sound service and checks what was started, what still
 * plays and how loud the music is. Sound time passes only with Stage.Step, so the tests decide to
 * the hundredth of a second when they look. Effects run through sources, one for each clip, while
 * music has a volume and a mute switch of its own. The constructor gathers the log's lines, so
 * that warnings can be compared too.
 */
namespace TootleTown.Tests.Sounds;

public sealed class SoundTests : StageTest
{
    private readonly List<string> _log = [];

    public SoundTests() => Stage.Log.Written += _log.Add;

    [Fact]
    public void StepsOfAListAreClamped()
    {
        Assert.Equal(["_combos", "_combos", "_combos"], Stage.Sound.FindList("_combos").Select(clip => clip.Name));
        Assert.Equal(6, Stage.Sound.FindList("Match3List").Count);
        // Steps outside the list take its nearest end: -1 gives the first clip, and 99 the sixth
        // and last.
        Assert.Same(Stage.Sound.FindList("Match3List")[0], Stage.Sound.Find("Match3List", -1));
        Assert.Same(Stage.Sound.FindList("Match3List")[5], Stage.Sound.Find("Match3List", 99));
        // Steps count from 0, so step 1 is the second clip, which can also be found by its own
        // name.
        Assert.Same(Stage.Sound.Find("WinStars", 1), Stage.Sound.Find("win-stars-2"));
    }

    [Fact]
    public void AMissingClipIsNamedOnceAndPlaysNothing()
    {
        Stage.Sound.Play("Trumpet");
        Stage.Sound.Play("Trumpet");

        // The whole log is compared, so a second warning or any other line would fail the test.
        Assert.Equal(["warning: there is no sound 'Trumpet'"], _log);
        Assert.Empty(Stage.Sound.Played);
    }

    [Fact]
    public void AClipTwiceInOneMomentIsPlayedOnce()
    {
        Stage.Sound.Play("Deploy");
        Stage.Sound.Play("Deploy");
        Stage.Sound.Play("CarDeploy");
        // No time passes between the first two calls, so the second one is dropped. These 0.04
        // seconds are enough for the same clip to be heard again.
        Stage.Step(0.04f);
        Stage.Sound.Play("Deploy");

        Assert.Equal(["Deploy", "CarDeploy", "Deploy"], Stage.Sound.Played.Select(clip => clip.Name));
    }

    [Fact]
    public void ASourcePlaysItsClipForAsLongAsItLastsOrUntilItIsStopped()
    {
        SoundSource once = Stage.Sound.SourceOf(Stage.Sound.Find("ClownMove")!);
        SoundSource loop = Stage.Sound.SourceOf(Stage.Sound.Find("Train")!);
        once.Play();
        loop.Play(loop: true);
        // The clip ends between 1.7 and 1.9 seconds, so a change to its length can break this
        // test.
        Stage.Step(1.7f);
        Assert.True(once.Playing);
        Stage.Step(0.2f);
        Assert.False(once.Playing);
        Assert.True(loop.Looping);

        loop.Stop();
        Assert.False(loop.Playing);
        // A stopped source is kept: asking for the same clip again gives the same object.
        Assert.Same(loop, Stage.Sound.SourceOf(Stage.Sound.Find("Train")!));
    }

    [Fact]
    public void MutingStopsEffectsAndHoldsMusic()
    {
        SoundSource loop = Stage.Sound.SourceOf(Stage.Sound.Find("Train")!);
        Stage.Sound.Music.Play(Stage.Sound.Find("MainMenuBGM"));
        loop.Play(loop: true);

        // Muting ends the running loop at once and refuses the two calls that follow, which
        // therefore leave no entry in Played. Music goes on.
        Stage.Sound.Muted = true;
        Stage.Sound.Play("ClickButton");
        loop.Play();
        Assert.False(loop.Playing);
        Assert.True(Stage.Sound.Music.Playing);
        Assert.Equal(["MainMenuBGM", "Train"], Stage.Sound.Played.Select(clip => clip.Name));

        Stage.Sound.Music.Muted = true;
        // A clip chosen while the music is muted isn't lost; it begins to play as soon as the mute
        // is lifted.
        Stage.Sound.Music.Play(Stage.Sound.Find("MainGameBGM"));
        Assert.False(Stage.Sound.Music.Playing);
        Stage.Sound.Music.Muted = false;
        Assert.True(Stage.Sound.Music.Playing);
    }

    [Fact]
    public void MusicFadesOneUnitASecondAndChangesTwiceAsFast()
    {
        Music music = Stage.Sound.Music;
        (SoundClip menu, SoundClip wheel) = (Stage.Sound.Find("MainMenuBGM")!, Stage.Sound.Find("Spin_BGM")!);
        music.Play(menu);
        music.FadeTo(1);
        Pass(0.5f);
        // Half a second at one unit a second. The leeway is for Pass, which may take a step too
        // many because the hundredths don't add up exactly.
        Assert.Equal(0.5f, music.Volume, 0.02f);
        Pass(0.6f);
        Assert.Equal(1, music.Volume);
        music.FadeTo(0.2f);
        Pass(0.9f);
        Assert.Equal(0.2f, music.Volume);
        // The seconds are for a whole unit, not for the way that is left: at 0.5 seconds a unit,
        // the last 0.2 take only 0.1 seconds.
        music.FadeTo(0, seconds: 0.5f);
        Pass(0.12f);
        Assert.Equal(0, music.Volume);

        music.Volume = 1;
        music.ChangeTo(wheel);
        // At double speed the volume has fallen from 1 to 0.5 by now, and the old clip still
        // plays. The new one takes over only when silence is reached, then the volume climbs back
        // to 1.
        Pass(0.25f);
        Assert.Equal((menu, 0.5f), (music.Clip, MathF.Round(music.Volume, 1)));
        Pass(1.4f);
        Assert.Equal((wheel, 1f), (music.Clip, music.Volume));
    }

    private static void Pass(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.01f)
            Stage.Step(0.01f);
    }
}
