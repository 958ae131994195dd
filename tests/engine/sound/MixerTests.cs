/*
 * Feeds made-up clips to a mixer and looks at the samples that come out, with no sound device
 * involved. Flat and Sine build clips whose every sample is known, and Listen fetches the next
 * frames and keeps the left ear. Each call of Listen goes on where the last one ended, so the
 * numbers of frames in a test add up and their order matters.
 */
namespace TootleTown.Tests.Sounds;

public sealed class MixerTests
{
    private const int Rate = 44100;
    private const int Hundredth = Rate / 100;

    private readonly Mixer _mixer = new();

    [Theory]
    [InlineData(0.2f, 0.3f, 0.5f)]
    [InlineData(0.5f, 0.5f, 0.92848f)]
    [InlineData(-0.6f, -0.6f, -0.97930f)]
    public void AddsSoundsUpAndBendsWhatIsTooLoud(float first, float second, float sum)
    {
        // 0.2 and 0.3 simply make 0.5. Louder sums are bent to stay within 1: 0.5 and 0.5 give
        // 0.928 instead of 1, and -1.2 becomes -0.979.
        _mixer.Add(new Playback(Flat(first, 1000), false, 1));
        _mixer.Add(new Playback(Flat(second, 1000), false, 1));

        Assert.Equal(sum, Listen(600)[^1], 0.0002f);
    }

    [Fact]
    public void EndsASoundWhereItEnds()
    {
        var playback = new Playback(Flat(0.5f, 700), false, 1);
        _mixer.Add(playback);
        float[] heard = Listen(1000);

        // Frame 699 is the last of 700 and frame 700 is silent already. The rounding is needed
        // because 0.5 is stored as 16383 of 32767, slightly less than a half.
        Assert.Equal([0.5f, 0.5f, 0, 0], new[] { heard[0], heard[699], heard[700], heard[999] }.Select(sample => MathF.Round(sample, 3)));
        Assert.True(playback.Over);
    }

    [Fact]
    public void LoopsWithoutASeamWhateverTheDeviceAsksFor()
    {
        // The clip holds exactly one turn of the tone, so its last frame leads straight to its
        // first.
        const int turn = 441;
        var playback = new Playback(Sine(turn, turn), true, 1);
        _mixer.Add(playback);
        // The uneven requests add up to 4502 frames, a little over ten turns, so the loop's seam
        // falls at different places within them.
        float[] heard = [.. new[] { 1, 500, 37, 1024, 940, 2000 }.SelectMany(Listen)];

        for (int i = 2 * Hundredth; i < heard.Length; i++)
            Assert.Equal(0.5f * MathF.Sin(MathF.Tau * i / turn), heard[i], 0.001f);
    }

    [Fact]
    public void NeverLeapsWhenItStartsStopsRestsOrChangesItsVolume()
    {
        // The loudest step of this tone itself.
        const float step = 0.5f * MathF.Tau / 441;
        var playback = new Playback(Sine(4410, 441), true, 1);
        _mixer.Add(playback);
        // The zero in front stands for the silence before, so the first sample is tested as a leap
        // as well.
        List<float> heard = [0, .. Listen(1700)];
        // The order matters, since each change acts on the state that the last one left. Stop
        // comes at the end, and the 1300 frames after it must be enough to reach exact silence.
        foreach (Action turn in new Action[] { () => playback.Volume = 0.2f, () => playback.Paused = true, () => playback.Paused = false, () => _mixer.Resting = true, () => _mixer.Resting = false, playback.Stop })
        {
            turn();
            heard.AddRange(Listen(1300));
        }

        // The tone itself moves by at most 0.5 · τ / 441, about 0.0071, from frame to frame. The
        // 0.002 on top is all that a fade may add.
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.InRange(MathF.Abs(pair.Second - pair.First), 0, step + 0.002f));
        Assert.Equal(0, heard[^1]);
    }

    [Fact]
    public void GoesOnWhereItRested()
    {
        // Each frame tells its number.
        SoundClip clip = Clip(false, [.. Enumerable.Range(0, 20000).SelectMany(i => new[] { (short)i, (short)i })]);
        _mixer.Add(new Playback(clip, false, 1));
        Listen(1000);
        _mixer.Resting = true;
        // Had the clip run on meanwhile, the last frame heard below would be near number 7000
        // instead of 2512.
        Listen(5000);
        Assert.True(_mixer.Quiet);
        _mixer.Resting = false;

        // One portion was heard while it faded out.
        Assert.Equal(1000 + 512 + 1000, Listen(1000)[^1] * short.MaxValue, 257f);
    }

    [Theory]
    [InlineData(false, 3, true)]
    [InlineData(false, 7, false)]
    [InlineData(true, 100, true)]
    public void WaitsForAClipThatLoadsButNeverBringsASoundLate(bool loop, int hundredths, bool comes)
    {
        // A clip without samples is one that is still loading. After 3 hundredths of a second the
        // sound still comes, after 7 it is dropped as too late, and a loop waits even for a whole
        // second.
        SoundClip clip = Clip(loop, null);
        _mixer.Add(new Playback(clip, loop, 1));
        Assert.All(Listen(hundredths * Hundredth), sample => Assert.Equal(0, sample));
        clip.Samples = Flat(0.5f, 5000).Samples;

        Assert.Equal(comes ? 0.5f : 0, Listen(1000)[^1], 0.001f);
    }

    [Fact]
    public void MixesWithoutAllocating()
    {
        for (int i = 0; i < 20; i++)
            _mixer.Add(new Playback(Sine(4410, 441), true, 1));
        var output = new float[2048];
        // The first mix lies outside the measurement, so whatever is set up only once isn't
        // counted.
        _mixer.Mix(output);

        Assert.Equal(0, Allocated.By(() =>
        {
            for (int i = 0; i < 100; i++)
                _mixer.Mix(output);
        }));
    }

    private static SoundClip Flat(float strength, int frames) =>
        Clip(false, [.. Enumerable.Repeat((short)(strength * short.MaxValue), 2 * frames)]);

    /// <summary>
    /// Halving the index gives both ears of a frame the same value. For a loop without a seam,
    /// frames must be a multiple of turn, as 4410 is of 441.
    /// </summary>
    private static SoundClip Sine(int frames, int turn) =>
        Clip(true, [.. Enumerable.Range(0, 2 * frames).Select(i => (short)MathF.Round(0.5f * short.MaxValue * MathF.Sin(MathF.Tau * (i / 2) / turn)))]);

    private static SoundClip Clip(bool loops, short[]? samples) =>
        new(new SoundLine("test", "recipes/test.txt", "", "play", 1), "", 0, loops) { Samples = samples };

    /// <summary>What the left ear hears next.</summary>
    private float[] Listen(int frames)
    {
        // Left and right take turns in the output, so the left ear has the even places.
        var output = new float[2 * frames];
        _mixer.Mix(output);
        return [.. output.Where((_, i) => i % 2 == 0)];
    }
}
