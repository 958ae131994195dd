/*
 * Turns the text into a flat list of tones whose beats are counted from the start of the piece.
 * The constructor does all the work: it reads every line first, then plays the sections in order,
 * and each one appends its tones and moves Bars on. Tones therefore stand by section, then by
 * part, and are not sorted by time. A part must be declared before a section writes to it.
 */
namespace TootleTown.Engine.Synthesis;

/// <summary>The text of a piece of music: parts, sections, and the order in which the sections are played.</summary>
internal sealed class Score
{
    private const double LouderBy = 4;
    private const double SofterBy = -5;

    private readonly Dictionary<string, Layer> _parts = [];
    private readonly Dictionary<string, Section> _sections = [];
    private readonly List<Tone> _tones = [];

    /// <summary>Chords and parts as written, bar by bar. A part with fewer bars than there are chords starts again.</summary>
    private sealed record Section(List<string> Chords, Dictionary<string, List<string>> Parts);

    public Score(string text)
    {
        string[] order = [];
        Section? section = null;
        // Names that already have a line in the current section; Add returns false from the second
        // line on, which tells Write to append instead of starting anew.
        var written = new HashSet<string>();
        foreach (string line in Words.Lines(text))
        {
            (string first, string after) = Words.SplitFirst(line);
            switch (first)
            {
                case "tempo": Tempo = Words.Number(after); break;
                case "beats": BeatsPerBar = (int)Words.Number(after); break;
                case "swing": Swing = Words.Number(after); break;
                case "room": Room = Words.Number(after); break;
                case "once": Loops = false; break;
                // Only remembered here and played after the last line, so this line may stand
                // above the sections it names.
                case "play": order = Words.Split(after); break;
                case "part":
                    (string part, string layer) = Words.SplitFirst(after);
                    _parts.Add(part, new Layer(layer));
                    break;
                case "section":
                    string[] names = after.Split(" like ", StringSplitOptions.TrimEntries);
                    // Find runs at once, so the section that is copied must stand further up in
                    // the text.
                    section = names.Length > 1 ? Copy(Find(names[1])) : new([], []);
                    _sections.Add(names[0], section);
                    written.Clear();
                    break;
                default:
                    Write(section ?? throw new FormatException($"'{line}' belongs to no section"), first, after, written.Add(first));
                    break;
            }
        }

        foreach (string name in order)
            Play(Find(name));
    }

    /// <summary>Beats a minute.</summary>
    public double Tempo { get; private set; } = 100;
    public int BeatsPerBar { get; private set; } = 4;

    /// <summary>Where in its beat the second eighth falls: 0.5 is straight.</summary>
    public double Swing { get; private set; } = 0.5;
    public double Room { get; private set; }
    public bool Loops { get; private set; } = true;

    /// <summary>
    /// While a section is played this is the number of its first bar; afterwards it is the length
    /// of the whole piece.
    /// </summary>
    public int Bars { get; private set; }
    public IReadOnlyDictionary<string, Layer> Parts => _parts;
    public IReadOnlyList<Tone> Tones => _tones;

    private Section Find(string name) =>
        _sections.TryGetValue(name, out Section? section) ? section : throw new FormatException($"'{name}' is no section");

    /// <summary>
    /// The lists are copied too, because Write clears and extends them in place and would otherwise
    /// change the section they came from.
    /// </summary>
    private static Section Copy(Section section) => new([.. section.Chords], section.Parts.ToDictionary(part => part.Key, part => part.Value.ToList()));

    /// <summary>Adds bars to a part. Its first line in a section replaces what was taken over from another section.</summary>
    private void Write(Section section, string name, string text, bool isFirstLine)
    {
        if (name != "chords" && !_parts.ContainsKey(name))
            throw new FormatException($"'{name}' is no part");

        List<string> bars = name == "chords" ? section.Chords : section.Parts.GetValueOrDefault(name, []);
        if (isFirstLine)
            bars.Clear();
        // Empty pieces are dropped, so a line may begin or end with a bar line; a silent bar has
        // to be written as a dot.
        bars.AddRange(text.Split('|', StringSplitOptions.TrimEntries).Where(bar => bar.Length > 0));
        // A part that is new to the section got a fresh list above, which is lost unless it is
        // stored here.
        if (name != "chords")
            section.Parts[name] = bars;
    }

    private void Play(Section section)
    {
        foreach ((string part, List<string> bars) in section.Parts)
        {
            // Kept from bar to bar, so a dash at the start of a bar lengthens the note before the
            // bar line, but not one from another section.
            Tone[] last = [];
            for (int bar = 0; bar < section.Chords.Count; bar++)
            {
                Chord[] chords = [.. Words.Split(section.Chords[bar]).Select(symbol => new Chord(symbol))];
                string[] steps = Words.Split(bars[bar % bars.Count]);
                for (int step = 0; step < steps.Length; step++)
                {
                    // Notes joined by commas share one step.
                    string[] notes = steps[step].Split(',');
                    // The part of a bar that one note fills: with 4 steps and 2 notes in a step it
                    // is 0.125, half a beat in a bar of 4 beats.
                    double share = 1.0 / steps.Length / notes.Length;
                    for (int note = 0; note < notes.Length; note++)
                    {
                        double inBar = (double)step / steps.Length + note * share;
                        double beat = (Bars + bar + inBar) * BeatsPerBar;
                        // The chords divide the bar evenly: with 2 chords and 4 steps, step 2 lies
                        // at 0.5 and takes chord 1. The tiny addition keeps a product just below a
                        // whole number from picking the chord before.
                        last = Play(part, notes[note], chords[(int)(inBar * chords.Length + 1e-9)], beat, share * BeatsPerBar, last);
                    }
                }
            }
        }

        // Moved on only after the last part, since all parts of a section start at the same bar.
        Bars += section.Chords.Count;
    }

    /// <summary>Plays what one step says and returns the tones that a following dash would lengthen.</summary>
    private Tone[] Play(string part, string text, Chord chord, double beat, double beats, Tone[] last)
    {
        // With nothing returned, a dash after a rest has no tone to lengthen and the silence goes
        // on.
        if (text == ".")
            return [];

        if (text == "-")
        {
            // These are the same objects that already stand in the list of tones, so the written
            // notes themselves grow, all pitches of a chord alike.
            foreach (Tone tone in last)
                tone.Beats += beats;
            return last;
        }

        // Signs add up, so "a!!" is 8 decibels louder. They hold for the whole chord and must
        // stand at its end, because only there are they trimmed before the names are read.
        double accent = text.Count(sign => sign == '!') * LouderBy + text.Count(sign => sign == '?') * SofterBy;
        Tone[] tones = [.. text.TrimEnd('!', '?').Split('+').Select(name => new Tone(part, beat, PitchOf(name, chord, _parts[part].From), accent) { Beats = beats })];
        _tones.AddRange(tones);
        return tones;
    }

    /// <summary>
    /// For chord F and a lowest pitch of 60, "1" gives 65, the root, while "a" gives 60, a C that
    /// already belongs to the chord, and "b" the next chord note, 65.
    /// </summary>
    private static int? PitchOf(string name, Chord chord, int from) =>
        name == "x" ? null
        : char.IsAsciiLetterUpper(name[0]) ? Pitch.Note(name)
        : name.Length == 1 && char.IsAsciiDigit(name[0]) ? chord.Degree(from, name[0] - '0')
        : name.Length == 1 && name[0] is >= 'a' and <= 'h' ? chord.Nearest(from, name[0] - 'a')
        : throw new FormatException($"'{name}' is no note");
}
