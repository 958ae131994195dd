namespace TootleTown.Engine.Synthesis;

/// <summary>A chord symbol such as F, Gm7 or C/E, and the notes that a part may take from it.</summary>
internal sealed class Chord
{
    /// <summary>The first, third, fifth and, where there is one, seventh note of each kind of chord.</summary>
    private static readonly Dictionary<string, int[]> _kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["add9"] = [0, 4, 7, 2],
        ["sus"] = [0, 5, 7],
        ["7sus"] = [0, 5, 7, 10],
    };

    private readonly int _root;
    private readonly int _bass;
    private readonly int[] _tones;

    public Chord(string symbol)
    {
        string[] parts = symbol.Split('/');
        (_root, string kind) = Pitch.Letter(parts[0]);
        _bass = parts.Length > 1 ? Pitch.Letter(parts[1]).Semitones : _root;
        _tones = _kinds.TryGetValue(kind, out int[]? tones) ? tones : throw new FormatException($"unknown chord '{symbol}'");
    }

    /// <summary>The n-th chord note from the given pitch upwards: parts that count like this move as little as they can.</summary>
    public int Nearest(int from, int index)
    {
        int pitch = from;
        while (!_tones.Contains(Mod12(pitch - _root)) || index-- > 0)
            pitch++;
        return pitch;
    }

    /// <summary>The first (or bass), third, fifth or seventh note of the chord, in the octave that begins at the given pitch.</summary>
    public int Degree(int from, int degree) =>
        from + Mod12((degree == 1 ? _bass : _root + _tones[Math.Min(degree / 2, _tones.Length - 1)]) - from);

    private static int Mod12(int value) => (value % 12 + 12) % 12;
}
