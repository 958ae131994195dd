namespace TootleTown.Engine.Synthesis;

/// <summary>One line of a recipe: what sounds, at which pitches, and how it is shaped.</summary>
internal sealed class Layer
{
    /// <summary>Reads a line. Its notes are taken <paramref name="climb"/> steps up the town's scale.</summary>
    public Layer(string line, int climb = 0)
    {
        var words = new Queue<string>(Words.Split(line));
        Source = words.Dequeue();
        while (words.TryDequeue(out string? word))
        {
            if (char.IsAsciiLetterLower(word[0]) && word[0] != 'x')
                ReadOption(word, words);
            else if (word.Contains('/'))
                ReadMode(word);
            else
                Pitches.Add([.. word.Split('+').Select(pitch => Glide.OfPitches(pitch, climb))]);
        }
    }

    /// <summary>A wave (sine, triangle, saw, square), noise, string, struck, or an instrument of the palette.</summary>
    public string Source { get; }

    /// <summary>What is played, stroke after stroke; a chord has several pitches.</summary>
    public List<Glide[]> Pitches { get; } = [];

    /// <summary>The tones of a struck body: frequency as a multiple of the note, strength, seconds until it has died away.</summary>
    public List<(double Ratio, double Strength, double Seconds)> Modes { get; } = [];

    // When and how often.
    public double At { get; private set; }
    public double Every { get; private set; }
    public double EveryFactor { get; private set; } = 1;
    public int Repeat { get; private set; } = 1;
    public double Each { get; private set; }

    // How loud and where.
    public double Level { get; private set; }
    public double Pan { get; private set; }
    public double Wide { get; private set; }
    public double? Room { get; private set; }
    public double EchoTime { get; private set; }
    public double EchoStrength { get; private set; }

    // Loudness over time.
    public double? For { get; private set; }
    public double? Attack { get; private set; }
    public double? Fade { get; private set; }
    public double? Release { get; private set; }
    public Glide? Volume { get; private set; }
    public double TremoloRate { get; private set; }
    public double TremoloDepth { get; private set; }

    // Tone colour.
    public Glide? Low { get; private set; }
    public Glide? High { get; private set; }
    public Glide? Band { get; private set; }
    public double Q { get; private set; } = 0.7;
    public double FmRatio { get; private set; }
    public Glide? FmDepth { get; private set; }
    public int Unison { get; private set; } = 1;
    public double Cents { get; private set; }
    public double VibratoRate { get; private set; }
    public double VibratoDepth { get; private set; }
    public double Bright { get; private set; } = 0.5;

    /// <summary>Score parts only: the lowest pitch that chord notes are taken from.</summary>
    public int From { get; private set; } = 60;

    private void ReadMode(string word)
    {
        double[] values = [.. word.Split('/').Select(Words.Number)];
        Modes.Add((values[0], values[1], values[2]));
    }

    private void ReadOption(string option, Queue<string> words)
    {
        string Word() => words.TryDequeue(out string? word) ? word : throw new FormatException($"'{option}' needs a value");
        double Number() => Words.Number(Word());

        switch (option)
        {
            case "at": At = Number(); break;
            case "every":
                string[] every = Word().Split('*');
                Every = Words.Number(every[0]);
                EveryFactor = every.Length > 1 ? Words.Number(every[1]) : 1;
                break;
            case "repeat": Repeat = (int)Number(); break;
            case "each": Each = Number(); break;

            case "level": Level = Number(); break;
            case "pan": Pan = Number(); break;
            case "wide": Wide = Number(); break;
            case "room": Room = Number(); break;
            case "echo": EchoTime = Number(); EchoStrength = Number(); break;

            case "for": For = Number(); break;
            case "attack": Attack = Number(); break;
            case "fade": Fade = Number(); break;
            case "release": Release = Number(); break;
            case "volume": Volume = Glide.OfNumbers(Word()); break;
            case "tremolo": TremoloRate = Number(); TremoloDepth = Number(); break;

            case "low": Low = Glide.OfPitches(Word()); break;
            case "high": High = Glide.OfPitches(Word()); break;
            case "band": Band = Glide.OfPitches(Word()); break;
            case "q": Q = Number(); break;
            case "fm": FmRatio = Number(); FmDepth = Glide.OfNumbers(Word()); break;
            case "unison": Unison = (int)Number(); Cents = Number(); break;
            case "vibrato": VibratoRate = Number(); VibratoDepth = Number(); break;
            case "bright": Bright = Number(); break;
            case "from": From = Pitch.Note(Word()); break;

            default: throw new FormatException($"'{option}' is no option");
        }
    }
}
