namespace Tesmer;

/// <summary>How something on the map moves, as "art/map/living.tsv" says it: "swings 7", "drifts 320,4 40".</summary>
internal sealed class LifeMotion
{
    private const float SwingTime = 2.4f;
    private const float BreathTime = 1.6f;
    private const float BobTime = 4;

    /// <summary>How long something that drifts or drives comes and goes.</summary>
    private const float FadeTime = 2;

    /// <summary>What drifts no further stays at its place: smoke over its chimney, a cable car on its rope.</summary>
    private const float Near = 250;

    /// <summary>How fast something drives, in units of the picture.</summary>
    private const float DriveSpeed = 80;

    private readonly float _period;
    private readonly Move _move;

    private LifeMotion(float period, Move move) => (_period, _move) = (period, move);

    /// <summary>Whether it leads away from its place.</summary>
    public bool Leaves { get; private init; }

    /// <param name="round">How much of the round is over, from 0 to 1.</param>
    private delegate void Move(float round, ref LifePose pose);

    /// <summary>None when the words mean nothing.</summary>
    public static LifeMotion? Read(string text)
    {
        string[] words = text.Split(' ', ',');
        float[] numbers = Array.ConvertAll(words[1..], static word => word.ToFloat(float.NaN));
        return (words[0], numbers) switch
        {
            _ when numbers.Contains(float.NaN) => null,
            ("turns", [float seconds]) => new(seconds, static (round, ref pose) => pose.Turn -= 360 * round),
            ("swings", [float angle]) => Swing(angle),
            ("breathes", [float percent]) => Breathe(percent / 100),
            ("bobs", [float height]) => Bob(height),
            ("blinks", [float seconds]) => new(seconds, static (round, ref pose) => pose.Alpha *= Wave(round)),
            ("drifts", [float x, float y, float seconds]) => Drift(new Vector2(x, y), seconds),
            ("drives", [float seconds, _, _, .., _, _]) when numbers.Length % 2 == 1 =>
                Drive(seconds, [.. numbers[1..].Chunk(2).Select(static point => new Vector2(point[0], point[1]))]),
            _ => null,
        };
    }

    /// <param name="ahead">How many rounds it is ahead of others that move in the same way.</param>
    public void Apply(float time, float ahead, ref LifePose pose)
    {
        float rounds = time / _period + ahead;
        _move(rounds - MathF.Floor(rounds), ref pose);
    }

    private static LifeMotion Swing(float angle) => new(SwingTime, (round, ref pose) => pose.Turn += angle * MathF.Sin(round * MathF.Tau));

    private static LifeMotion Breathe(float depth) => new(BreathTime, (round, ref pose) => pose.Size *= 1 + depth * (1 - Wave(round)));

    private static LifeMotion Bob(float height) => new(BobTime, (round, ref pose) => pose.Way.Y -= height * (1 - Wave(round)));

    private static LifeMotion Drift(Vector2 way, float seconds) => new(seconds, (round, ref pose) =>
    {
        pose.Way += way * round;
        pose.HeadsLeft = way.X < 0;
        pose.Alpha *= Fade(round * seconds, seconds);
    }) { Leaves = way.Length() > Near };

    private static LifeMotion Drive(float period, Vector2[] places)
    {
        float seconds = places.Zip(places.Skip(1), Vector2.Distance).Sum() / DriveSpeed;
        return new(period, (round, ref pose) =>
        {
            pose.Alpha *= Fade(round * period, seconds);
            float left = round * period * DriveSpeed;
            for (int i = 1; i < places.Length; i++)
            {
                Vector2 leg = places[i] - places[i - 1];
                float length = leg.Length();
                if (left <= length)
                {
                    pose.Way += places[i - 1] + leg * (left / length) - places[0];
                    pose.HeadsLeft = leg.X < 0;
                    return;
                }
                left -= length;
            }
        }) { Leaves = true };
    }

    /// <summary>How much is seen of something on its way: wide windows show both ends of it.</summary>
    private static float Fade(float passed, float seconds) => Math.Clamp(MathF.Min(passed, seconds - passed) / FadeTime, 0, 1);

    /// <summary>From 1 to 0 and back, softly.</summary>
    private static float Wave(float round) => 0.5f + 0.5f * MathF.Cos(round * MathF.Tau);
}
