/*
 * Plays effects from a small table written as text and counts the living particles after a given
 * time. Play parses the table, hands one effect to _system and starts it; After steps the stage
 * and returns the count. As births and lifetimes in the table are fixed, the expected counts can
 * be worked out by hand. The last test parses single faulty rows instead and compares the
 * messages.
 */
namespace TootleTown.Tests.Engine;

public sealed class ParticleTests : StageTest
{
    private const string Columns = "effect\tuse\tpicture\tnumber\tstart\tfrom\tangle\tspeed\tdrag\tgravity\tlife\tsize\talpha\tcolour\tturn\tblend\twhole\tremark\n";

    /// <summary>A burst, a stream, a trail, a light, and an effect made of others.</summary>
    private const string Table =
        "=\t{mark} star\tcar #ffffff\n= red\tcar #ff0000\n" + Columns +
        "Burst\t\tstar\t4\t0..0.3\tring 10\tout\t100\t-\t-\t0.5\t10\t1\tcar\t-\t-\n" +
        "Stream\t\tstar\t10/s\t0\t0,0\t-\t-\t-\t-\t1\t10\t1\t-\t-\t-\n" +
        "Trail\t\tstar\t50u\t0\t0,0\t-\t-\t-\t-\t9\t10\t1\t-\t-\t-\n" +
        "Light\t\tstar\t1\t0\t0,0\t-\t-\t-\t-\ton\t10\t1\t-\t-\t-\n" +
        "Pair\t\teffect Burst\t2\t0..1\t30,0\t-\t-\t-\t-\t1\t1\t1\t-\t-\t-\n";

    private readonly ParticleSystem _system;

    public ParticleTests() => _system = new StageObject("effect").Add<ParticleSystem>();

    private void Play(string effect)
    {
        _system.Effect = EffectTable.Parse(Table, "test/effects.tsv").Get(effect);
        _system.Play();
    }

    private int After(float seconds, float frame = 0.1f)
    {
        // The margin keeps rounding in the summed time from adding a frame.
        for (float time = 0; time < seconds - 1e-3f; time += frame)
            Stage.Step(frame);
        return _system.ParticleCount;
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.25f)]
    public void ABurstComesAndGoesWhateverTheFrames(float frame)
    {
        Play("Burst");
        Assert.Equal(3, After(0.5f, frame)); // all four were born, and the first one has just gone
        Assert.True(_system.IsAlive());
        // The births are spread evenly at 0, 0.1, 0.2 and 0.3, and each particle lives 0.5
        // seconds, so the last one goes at 0.8.
        Assert.Equal(0, After(0.5f, frame));
        Assert.False(_system.IsAlive());
    }

    [Fact]
    public void AStoppedEffectPlaysOut()
    {
        Play("Stream");
        int living = After(0.55f, 0.05f);
        // Ten a second from time 0 on: births at 0, 0.1 and so on up to 0.5 make six.
        Assert.Equal(6, living);
        _system.Stop();
        // Stopping ends the births only. At 0.85 seconds even the oldest particle is short of its
        // life of 1.
        Assert.Equal(living, After(0.3f));
        Assert.True(_system.IsAlive());
        // Reaches 1.65 seconds; the particle born at 0.5 was gone at 1.5.
        After(0.8f);
        Assert.False(_system.IsAlive());
    }

    [Fact]
    public void ATrailIsAsDenseAsTheWayIsLong()
    {
        Play("Trail");
        // A trail counts distance, not time, so standing still for a second gives nothing.
        Assert.Equal(0, After(1));
        _system.Transform.LocalPosition = new Vector3(3.1f, 0, 0);
        Stage.Step(0.1f);
        // One particle for each half unit, from 0.5 to 3.0; the last 0.1 of the way is too short
        // for another.
        Assert.Equal(6, _system.ParticleCount);
        Assert.Equal(0.45f, _system.Bounds.Left, 1e-3f); // the first after half a unit, half a picture wide
        Assert.Equal(3.05f, _system.Bounds.Right, 1e-3f);
    }

    [Fact]
    public void ALightLastsUntilItIsSwitchedOff()
    {
        Play("Light");
        Assert.Equal(1, After(20, 1));
        _system.Stop();
        // A light has no end of its own to play out, so here Stop has to take the particle away as
        // well.
        Assert.Equal(0, After(0.2f));
    }

    [Fact]
    public void AnEffectCanBeMadeOfOthers()
    {
        Play("Pair");
        Assert.Equal(4, After(0.4f));
        Assert.Equal(0, After(0.5f));
        // The first burst is over at 0.8 and the second begins at 1. In the gap there are no
        // particles, yet the effect is still alive.
        Assert.True(_system.IsAlive());
        // Now 1.4 seconds in: all four of the second burst are born, and the first of them goes at
        // 1.5.
        Assert.Equal(4, After(0.5f));
    }

    [Fact]
    public void TheSameSeedGivesTheSameParticles()
    {
        List<Bounds> seen = [];
        foreach (int seed in (int[])[7, 7, 8])
        {
            Stage.Random.Seed(seed);
            // The burst before is still in the air after 0.3 seconds, so equal bounds also need
            // Play to begin afresh.
            Play("Burst");
            After(0.3f);
            seen.Add(_system.Bounds);
        }
        Assert.Equal(seen[0], seen[1]);
        Assert.NotEqual(seen[0], seen[2]);
    }

    [Fact]
    public void ASteadyEffectAllocatesNothing()
    {
        Play("Stream");
        // Longer than the life of 1 second, so births and deaths balance before the measuring
        // begins.
        After(3);
        Assert.Equal(0, Allocated.By(() => After(1)));
    }

    [Theory]
    [InlineData("A\t\tstar\tmany\t0\t0,0\t-\t-\t-\t-\t1\t1\t1\t-\t-\t-", "'many' is no number")]
    [InlineData("A\t\tstar\t1\t0\tcube 3\t-\t-\t-\t-\t1\t1\t1\t-\t-\t-", "'cube' is no shape: disc, ring, box, rim, path")]
    [InlineData("A\t\tstar\t1\t0\t0,0\t-\t1...5\t-\t-\t1\t1\t1\t-\t-\t-", "'1...5' is no range: write 1..5")]
    [InlineData("A\t\tstar\t1\t0\t0,0\t-\t-\t-\t-\t1\t0:1 0:2\t1\t-\t-\t-", "the key at 0 comes after one at 0")]
    [InlineData("A\t\tstar\t1\t0\t0,0\t-\t-\t-\t-\t1\t1\t1\tbus\t-\t-", "nothing says what 'bus' is")]
    [InlineData("A\t\teffect B\t1\t0\t0,0\t-\t-\t-\t-\t1\t1\t1\t-\t-\t-", "nothing says what 'B' is")]
    public void AFaultNamesItsLine(string row, string message) =>
        Assert.Equal("test:2: " + message, Assert.Throws<FormatException>(() => EffectTable.Parse(Columns + row, "test")).Message);
}
