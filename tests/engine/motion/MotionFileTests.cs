/*
 * Checks the text format that holds curves, sets and clips. One test parses a sound text and reads
 * the parts back by name; the other gives faulty texts and compares the message of the
 * FormatException, which begins with the source name and a line number. The name "test" handed to
 * Parse is what appears in front of that number.
 */
namespace TootleTown.Tests.Engine;

public sealed class MotionFileTests
{
    [Fact]
    public void AFileHoldsCurvesSetsAndClips()
    {
        MotionFile file = MotionFile.Parse(
            """
            curve Way              # a comment
            0 0
            1 1 2 2

            set Pop
            track . LocalScaleX
            0 0 hold
            0.5 1
            clip Wave loop keep blend 0.1
            track Body/Hand EulerAnglesRawZ
            0    0
            0.4  15
            event 0.6 Hello
            event 0.2 Up
            clip Bow then Wave
            track Body EulerAnglesRawZ
            0 0
            1 0
            """, "test");

        Assert.Equal(new CurveKey(1, 1, 2, 2), file.Curves["Way"].Keys[1]);
        // A held key keeps its 0 right up to the next key at 0.5, instead of sliding towards 1.
        Assert.Equal(0, file.Sets["Pop"].Tracks[0].Curve.Evaluate(0.49f));
        Clip wave = file.Clips.Find("Wave")!;
        // The length is 0.6 although the last key stands at 0.4, because the later event counts
        // too.
        Assert.Equal((true, true, 0.1f, 0.6f), (wave.Loop, wave.Keep, wave.Blend, wave.Length));
        // Events come out by time, not in the order of the text, where Hello stands first.
        Assert.Equal(["Up", "Hello"], wave.Events.Select(told => told.Name));
        Assert.Equal(("Body/Hand", MotionProperty.EulerAnglesRawZ), (wave.Tracks[0].Path, wave.Tracks[0].Property));
        Assert.Equal("Wave", file.Clips.Find("Bow")!.Then);
    }

    [Theory]
    [InlineData("curve A\n0 0\n0 1", "test:3: times begin at 0 and rise")]
    [InlineData("curve A\n0 0\n1 one", "test:3: 'one' is no number")]
    [InlineData("curve A\n0 0 1", "test:2: a key is TIME VALUE [IN OUT] [hold]")]
    [InlineData("0 0", "test:1: '0' stands outside a curve or track")]
    [InlineData("set A\ntrack . Colour", "test:2: 'Colour' is no property: *")]
    [InlineData("set A\ntrack . Alpha\n0 1\ntrack . Alpha", "test:4: . Alpha has two tracks")]
    [InlineData("set A\nevent 1 Go", "test:2: an event stands in a clip: event TIME NAME")]
    [InlineData("set A\ntrack . Alpha\nset B", "test:3: the curve that ends here has no keys")]
    [InlineData("clip A\nclip A\n", "test:3: the name A is used twice")]
    [InlineData("clip A wobble", "test:1: 'wobble' says nothing about a clip: *")]
    [InlineData("clip A loop", "test:1: clip A has no length, so nothing can follow it")]
    [InlineData("clip A then B\ntrack . Alpha\n0 1\n1 0", "test:4: clip A goes on to B, which is missing")]
    public void AFaultNamesItsLine(string text, string message)
    {
        string told = Assert.Throws<FormatException>(() => MotionFile.Parse(text, "test")).Message;
        // A star at the end of the expected message means that only the part before it has to
        // agree.
        Assert.Equal(message.TrimEnd('*'), message.EndsWith('*') ? told[..(message.Length - 1)] : told);
    }
}
