using System.Globalization;

namespace TootleTown.Workshop.Measures;

/// <summary>What one frame took. All times are milliseconds.</summary>
/// <param name="Moment">What was going on.</param>
/// <param name="Start">The system's steady clock when it began, in seconds: profilers note the same.</param>
/// <param name="Time">From its beginning to its end, as the player feels it.</param>
/// <param name="Own">What the main thread worked in that time. The rest went to waiting: for the card, or for other programs.</param>
/// <param name="Compiling">Contained in the time: the runtime compiled what was called for the first time.</param>
/// <param name="Collecting">Contained in the time: the runtime collected garbage.</param>
/// <param name="Allocated">Bytes.</param>
internal sealed record FrameTimes(string Moment, double Start, double Time, double Own, double Compiling, double Collecting, double Allocated)
{
    public static string Head => "moment\tstart\ttime\town\tcompiling\tcollecting\tallocated";

    public static FrameTimes Parse(string line)
    {
        string[] parts = line.Split('\t');
        double[] numbers = [.. parts[1..].Select(part => double.Parse(part, CultureInfo.InvariantCulture))];
        return new FrameTimes(parts[0], numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]);
    }

    public override string ToString() =>
        string.Join('\t', [Moment, .. new[] { Start, Time, Own, Compiling, Collecting, Allocated }.Select(static number => number.ToString("0.####", CultureInfo.InvariantCulture))]);
}
