using System.Globalization;

namespace TootleTown.Engine.Synthesis;

/// <summary>Pitches are counted in semitones (A4 is 69), so that equal steps sound equal.</summary>
internal static class Pitch
{
    /// <summary>Each letter stands at its distance from C.</summary>
    private const string Octave = "C-D-EF-G-A-B";

    /// <summary>The scale of the town: F major without its two restless notes. Any of these notes fits any other.</summary>
    private static readonly int[] _townScale = [0, 2, 5, 7, 9];

    public static double FromHertz(double hertz) => 69 + 12 * Math.Log2(hertz / 440);

    public static double ToHertz(double semitones) => 440 * Math.Pow(2, (semitones - 69) / 12);

    /// <summary>Reads a note name such as F5, Bb3 or C#4.</summary>
    public static int Note(string name)
    {
        (int semitones, string octave) = Letter(name);
        return int.TryParse(octave, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? 12 * (number + 1) + semitones
            : throw new FormatException($"'{name}' is no note");
    }

    /// <summary>Reads a letter with the sign that may follow it: its semitones above C, and the rest of the text.</summary>
    public static (int Semitones, string After) Letter(string text)
    {
        int semitones = Octave.IndexOf(text[0]);
        if (semitones < 0)
            throw new FormatException($"'{text}' starts with no note");

        int sign = text.Length < 2 ? 0 : text[1] switch { 'b' => -1, '#' => 1, _ => 0 };
        return (semitones + sign, text[(sign == 0 ? 1 : 2)..]);
    }

    public static bool IsTown(int semitones) => _townScale.Contains(semitones % 12);

    /// <summary>Climbs the town's scale by whole steps. A note outside the scale climbs from the scale note below it.</summary>
    public static int Climb(int semitones, int steps)
    {
        if (steps == 0)
            return semitones;

        int index = Array.FindLastIndex(_townScale, note => note <= semitones % 12) + steps;
        int octaves = (int)Math.Floor(index / (double)_townScale.Length);
        return 12 * (semitones / 12 + octaves) + _townScale[index - octaves * _townScale.Length];
    }
}
