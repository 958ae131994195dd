using System.Globalization;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Reads the small words in the cells of an effect table. An error names the file and the line.</summary>
internal sealed class CellReader
{
    /// <summary>What is being read.</summary>
    public TableRow Row { get; set; } = null!;

    public float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Error($"'{text}' is no number");

    /// <summary>"3", "1..5", or "-" for 0.</summary>
    public Lot Lot(string text)
    {
        if (text == "-")
            return default;
        return text.Split("..") switch
        {
            [_] => new Lot(Number(text)),
            // "1...5" would end at 0.5.
            [string from, [not '.', ..] to] => new Lot(Number(from), Number(to)),
            _ => throw Error($"'{text}' is no range: write 1..5"),
        };
    }

    public Vector2 Pair(string text, char between)
    {
        string[] parts = text.Split(between);
        return parts.Length == 2 ? new Vector2(Number(parts[0]), Number(parts[1])) : throw Error($"'{text}' is no pair of numbers");
    }

    /// <summary>Keys "time:value"; a sign behind a value tells how it is reached. A value alone stays.</summary>
    /// <param name="part">Which of the values parted by commas.</param>
    public Curve Curve(string[] words, int part = 0)
    {
        if (words is [string only] && !only.Contains(':'))
            return new Curve(new CurveKey(0, Part(only, part)));
        var keys = new CurveKey[words.Length];
        for (int i = 0; i < words.Length; i++)
        {
            string[] ends = words[i].Split(':');
            if (ends.Length != 2)
                throw Error($"'{words[i]}' is no key: TIME:VALUE");
            keys[i] = new CurveKey(Number(ends[0]), Part(ends[1].TrimEnd('<', '>', '~'), part), 0, 0);
            if (i > 0)
                Connect(ref keys[i - 1], ref keys[i], words[i][^1]);
        }
        return new Curve(keys);
    }

    public FormatException Error(string message) => Row.Fault(message);

    private void Connect(ref CurveKey earlier, ref CurveKey later, char sign)
    {
        if (later.Time <= earlier.Time)
            throw Error($"the key at {later.Time} comes after one at {earlier.Time}");
        float slope = (later.Value - earlier.Value) / (later.Time - earlier.Time);
        (float leaving, float arriving) = sign switch
        {
            '<' => (2 * slope, 0),
            '>' => (0, 2 * slope),
            '~' => (0, 0),
            _ => (slope, slope),
        };
        earlier = earlier with { Out = leaving };
        later = later with { In = arriving };
    }

    private float Part(string text, int part)
    {
        string[] parts = text.Split(',');
        return part < parts.Length ? Number(parts[part]) : throw Error($"'{text}' has too few numbers");
    }
}
