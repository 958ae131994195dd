/*
 * Renders clips of the game's own sound book to samples and measures them, without playing any.
 * The book turns a clip's text into a recording, and the tests check its loudness, its peaks, its
 * two ends and that rendering can be repeated. The last test hands faulty texts straight to the
 * parser and the synth, and compares the messages word for word.
 */
using TootleTown.Engine.Synthesis;

namespace TootleTown.Tests.Sounds;

/// <summary>A few sounds of each kind; the workshop measures all of them.</summary>
public sealed class SynthTests
{
    /// <summary>
    /// Reading the book once is enough for all cases; the tests only look clips up and record them.
    /// </summary>
    private static readonly SoundBook _book = new(Assets.PathOf("sound"));

    [Theory]
    [InlineData("ClickButton")]
    [InlineData("Match4")]
    [InlineData("Smog")]
    [InlineData("Train")]
    [InlineData("popupLevelFailed")]
    public void EverySoundIsAsLoudAsItsClassAndBeginsAndEndsWithoutAClick(string name)
    {
        SoundClip clip = _book.Find(name)[0];
        Recording recording = _book.Record(clip);

        Assert.Equal(_book.ClassOf(clip).Loudness, Loudness.Of(recording), 1.0);
        Assert.All(recording.Left.Concat(recording.Right), sample => Assert.InRange(sample, -Synth.Ceiling - 0.001f, Synth.Ceiling + 0.001f));
        // In a loop the last sample is followed by the first, so their difference counts. Other
        // sounds come from silence and go back to it, so the louder of their two ends does.
        float seam = recording.Loops ? recording.Left[0] - recording.Left[^1] : MathF.Max(MathF.Abs(recording.Left[0]), MathF.Abs(recording.Left[^1]));
        // The seam of a loop may be as large as the largest step within the clip itself, since
        // such a step isn't heard as a click there.
        Assert.InRange(MathF.Abs(seam), 0, recording.Loops ? recording.Left.Zip(recording.Left.Skip(1), (a, b) => MathF.Abs(b - a)).Max() : 0.002f);
    }

    [Fact]
    public void TheSameTextGivesTheSameSamplesAndASeriesClimbs()
    {
        IReadOnlyList<SoundClip> steps = _book.Find("BonusScores");

        Assert.Equal(_book.Record(steps[0]).Left, _book.Record(steps[0]).Left);
        Assert.NotEqual(_book.Record(steps[0]).Left, _book.Record(steps[1]).Left);
        Assert.Equal(21, steps.Count);
    }

    [Theory]
    [InlineData("tuba F4", "'tuba' is neither a wave nor an instrument")]
    [InlineData("sine H4", "'H4' starts with no note")]
    [InlineData("sine F4 fade", "'fade' needs a value")]
    [InlineData("sine F4 fade long", "'long' is no number")]
    [InlineData("sine F4 sweet 1", "'sweet' is no option")]
    public void MistakesInTextsAreNamed(string text, string message)
    {
        var synth = new Synth(new Palette("class play -24 4"));
        // Reading and rendering stand together in the call because some mistakes may show only
        // when the recipe is rendered.
        Exception error = Assert.Throws<FormatException>(() => synth.Render(new Recipe(text).Read(), new LoudnessClass("play", -24, 4)));
        Assert.Equal(message, error.Message);
    }
}
