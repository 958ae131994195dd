namespace TootleTown.Engine.Synthesis;

/// <summary>
/// A value that moves while a sound lasts. "F4>C5@0.1>A4" starts at F4, reaches C5 after 0.1 seconds and A4 at the end.
/// Points without a time are spread evenly over the sound.
/// </summary>
internal sealed class Glide
{
    private readonly double[] _values;
    private readonly double[] _times;

    private Glide(double[] values, double[] times, bool isRelative)
    {
        _values = values;
        _times = times;
        IsRelative = isRelative;
    }

    /// <summary>What is played where no pitch is written.</summary>
    public static Glide A4 { get; } = Constant(69);

    /// <summary>True for pitches that are counted from the played note: "x2" is twice its frequency.</summary>
    public bool IsRelative { get; }

    public static Glide Constant(double value) => new([value], [0], false);

    /// <summary>Reads numbers: 0>1@0.2>0.</summary>
    public static Glide OfNumbers(string text) => Read(text, Words.Number);

    /// <summary>Reads pitches as notes, Hertz or multiples of the played note. Only notes climb when a sound of a series does.</summary>
    public static Glide OfPitches(string text, int climb = 0) => Read(text, point =>
        point.StartsWith('x') ? 12 * Math.Log2(Words.Number(point[1..]))
        : char.IsAsciiLetterUpper(point[0]) ? Pitch.Climb(Pitch.Note(point), climb)
        : Pitch.FromHertz(Words.Number(point)));

    /// <summary>The value at a time of a sound that lasts <paramref name="length"/> seconds.</summary>
    public double At(double time, double length)
    {
        int last = _values.Length - 1;
        for (int i = 0; i < last; i++)
        {
            double end = Time(i + 1, length);
            if (time >= end)
                continue;

            double start = Time(i, length);
            return _values[i] + (_values[i + 1] - _values[i]) * Math.Max(0, (time - start) / (end - start));
        }

        return _values[last];
    }

    private double Time(int point, double length) =>
        double.IsNaN(_times[point]) ? length * point / (_values.Length - 1) : _times[point];

    private static Glide Read(string text, Func<string, double> read)
    {
        string[][] points = [.. text.Split('>').Select(point => point.Split('@'))];
        return new(
            [.. points.Select(point => read(point[0]))],
            [.. points.Select((point, i) => point.Length > 1 ? Words.Number(point[1]) : i == 0 ? 0 : double.NaN)],
            text.StartsWith('x'));
    }
}
